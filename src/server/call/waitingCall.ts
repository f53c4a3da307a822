import { fetchCode } from '@/runtime/lateComponent'
import { reportsApi } from '../endpoints/reports'
import { http } from '../http'
import type { VideoCallInfo } from '../types/application'
import { CALL_TYPE, TENDENT_CLOUD_STATUS } from '../types/videoCall'

/** Makes the phone ready for a doctor's call. Without a signature or a login it stays silent. */
export function jumpChatCall(info: Partial<VideoCallInfo>): void {
  void logIn(info).catch(() => undefined)
}

async function logIn(info: Partial<VideoCallInfo>): Promise<void> {
  const { patientId = '', patientName, patientHeadUrl, doctorId = '', callId = '', topicId = '' } = info
  const { tuiCallkitApp } = await fetchCode(() => import('./tuiCallkitApp'))
  // Nobody is torn from the doctor whom they are talking to.
  if (tuiCallkitApp.isTalking() || tuiCallkitApp.expects(callId)) return
  const type = CALL_TYPE.CHAT
  await tuiCallkitApp.login({ type, userId: patientId, doctorId, callId })
  tuiCallkitApp.setSelfInfo({ nickName: patientName, avatar: patientHeadUrl })

  // The service needs a moment until the doctor's call finds the phone.
  setTimeout(() => {
    const loggedIn = { type, status: TENDENT_CLOUD_STATUS.LOGIN_ED, errorCode: '' }
    const report = { ...loggedIn, callId, topicId }
    void http.post(reportsApi.tencentCloudLoginStatusListener, report, { silent: true })
  }, 2000)
}
