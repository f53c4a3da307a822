import type { PatientRecord } from '@/store/patient'
import { get, post, refusing } from '../endpoint'
import type {
  AskedQuestion,
  BuyingQuestionInfo,
  FollowUpPayRequest,
  UsingQuestionInfo,
} from '../types/followUp'

/** Questions between consultations: bought one by one or by the handful, for one patient or for whoever asks first. */
export const followUpQuestionsApi = {
  buyingQuestionInfo: refusing(
    get<{ doctorId: string }, BuyingQuestionInfo>('/patientApi/question/buyingQuestionInfo'),
    {
      /** The patient has some left. */
      HAS_QUESTIONS: 40004,
    },
  ),
  followUpPay: refusing(
    post<FollowUpPayRequest, { success?: boolean; orderId: string; payInfo?: string }>(
      '/patientApi/question/followUpPay',
    ),
    { SOLD_OUT: 140014, CHANGED: 40006 },
  ),
  getCanSwitchPatientList: get<{ doctorId: string }, { patientList?: PatientRecord[] }>(
    '/patientApi/question/getCanSwitchPatientList',
  ),
  submitQuestionAndFace: post<AskedQuestion, unknown>('/patientApi/question/submitQuestionAndFace'),
  usingQuestionInfo: refusing(
    get<{ doctorId: string; patientId: string }, UsingQuestionInfo>('/patientApi/question/usingQuestionInfo'),
    {
      /** The patient can't ask here. */
      NOT_HERE: 40007,
      NOBODY: 10023,
    },
  ),
}
