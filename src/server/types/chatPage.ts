import type { FestivalsNotice } from './banner'
import type { DoctorServiceEntry } from './doctorProfile'

/** Whose conversation it is. The topic may not be known yet. */
export interface TalkRequest {
  doctorId: string
  patientId: string
  topicId: string
}

/** Which questions and answers come before a conversation. */
export interface FlowPath {
  /** the clinic itself knows what is still missing; else `inquiryBlank` says so by its codes */
  newFlowPath: boolean
  topicId?: string
}

/** Where a consultation goes on. */
export interface ChatPageJump {
  /** "CHAT_PAGE", "VIDEO_DETAIL_PAGE", "INQUIRY_PAGE" (the questions) or "PROFILE_PAGE" (who the patient is) */
  jumpPage: string
  pageParam?: { orderId?: string; snapshotId?: string }
  /** The doctor wants to know more: the patient may add it while they talk. */
  needReInquiry?: boolean
  reInquiryBtn?: { buttonText?: string; jumpPage?: string }
  /** a consultation by video is bought: its page is one tap away */
  canLinkVideoPage?: boolean
  consultingWithoutVideo?: boolean
  consultingOrderType?: string
}

/** How the foot of the chat looks, by the clinic's choice. */
export type ChatStyle = 'DEFAULT' | 'VERSION_A' | 'VERSION_B'

/** What the chat is about, below its title. */
export interface ChatOrderStatus {
  /** 0: no consultation, 1: under way, 2: ended */
  tabStatus?: 0 | 1 | 2
  orderType?: string
  orderTypeText?: string
  videoStatusText?: string
  orderStatusText?: string
  canComment?: boolean
}

/** How many questions a patient may still ask without buying. */
export interface QuestionCount {
  remainFollowUpQuestions?: number | string
  remainFeeQuestions?: number | string
  unbindingQuestion?: number | string
  inGrey?: boolean
}

/** What the chat page shows around the conversation. */
export interface ChatPageInfo {
  /** "consulting": patient and doctor talk */
  orderStatusStr?: string
  /** "0": the patient can't write yet */
  chatStatus?: string
  chatOrderStatusTab?: ChatOrderStatus
  /** what the patient should still fill in: 1 photos, 2 the questions, 3 and 4 who they are */
  toastVo?: { type?: number; msgId?: string; isVideoOrder?: string; orderId?: string }
  /** a short consultation against the clock */
  quick?: boolean
  newestOrderId?: string
  diagnosisId?: string
  consultType?: string
  freeFollowUpOrder?: boolean
  /** after a treatment elsewhere the patient may answer once */
  outsideDiagnoseCanChat?: boolean
  questionCount?: QuestionCount
  btnStatus?: ChatButtons
  showUploadInquiry?: boolean
  showUploadTongueFace?: boolean
  /** The doctor wants to see that the patient is writing. */
  needInputIng?: boolean
  festivalsNotice?: FestivalsNotice
}

interface ChatButtons {
  showRefundBtn?: boolean
  /** The doctor would like to call: can the patient answer the phone? */
  showPhoneAlert?: boolean
  /** orders whose treatment the clinic looks after */
  herbOrderServiceList?: string[]
}

/** The same with the doctor's services, for the default style. */
export interface ChatOnlinePage extends ChatPageInfo {
  doctorName?: string
  doctorImg?: string
  patientImg?: string
  consultSwitch?: ConsultSwitch
  reserveInfo?: Partial<Record<'charge' | 'chargePhone' | 'video', ReservedService>>
}

interface ReservedService {
  hasReserveOrder?: boolean
  reserveTime?: string
  btnText?: string
}

/** Which services the doctor offers right now, and which of them for free. */
export interface ConsultSwitch {
  consultOn?: boolean
  picConsultOn?: boolean
  callConsultOn?: boolean
  videoOn?: boolean
  volunteerConsultOn?: boolean
  volunteerPicConsultOn?: boolean
  volunteerCallConsultOn?: boolean
  volunteerVideoConsultOn?: boolean
  volunteerPicTimes?: number
  volunteerCallTimes?: number
  volunteerVideoTimes?: number
  canAppointment?: boolean
  questionConsultOn?: boolean
  qaBtnTitle?: string
}

/** The doctor's services as the clinic lists them for this patient. */
export interface ChatServices {
  bannerEntries?: { display?: string }[]
  entryServices?: DoctorServiceEntry[]
}
