import { get, post } from '../endpoint'
import type { VideoTimeAnswer } from '../types/videoOrder'

export interface CallLoginStatus {
  type: 'chat' | 'inquiry'
  callId: string
  topicId: string
  /** 1: logged in */
  status: number
  errorCode: string
}

/** Video calls between doctor and patient. */
export const videoCallApi = {
  getUserSig: get<{ patientId: string }, { userSig: string }>('/patientApi/call/video/getUserSig'),
  tencentCloudLoginStatusListener: post<CallLoginStatus, unknown>(
    '/patientApi/call/video/tencentCloudLoginStatusListener',
  ),
  confirmVideoTimeAPI: post<VideoTimeAnswer, unknown>('/patientApi/video/consult/confirmVideoTime'),
  refuseVideoTimeAPI: post<VideoTimeAnswer, unknown>('/patientApi/video/consult/refuseVideoTime'),
  /** goes through `apiPatientVideoEventListener`, unsigned */
  patientVideoEventListener: post('/patientApi/video/order/patientVideoEventListener'),
}
