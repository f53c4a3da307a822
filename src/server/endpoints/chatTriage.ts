import { endpoint } from '../endpoint'
import type { ChatPageJump } from '../types/order'
import type {
  PatientInfoForm,
  PhoneChange,
  Readiness,
  ReadinessRequest,
  SavedPatient,
  SmsCodeRequest,
} from '../types/patient'
import type { AdviserTip } from '../types/search'

/** The consultation chat and the AI guidance. */
export const chatTriageApi = {
  chatPageJump: endpoint<{ topicId: string }, ChatPageJump>('/inquiryApi/inquiry/chatPageJump'),
  hitPatientSendSoundGrey: '/patientApi/activity/hitPatientSendSoundGrey',
  choosePatient: '/patientApi/aiGuidance/choosePatient',
  createNewOpe: '/patientApi/aiGuidance/createNewOpe',
  getAiChatData: '/patientApi/aiGuidance/getAiChatData',
  historyConsultList: '/patientApi/aiGuidance/historyConsultList',
  recordSymptom: '/patientApi/aiGuidance/recordSymptom',
  refillInfo: '/patientApi/aiGuidance/refillInfo',
  sendAiMsg: '/patientApi/aiGuidance/sendMsg',
  canAnswerThePhone: '/patientApi/chat/canAnswerThePhone',
  chatPageBaseInfo: '/patientApi/chat/chatBaseInfo',
  chatMessageList: '/patientApi/chat/chatMessageList',
  chatMore: '/patientApi/chat/chatOnlinePage',
  chatPageOrderInfo: '/patientApi/chat/chatPageOrderInfo',
  checkChatMsg: '/patientApi/chat/checkChatMsg',
  linkUrl: '/patientApi/chat/clickLinkUrl',
  clickMsgSound: '/patientApi/chat/clickMsgSound',
  getDoctorServiceEntryList: '/patientApi/chat/getDoctorServiceEntryList',
  getInnerMsgList: '/patientApi/chat/getInnerMsgList',
  getRefundMsg: '/patientApi/chat/getRefundMsg',
  chatInputIng: '/patientApi/chat/inputIng',
  inquiryBlank: '/patientApi/chat/inquiryBlank',
  judgeUploadLinkEffect: '/patientApi/chat/judgeUploadLinkEffect',
  jumpToQuestionPage: '/patientApi/chat/jumpToQuestionPage',
  pennantList: '/patientApi/chat/pennantList',
  quickChatMsgList: '/patientApi/chat/quickChatMessageList',
  refund: '/patientApi/chat/refund',
  refundInfo: '/patientApi/chat/refundInfo',
  selectDoctorVO: '/patientApi/chat/selectDoctor',
  sendChatMsg: '/patientApi/chat/sendChatMsg',
  sendSubscribeWechat: '/patientApi/chat/sendSubscribeWechat',
  systemMsgStatus: '/patientApi/chat/systemMsgStatus',
  /** takes a file */
  uploadChatImg: '/patientApi/chat/uploadChatImg',
  /** takes a file */
  uploadChatSound: '/patientApi/chat/uploadChatSound',
  /** takes a file */
  uploadChatVideo: '/patientApi/chat/uploadChatVideo',
  weComTip: endpoint<{ state: string }, AdviserTip>('/patientApi/chat/weComTip'),
  chatGray: '/patientApi/common/gray',
  getDiagnosisStatusAPI: '/patientApi/diagnosis/getDiagnosisStatus',
  getJumpInfo: '/patientApi/patient/getJumpInfo',
  chatBaseInfo: '/patientApi/quickConsult/chatBaseInfo',
  continueConsultation: '/patientApi/quickConsult/continueConsultation',
  endConsultation: '/patientApi/quickConsult/endConsultation',
  quickOrderSendMsg: '/patientApi/quickConsult/sendChatMsg',
  secretPrescStatus: '/patientApi/secretPresc/secretPrescStatus',
  addPatient: endpoint<PatientInfoForm, SavedPatient>('/patientApi/userCenter/addPatientInfo'),
  getSmsCode: endpoint<SmsCodeRequest, unknown>('/patientApi/userCenter/addPatientInfoSendSmsCode'),
  editPatientIdCardAndPhone: '/patientApi/userCenter/editPatientIdCardAndPhone',
  editPatientPhone: endpoint<PhoneChange, unknown>('/patientApi/userCenter/editPatientPhone'),
  editSendSmsCode: endpoint<SmsCodeRequest, unknown>('/patientApi/userCenter/editPatientPhoneSendSmsCode'),
  jumpToWhere: endpoint<ReadinessRequest, Readiness>('/patientApi/userCenter/jumpToWhere'),
  /** takes a file */
  uploadFileToUcloud: '/patientApi/userCenter/uploadFileToUcloud',
  /** posted as a form */
  upload: '/patientApi/userReport/upload',
}
