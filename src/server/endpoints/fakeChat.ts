import { get, post } from '../endpoint'
import type { AgreedPrescriptionFacts } from '../types/buyHerb'

/** The chat beside a video consultation. */
export const fakeChatApi = {
  secretPrescInfo: get<{ secretPrescId: string }, AgreedPrescriptionFacts | undefined>(
    '/patientApi/sensorsData/analytics/secretPrescInfo',
  ),
  clickVideoFakeChatMsgSound: get('/patientApi/video/fakeChat/clickVideoFakeChatMsgSound'),
  commonExpression: get('/patientApi/video/fakeChat/commonExpression'),
  fakeChatMessageList: get('/patientApi/video/fakeChat/fakeChatMessageList'),
  fakeChatPage: get('/patientApi/video/fakeChat/fakeChatPage'),
  sendFakeChatMsg: post('/patientApi/video/fakeChat/sendFakeChatMsg'),
}
