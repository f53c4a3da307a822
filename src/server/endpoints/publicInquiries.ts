import { get, refusing } from '../endpoint'
import type { PublicInquiry, PublicMessage } from '../types/publicInquiry'

/** Consultations that a doctor shows to everybody. Only the app may read them. */
export const publicInquiriesApi = {
  detail: refusing(
    get<{ recordId: string; signKey: string }, PublicInquiry>('/patientApi/v2/doctor/inquiryDetail'),
    {
      /** Nobody may read it any longer. */
      HIDDEN: 190001,
    },
  ),
  message: get<
    { recordId: string; signKey: string; msgTimeStamp: string; pageSize: number },
    { result?: PublicMessage[] }
  >('/patientApi/v2/doctor/inquiryMessage'),
}
