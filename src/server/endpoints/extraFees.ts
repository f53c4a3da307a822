import { get, post, refusing, withData } from '../endpoint'
import type { ExtraFeeOrder } from '../types/herbOrder'

type OneExtraFee = { extraOrderId: string }

/** The fee may still be told along with a refusal. */
const feeRefusals = { TOLD: withData<ExtraFeeOrder>(40026) }

/** Fees that turn up after the medicine was paid. */
export const extraFeesApi = {
  payOrderDetail: refusing(
    get<OneExtraFee, ExtraFeeOrder>('/patientApi/extra/order/orderDetail'),
    feeRefusals,
  ),
  payExtra: post<{ orderId: string; channel: string }, { payInfo?: string } | undefined>(
    '/patientApi/extra/order/payExtra',
  ),
  payExtraStatus: get<OneExtraFee, { payed: boolean }>('/patientApi/extra/order/payExtraStatus'),
  unPayOrderInfo: refusing(
    get<OneExtraFee, ExtraFeeOrder>('/patientApi/extra/order/unPayOrderInfo'),
    feeRefusals,
  ),
}
