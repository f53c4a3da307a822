import { settings } from '@/app/settings'
import { onTicketDropped } from '@/app/ticket'
import { bus } from '@/runtime/bus'
import { hushToasts, showToast, showToastLater } from '@/runtime/feedback'
import { phone } from '@/runtime/phone/phone'
import { useCallStore } from '@/store/call'
import { reportsApi } from '../endpoints/reports'
import { videoCallsApi } from '../endpoints/videoCalls'
import { http } from '../http'
import { CALL_TYPE, VIDEO_CALL_EVENT, type CallType, type VideoCallEventReport } from '../types/videoCall'
import { callEndJump, type EndedCall } from './callEndJump'
import { audioContext, vibrate } from './ringing'

/** Whose call it is, and in which matter. */
export interface CallOptions {
  type: CallType
  /** the patient, also at the call service */
  userId: string
  doctorId: string
  /** as the clinic names the call; empty until it has one */
  callId: string
  /** of a call from the video room */
  orderId?: string
}

interface Call extends EndedCall {
  /** as the call service names it */
  roomId: string
  /** The call service knows the phone. */
  isReady: boolean
  /** both sides have been connected since, in milliseconds */
  startTime: number
  /** Why it ends, once the plug-in has told: what it tells afterwards is no news. */
  ending?: 'noAnswer' | 'rejected' | 'left' | 'audio' | 'timeUp'
}

/** Ringing again at once would find the doctor's phone still busy. */
const REDIAL_MS = 2000
const { INQUIRY, CHAT } = CALL_TYPE

/** One at a time: a new login takes the place of the former one. */
let current: Call | undefined
/** seconds that were paid for; 0: the call has no end of its own */
let totalTime = 0
let noAnswer: (() => void) | undefined
let redial: ReturnType<typeof setTimeout> | undefined
let ticks: ReturnType<typeof setInterval> | undefined

/** The page that the call has covered must be back before anybody can read it. */
const delayShowToast = (title: string) => showToastLater({ title, duration: 3000 }, 1000)

/** Settles once the clinic knows, or can't be reached. */
async function report(
  { roomId, callId }: Call,
  actionEventType: VideoCallEventReport['actionEventType'],
): Promise<void> {
  if (!callId) return
  const event = { roomId, actionEventType, callId }
  await http.post(videoCallsApi.videoCallEventListener, event, { silent: true }).catch(() => undefined)
}

function forget(): void {
  current = undefined
  totalTime = 0
  clearTimeout(redial)
  clearInterval(ticks)
  vibrate.stop()
}

/** Several events may lead here: the first one counts. */
function finish(call: Call): void {
  if (call !== current) return
  forget()
  phone().calls.logout()
  void callEndJump(call)
}

async function finishAfter(call: Call, told: Promise<void>): Promise<void> {
  await told
  finish(call)
}

function watchTime(): void {
  if (!current || !totalTime || Date.now() - current.startTime < totalTime * 1000) return
  const call = current
  clearInterval(ticks)
  call.ending = 'timeUp'
  void finishAfter(
    call,
    report(call, VIDEO_CALL_EVENT.TIME_END).then(() => delayShowToast('通话已结束')),
  )
}

bus.on('onCallReceived', () => {
  hushToasts()
  if (current?.type === CHAT && !current.startTime) vibrate.start()
})

bus.on('onCallBegin', ({ roomID }) => {
  if (!current) return
  vibrate.stop()
  Object.assign(current, { roomId: roomID, startTime: Date.now() })
  const isInquiry = current.type === INQUIRY
  if (isInquiry) {
    clearInterval(ticks)
    ticks = setInterval(watchTime, 1000)
  }
  void report(current, isInquiry ? VIDEO_CALL_EVENT.DOCTOR_ANSWER : VIDEO_CALL_EVENT.PATIENT_ACCEPT)
})

bus.on('onUserReject', ({ userID }) => {
  if (userID !== current?.doctorId) return
  current.ending = 'rejected'
  void report(current, VIDEO_CALL_EVENT.DOCTOR_REJECT)
})

bus.on('onUserNoResponse', ({ userID }) => {
  if (userID !== current?.doctorId || current.type !== INQUIRY) return
  current.ending = 'noAnswer'
  // The patient waits in the room again, and hears when the doctor calls.
  useCallStore().isOnCall = false
  void report(current, VIDEO_CALL_EVENT.DOCTOR_NO_ANSWER)
  clearTimeout(redial)
  redial = setTimeout(() => noAnswer?.(), REDIAL_MS)
})

bus.on('onUserLeave', ({ userID }) => {
  if (userID !== current?.doctorId || current.ending === 'audio') return
  current.ending = 'left'
  void finishAfter(current, report(current, VIDEO_CALL_EVENT.ABNORMAL_HANG_UP))
})

bus.on('onCallCancelled', ({ callerId }) => {
  if (!current || current.ending === 'noAnswer') return
  if (!current.ending) {
    const isInquiry = current.type === INQUIRY
    const isPatient = callerId === current.userId
    if (isPatient) {
      void report(current, isInquiry ? VIDEO_CALL_EVENT.PATIENT_CANCEL : VIDEO_CALL_EVENT.PATIENT_REJECT)
    }
    const [own, other] = isInquiry ? ['通话已取消', '医生已拒绝'] : ['您已拒绝当前视频通话', '医生已取消通话']
    delayShowToast(isPatient ? own : other)
  }
  finish(current)
})

bus.on('onCallMediaTypeChanged', () => {
  if (!current || current.ending === 'audio') return
  current.ending = 'audio'
  void report(current, VIDEO_CALL_EVENT.ABNORMAL_HANG_UP)
  void http.get(reportsApi.simplePvClick, { projectId: 'videoDialogPageSwitchVoiceClick' })
  delayShowToast('非常抱歉暂不支持语音切换，通话中断')
})

bus.on('onCallEnd', () => {
  if (!current || current.ending === 'timeUp') return
  if (current.ending === 'audio' || current.ending === 'left') return finish(current)
  delayShowToast('通话已结束')
  void finishAfter(current, report(current, VIDEO_CALL_EVENT.PATIENT_HANG_UP))
})

bus.on('onError', () => current && finish(current))

// The next one to log in on this phone isn't the patient whom the doctor wants to see.
onTicketDropped(() => {
  if (!current) return
  forget()
  useCallStore().isOnCall = false
  phone().calls.logout()
})

/** The app's calls by video: the plug-in shows them, and this follows them from the login to the way back. */
export const tuiCallkitApp = {
  /** Prepares the phone for a call. Rejects when the clinic gives no signature or the call service doesn't take it. */
  async login(options: CallOptions): Promise<void> {
    forget()
    useCallStore().isOnCall = false
    const call: Call = (current = { ...options, roomId: '', isReady: false, startTime: 0 })
    try {
      // Of a doctor's call that can't ring the patient knows nothing yet.
      const options = { silent: call.type === CHAT }
      const { userSig } = await http.get(videoCallsApi.getUserSig, { patientId: call.userId }, options)
      if (call !== current) throw new Error('another call has taken the place of this one')
      await phone().calls.login({ userId: call.userId, signature: userSig, appId: settings.callAppId })
      call.isReady = true
    } catch (error) {
      if (call === current) forget()
      throw error
    }
  },

  /** Whether patient and doctor see each other right now. */
  isTalking: (): boolean => Boolean(current?.startTime),

  /** Whether the phone is logged in for this consultation, and for no other call since. */
  serves: (orderId: string): boolean => Boolean(current?.isReady) && current?.orderId === orderId,

  /** Whether the phone already gets ready for this call of a doctor, or has it. */
  expects: (callId: string): boolean => current?.callId === callId,

  /** How the plug-in's screens name and show the patient. */
  setSelfInfo({ nickName, avatar }: { nickName?: string; avatar?: string }): void {
    if (nickName && avatar) phone().calls.introduce({ name: nickName, picture: avatar })
  },

  /** Rings at the doctor's, for a patient in the video room. */
  async call({ callId }: { callId: string }): Promise<void> {
    if (!current) return
    audioContext.stop()
    Object.assign(current, { callId, startTime: 0, ending: undefined, herb: undefined })
    try {
      await phone().calls.call(current.doctorId)
      useCallStore().isOnCall = true
    } catch (error) {
      showToast({ title: `拨打失败：${error instanceof Error ? error.message : ''}`, duration: 3000 })
      throw error
    }
  },

  /** Seconds from the call's beginning, also while it runs. */
  setInquiryCallTotalTime(seconds: number): void {
    totalTime = seconds
  },

  /** What the doctor has prescribed meanwhile is offered after the call. */
  setHerbInfo(herb: EndedCall['herb']): void {
    if (current) current.herb = herb
  },

  /** What follows when the doctor lets it ring. The result ends it. */
  addCallingTimeOutListener(listener: () => void): () => void {
    noAnswer = listener
    return () => {
      if (noAnswer === listener) noAnswer = undefined
    }
  },
}
