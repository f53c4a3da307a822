/** The chat beside a video consultation. */
export const fakeChatApi = {
  secretPrescInfo: '/patientApi/sensorsData/analytics/secretPrescInfo',
  clickVideoFakeChatMsgSound: '/patientApi/video/fakeChat/clickVideoFakeChatMsgSound',
  commonExpression: '/patientApi/video/fakeChat/commonExpression',
  fakeChatMessageList: '/patientApi/video/fakeChat/fakeChatMessageList',
  fakeChatPage: '/patientApi/video/fakeChat/fakeChatPage',
  sendFakeChatMsg: '/patientApi/video/fakeChat/sendFakeChatMsg',
}
