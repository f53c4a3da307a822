import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { retryAsync } from '@/utils/retry'
import { FOR_PATIENTS } from './header'

/** Fails until the clinic knows that an order of medicine is paid; its reply says nothing more. */
export async function confirmPaid({ orderId = '' }: { orderId?: string }): Promise<true> {
  const request = { orderId, paymentOrderType: 2 } as const
  await http.get(herbPurchaseApi.checkOrderPaid, request, { ...FOR_PATIENTS, silent: true })
  return true
}

/** The clinic hears of a payment a little later than the patient. */
export const untilPaid = (order: { orderId?: string }) => retryAsync(() => confirmPaid(order), 5, 2000)
