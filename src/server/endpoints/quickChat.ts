import { file, get, post } from '../endpoint'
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
  getInquiryReport: get<{ msgId: string }, InquiryReport>('/patientApi/quickConsult/getInquiryReport'),
  getPatientMedicalHistory: get<{ msgId: string }, MedicalHistory>(
    '/patientApi/quickConsult/getPatientMedicalHistory',
  ),
  quickOrderSendMsg: post<QuickMessage, { msgId: string }>('/patientApi/quickConsult/sendChatMsg'),
  submitPatientMedicalHistory: post<
    Omit<MedicalHistory, 'showSpecialPhase'> & { msgId: string; orderId: string },
    unknown
  >('/patientApi/quickConsult/submitPatientMedicalHistory'),
  uploadFileToUcloud: file<{ url: string }>('/patientApi/userCenter/uploadFileToUcloud'),
}
