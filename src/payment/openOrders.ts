import { createDrafts } from '@/runtime/drafts'

/** What every pay call answers. */
export interface Order {
  orderId: string
  /** false: no order was made, and `payInfo` says why */
  success?: boolean
  /** for the payment app; empty when nothing is left to pay */
  payInfo?: string
}

/** An order that may be paid without the app knowing of it. */
export type OpenOrder<Made extends Order = Order> = Made & {
  /** the name of what it buys */
  purchase: string
  /** in milliseconds */
  madeAt: number
  /** The payment app has said so: the clinic may not know it yet. */
  isPaid?: boolean
  /** in milliseconds: until then the clinic's "no" isn't its last word */
  newsUntil?: number
}

const kept = createDrafts<OpenOrder>('open order')

/**
 * They stay on the phone, which may end the app while the payment app is open, with all that confirming and leading on
 * need, but nothing to pay with.
 */
export const openOrders = {
  find<Made extends Order>(purchase: string): OpenOrder<Made> | undefined {
    const order = kept.of(purchase)
    // Only this purchase keeps anything under its name.
    return order && ({ ...order, purchase } as OpenOrder<Made>)
  },
  keep(order: OpenOrder): void {
    kept.keep(order.purchase, { ...order, payInfo: undefined })
  },
  /** It is settled, unless another one has taken its place. */
  forget({ purchase, orderId }: OpenOrder): void {
    if (kept.of(purchase)?.orderId === orderId) kept.forget(purchase)
  },
}
