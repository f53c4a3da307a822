import { get, post } from '../endpoint'
import type { StepPictures } from '../types/inquiry'
import type { InquiryReport, MedicalHistory } from '../types/quickChat'

/** How far the patient has come with it. */
interface QuickConsultStatus {
  /** one is under way */
  consultingOrder?: boolean
  /** where the account has begun one: 0 in the WeChat mini program, 1 in the app */
  multiFlag?: number
}

/** A consultation with whichever doctor is free first. */
export const quickConsultApi = {
  homePageBtnStatus: get<{ bigDataTrackPath: string }, QuickConsultStatus>(
    '/patientApi/quickConsult/homePageBtnStatus',
  ),
  submitPatientInquiryPic: post<StepPictures & { orderId: string }, unknown>(
    '/patientApi/quickConsult/submitPatientInquiryPic',
  ),
  getInquiryReport: get<{ msgId: string }, InquiryReport>('/patientApi/quickConsult/getInquiryReport'),
  getPatientMedicalHistory: get<{ msgId: string }, MedicalHistory>(
    '/patientApi/quickConsult/getPatientMedicalHistory',
  ),
  submitPatientMedicalHistory: post<
    Omit<MedicalHistory, 'showSpecialPhase'> & { msgId: string; orderId: string },
    unknown
  >('/patientApi/quickConsult/submitPatientMedicalHistory'),
}
