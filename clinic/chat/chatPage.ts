/*
 * Derives from the clinic's state where a patient entering a chat is sent first, and what the page
 * shows around the conversation. Both answers start from the latest order of this doctor and
 * patient and are worked out anew on each call; nothing is stored here. hasAnswered also serves
 * saySoon in chat/answers.ts, which checks it before the doctor's reply goes out and then signals
 * the chat buttons to update, because a first answer takes the refund button away.
 */
import type { ChatOnlinePage, ChatPageJump, ConsultSwitch } from '@/server/types/chatPage'
import type { State } from '../clinic.ts'
import {
  afterPayment,
  consultNames,
  latestOrder,
  reservationOf,
  type ConsultOrder,
} from '../consultations/consults.ts'
import { canRegister } from '../doctors/cards.ts'
import { canConsult, doctorOf, priceOf } from '../doctors/doctor.ts'
import type { Conversation } from './conversations.ts'
import { questionCountOf } from './followUps.ts'

/** What a patient still has to tell before the talk; otherwise the chat, also when nothing is bought. */
export function jumpOf(state: State, conversation: Conversation): ChatPageJump {
  const order = latestOrder(state, conversation)
  const isOpen = order?.status === 'paid'
  // Without a paid order the patient goes to the chat, and consultingWithoutVideo is true. It is
  // false only for a paid video order.
  return {
    jumpPage: order && isOpen ? pageOf(state, order) : 'CHAT_PAGE',
    pageParam: { orderId: order?.orderId, snapshotId: '' },
    consultingOrderType: order?.orderType,
    consultingWithoutVideo: !isOpen || order.orderType !== 'video',
  }
}

function pageOf(state: State, order: ConsultOrder): string {
  // The order of the checks decides when several things are missing: the inquiry comes before the
  // profile, and both come before the page for the order's type.
  const { needSendInquiry, patientProfileFinished } = afterPayment(state, order)
  if (needSendInquiry) return 'INQUIRY_PAGE'
  if (!patientProfileFinished) return 'PROFILE_PAGE'
  return order.orderType === 'video' ? 'VIDEO_DETAIL_PAGE' : 'CHAT_PAGE'
}

/** Whoever has waited in vain gets the money back. */
export const hasAnswered = ({ doctorId, messages }: Conversation, { createdAt }: ConsultOrder): boolean =>
  messages.some(
    ({ from, msgTime, msgType }) =>
      from === doctorId && msgType !== 'MsgStartOrder' && Number(msgTime) > createdAt,
  )

/**
 * Stricter than isOpen in jumpOf, which asks only for 'paid': video orders and orders whose form
 * is still due don't count as talking. A paid 'meet' order does count, though orderUnderWay in
 * chat/answers.ts leaves it out.
 */
const isTalking = (order: ConsultOrder | undefined): order is ConsultOrder =>
  order?.status === 'paid' && order.orderType !== 'video' && !order.formDue

/** What stands around the conversation: how the order is, and what may be bought. */
export function chatPageOf(state: State, conversation: Conversation): ChatOnlinePage {
  const { doctorId, patientId } = conversation
  const order = latestOrder(state, conversation)
  const isOpen = isTalking(order)
  // orderStatusStr and tabStatus follow different rules. A paid order whose form is due gives
  // 'end' but tabStatus 1, since the tab looks only at the payment: 0 for no order, 1 for paid, 2
  // for the rest. The refund button needs a talk under way and no message from the doctor since
  // the order was created, apart from MsgStartOrder.
  return {
    orderStatusStr: isOpen ? 'consulting' : order ? 'end' : '',
    // Whoever has booked a visit writes once the doctor has confirmed it.
    chatStatus: state.visits[order?.orderId ?? '']?.stage === 'waiting' ? '0' : '1',
    chatOrderStatusTab: {
      tabStatus: order ? (order.status === 'paid' ? 1 : 2) : 0,
      orderType: order?.orderType,
      orderTypeText: order && consultNames[order.orderType],
      orderStatusText: order?.status !== 'paid' ? '' : order.orderType === 'meet' ? '已预约' : '问诊中',
      canComment: order?.status === 'ended' && !state.reviews[order.orderId],
    },
    toastVo: { type: 0, msgId: '' },
    quick: Boolean(order?.endsAt),
    needInputIng: Boolean(order?.endsAt),
    newestOrderId: order?.orderId,
    consultType: order && consultNames[order.orderType],
    questionCount: questionCountOf(state, conversation),
    btnStatus: { showRefundBtn: isOpen && !hasAnswered(conversation, order), herbOrderServiceList: [] },
    consultSwitch: switchOf(state, doctorId),
    reserveInfo: reservedOf(state, { doctorId, patientId }),
  }
}

function switchOf(state: State, doctorId: string): ConsultSwitch {
  const doctor = doctorOf(state, doctorId)
  // A price of 0 means free, and undefined means not offered, so the two must not be merged. For 0
  // isFree holds and isSold doesn't, for 30 it is the reverse, and for undefined neither holds.
  const isFree = (kind: 'charge' | 'chargePhone' | 'video') => priceOf(doctor, kind) === 0
  const isSold = (kind: 'charge' | 'chargePhone' | 'video') => Boolean(priceOf(doctor, kind))
  return {
    consultOn: canConsult(doctor),
    picConsultOn: isSold('charge'),
    callConsultOn: isSold('chargePhone'),
    videoOn: isSold('video'),
    volunteerConsultOn: isFree('charge') || isFree('chargePhone') || isFree('video'),
    volunteerPicConsultOn: isFree('charge'),
    volunteerCallConsultOn: isFree('chargePhone'),
    volunteerVideoConsultOn: isFree('video'),
    volunteerPicTimes: 5,
    volunteerCallTimes: 5,
    volunteerVideoTimes: 5,
    canAppointment: canRegister(state, doctor),
    questionConsultOn: isSold('charge'),
    qaBtnTitle: '去提问',
  }
}

function reservedOf(
  state: State,
  pair: { doctorId: string; patientId: string },
): ChatOnlinePage['reserveInfo'] {
  // Asked twice because a pair can hold a video reservation beside another one. The first result
  // is filed under its own order type, the second under video.
  const reservation = reservationOf(state, { ...pair, isVideo: false })
  const video = reservationOf(state, { ...pair, isVideo: true })
  const reserved = (time?: string) => ({ hasReserveOrder: true, reserveTime: time, btnText: '查看预约' })
  // Spreading undefined adds nothing, so without reservations the result is an empty object.
  return {
    ...(reservation && { [reservation.orderType]: reserved(reservation.time) }),
    ...(video && { video: reserved(video.time) }),
  }
}
