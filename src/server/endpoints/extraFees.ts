import { get, post } from '../endpoint'
import type { ExtraFeeOrder } from '../types/herbOrder'

type OneExtraFee = { extraOrderId: string }

/** Fees that turn up after the medicine was paid. */
export const extraFeesApi = {
  payOrderDetail: get<OneExtraFee, ExtraFeeOrder>('/patientApi/extra/order/orderDetail'),
  payExtra: post<{ orderId: string; channel: string }, { payInfo?: string } | undefined>(
    '/patientApi/extra/order/payExtra',
  ),
  payExtraStatus: get<OneExtraFee, { payed: boolean }>('/patientApi/extra/order/payExtraStatus'),
  unPayOrderInfo: get<OneExtraFee, ExtraFeeOrder>('/patientApi/extra/order/unPayOrderInfo'),
}
