import { endpoint } from '../endpoint'

interface ArrangedTime {
  videoOrderId: string
  videoStartTime: string | number
}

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
  getUserSig: endpoint<{ patientId: string }, { userSig: string }>('/patientApi/call/video/getUserSig'),
  tencentCloudLoginStatusListener: endpoint<CallLoginStatus, unknown>(
    '/patientApi/call/video/tencentCloudLoginStatusListener',
  ),
  confirmVideoTimeAPI: endpoint<ArrangedTime, unknown>('/patientApi/video/consult/confirmVideoTime'),
  refuseVideoTimeAPI: endpoint<ArrangedTime, unknown>('/patientApi/video/consult/refuseVideoTime'),
  /** goes through `apiPatientVideoEventListener`, unsigned */
  patientVideoEventListener: '/patientApi/video/order/patientVideoEventListener',
}
