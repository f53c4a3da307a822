import { onTicketDropped } from '@/app/ticket'
import { openOrders } from '@/payment/openOrders'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { http } from '@/server/http'

/** Under this name the phone keeps an order that may be paid; under the other one that is, until the patient meets a doctor. */
export const QUICK_CONSULTATION = 'quick consultation'
const SEARCH = 'search for a doctor'

const ordersUnderWay = () => [QUICK_CONSULTATION, SEARCH].flatMap(name => openOrders.find(name) ?? [])

/** The patient hasn't met the doctor for whom they have paid. */
export const isDoctorDue = (): boolean => ordersUnderWay().length > 0

export const keepSearch = (orderId: string) =>
  openOrders.keep({ orderId, purchase: SEARCH, madeAt: Date.now() })

/** The patient meets a doctor, or none was found: the next order is for another consultation. */
export const endSearch = () => ordersUnderWay().forEach(openOrders.forget)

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
