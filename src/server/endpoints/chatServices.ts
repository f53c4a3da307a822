import { get, post } from '../endpoint'

/** What the chat sells, and takes back. */
export const chatServicesApi = {
  canAnswerThePhone: get<{ messageId: string; orderId: string; callMe: boolean }, unknown>(
    '/patientApi/chat/canAnswerThePhone',
  ),
  /** refuses where the doctor takes no questions */
  jumpToQuestionPage: get<{ doctorId: string }, unknown>('/patientApi/chat/jumpToQuestionPage'),
  refund: get<{ orderId: string }, unknown>('/patientApi/chat/refund'),
  /** what comes back: the service's name and its price */
  refundInfo: get<{ orderId: string }, { serviceType?: string; price?: string | number }>(
    '/patientApi/chat/refundInfo',
  ),
  sendSubscribeWechat: post<{ msgId: string }, unknown>('/patientApi/chat/sendSubscribeWechat'),
  /** refuses once the link of a notice has been used */
  systemMsgStatus: get<{ msgId: string; type: string }, unknown>('/patientApi/chat/systemMsgStatus'),
  /** how far a treatment plan is: see `usePlanTap` */
  getDiagnosisStatus: get<{ diagnosisId: string }, number | string>(
    '/patientApi/diagnosis/getDiagnosisStatus',
  ),
  /** whether the doctor sells consultations (1) or questions (3) right now */
  autumnMoonCanBuyChargeOrQuestion: get<{ doctorId: string; type: 1 | 3 }, unknown>(
    '/patientApi/doctor/autumnMoonCanBuyChargeOrQuestion',
  ),
}
