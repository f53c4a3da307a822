import type { PatientRecord } from '@/store/patient'
import { get, post } from '../endpoint'
import type {
  AskedQuestion,
  BuyingQuestionInfo,
  FollowUpPayRequest,
  UsingQuestionInfo,
} from '../types/followUp'

/** Questions between consultations: bought one by one or by the handful, for one patient or for whoever asks first. */
export const followUpQuestionsApi = {
  /** code 40004: there are questions left */
  buyingQuestionInfo: get<{ doctorId: string }, BuyingQuestionInfo>(
    '/patientApi/question/buyingQuestionInfo',
  ),
  /** code 140014: sold out, 40006: the offer has changed */
  followUpPay: post<FollowUpPayRequest, { success?: boolean; orderId: string; payInfo?: string }>(
    '/patientApi/question/followUpPay',
  ),
  getCanSwitchPatientList: get<{ doctorId: string }, { patientList?: PatientRecord[] }>(
    '/patientApi/question/getCanSwitchPatientList',
  ),
  submitQuestionAndFace: post<AskedQuestion, unknown>('/patientApi/question/submitQuestionAndFace'),
  /** code 40007: the patient can't ask here */
  usingQuestionInfo: get<{ doctorId: string; patientId: string }, UsingQuestionInfo>(
    '/patientApi/question/usingQuestionInfo',
  ),
}
