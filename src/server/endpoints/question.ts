import { file, get, post } from '../endpoint'

/** Follow-up questions and subscription messages. */
export const questionApi = {
  recordClickCancel: post('/patientApi/activity/clickCancelSubScribe'),
  getPageSubscribeTemplateIdList: get('/patientApi/activity/getSubScribeByPagePath'),
  appointmentAddQuotasReminder: post('/patientApi/buyInquiry/appointmentAddQuotasReminder'),
  buyingQuestionInfo: get('/patientApi/question/buyingQuestionInfo'),
  canBuyFollowUp: get('/patientApi/question/canBuyFollowUp'),
  followUpPay: post('/patientApi/question/followUpPay'),
  getCanSwitchPatientList: get('/patientApi/question/getCanSwitchPatientList'),
  submitQuestionAndFace: post('/patientApi/question/submitQuestionAndFace'),
  uploadQuestionImage: file('/patientApi/question/uploadQuestionImage'),
  usingQuestionInfo: get('/patientApi/question/usingQuestionInfo'),
  getSubscribeTemplateIdList: get('/patientApi/userCenter/getSubscribeTemplateIdList'),
  subscribeMsgAuthResult: post('/patientApi/wechat/miniProgram/subscribeMsgAuthResult'),
}
