import { get, post } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type { ExtraCharge, ExtraPayment, VisitDetail, VisitDetailRequest } from '../types/visit'

/** Booked visits and treatments, and what else they cost. */
export const visitOrdersApi = {
  getMeetDetail: get<VisitDetailRequest, VisitDetail>('/patientApi/meet/getMeetDetail'),
  meetExtraPay: post<ExtraPayment, ConsultPayResult>('/patientApi/meet/meetExtraPay'),
  meetExtraPayDetail: get<{ orderId: string; doctorId: string }, ExtraCharge>(
    '/patientApi/meet/meetExtraPayDetail',
  ),
}
