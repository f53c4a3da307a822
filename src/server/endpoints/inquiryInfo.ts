import { get, post } from '../endpoint'
import type {
  ConsultStep,
  FormerSheets,
  InquiryCommit,
  InquiryQuestion,
  InquiryRequest,
  PatientInquiryInfo,
} from '../types/inquiry'

/** What the doctor has to know before a consultation, step by step. */
export const inquiryInfoApi = {
  getPatientInquiryInfo: get<InquiryRequest, PatientInquiryInfo>('/inquiryApi/inquiry/getPatientInquiryInfo'),
  /** answers with the new list of steps where the commit was one of them */
  updatePatientInquiryInfo: post<InquiryCommit, { progress?: ConsultStep[] }>(
    '/inquiryApi/inquiry/updatePatientInquiryInfo',
  ),
  getInquiryRecordList: get<
    {
      inquirySubjectId: string
      inquiryVersion: string
      orderId: string
      pageNo: number
      pageSize: number
    },
    FormerSheets
  >('/patientApi/patient/newInquiryRecordList'),
  getInquiryQuestionnaire: get<{ inquiryId: string; orderId: string }, { subject?: InquiryQuestion[] }>(
    '/patientApi/patient/getInquiryByInquiryId',
  ),
}
