import type { Routes } from '@/runtime/route'
import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import { http } from '@/server/http'
import type { AdvancePaymentReply, PayAdvanceInfo } from '@/server/types/payAdvance'

/** What the address of each page says about the order that a friend is asked to pay. */
type AdvanceQuery = Routes[`pages/doctorDetail/${'payment' | 'replacePayment' | 'newReplacePayment'}`]

const MEDICINE = '2'
const PENNANT = '3'

function ask({ type, orderId = '', access = '', orderType }: AdvanceQuery): Promise<PayAdvanceInfo> {
  if (type !== MEDICINE) return http.get(payAdvanceApi.chatOrderPayAdvanceInfo, { orderId })
  const question = { orderId, access, orderType, from: '1' } as const
  return access
    ? http.get(payAdvanceApi.payAdvanceInfo, question)
    : http.get(payAdvanceApi.herbOrderPayAdvanceInfo, question)
}

export async function loadAdvance(query: AdvanceQuery): Promise<PayAdvanceInfo> {
  const info = await ask(query)
  // Nobody pays an amount that they can't see.
  if (info && isPayable(info) && !info.paidMoney) throw new Error('An order to be paid has no amount.')
  return info
}

/** Each kind of order is paid in its own place. */
export function payAdvance({
  type,
  orderId = '',
  payPlatform = 'wx_lite',
  access,
  orderType,
}: AdvanceQuery): Promise<AdvancePaymentReply | undefined> {
  const order = { orderId, payChannel: payPlatform }
  if (type === MEDICINE && access)
    return http.post(payAdvanceApi.payAdvance, { ...order, access, orderType, from: '1' })
  if (type === MEDICINE) return http.post(payAdvanceApi.herbOrderPayAdvance, order)
  if (type === '1') return http.post(payAdvanceApi.consultPayAdvance, order)
  if (type === PENNANT) return http.post(payAdvanceApi.tipPayAdvance, order)
  return http.post(payAdvanceApi.followUpPayAdvance, order)
}

export const isPayable = ({ status = 0 }: PayAdvanceInfo): boolean => Number(status) === 0
