import { get } from '../endpoint'
import type { PublicInquiry, PublicMessage } from '../types/publicInquiry'

/** Consultations that a doctor shows to everybody. Only the app may read them. */
export const publicInquiriesApi = {
  /** code 190001: nobody may read it any longer */
  detail: get<{ recordId: string; signKey: string }, PublicInquiry>('/patientApi/v2/doctor/inquiryDetail'),
  message: get<
    { recordId: string; signKey: string; msgTimeStamp: string; pageSize: number },
    { result?: PublicMessage[] }
  >('/patientApi/v2/doctor/inquiryMessage'),
}
