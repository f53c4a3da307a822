import { get, post } from '../endpoint'
import type { ConsultStep, InquiryCommit, InquiryRequest, PatientInquiryInfo } from '../types/inquiry'

/** What the doctor has to know before a consultation, step by step. */
export const inquiryInfoApi = {
  getPatientInquiryInfo: get<InquiryRequest, PatientInquiryInfo>('/inquiryApi/inquiry/getPatientInquiryInfo'),
  /** answers with the new list of steps where the commit was one of them */
  updatePatientInquiryInfo: post<InquiryCommit, { progress?: ConsultStep[] }>(
    '/inquiryApi/inquiry/updatePatientInquiryInfo',
  ),
}
