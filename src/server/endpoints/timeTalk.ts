import { get, post, refusing } from '../endpoint'
import type { ChatMessage } from '../types/chat'
import type { TimeTalkPage } from '../types/videoOrder'

/** A few messages in which patient and doctor agree when to meet by video. */
export const timeTalkApi = {
  clickVideoFakeChatMsgSound: get<{ msgId: string }, unknown>(
    '/patientApi/video/fakeChat/clickVideoFakeChatMsgSound',
  ),
  commonExpression: get<void, string[]>('/patientApi/video/fakeChat/commonExpression'),
  fakeChatMessageList: get<{ orderId: string }, ChatMessage[] | undefined>(
    '/patientApi/video/fakeChat/fakeChatMessageList',
  ),
  fakeChatPage: get<{ orderId: string }, TimeTalkPage>('/patientApi/video/fakeChat/fakeChatPage'),
  sendFakeChatMsg: refusing(
    post<ChatMessage, { msgId: string }>('/patientApi/video/fakeChat/sendFakeChatMsg'),
    {
      /** The patient has no message left. */
      NONE_LEFT: 160005,
    },
  ),
}
