import { get } from '../endpoint'
import type { InquiryRecordList, InquirySummary } from '../types/doctorProfile'
import type { PublicInquiry, PublicMessage } from '../types/publicInquiry'

export interface InquiryListQuery {
  doctorId: string
  /** "top": the few on the doctor's profile */
  queryType: 'top' | 'list'
  /** empty for all */
  label: string
  /** `itemId` of the last record that is there already */
  from?: string
}

/**
 * Consultations that a doctor shows to everybody. The clinic wants most questions with a digest of their own:
 * `server/inquiryRecords.ts` asks them.
 */
export const inquiryRecordApi = {
  label: get<{ doctorId: string }, InquirySummary>('/patientApi/v2/doctor/inquiryLabel'),
  list: get<InquiryListQuery & { sign?: string }, InquiryRecordList>('/patientApi/v2/doctor/inquiryList'),
  /** code 190001: nobody may read it any longer */
  detail: get<{ recordId: string; signKey: string }, PublicInquiry>('/patientApi/v2/doctor/inquiryDetail'),
  message: get<
    { recordId: string; signKey: string; msgTimeStamp: string; pageSize: number },
    { result?: PublicMessage[] }
  >('/patientApi/v2/doctor/inquiryMessage'),
}
