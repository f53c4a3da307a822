import { get, post } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type { DoctorTip, ListReply, TipOffer, TipOrderRequest } from '../types/doctorProfile'

/** Pennants, with which patients thank their doctors. */
export const pennantsApi = {
  tipPay: post<TipOrderRequest, ConsultPayResult>('/patientApi/consult/tipPay'),
  getTipHistory: get<{ doctorId: string; pageNo?: number; pageSize?: number }, ListReply<DoctorTip>>(
    '/patientApi/doctorTip/tipHistory',
  ),
  getTipList: get<{ width: number; height: number }, TipOffer[]>('/patientApi/doctorTip/tipList'),
}
