import { createDrafts } from '@/runtime/drafts'

/** What every pay call answers. */
export interface Order {
  orderId: string
  /** false: no order was made, and `payInfo` says why */
  success?: boolean
  /** for the payment app; empty when nothing is left to pay */
  payInfo?: string
}

/**
 * Orders that may be paid without the app knowing of it, by the name of what they buy: a phone may end the app while the
 * payment app is open. With them stays what confirming and leading on need.
 */
export const openOrders = createDrafts<Order>('open order')
