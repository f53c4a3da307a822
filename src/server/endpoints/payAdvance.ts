import { get, post } from '../endpoint'
import type {
  AdvancePayment,
  AdvancePaymentReply,
  AdvanceQuestion,
  PayAdvanceInfo,
} from '../types/payAdvance'

/** Friends pay what a patient has ordered. */
export const payAdvanceApi = {
  applyAdvance: get<{ orderId: string }, { access: string }>('/patientApi/advance/applyAdvance'),
  payAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>('/patientApi/advance/payAdvance'),
  payAdvanceInfo: get<AdvanceQuestion, PayAdvanceInfo>('/patientApi/advance/payAdvanceInfo'),
  herbOrderPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>(
    '/patientApi/buyHerb/herbOrderPayAdvance',
  ),
  chatOrderPayAdvanceInfo: get<{ orderId: string }, PayAdvanceInfo>(
    '/patientApi/consult/chatOrderPayAdvanceInfo',
  ),
  consultPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>(
    '/patientApi/consult/consultPayAdvance',
  ),
  tipPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>('/patientApi/consult/tipPayAdvance'),
  herbOrderPayAdvanceInfo: get<AdvanceQuestion, PayAdvanceInfo>(
    '/patientApi/herbOrder/herbOrderPayAdvanceInfo',
  ),
  followUpPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>(
    '/patientApi/question/followUpPayAdvance',
  ),
}
