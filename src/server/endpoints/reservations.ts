import { get, post } from '../endpoint'
import type {
  ConsultStatusDetail,
  ConsultStatusRequest,
  ReserveOrderRequest,
  ReserveOrderResult,
} from '../types/order'

/** Consultations that patients have booked in advance, and the orders that come of them. */
export const reservationsApi = {
  getDPConsultStatus: get<ConsultStatusRequest, ConsultStatusDetail[]>(
    '/patientApi/buyInquiry/getDPConsultStatus',
  ),
  getDPConsultStatusDetail: get<
    { doctorId: string; patientId: string; orderType: string },
    ConsultStatusDetail
  >('/patientApi/buyInquiry/getDPConsultStatusDetail'),
  reserveToOrder: post<ReserveOrderRequest, ReserveOrderResult>('/patientApi/reserve/reserveToOrder'),
}
