import { settings } from '@/app/settings'
import { phone } from '@/runtime/phone/phone'
import { videoCallApi } from '../endpoints/videoCall'
import { http } from '../http'
import type { VideoCallInfo } from '../types/application'

/** Makes the phone ready for a doctor's call. Without a signature or a login it stays silent. */
export function jumpChatCall(info: Partial<VideoCallInfo>): void {
  void logIn(info).catch(() => undefined)
}

async function logIn(info: Partial<VideoCallInfo>): Promise<void> {
  const { patientId = '', patientName, patientHeadUrl, callId = '', topicId = '' } = info
  const { userSig } = await http.get(videoCallApi.getUserSig, { patientId })
  const { calls } = phone()
  await calls.login({ userID: patientId, userSig, SDKAppID: settings.callAppId })
  if (patientName && patientHeadUrl) calls.setSelfInfo({ nickName: patientName, avatar: patientHeadUrl })

  // The service needs a moment until the doctor's call finds the phone.
  setTimeout(() => {
    const loggedIn = { type: 'chat', status: 1, errorCode: '' } as const
    void http.post(videoCallApi.tencentCloudLoginStatusListener, { ...loggedIn, callId, topicId })
  }, 2000)
}
