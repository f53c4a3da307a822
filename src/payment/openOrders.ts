import { createDrafts } from '@/runtime/drafts'

/** What every pay call answers. */
export interface Order {
  orderId: string
  /** false: no order was made, and `payInfo` says why */
  success?: boolean
  /** for the payment app; empty when nothing is left to pay */
  payInfo?: string
}

const kept = createDrafts<Order>('open order')

/**
 * The order of a purchase that may be paid without the app knowing of it. It stays on the phone, which may end the app
 * while the payment app is open, with all that confirming and leading on need, but nothing to pay with.
 */
export function openOrderOf<Made extends Order>(purchase: () => string) {
  // Only this purchase keeps anything under its name.
  const find = () => kept.of(purchase()) as Made | undefined

  return {
    find,
    keep: (order: Made) => kept.keep(purchase(), { ...order, payInfo: undefined }),
    /** It is settled, unless another one has taken its place. */
    forget({ orderId }: Made): void {
      if (find()?.orderId === orderId) kept.forget(purchase())
    },
  }
}
