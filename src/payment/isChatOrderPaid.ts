import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import { http } from '@/server/http'
import type { Order } from './openOrders'

/** Of consultations, questions and pennants the clinic knows it where friends are asked to pay them. */
export async function isChatOrderPaid({ orderId = '' }: Order): Promise<boolean> {
  const { status } = await http.get(payAdvanceApi.chatOrderPayAdvanceInfo, { orderId }, { silent: true })
  if (status === undefined) throw new Error('The order has no status.')
  return Number(status) === 1
}
