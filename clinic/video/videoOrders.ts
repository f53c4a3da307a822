import type { ChatMessage } from '@/server/types/chat'
import type { VideoPush } from '@/server/types/socket'
import { VIDEO_MODE, VIDEO_ORDER_STATUS, type VideoStatus } from '@/server/types/videoOrder'
import { formateDate, ONE_DAY_TIMESTAMP, WEEKDAYS } from '@/utils/time'
import { topicOf } from '../chat/conversations.ts'
import { refuse, type Clinic, type State } from '../clinic.ts'
import type { ConsultOrder } from '../consultations/consults.ts'
import { giveBackCoupons } from '../coupons/coupon.ts'
import type { Account } from '../people/accounts.ts'

/** Where a paid consultation by video stands. What was bought, for whom and for when, its `ConsultOrder` says. */
export interface VideoOrder {
  orderId: string
  videoStatus: VideoStatus
  /** when it got there, in milliseconds */
  since: number
  /** as `VIDEO_MODE` */
  mode: 1 | 2
  /** patients who are seen before this one */
  ahead: number
  /** how often the doctor has called in vain */
  callTimes: number
  /** places lost by that */
  postponeNo: number
  refuseTimes: number
  /** named by the patient, in milliseconds */
  expectTimes: number[]
  /** what the patient should know beside the state */
  note: string
  /** stays in its state until patient or test moves it */
  held?: boolean
  /** about the time, before doctor and patient meet */
  timeTalk: { messages: ChatMessage[]; remainTimes: number; unread: boolean }
}

declare module '../clinic.ts' {
  interface State {
    /** by id of the consultation's order, from the first question for it */
    videoOrders: Record<string, VideoOrder>
  }
}

const { WAIT_DOCTOR_SELECT, WAIT_PATIENT_CONFIRM, REFUND, SUCCESS_APPOINTMENT, COMPLETE } = VIDEO_ORDER_STATUS
const { WAIT_PATIENT_ENTER_ROOM, WAIT_DOCTOR_ENTER_ROOM, IN_THE_VIDEO } = VIDEO_ORDER_STATUS
/** The doctor still calls, or the patient has come. */
const together: readonly VideoStatus[] = [WAIT_PATIENT_ENTER_ROOM, WAIT_DOCTOR_ENTER_ROOM, IN_THE_VIDEO]

const isVideoOrder = ({ orderType, status }: ConsultOrder): boolean =>
  orderType === 'video' && status !== 'unpaid'

/** What the account has paid for and isn't over, the latest first. */
export const videosUnderWay = (state: State, { personId }: Account): ConsultOrder[] =>
  Object.values(state.consultOrders)
    .filter(order => order.personId === personId && order.status === 'paid' && isVideoOrder(order))
    .reverse()

/** Begins as it was bought: with a time, or with a doctor who looks for one. */
export function videoOrderOf(state: State, orderId = ''): VideoOrder {
  const order = state.consultOrders[orderId]
  if (!order || !isVideoOrder(order)) refuse(40010, '视频问诊订单不存在')
  const isFixed = order.startTime !== ''
  return (state.videoOrders[orderId] ??= {
    orderId,
    videoStatus: isFixed ? SUCCESS_APPOINTMENT : WAIT_DOCTOR_SELECT,
    since: Date.now(),
    mode: isFixed ? VIDEO_MODE.PATIENT_SELECT_TIME : VIDEO_MODE.DOCTOR_SELECT_TIME,
    ahead: isFixed ? 2 : 0,
    callTimes: 0,
    postponeNo: 0,
    refuseTimes: 0,
    expectTimes: [],
    note: '',
    timeTalk: { messages: [], remainTimes: 3, unread: false },
  })
}

/** One of the account's own. */
export function ownVideoOrder(state: State, account: Account, orderId: unknown): VideoOrder {
  const isOwn = state.consultOrders[String(orderId)]?.personId === account.personId
  return isOwn ? videoOrderOf(state, String(orderId)) : refuse(40010, '视频问诊订单不存在')
}

/** Tells the patient's app, whatever page is open. */
export function pushVideo({ state, sockets }: Clinic, orderId: string, push: VideoPush): void {
  const clientMeta = JSON.stringify({ ...push, orderId } satisfies VideoPush)
  sockets.tell(state.consultOrders[orderId], 'mainUnreadNum', { msgType: 'PUSHPatientVideoList', clientMeta })
}

/** Brings an order to a state, and the patient's app learns of it. */
export function moveVideoOrder(
  clinic: Clinic,
  orderId: string,
  videoStatus: VideoStatus,
  changes: Partial<VideoOrder> = {},
): VideoOrder {
  const { state } = clinic
  const former = videoOrderOf(state, orderId).videoStatus
  const order = Object.assign(videoOrderOf(state, orderId), { note: '' }, changes, {
    videoStatus,
    since: Date.now(),
  })
  const consult = state.consultOrders[orderId]
  consult.status = videoStatus === COMPLETE || videoStatus === REFUND ? 'ended' : 'paid'
  if (videoStatus === REFUND) giveBackCoupons(state, orderId)
  pushVideo(clinic, orderId, {
    type: 'REFRESH_VIDEO_DETAIL',
    data:
      videoStatus === WAIT_PATIENT_CONFIRM
        ? {
            subType: 'DOCTOR_ARRANGE_TIME',
            doctorName: state.doctors[consult.doctorId].name,
            arrangeTime: startText(consult.startTime),
            videoStartTime: consult.startTime,
          }
        : undefined,
  })
  if (consult.status === 'ended') pushVideo(clinic, orderId, { type: 'REFRESH_HOME_VIDEO_TAB_NUM' })
  // The doctor has given up calling, and the phone stops ringing.
  if (former === WAIT_PATIENT_ENTER_ROOM && !together.includes(videoStatus)) {
    pushVideo(clinic, orderId, { type: 'CALL_CANCEL', topicId: topicOf(consult) })
  }
  return order
}

/** Twelve digits from year to minute, as orders keep their start. */
export const startDigits = (time: number): string => formateDate(time, 'm').replace(/\D/g, '')

/** The same in milliseconds; 0 as long as there is none. */
export const startOf = (digits: string): number =>
  digits ? new Date(digits.replace(/^(....)(..)(..)(..)(..)$/, '$1-$2-$3T$4:$5')).getTime() : 0

/** The same for the patient to read: "今天 15:20", "1月6日 周一 09:00". */
export function startText(digits: string): string {
  const time = startOf(digits)
  if (!time) return ''
  const days = [0, 1].map(days => formateDate(Date.now() + days * ONE_DAY_TIMESTAMP))
  const near = ['今天', '明天'][days.indexOf(formateDate(time))]
  const date = new Date(time)
  const day = near ?? `${date.getMonth() + 1}月${date.getDate()}日 周${WEEKDAYS[date.getDay()]}`
  return `${day} ${formateDate(time, 'm').slice(-5)}`
}
