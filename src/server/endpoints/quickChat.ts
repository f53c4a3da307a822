import { file, get, post, refusing } from '../endpoint'
import type { HistoryRequest } from '../types/chat'
import type { TalkRequest } from '../types/chatPage'
import type {
  InquiryReport,
  MedicalHistory,
  QuickAnswer,
  QuickChatBaseInfo,
  QuickMessage,
  QuickMessagePage,
} from '../types/quickChat'

const cardRefusals = {
  /** The form was sent already, or is too old. */
  OVER: 140001,
}

/** Short consultations against the clock, which patient or doctor may end earlier. */
export const quickChatApi = {
  chatInputIng: get<{ orderId: string }, unknown>('/patientApi/chat/inputIng'),
  quickChatMsgList: get<Pick<HistoryRequest, 'topicId' | 'pageSize' | 'firstMsgTime'>, QuickMessagePage>(
    '/patientApi/chat/quickChatMessageList',
  ),
  chatBaseInfo: get<TalkRequest, QuickChatBaseInfo>('/patientApi/quickConsult/chatBaseInfo'),
  continueConsultation: post<QuickAnswer, unknown>('/patientApi/quickConsult/continueConsultation'),
  endConsultation: post<QuickAnswer & { manual: boolean }, unknown>(
    '/patientApi/quickConsult/endConsultation',
  ),
  getInquiryReport: refusing(
    get<{ msgId: string }, InquiryReport>('/patientApi/quickConsult/getInquiryReport'),
    cardRefusals,
  ),
  getPatientMedicalHistory: refusing(
    get<{ msgId: string }, MedicalHistory>('/patientApi/quickConsult/getPatientMedicalHistory'),
    cardRefusals,
  ),
  quickOrderSendMsg: post<QuickMessage, { msgId: string }>('/patientApi/quickConsult/sendChatMsg'),
  submitPatientMedicalHistory: post<
    Omit<MedicalHistory, 'showSpecialPhase'> & { msgId: string; orderId: string },
    unknown
  >('/patientApi/quickConsult/submitPatientMedicalHistory'),
  uploadFileToUcloud: file<{ url: string }>('/patientApi/userCenter/uploadFileToUcloud'),
}
