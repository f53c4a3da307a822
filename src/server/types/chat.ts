import type { PatientInfoSnapshot, PlanPayload, SheetSummary } from './chatCards'
import type { InquiryMaterial } from './inquiry'

/** What a message is. A newer clinic may send others: those ask the patient to update. */
export type MessageKind =
  | 'MsgText'
  | 'MsgPic'
  | 'MsgVideo'
  | 'MsgSound'
  | 'MsgCallSound'
  | 'MsgTextAndPic'
  | 'MsgWelcomeText'
  | 'MsgNoticeAnnounce'
  | 'MsgGroupNormal'
  | 'MsgEmergencyCallText'
  | 'MsgSystem'
  | 'MsgStartOrder'
  | 'MsgEndOrder'
  | 'MsgBuyFollowUp'
  | 'MsgDoctorApplyEndOrder'
  | 'MsgDoctorDelayEndOrder'
  | 'MsgApplyForConsultPhoto'
  | 'MsgApplyForReInquiry'
  | 'MsgApplyForInquiry'
  | 'MsgApplyForComment'
  | 'MsgMedicalHistory'
  | 'MsgRefund'
  | 'MsgH5'
  | 'MsgArticle'
  | 'MsgInquiry2'
  | 'MsgDutyInfo'
  | 'MsgNoticeDutyInfoList'
  | 'MsgVideoCall'
  | 'MsgSecretPresc'
  | 'MsgPrescriptionUploader'
  | 'UpgradeEntityOrganPrescPicture'
  | 'MsgPoi'
  | 'MsgCommodityShare'
  | 'MsgDiagnosis'
  | 'MsgInquiry'
  | 'MsgFullFeedBack'
  | 'MsgPatientInfoSnapshot'
  | 'MsgChatTemplate'
  | 'MsgConfirmMeet'
  | 'MsgMeetChargeOrder'
  | 'MsgTongueFacePic'
  | 'MsgAppointmentMeet'
  | 'MsgAppointmentConfirmMeet'
  | 'MsgVideoReserve'
  | 'MsgGuidance'
  | 'MsgPatientInquirySnapshot'
  | 'MsgPatientFurtherTip'
  | 'MsgNotifyPatientSaveMobile'
  | 'MsgDoctorAdviceTip'
  // Signals, which nobody reads.
  | 'MsgInputIng'
  | 'MsgNotifyPatientGroupOrSingle'
  | 'MsgQuickOrderShowRefundBtnPush'
  | 'MsgRefreshTopicMeta'
  | 'MsgUpdateChatButton'
  | 'MsgUpdateChatPage'
  | 'DoctorRequestAuthorization'

/** A message between patient and doctor, whatever road it came: the history, the open socket, or just typed. */
export interface ChatMessage {
  msgId: string
  msgType: MessageKind
  topicId?: string
  /** the text, or the address of a picture, film or voice */
  msgDesc?: string
  /** in milliseconds */
  msgTime?: number | string
  /** id of the patient or of the doctor, also when somebody of the doctor's studio wrote it */
  from?: string
  to?: string
  /** who of the doctor's studio wrote it */
  fromMemberId?: string
  /** of the patient's own: false until the clinic has it */
  sendOver?: boolean
  /** of a picture or film on its way: how much of it the clinic has */
  percent?: number
  /** what a card shows, as JSON text; of a voice its seconds */
  clientMeta?: string
  /** more of it, as JSON text */
  clientMetaNew?: string
  /** the state of what a card is about */
  msgPayload?: MessagePayload
  /** 1: recalled */
  deleted?: 0 | 1 | '0' | '1'
  orderId?: string
  /** seconds that are left of a quick consultation */
  orderSurplusTime?: number
}

interface MessagePayload extends InquiryMaterial, PlanPayload {
  /** "1": the patient has heard this voice */
  msgSoundRead?: string
  /** of what the patient told: as newer consultations keep it */
  newVersion?: boolean
  patientInfoSnapshot?: Partial<PatientInfoSnapshot>
  /** 1: the patient has sent what the doctor asked for */
  has_upload?: number | string
  /** of an article: it can still be read */
  valid?: boolean | number
  /** "1" or "yulan": it lies on the web */
  isHref?: string
  /** of a sheet: whose it is, and how far */
  inquiryMsgVo?: Partial<SheetSummary>
  /** 1: filled in */
  buttonState?: number
  buttonText?: string
  snapshotId?: string
  orderId?: string
}

export interface HistoryRequest {
  doctorId: string
  patientId: string
  topicId: string
  pageSize: number
  /** Without it the newest page comes, with it the page before. */
  firstMsgTime?: number | string
}

/** Of the history, the oldest first. */
export interface MessagePage {
  result?: ChatMessage[]
  totalNum?: number
}

/** Who speaks in a conversation. */
export interface ChatBaseInfo {
  doctorName?: string
  doctorImg?: string
  patientImg?: string
  /** The patient talks with a doctor's whole studio. */
  groupTopic?: boolean
  /** The studio shows who of it wrote. */
  showStudioMemberInfo?: boolean
  /** by id; "default" stands for everybody else */
  memberInfoMap?: Partial<Record<string, { memberId?: string; memberImg?: string; memberName?: string }>>
  doctorOffline?: boolean
  famousDoctorStudio?: boolean
  /** how many of a studio take part */
  participationNumber?: number
}
