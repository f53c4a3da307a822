/*
 * Hands socket frames to jumpCallPage while a faked page is on top, and checks whether it logs the
 * phone in, opens the reminder, asks a question or leaves the push to that page. Pushes that
 * arrive while the reminder opens collect in a module variable, which takeMissedPushes empties.
 * Pages, log and login are mocks; questions and toasts are read from the feedback state.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { openPage } from '@/app/openPage'
import { dismissQuestion, feedback } from '@/runtime/feedback'
import { topPage, type Page } from '@/runtime/pages'
import { http } from '../http'
import type { VideoPush } from '../types/socket'
import { apiPatientVideoEventListener } from './eventLog'
import { jumpCallPage, takeMissedPushes } from './videoPush'
import { jumpChatCall } from './waitingCall'

vi.mock('@/app/openPage')
vi.mock('@/runtime/pages')
vi.mock('../http', () => ({ http: { post: vi.fn() } }))
vi.mock('./eventLog')
vi.mock('./waitingCall')

const room = 'pages/tuicallkit/inquiryCall'
const reminder = 'pages/tuicallkit/reminder'
const order = 'pages/videoChat/order/status'
const arranged = {
  subType: 'DOCTOR_ARRANGE_TIME',
  doctorName: '李明',
  arrangeTime: '今天',
  videoStartTime: '9',
}

function push(top: string, meta: VideoPush): void {
  // The page on top has order 'o' in every test, so a mismatch is made by changing the order of
  // the push.
  vi.mocked(topPage).mockReturnValue({ route: top, query: { orderId: 'o' } as Page['query'] } as Page)
  jumpCallPage({ msgType: 'PUSHPatientVideoList', clientMeta: JSON.stringify(meta) })
}

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(openPage).mockReset()
  vi.mocked(jumpChatCall).mockReset()
  vi.mocked(apiPatientVideoEventListener).mockReset()
  feedback.modals = []
  feedback.toast = undefined
})

// `does` names the one count that becomes 1. The room keeps a CALL_START, and the order's page a
// proposed time, only when the order is their own. A DOCTOR_CALL is left to the room whatever the
// order, and so is a CALL_START to the reminder.
it.each<{ type: VideoPush['type']; top: string; orderId?: string; data?: VideoPush['data']; does: string }>([
  { type: 'DOCTOR_CALL', top: 'pages/index/index', does: 'login' },
  { type: 'DOCTOR_CALL', top: room, does: 'nothing' },
  { type: 'CALL_START', top: 'pages/index/index', does: 'reminder' },
  { type: 'CALL_START', top: room, does: 'nothing' },
  { type: 'CALL_START', top: room, orderId: 'of another doctor', does: 'reminder' },
  { type: 'CALL_START', top: reminder, does: 'nothing' },
  { type: 'REFRESH_VIDEO_DETAIL', top: 'pages/index/index', data: arranged, does: 'question' },
  { type: 'REFRESH_VIDEO_DETAIL', top: order, data: arranged, does: 'nothing' },
  { type: 'REFRESH_VIDEO_DETAIL', top: order, orderId: 'another', data: arranged, does: 'question' },
  { type: 'REFRESH_VIDEO_DETAIL', top: 'pages/index/index', does: 'nothing' },
])('$type above $top: $does', ({ type, top, orderId = 'o', data, does }) => {
  push(top, { type, orderId, data })
  // Can be read right after the push: with no talk going on, neither the reminder nor the question
  // waits for anything first.
  expect({
    login: vi.mocked(jumpChatCall).mock.calls.length,
    reminder: vi.mocked(openPage).mock.calls.length,
    question: feedback.modals.length,
  }).toEqual({ login: 0, reminder: 0, question: 0, ...(does !== 'nothing' && { [does]: 1 }) })
  expect(apiPatientVideoEventListener).toHaveBeenCalledExactlyOnceWith({
    actionIdx: 63,
    otherParam: `入口:utilJs;类型:${type};页面：${top}`,
  })
})

it('tells the call page who calls', () => {
  push('', {
    type: 'CALL_START',
    orderId: 'o',
    data: { patientId: 'p', doctorId: 'd', doctorName: '李明' },
  })
  const call = {
    patientId: 'p',
    doctorId: 'd',
    doctorName: '李明',
    topicId: '',
    doctorHeadUrl: '',
    orderId: 'o',
  }
  expect(openPage).toHaveBeenCalledWith(reminder, call)
})

it('keeps for the call page what is said until it rings', () => {
  // The page never finishes opening, so pushes are still being kept when they are read. 'a' asks
  // for the page and isn't kept itself; 'b' finds it asked for, and is kept instead of opening a
  // second one.
  vi.mocked(openPage).mockReturnValue(new Promise(() => undefined))
  const second: VideoPush = { type: 'CALL_START', orderId: 'b' }
  const withdrawn: VideoPush = { type: 'CALL_CANCEL', topicId: 'a' }
  for (const said of [{ type: 'CALL_START', orderId: 'a' } as const, second, withdrawn]) push('', said)
  expect(openPage).toHaveBeenCalledOnce()
  expect(takeMissedPushes()).toEqual([second, withdrawn])
})

it('sends nothing for a patient who only leaves the question', async () => {
  vi.mocked(http.post).mockClear()
  push('', { type: 'REFRESH_VIDEO_DETAIL', orderId: 'o', data: arranged })
  expect(dismissQuestion()).toBe(true)
  // Lets the promises behind the dismissed question run on, or a wrong post would come only after
  // the check.
  await new Promise(resolve => setTimeout(resolve))
  expect(http.post).not.toHaveBeenCalled()
})

it.each([
  { confirm: true, path: '/patientApi/video/consult/confirmVideoTime' },
  { confirm: false, path: '/patientApi/video/consult/refuseVideoTime' },
])('sends the patient’s answer to a proposed time and shows a refusal: $path', async ({ confirm, path }) => {
  // The refusal carries a code, since askForTime puts the question again when it finds none.
  vi.mocked(http.post).mockRejectedValue({ data: { code: 110001, message: '该时间已失效' } })
  push('', { type: 'REFRESH_VIDEO_DETAIL', orderId: 'o', data: arranged })
  expect(feedback.modals[0].question.content).toBe('李明医生已为您安排视频时间：今天')
  // One of the two is true; with both false the question would count as left, and nothing would be
  // sent.
  feedback.modals[0].answer({ confirm, cancel: !confirm })
  await vi.waitFor(() => expect(feedback.toast?.title).toBe('该时间已失效'))
  expect(http.post).toHaveBeenLastCalledWith(path, { videoOrderId: 'o', videoStartTime: '9' })
})
