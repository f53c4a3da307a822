import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'
import { retryAsync } from '@/utils/retry'
import { FOR_PATIENTS } from './header'

/** Names the purchase of a prescription's medicine: the phone keeps the order under it until its payment is settled. */
export const medicineOf = (diagnosisId = ''): string => diagnosisId && `medicine ${diagnosisId}`

/** Fails until the clinic knows that an order of medicine is paid; its reply says nothing more. */
function askPaid({ orderId = '' }: { orderId?: string }): Promise<unknown> {
  const request = { orderId, paymentOrderType: 2 } as const
  return http.get(herbPurchaseApi.checkOrderPaid, request, { ...FOR_PATIENTS, silent: true })
}

/** Whether it knows: to refuse means no, in whatever words. */
export async function confirmPaid(order: { orderId?: string }): Promise<boolean> {
  try {
    await askPaid(order)
    return true
  } catch (error) {
    if (Number(refusal(error).code) > 0) return false
    throw error
  }
}

/** The clinic hears of a payment a little later than the patient. */
export const untilPaid = (order: { orderId?: string }) => retryAsync(() => askPaid(order), 5, 2000)
