import { VIDEO_MODE, VIDEO_ORDER_STATUS, type VideoStatus } from '@/server/types/videoOrder'
import { ONE_MIN_TIMESTAMP } from '@/utils/time'
import type { Clinic } from '../clinic.ts'
import { callUp } from './callUp.ts'
import { moveVideoOrder, startDigits, startOf, type VideoOrder } from './videoOrders.ts'

declare module '../clinic.ts' {
  interface State {
    /** how long the clinic leaves a video consultation in each state; 0: it moves none by itself */
    // @force no video consultation moves on by itself: {"videoPace": {"seconds": 0}}
    videoPace: { seconds: number }
  }
}

const SOON = 5 * ONE_MIN_TIMESTAMP
const MOST_CALLS = 3
const PLACES_LOST = 2

/** Time enough to say yes and to get ready, and little enough to wait for. */
const shortly = () => startDigits(Date.now() + 2 * ONE_MIN_TIMESTAMP)

type Step = (clinic: Clinic, order: VideoOrder) => void
const status = VIDEO_ORDER_STATUS

/** What the doctor's side does next. The other states wait for the patient, or for the call itself. */
const steps: Partial<Record<VideoStatus, Step>> = {
  [status.WAIT_DOCTOR_SELECT](clinic, { orderId, expectTimes }) {
    const wished = expectTimes.find(time => time > Date.now())
    clinic.state.consultOrders[orderId].startTime = wished ? startDigits(wished) : shortly()
    moveVideoOrder(clinic, orderId, status.WAIT_PATIENT_CONFIRM)
  },

  [status.WAIT_PATIENT_CONFIRM](clinic, { orderId }) {
    const consult = clinic.state.consultOrders[orderId]
    if (startOf(consult.startTime) > Date.now()) return
    consult.startTime = ''
    moveVideoOrder(clinic, orderId, status.WAIT_DOCTOR_SELECT, { note: '上次的时间已过，医生会为您重新安排' })
  },

  [status.SUCCESS_APPOINTMENT](clinic, { orderId }) {
    const consult = clinic.state.consultOrders[orderId]
    if (startOf(consult.startTime) < Date.now() + SOON) {
      moveVideoOrder(clinic, orderId, status.READY_VIDEO)
      return
    }
    // Nobody watches until tomorrow.
    consult.startTime = shortly()
    moveVideoOrder(clinic, orderId, status.SUCCESS_APPOINTMENT, { note: '医生提前开诊，您的时间已提前' })
  },

  [status.READY_VIDEO](clinic, { orderId, ahead }) {
    if (ahead) moveVideoOrder(clinic, orderId, status.READY_VIDEO, { ahead: ahead - 1 })
    else if (startOf(clinic.state.consultOrders[orderId].startTime) <= Date.now()) callUp(clinic, orderId)
  },

  [status.WAIT_PATIENT_ENTER_ROOM](clinic, { orderId, mode, callTimes, postponeNo }) {
    if (callTimes >= MOST_CALLS) moveVideoOrder(clinic, orderId, status.MISS_THE_TIME)
    else if (mode === VIDEO_MODE.PATIENT_SELECT_TIME) {
      const lost = { ahead: PLACES_LOST, postponeNo: postponeNo + PLACES_LOST }
      moveVideoOrder(clinic, orderId, status.READY_VIDEO, lost)
    } else callUp(clinic, orderId)
  },

  [status.WAIT_DOCTOR_ENTER_ROOM]: (clinic, { orderId }) => callUp(clinic, orderId),

  [status.MISS_THE_TIME](clinic, { orderId, mode }) {
    clinic.state.consultOrders[orderId].startTime = ''
    const next = mode === VIDEO_MODE.PATIENT_SELECT_TIME ? status.SELECT_TIME : status.WAIT_DOCTOR_SELECT
    moveVideoOrder(clinic, orderId, next, { callTimes: 0, postponeNo: 0 })
  },

  [status.VIDEO_LACK_OF_TIME]: endUnlessBack,
  [status.VIDEO_BREAK]: endUnlessBack,
}

/** Whoever has said everything doesn't come back to an interrupted call. */
function endUnlessBack(clinic: Clinic, { orderId, since }: VideoOrder) {
  if (since < Date.now() - SOON) moveVideoOrder(clinic, orderId, status.COMPLETE)
}

/** Takes every order on whose time has come, so that whoever has bought a consultation sees it come alive. */
export function takeVideoOrdersOn(clinic: Clinic): void {
  const { videoOrders, videoPace, consultOrders } = clinic.state
  const pace = 1000 * videoPace.seconds
  if (!pace) return
  for (const order of Object.values(videoOrders)) {
    // Doctors look at what is told, not at what is paid.
    if (consultOrders[order.orderId]?.formDue) order.since = Date.now()
    else if (!order.held && order.since <= Date.now() - pace) steps[order.videoStatus]?.(clinic, order)
  }
}
