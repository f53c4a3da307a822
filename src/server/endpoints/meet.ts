import { get, post } from '../endpoint'
import type { SearchReply } from '../types/doctor'
import type { ConsultPayResult } from '../types/consult'
import type { FamousVisits } from '../types/studio'
import type {
  ExactVisitTimes,
  ExtraCharge,
  ExtraPayment,
  StudioCoupon,
  VisitDetail,
  VisitDetailRequest,
} from '../types/visit'

/** Visits to a doctor's studio: what follows a booking, and what leads to one. */
export const meetApi = {
  getMeetDetail: get<VisitDetailRequest, VisitDetail>('/patientApi/meet/getMeetDetail'),
  getReceiveMeetingTicketStatus: get<{ doctorId: string }, StudioCoupon>(
    '/patientApi/activity/getReceiveMeetingTicketStatus',
  ),
  getMeetDoctors: post<{ local: string; pageNo: number; pageSize: number }, SearchReply>(
    '/patientApi/v2/search/list/meet',
  ),
  getFamousMeetDoctors: post<{ local: string }, FamousVisits>('/patientApi/v3/search/meet/special/list'),
  meetExtraPayDetail: get<{ orderId: string; doctorId: string }, ExtraCharge>(
    '/patientApi/meet/meetExtraPayDetail',
  ),
  meetExtraPay: post<ExtraPayment, ConsultPayResult>('/patientApi/meet/meetExtraPay'),
  /** times by the minute, for the doctors who want it so */
  popExactTime: get<{ meetId: string; target: string }, ExactVisitTimes>(
    '/patientApi/buyInquiry/popMeetTime',
  ),
}
