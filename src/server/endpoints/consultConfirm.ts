import { get, post } from '../endpoint'
import type { InquiryPreview, InquiryRequest } from '../types/inquiry'
import type { PatientDetail } from '../types/patient'

/** Who consults, and the end of the form: the patient reads what was told, and the doctor gets it. */
export const consultConfirmApi = {
  previewInquiry: get<InquiryRequest, InquiryPreview>('/inquiryApi/inquiry/previewInquiry'),
  submitPatientInquiry: post<InquiryRequest, unknown>('/inquiryApi/inquiry/submitPatientInquiry'),
  getPatientDetail: get<{ orderId: string }, PatientDetail>('/patientApi/patient/getPatientDetail'),
}
