import type { PatientRecord } from '@/store/patient'
import { file, get, post } from '../endpoint'
import type {
  AskedQuestion,
  BuyingQuestionInfo,
  FollowUpPayRequest,
  UsingQuestionInfo,
} from '../types/followUp'
import type { StoredInquiryPicture } from './upload'

/** Follow-up questions and subscription messages. */
export const questionApi = {
  recordClickCancel: post('/patientApi/activity/clickCancelSubScribe'),
  getPageSubscribeTemplateIdList: get('/patientApi/activity/getSubScribeByPagePath'),
  appointmentAddQuotasReminder: post('/patientApi/buyInquiry/appointmentAddQuotasReminder'),
  /** code 40004: there are questions left */
  buyingQuestionInfo: get<{ doctorId: string }, BuyingQuestionInfo>(
    '/patientApi/question/buyingQuestionInfo',
  ),
  canBuyFollowUp: get('/patientApi/question/canBuyFollowUp'),
  /** code 140014: sold out, 40006: the offer has changed */
  followUpPay: post<FollowUpPayRequest, { success?: boolean; orderId: string; payInfo?: string }>(
    '/patientApi/question/followUpPay',
  ),
  getCanSwitchPatientList: get<{ doctorId: string }, { patientList?: PatientRecord[] }>(
    '/patientApi/question/getCanSwitchPatientList',
  ),
  submitQuestionAndFace: post<AskedQuestion, unknown>('/patientApi/question/submitQuestionAndFace'),
  uploadQuestionImage: file<StoredInquiryPicture>('/patientApi/question/uploadQuestionImage'),
  /** code 40007: the patient can't ask here */
  usingQuestionInfo: get<{ doctorId: string; patientId: string }, UsingQuestionInfo>(
    '/patientApi/question/usingQuestionInfo',
  ),
  getSubscribeTemplateIdList: get('/patientApi/userCenter/getSubscribeTemplateIdList'),
  subscribeMsgAuthResult: post('/patientApi/wechat/miniProgram/subscribeMsgAuthResult'),
}
