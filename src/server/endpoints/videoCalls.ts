/*
 * Describes the requests around a single video call, for `http` to send. `videoCall.ts` describes
 * the same paths with the same types, so a path or a type that changes has to change in both.
 */
import { get, post } from '../endpoint'
import type {
  CallCheckResult,
  CallDoctorResult,
  VideoCallEventReport,
  VideoRelationOrderStatus,
} from '../types/videoCall'

/**
 * Not exported: callers pass a plain object, which the compiler checks for all four ids.
 */
interface DoctorCall {
  doctorId: string
  patientId: string
  orderId: string
  callRecordId: string
}

/** Calls by video: the clinic's part, and that of the call service. */
export const videoCallsApi = {
  callDoctor: post<DoctorCall, CallDoctorResult>('/patientApi/call/video/callDoctor'),
  checkCanCallVideo: post<{ orderId: string; doctorId: string }, CallCheckResult>(
    '/patientApi/call/video/checkCanCallVideo',
  ),
  getUserSig: get<{ patientId: string }, { userSig: string }>('/patientApi/call/video/getUserSig'),
  videoCallEventListener: post<VideoCallEventReport, unknown>(
    '/patientApi/call/video/videoCallEventListener',
  ),
  getVideoRelationOrderStatus: get<
    { callId: string; patientId: string; doctorId: string },
    VideoRelationOrderStatus
  >('/patientApi/video/consult/getVideoRelationOrderStatus'),
  refuseAnswer: post<{ videoOrderId: string }, unknown>('/patientApi/video/consult/refuseAnswer'),
}
