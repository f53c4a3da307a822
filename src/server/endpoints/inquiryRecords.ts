import { get } from '../endpoint'
import type { InquiryRecordList, InquirySummary } from '../types/doctorProfile'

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
  detail: get('/patientApi/v2/doctor/inquiryDetail'),
  message: get('/patientApi/v2/doctor/inquiryMessage'),
}
