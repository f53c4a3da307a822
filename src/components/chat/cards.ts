import type { Component } from 'vue'
import type { ChatMessage, MessageKind } from '@/server/types/chat'
import type { Chat } from './chat'
import { isSharedVisit, TRIAGE_ASSISTANT } from './chatConstants'
import DoctorText from './body/DoctorText.vue'
import FilmBody from './body/FilmBody.vue'
import InquirySheet from './body/InquirySheet.vue'
import PictureBody from './body/PictureBody.vue'
import TextBody from './body/TextBody.vue'
import VoiceBody from './body/VoiceBody.vue'
import DoctorAdvice from './center/DoctorAdvice.vue'
import FurtherTip from './center/FurtherTip.vue'
import Guidance from './center/Guidance.vue'
import PatientInfo from './center/PatientInfo.vue'
import PayTip from './center/PayTip.vue'
import SaveMobile from './center/SaveMobile.vue'
import ServiceReview from './center/ServiceReview.vue'
import SharedBooking from './center/SharedBooking.vue'
import SubmittedForm from './center/SubmittedForm.vue'
import TongueFacePhotos from './center/TongueFacePhotos.vue'
import TreatmentBooked from './center/TreatmentBooked.vue'
import TreatmentConfirmed from './center/TreatmentConfirmed.vue'
import TreatmentPlan from './center/TreatmentPlan.vue'
import VideoReserve from './center/VideoReserve.vue'
import VisitBooked from './center/VisitBooked.vue'
import VisitCharge from './center/VisitCharge.vue'
import NoticeBody from './notices/NoticeBody.vue'
import FollowUpOffer from './system/FollowUpOffer.vue'
import OrderMark from './system/OrderMark.vue'
import SystemLine from './system/SystemLine.vue'

/**
 * Which card draws which kind of message, by the place where it stands. A card is a component with the one prop
 * `message`; what it must know of the conversation, `useChat()` tells. A new kind is a component and a row.
 */
type Cards = Partial<Record<MessageKind, Component>>

/** Lines in the middle, whoever sent them. */
const msgSystem: Cards = {
  MsgSystem: SystemLine,
  MsgStartOrder: OrderMark,
  MsgEndOrder: OrderMark,
  MsgBuyFollowUp: FollowUpOffer,
  MsgApplyForConsultPhoto: SystemLine,
  MsgDoctorApplyEndOrder: SystemLine,
  MsgDoctorDelayEndOrder: SystemLine,
}

/** Cards in the middle, over the whole width, whoever sent them. */
const msgCenter: Cards = {
  MsgDiagnosis: TreatmentPlan,
  MsgInquiry: SubmittedForm,
  MsgFullFeedBack: SubmittedForm,
  MsgPatientInfoSnapshot: PatientInfo,
  MsgTongueFacePic: TongueFacePhotos,
  MsgChatTemplate: PayTip,
  MsgGuidance: Guidance,
  MsgDoctorAdviceTip: DoctorAdvice,
  MsgPatientFurtherTip: FurtherTip,
  MsgNotifyPatientSaveMobile: SaveMobile,
  MsgConfirmMeet: VisitBooked,
  MsgMeetChargeOrder: VisitCharge,
  MsgAppointmentMeet: TreatmentBooked,
  MsgAppointmentConfirmMeet: TreatmentConfirmed,
  MsgVideoReserve: VideoReserve,
}

/** In the doctor's bubble. What isn't listed is a small card of `notices/notices.ts`. */
const leftType: Cards = {
  MsgText: DoctorText,
  MsgNoticeAnnounce: DoctorText,
  MsgGroupNormal: DoctorText,
  MsgWelcomeText: DoctorText,
  MsgApplyForReInquiry: DoctorText,
  MsgPic: PictureBody,
  MsgSound: VoiceBody,
  MsgInquiry2: InquirySheet,
}

/** In the patient's bubble; the same holds for the rest. */
const rightType: Cards = {
  MsgText: TextBody,
  MsgEmergencyCallText: TextBody,
  MsgPic: PictureBody,
  MsgVideo: FilmBody,
  MsgSound: VoiceBody,
  MsgInquiry2: InquirySheet,
}

/** They tell the app something, and the patient nothing. */
const signals: MessageKind[] = [
  'MsgInputIng',
  'MsgNotifyPatientGroupOrSingle',
  'MsgQuickOrderShowRefundBtnPush',
  'MsgRefreshTopicMeta',
  'MsgUpdateChatButton',
  'MsgUpdateChatPage',
  'DoctorRequestAuthorization',
  'MsgPatientInquirySnapshot',
]

/** Forms, in the chat of a quick consultation; elsewhere a line and a plan. */
const quickForms: MessageKind[] = ['MsgApplyForConsultPhoto', 'MsgDiagnosis']

export interface Drawing {
  place: 'system' | 'center' | 'left' | 'right'
  card: Component
}

type Talk = Pick<Chat, 'doctorId' | 'patientId' | 'isQuick' | 'orderType' | 'isReadOnly'>

/** How a message is drawn: the first rule that fits counts. Nothing for one that neither side has sent. */
export function drawingOf(message: ChatMessage, talk: Talk): Drawing | undefined {
  const { msgType, from } = message
  const isRefund = msgType === 'MsgRefund'
  const isMine = from === talk.patientId && !isRefund
  if (signals.includes(msgType)) return
  if (Number(message.deleted) === 1) return { place: 'system', card: SystemLine }

  if (talk.orderType && quickForms.includes(msgType))
    return { place: isMine ? 'right' : 'left', card: NoticeBody }

  const line = msgSystem[msgType] ?? (msgType === 'MsgApplyForReInquiry' && !talk.isQuick && SystemLine)
  if (line) return { place: 'system', card: line }
  const wide = isSharedVisit(message) ? SharedBooking : msgCenter[msgType]
  if (wide) return { place: 'center', card: wide }
  const isReviewCard = msgType === 'MsgApplyForComment' && (talk.isQuick || talk.orderType || talk.isReadOnly)
  if (isReviewCard && from === talk.doctorId) return { place: 'center', card: ServiceReview }
  if (isMine) return { place: 'right', card: rightType[msgType] ?? NoticeBody }
  if (from === talk.doctorId || from === TRIAGE_ASSISTANT || isRefund)
    return { place: 'left', card: leftType[msgType] ?? NoticeBody }
}
