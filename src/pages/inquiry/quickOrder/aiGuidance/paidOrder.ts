import { onTicketDropped } from '@/app/ticket'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { http } from '@/server/http'

/** Under this name the phone keeps an order that may be paid. */
export const QUICK_CONSULTATION = 'quick consultation'

/** What the patient has paid, and the clinic hasn't confirmed yet: nobody is asked to pay it again. */
let paid = ''
onTicketDropped(() => (paid = ''))

export const isConfirmationDue = (): boolean => paid !== ''

/** Tells the clinic of the payment, again and again until it knows. `pause` ends with the page. */
export async function confirmPayment(pause: () => Promise<void>, orderId = paid): Promise<void> {
  paid = orderId
  while (paid === orderId) {
    const known = await http
      .get(quickOrdersApi.notifyPaySuccess, { orderId }, { silent: true })
      .catch(() => undefined)
    if (known && paid === orderId) paid = ''
    if (paid) await pause()
  }
}
