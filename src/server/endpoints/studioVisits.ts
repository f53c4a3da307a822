import { get, post, refusing } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type { SearchReply } from '../types/doctor'
import type { FamousVisits } from '../types/studio'
import type {
  ExactVisitTimes,
  StudioCoupon,
  StudioOrder,
  StudioPageInfo,
  StudioPageRequest,
  VisitPlaces,
  VisitSlotRequest,
  VisitSlots,
} from '../types/visit'
import { saleRefusals } from './consultOrders'

/** Where a doctor can be seen in person, and visits to the doctor's own studio. */
export const studioVisitsApi = {
  getReceiveMeetingTicketStatus: get<{ doctorId: string }, StudioCoupon>(
    '/patientApi/activity/getReceiveMeetingTicketStatus',
  ),
  mvpDoctorClick: get<{ doctorType?: number | string; bigDataTrackPath: string }, unknown>(
    '/patientApi/bigData/mvpDoctorAppointmentServiceClick',
  ),
  /** code 10011: no times are left */
  checkMeetAvailable: get<{ meetId: string; fromShare: string }, unknown>(
    '/patientApi/buyInquiry/checkMeetAvailable',
  ),
  meetBuyPageInfo: refusing(
    get<StudioPageRequest, StudioPageInfo>('/patientApi/buyInquiry/meetBuyPageInfo'),
    {
      /** The studio is given up. */
      STUDIO_GONE: 40033,
    },
  ),
  /** times by the minute, for the doctors who want it so */
  popExactTime: get<{ meetId: string; target: string }, ExactVisitTimes>(
    '/patientApi/buyInquiry/popMeetTime',
  ),
  meetPay: refusing(post<StudioOrder, ConsultPayResult>('/patientApi/consult/meetPay'), {
    ...saleRefusals,
    PRICE_CHANGED: 40030,
    STUDIO_GONE: 40033,
    TIME_TAKEN: 40034,
  }),
  getMeetDoctorInfoByDoctor: get<{ meetVersion: 1; doctorId: string; fromShare: string }, VisitPlaces>(
    '/patientApi/meet/getMeetDoctorInfoByDoctor',
  ),
  popMeetTime: get<VisitSlotRequest, VisitSlots>('/patientApi/meet/popMeetTime'),
  getMeetDoctors: post<{ local: string; pageNo: number; pageSize: number }, SearchReply>(
    '/patientApi/v2/search/list/meet',
  ),
  getFamousMeetDoctors: post<{ local: string }, FamousVisits>('/patientApi/v3/search/meet/special/list'),
}
