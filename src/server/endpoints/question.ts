/** Follow-up questions and subscription messages. */
export const questionApi = {
  recordClickCancel: '/patientApi/activity/clickCancelSubScribe',
  getPageSubscribeTemplateIdList: '/patientApi/activity/getSubScribeByPagePath',
  appointmentAddQuotasReminder: '/patientApi/buyInquiry/appointmentAddQuotasReminder',
  buyingQuestionInfo: '/patientApi/question/buyingQuestionInfo',
  canBuyFollowUp: '/patientApi/question/canBuyFollowUp',
  followUpPay: '/patientApi/question/followUpPay',
  getCanSwitchPatientList: '/patientApi/question/getCanSwitchPatientList',
  submitQuestionAndFace: '/patientApi/question/submitQuestionAndFace',
  /** takes a file */
  uploadQuestionImage: '/patientApi/question/uploadQuestionImage',
  usingQuestionInfo: '/patientApi/question/usingQuestionInfo',
  getSubscribeTemplateIdList: '/patientApi/userCenter/getSubscribeTemplateIdList',
  subscribeMsgAuthResult: '/patientApi/wechat/miniProgram/subscribeMsgAuthResult',
}
