/*
 * Plays the call plug-in's events on the bus and checks what tuiCallkitApp makes of them: the
 * reports to the clinic, the toast and the way on through callEndJump. Its handlers do nothing
 * without a current call, so each test dials or receives first. That call lives in module
 * variables that outlive a test, until the next login clears them. Fake timers drive the delayed
 * toast, the redial and the paid time.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { dropTicket } from '@/app/ticket'
import { bus } from '@/runtime/bus'
import { feedback } from '@/runtime/feedback'
import { phone } from '@/runtime/phone/phone'
import { useCallStore } from '@/store/call'
import { videoCallsApi } from '../endpoints/videoCalls'
import { http } from '../http'
import { VIDEO_CALL_EVENT as told } from '../types/videoCall'
import { callEndJump } from './callEndJump'
import { tuiCallkitApp } from './tuiCallkitApp'

vi.mock('../http', () => ({ http: { get: vi.fn(), post: vi.fn() } }))
vi.mock('./callEndJump')
// A factory, because the real module creates the tone and listens on the window as soon as it is
// imported.
vi.mock('./ringing', () => ({
  audioContext: { stop: vi.fn() },
  vibrate: { start: vi.fn(), stop: vi.fn() },
}))

const order = { userId: 'p', doctorId: 'd', orderId: 'o', callId: '' }

const reports = () =>
  vi
    .mocked(http.post)
    .mock.calls.filter(([path]) => path === videoCallsApi.videoCallEventListener)
    .map(([, report]) => (report as { actionEventType: number }).actionEventType)

async function dial(): Promise<void> {
  await tuiCallkitApp.login({ ...order, type: 'inquiry' })
  // Must follow the login, which sets the paid time back to 0.
  tuiCallkitApp.setInquiryCallTotalTime(60)
  await tuiCallkitApp.call({ callId: 'c' })
}
const receive = () => tuiCallkitApp.login({ ...order, type: 'chat', callId: 'c' })
const begin = () => bus.emit('onCallBegin', { roomID: 'r' })

beforeEach(() => {
  setActivePinia(createPinia())
  vi.useFakeTimers()
  vi.mocked(http.get).mockReset().mockResolvedValue({ userSig: 's' })
  vi.mocked(http.post).mockReset().mockResolvedValue(null)
  vi.mocked(callEndJump).mockReset()
  feedback.toast = undefined
  vi.spyOn(phone().calls, 'login').mockResolvedValue()
  vi.spyOn(phone().calls, 'call').mockResolvedValue()
  vi.spyOn(phone().calls, 'logout').mockReturnValue()
})

const cancelled = (callerId: string) => bus.emit('onCallCancelled', { callerId })

// The events of a case fire in one go, before a report can settle. So when the doctor leaves,
// `onCallEnd` finishes the call first, and the finish that waited for the report finds it gone. A
// rejection or a switch to audio sets `ending`, which keeps later events from adding a report or a
// toast.
it.each([
  {
    how: 'the patient hangs up',
    events: [begin, () => bus.emit('onCallEnd')],
    reported: [told.DOCTOR_ANSWER, told.PATIENT_HANG_UP],
    toast: '通话已结束',
  },
  {
    how: 'the doctor leaves',
    events: [begin, () => bus.emit('onUserLeave', { userID: 'd' }), () => bus.emit('onCallEnd')],
    reported: [told.DOCTOR_ANSWER, told.ABNORMAL_HANG_UP],
  },
  {
    how: 'the call is switched to audio, and the plug-in repeats itself',
    events: [
      begin,
      () => bus.emit('onCallMediaTypeChanged'),
      () => bus.emit('onCallMediaTypeChanged'),
      () => bus.emit('onUserLeave', { userID: 'd' }),
      () => bus.emit('onCallEnd'),
    ],
    reported: [told.DOCTOR_ANSWER, told.ABNORMAL_HANG_UP],
    toast: '非常抱歉暂不支持语音切换，通话中断',
  },
  {
    how: 'the doctor declines',
    events: [() => bus.emit('onUserReject', { userID: 'd' }), () => cancelled('d')],
    reported: [told.DOCTOR_REJECT],
  },
  {
    how: 'the patient cancels',
    events: [() => cancelled('p')],
    reported: [told.PATIENT_CANCEL],
    toast: '通话已取消',
  },
  { how: 'the plug-in fails', events: [begin, () => bus.emit('onError')], reported: [told.DOCTOR_ANSWER] },
])('leads on once when $how', async ({ events, reported, toast }) => {
  await dial()
  for (const event of events) event()
  // The toast comes 1000 ms after its event; a case that names none expects undefined.
  await vi.advanceTimersByTimeAsync(1000)
  expect(reports()).toEqual(reported)
  expect(feedback.toast?.title).toBe(toast)
  expect(callEndJump).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ orderId: 'o' }))
})

// The caller id decides: 'p' is the patient declining, which the clinic is told, and 'd' the
// doctor giving up, which only the patient is told.
it.each([
  { callerId: 'p', reported: [told.PATIENT_REJECT], toast: '您已拒绝当前视频通话' },
  { callerId: 'd', reported: [], toast: '医生已取消通话' },
])('says who has ended a doctor’s call: $toast', async ({ callerId, reported, toast }) => {
  await receive()
  bus.emit('onCallReceived')
  cancelled(callerId)
  await vi.advanceTimersByTimeAsync(1000)
  expect(reports()).toEqual(reported)
  expect(feedback.toast?.title).toBe(toast)
})

it('rings again when the doctor doesn’t answer, as long as the patient waits', async () => {
  const redial = vi.fn()
  const stop = tuiCallkitApp.addCallingTimeOutListener(redial)
  const ringOut = async () => {
    bus.emit('onUserNoResponse', { userID: 'd' })
    // Ignored, because `ending` is already 'noAnswer'; otherwise it would finish the call before
    // the redial is due.
    cancelled('d')
    await vi.advanceTimersByTimeAsync(2000)
  }
  await dial()
  await ringOut()
  expect(redial).toHaveBeenCalledOnce()
  expect(callEndJump).not.toHaveBeenCalled()
  // The doctor's next call must find the room free.
  expect(useCallStore().isOnCall).toBe(false)

  stop()
  // Dialling again clears `ending` without a new login. The second silence is reported too, but no
  // listener is left to redial.
  await tuiCallkitApp.call({ callId: 'c' })
  await ringOut()
  expect(redial).toHaveBeenCalledOnce()
  expect(reports()).toEqual([told.DOCTOR_NO_ANSWER, told.DOCTOR_NO_ANSWER])
})

it('ends the call when its time is over, also a lengthened one, and though the clinic can’t be told', async () => {
  await dial()
  begin()
  vi.mocked(http.post).mockRejectedValue({})
  await vi.advanceTimersByTimeAsync(30_000)
  tuiCallkitApp.setInquiryCallTotalTime(90)
  // 30 s and 59 s make 89 s, one short of the new 90; the old 60 would have ended the call by now.
  // The next tick ends it, and the `onCallEnd` after that adds no hang-up.
  await vi.advanceTimersByTimeAsync(59_000)
  expect(callEndJump).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  bus.emit('onCallEnd')
  await vi.advanceTimersByTimeAsync(1000)
  expect(reports()).toEqual([told.DOCTOR_ANSWER, told.TIME_END])
  expect(callEndJump).toHaveBeenCalledOnce()
})

it('ends with the login of the patient who was called', async () => {
  await dial()
  begin()
  // `call` has set isOnCall to true, so the false below comes from the dropped ticket.
  dropTicket()
  expect(phone().calls.logout).toHaveBeenCalled()
  bus.emit('onCallEnd')
  await vi.advanceTimersByTimeAsync(1000)
  expect(callEndJump).not.toHaveBeenCalled()
  expect(useCallStore().isOnCall).toBe(false)
})
