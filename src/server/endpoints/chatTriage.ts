import { file, form, get, post } from '../endpoint'
import type { AiGuidanceMessage, GuidanceAnswer, GuidanceTalk } from '../types/aiGuidance'
import type { ChatBaseInfo, ChatMessage, HistoryRequest, MessagePage } from '../types/chat'
import type {
  ChatOnlinePage,
  ChatPageInfo,
  ChatPageJump,
  ChatServices,
  ChatStyle,
  TalkRequest,
} from '../types/chatPage'
import type { ConversationList } from '../types/conversations'
import type { ListReply } from '../types/doctorProfile'
import type { Notice, PennantPage, RefundNote } from '../types/messagePages'
import type {
  IdCardChange,
  PatientInfoForm,
  PhoneChange,
  Readiness,
  ReadinessRequest,
  SavedPatient,
  SmsCodeRequest,
} from '../types/patient'
import type { QuickAnswer, QuickChatBaseInfo, QuickMessage, QuickMessagePage } from '../types/quickChat'
import type { AdviserTip } from '../types/search'

/** The consultation chat and the AI guidance. */
export const chatTriageApi = {
  chatPageJump: get<{ topicId: string }, ChatPageJump | { pageJumpParam: ChatPageJump }>(
    '/inquiryApi/inquiry/chatPageJump',
  ),
  hitPatientSendSoundGrey: get('/patientApi/activity/hitPatientSendSoundGrey'),
  choosePatient: get<{ patientId: string }, GuidanceAnswer>('/patientApi/aiGuidance/choosePatient'),
  /** "1": for somebody new, "2": for a new complaint */
  createNewOpe: post<{ opeType: '1' | '2' }, unknown>('/patientApi/aiGuidance/createNewOpe'),
  getAiChatData: get<{ qingheQuick: true }, GuidanceTalk>('/patientApi/aiGuidance/getAiChatData'),
  /** what the patient has complained of before */
  historyConsultList: get<void, string[]>('/patientApi/aiGuidance/historyConsultList'),
  /** a former complaint, or none: yields the next step */
  recordSymptom: post<{ symptom: string; qingheQuick: true }, number>('/patientApi/aiGuidance/recordSymptom'),
  /** begins anew; 1: it did */
  refillInfo: post<void, { flag: number }>('/patientApi/aiGuidance/refillInfo'),
  sendAiMsg: post<AiGuidanceMessage, GuidanceAnswer>('/patientApi/aiGuidance/sendMsg'),
  canAnswerThePhone: get<{ messageId: string; orderId: string; callMe: boolean }, unknown>(
    '/patientApi/chat/canAnswerThePhone',
  ),
  chatPageBaseInfo: get<TalkRequest, ChatBaseInfo>('/patientApi/chat/chatBaseInfo'),
  chatMessageList: get<HistoryRequest, MessagePage>('/patientApi/chat/chatMessageList'),
  chatMore: get<TalkRequest, ChatOnlinePage>('/patientApi/chat/chatOnlinePage'),
  chatPageOrderInfo: get<TalkRequest, ChatPageInfo>('/patientApi/chat/chatPageOrderInfo'),
  checkChatMsg: post<ChatMessage, { sensitiveWords?: string[] }>('/patientApi/chat/checkChatMsg'),
  /** whoever buys what a doctor has named comes from there; code 130020: the goods are off sale */
  linkUrl: get<{ type: number; patientId?: string; doctorId?: string; commodityId?: string }, unknown>(
    '/patientApi/chat/clickLinkUrl',
  ),
  clickMsgSound: get<{ msgId: string }, unknown>('/patientApi/chat/clickMsgSound'),
  getDoctorServiceEntryList: get<TalkRequest, ChatServices>('/patientApi/chat/getDoctorServiceEntryList'),
  getInnerMsgList: get<{ pageNo: number; pageSize: number }, ListReply<Notice>>(
    '/patientApi/chat/getInnerMsgList',
  ),
  getInnerMsgNewInfo: get<{ msgId: string }, { msgUrl: string }>('/patientApi/chat/getInnerMsgNewInfo'),
  getRefundMsg: get<{ msgId: string }, RefundNote>('/patientApi/chat/getRefundMsg'),
  chatInputIng: get<{ orderId: string }, unknown>('/patientApi/chat/inputIng'),
  inquiryBlank: get<TalkRequest & { isVideoOrder?: boolean }, unknown>('/patientApi/chat/inquiryBlank'),
  judgeUploadLinkEffect: get<{ msgId: string }, unknown>('/patientApi/chat/judgeUploadLinkEffect'),
  /** refuses where the doctor takes no questions */
  jumpToQuestionPage: get<{ doctorId: string }, unknown>('/patientApi/chat/jumpToQuestionPage'),
  pennantList: get<{ pageNo: number; pageSize: number; orderId: string }, PennantPage>(
    '/patientApi/chat/pennantList',
  ),
  quickChatMsgList: get<Pick<HistoryRequest, 'topicId' | 'pageSize' | 'firstMsgTime'>, QuickMessagePage>(
    '/patientApi/chat/quickChatMessageList',
  ),
  refund: get<{ orderId: string }, unknown>('/patientApi/chat/refund'),
  /** what comes back: the service's name and its price */
  refundInfo: get<{ orderId: string }, { serviceType?: string; price?: string | number }>(
    '/patientApi/chat/refundInfo',
  ),
  selectDoctorVO: get<{ patientId: string }, ConversationList>('/patientApi/chat/selectDoctor'),
  sendChatMsg: post<ChatMessage, { msgId: string }>('/patientApi/chat/sendChatMsg'),
  sendSubscribeWechat: post<{ msgId: string }, unknown>('/patientApi/chat/sendSubscribeWechat'),
  /** refuses once the link of a notice has been used */
  systemMsgStatus: get<{ msgId: string; type: string }, unknown>('/patientApi/chat/systemMsgStatus'),
  uploadChatImg: file<unknown>('/patientApi/chat/uploadChatImg'),
  uploadChatSound: file('/patientApi/chat/uploadChatSound'),
  uploadChatVideo: file<unknown>('/patientApi/chat/uploadChatVideo'),
  weComTip: get<{ state: string }, AdviserTip>('/patientApi/chat/weComTip'),
  chatGray: get<{ featureId: string }, { grayVersion?: ChatStyle }>('/patientApi/common/gray'),
  /** how far a treatment plan is: see `usePlanTap` */
  getDiagnosisStatusAPI: get<{ diagnosisId: string }, number | string>(
    '/patientApi/diagnosis/getDiagnosisStatus',
  ),
  /** whose sheet it is */
  getJumpInfo: get<Partial<Record<string, string>>, { patientName?: string; sex?: string; age?: string }>(
    '/patientApi/patient/getJumpInfo',
  ),
  chatBaseInfo: get<TalkRequest, QuickChatBaseInfo>('/patientApi/quickConsult/chatBaseInfo'),
  continueConsultation: post<QuickAnswer, unknown>('/patientApi/quickConsult/continueConsultation'),
  endConsultation: post<QuickAnswer & { manual: boolean }, unknown>(
    '/patientApi/quickConsult/endConsultation',
  ),
  quickOrderSendMsg: post<QuickMessage, { msgId: string }>('/patientApi/quickConsult/sendChatMsg'),
  /** the agreed prescription that was issued to the patient and isn't paid yet */
  secretPrescStatus: get<
    { secretPrescId: string; doctorId: string; patientId: string; msgId?: string },
    { diagnosisId?: string } | undefined
  >('/patientApi/secretPresc/secretPrescStatus'),
  addPatient: post<PatientInfoForm, SavedPatient>('/patientApi/userCenter/addPatientInfo'),
  getSmsCode: post<SmsCodeRequest, unknown>('/patientApi/userCenter/addPatientInfoSendSmsCode'),
  /** The number is the patient's own, not the account's. */
  editPatientIdCardAndPhone: post<PhoneChange & IdCardChange, unknown>(
    '/patientApi/userCenter/editPatientIdCardAndPhone',
  ),
  editPatientPhone: post<PhoneChange, unknown>('/patientApi/userCenter/editPatientPhone'),
  editSendSmsCode: post<SmsCodeRequest, unknown>('/patientApi/userCenter/editPatientPhoneSendSmsCode'),
  jumpToWhere: get<ReadinessRequest, Readiness>('/patientApi/userCenter/jumpToWhere'),
  uploadFileToUcloud: file<{ url: string }>('/patientApi/userCenter/uploadFileToUcloud'),
  upload: form('/patientApi/userReport/upload'),
}
