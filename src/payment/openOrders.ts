import { createDrafts } from '@/runtime/drafts'

/** What every pay call answers. */
export interface Order {
  orderId: string
  /** false: no order was made, and `payInfo` says why */
  success?: boolean
  /** for the payment app; empty when nothing is left to pay */
  payInfo?: string
}

interface Kept extends Order {
  /** The payment app has said so: the clinic may not know it yet. */
  isPaid?: boolean
}

const kept = createDrafts<Kept>('open order')

/**
 * The order of a purchase that may be paid without the app knowing of it. It stays on the phone, which may end the app
 * while the payment app is open, with all that confirming and leading on need, but nothing to pay with.
 */
export function openOrderOf<Made extends Order>(purchase: () => string) {
  /** by the order's id: the patient may be about to buy something else when it is settled */
  const names = new Map<string, string>()
  const nameOf = ({ orderId }: Order) => names.get(orderId) ?? purchase()

  function find(name = purchase()) {
    // Only this purchase keeps anything under its name.
    const found = kept.of(name) as (Made & Kept) | undefined
    if (found) names.set(found.orderId, name)
    return found
  }

  return {
    find: () => find(),
    keep(order: Made, isPaid?: boolean): void {
      const name = nameOf(order)
      names.set(order.orderId, name)
      kept.keep(name, { ...order, payInfo: undefined, isPaid })
    },
    /** It is settled, unless another one has taken its place. */
    forget(order: Made): void {
      const name = nameOf(order)
      if (find(name)?.orderId === order.orderId) kept.forget(name)
    },
  }
}
