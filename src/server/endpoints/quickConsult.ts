import { form, get, post } from '../endpoint'
import type { QuickDoctorLevel, QuickOrderRequest, QuickRoom, RecommendedDoctor } from '../types/aiGuidance'
import type { ConversationRow } from '../types/conversations'
import type { ListReply } from '../types/doctorProfile'
import type { StepPictures } from '../types/inquiry'
import type { InquiryReport, MedicalHistory } from '../types/quickChat'

/** How far the patient has come with it. */
interface QuickConsultStatus {
  /** one is under way */
  consultingOrder?: boolean
  /** where the account has begun one: 0 in the WeChat mini program, 1 in the app */
  multiFlag?: number
}

/** The quick consultations that are under way. */
export interface QuickConversations {
  patientList?: ConversationRow[]
  /** doctors are there to begin another one */
  ifWorkTime?: boolean
}

/** A consultation with whichever doctor is free first. */
export const quickConsultApi = {
  homePageBtnStatus: get<{ bigDataTrackPath: string }, QuickConsultStatus>(
    '/patientApi/quickConsult/homePageBtnStatus',
  ),
  quickChattingList: get<void, QuickConversations>('/patientApi/chat/quickChattingList'),
  recommendDoctorList: get<
    { pageNo: number; pageSize: number; local: string },
    ListReply<RecommendedDoctor> & { totalNum?: number }
  >('/patientApi/quickConsult/recommendDoctorList'),
  /** refuses with what the patient must know of the doctor */
  checkDoctorAvailability: form<{ doctorId: string }, unknown>(
    '/patientApi/quickConsult/checkDoctorAvailability',
  ),
  /** Puts the patient through at once. Whoever is with a doctor already gets that room. */
  createQuickConsultOrder: form<void, QuickRoom>('/patientApi/quickConsult/createQuickConsultOrder'),
  quickConsultOrder: post<QuickOrderRequest, { payInfo?: string; orderId: string }>(
    '/patientApi/quickConsult/quickConsultOrder',
  ),
  getQuickDoctorList: get<void, QuickDoctorLevel[]>('/patientApi/aiGuidance/getQuickConsultDoctorList'),
  /** what it costs now, or another step when the level can't be had */
  checkQuickConsultPay: get<{ quickConsultDoctorType: number }, { price?: string; step?: number }>(
    '/patientApi/aiGuidance/checkQuickConsultPay',
  ),
  /** empty until the clinic knows of the payment */
  notifyPaySuccess: get<{ orderId: string }, unknown>('/patientApi/aiGuidance/notifyPaySuccess'),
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
