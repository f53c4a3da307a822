/*
 * Gathers what a video call shows of doctor and patient, and rings the patient's phone by moving
 * the order to its waiting state before pushing those details.
 */
import type { VideoCallInfo } from '@/server/types/application'
import { VIDEO_ORDER_STATUS } from '@/server/types/videoOrder'
import { topicOf, type Pair } from '../chat/conversations.ts'
import type { Clinic, State } from '../clinic.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { patientRecord } from '../people/patients.ts'
import { moveVideoOrder, pushVideo, videoOrderOf } from './videoOrders.ts'

/** Who calls whom by video. */
export function callInfo(state: State, pair: Pair, callId = ''): VideoCallInfo {
  const { doctorId, patientId } = pair
  const doctor = doctorOf(state, doctorId)
  const { nickName, headUrl } = patientRecord(state.patients[patientId])
  return {
    callId,
    topicId: topicOf(pair),
    patientId,
    patientName: nickName,
    patientHeadUrl: headUrl,
    doctorId,
    doctorName: doctor.name,
    doctorHeadUrl: portrait(doctor),
  }
}

/** A doctor calls a patient's turn: the phone rings, whatever page is open. */
export function callUp(clinic: Clinic, orderId: string): void {
  const { state } = clinic
  // An unknown or unpaid order is refused here, before anything moves. After two calls this gives
  // 3, the count at which videoCourse.ts marks the time as missed instead of calling again.
  const callTimes = videoOrderOf(state, orderId).callTimes + 1
  // Also sets `since` to now, so a repeated call from videoCourse.ts waits a whole pace again.
  moveVideoOrder(clinic, orderId, VIDEO_ORDER_STATUS.WAIT_PATIENT_ENTER_ROOM, { callTimes })
  const data = callInfo(state, state.consultOrders[orderId])
  pushVideo(clinic, orderId, { type: 'CALL_START', topicId: data.topicId, data })
}
