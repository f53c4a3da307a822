/*
 * Describes requests about video calls without sending one: each entry ties a path to the types of
 * what goes out and what comes back, and `http` takes such an entry as its first argument. A reply
 * typed `unknown` gives callers no fields to read, so for those requests it matters only whether
 * they succeed or are refused. The paths fall into those of the call itself and those of the
 * consultation or order behind it.
 */
import { get, post } from '../endpoint'
import type {
  CallCheckResult,
  CallDoctorResult,
  CallLoginStatusReport,
  RoomPresence,
  VideoCallEventReport,
  VideoRelationOrderStatus,
} from '../types/videoCall'
import type { VideoTimeAnswer } from '../types/videoOrder'

/**
 * The body of `callDoctor`. No field is optional, so a caller needs the id of the call record as
 * well as the order's before it can ring.
 */
interface DoctorCall {
  doctorId: string
  patientId: string
  orderId: string
  callRecordId: string
}

/** Video calls between doctor and patient. */
export const videoCallApi = {
  getUserSig: get<{ patientId: string }, { userSig: string }>('/patientApi/call/video/getUserSig'),
  tencentCloudLoginStatusListener: post<CallLoginStatusReport, unknown>(
    '/patientApi/call/video/tencentCloudLoginStatusListener',
  ),
  checkCanCallVideo: post<{ orderId: string; doctorId: string }, CallCheckResult>(
    '/patientApi/call/video/checkCanCallVideo',
  ),
  callDoctor: post<DoctorCall, CallDoctorResult>('/patientApi/call/video/callDoctor'),
  videoCallEventListener: post<VideoCallEventReport, unknown>(
    '/patientApi/call/video/videoCallEventListener',
  ),
  getVideoRelationOrderStatus: get<
    { callId: string; patientId: string; doctorId: string },
    VideoRelationOrderStatus
  >('/patientApi/video/consult/getVideoRelationOrderStatus'),
  enterAndExitVideoRoom: post<RoomPresence, unknown>('/patientApi/video/consult/enterAndExitVideoRoom'),
  refuseAnswer: post<{ videoOrderId: string }, unknown>('/patientApi/video/consult/refuseAnswer'),
  confirmVideoTimeAPI: post<VideoTimeAnswer, unknown>('/patientApi/video/consult/confirmVideoTime'),
  refuseVideoTimeAPI: post<VideoTimeAnswer, unknown>('/patientApi/video/consult/refuseVideoTime'),
  /** goes through `apiPatientVideoEventListener`, unsigned */
  patientVideoEventListener: post('/patientApi/video/order/patientVideoEventListener'),
}
