import { file, post } from '../endpoint'
import type { TriageAnswer, TriageTalk } from '../types/triage'

/** The assistant who asks what hurts and proposes doctors. */
export const triageApi = {
  /** a socket; the patient's id follows */
  socketPath: '/hisWebsocket/ws/triage/ai/chatMsg/patient/',
  getMessageList: post<{ pageSize: number; local: string }, TriageTalk>(
    '/patientApi/triageCenter/ai/chatMessageList',
  ),
  recommendClick: post<{ doctorId: string; orderId: string }, unknown>(
    '/patientApi/triageCenter/ai/recommendClick',
  ),
  sendChatMsg: post<TriageAnswer, unknown>('/patientApi/triageCenter/ai/sendChatMsg'),
  uploadImage: file<{ url: string }>('/patientApi/triageCenter/ai/uploadTongueImage'),
}
