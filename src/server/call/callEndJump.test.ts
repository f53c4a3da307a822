/*
 * Checks where a patient is led after a call, by the order's way and by the chat's. Navigation is
 * mocked, so the stack stays as `areOpen` laid it and the tests read the calls instead. The modals
 * and the call store are real and start afresh for each test.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { openPage, replaceLink, replacePage } from '@/app/openPage'
import type { Route } from '@/runtime/route'
import { feedback } from '@/runtime/feedback'
import { getCurrentPages, moveFrom, navigateBack, topPage, type Page } from '@/runtime/pages'
import { useCallStore } from '@/store/call'
import { http } from '../http'
import type { VideoRelationOrderStatus } from '../types/videoCall'
import { callEndJump } from './callEndJump'

vi.mock('@/app/openPage')
vi.mock('@/runtime/pages')
vi.mock('../http', () => ({ http: { get: vi.fn() } }))

const room = 'pages/tuicallkit/inquiryCall'
const status = 'pages/videoChat/order/status'
const chat = 'pages/inquiry/chat'
const medicine = 'pages/order/medicine/index'
const talk = { userId: 'p', doctorId: 'd', callId: 'c' }
const inquiry = { ...talk, type: 'inquiry', orderId: 'o' } as const

type Open = [route: Route, query?: Record<string, string>]

/**
 * Pages are given from the lowest up, so the last is the top one. They carry just a route and a
 * query, which is what the jump reads of them.
 */
function areOpen(...pages: Open[]): void {
  const stack = pages.map(([route, query = {}]) => ({ route, query }) as Page)
  vi.mocked(getCurrentPages).mockReturnValue(stack)
  vi.mocked(topPage).mockReturnValue(stack.at(-1))
}

beforeEach(() => {
  setActivePinia(createPinia())
  feedback.modals = []
  // The mocked `moveFrom` has to run the move it is given, or no navigation would ever be called.
  vi.mocked(moveFrom).mockImplementation((_, move) => move())
  for (const go of [openPage, replaceLink, replacePage, navigateBack]) {
    vi.mocked(go).mockReset().mockResolvedValue({ errMsg: '' })
  }
})

// With the order's page at 0 and the top at 2, the way back is 2 steps. Where that order isn't
// open, everything from the room up is replaced: 3 pages with the room at 1 make 2. Without a room
// nothing moves.
it.each<{ open: Open[]; back?: number; replaced?: number }>([
  { open: [[status, { orderId: 'o' }], [room], [medicine]], back: 2 },
  { open: [[status, { orderId: 'other' }], [room]], replaced: 1 },
  { open: [['pages/index/index'], [room], [medicine]], replaced: 2 },
  { open: [[status, { orderId: 'o' }], [medicine]] },
  { open: [[medicine]] },
])('leads back to the page of the very order: $open', async ({ open, back, replaced }) => {
  areOpen(...open)
  useCallStore().isOnCall = true
  await callEndJump(inquiry)
  // Undefined means that this way wasn't taken.
  const ways = {
    back: vi.mocked(navigateBack).mock.calls[0]?.[0],
    replaced: vi.mocked(replaceLink).mock.calls[0]?.[1],
  }
  expect(ways).toEqual({ back, replaced })
  expect(useCallStore().isOnCall).toBe(false)
})

it('offers the medicine, though the way back fails', async () => {
  areOpen([room])
  vi.mocked(replaceLink).mockRejectedValue({})
  // Awaiting this would hang, because the jump itself waits for the answer to the modal, which is
  // given below.
  void callEndJump({ ...inquiry, herb: { herbText: '中药饮片', msgId: 'dx1', videoOrderId: 'o' } })
  await vi.waitFor(() => expect(feedback.modals).toHaveLength(1))
  feedback.modals[0].answer({ confirm: true, cancel: false })
  await vi.waitFor(() =>
    expect(openPage).toHaveBeenCalledWith(medicine, { videoOrderId: 'o', diagnosisId: 'dx1' }),
  )
})

const prescribed = { normalHangUp: true, hadDiagnosis: true }
// The chat opens only after a normal hang-up with a diagnosis and no medicine bought. Another
// doctor's chat is replaced, while the right one stays untouched. `userId` of the call is compared
// as the chat's `patientId`.
it.each<{ top: Open; came: VideoRelationOrderStatus; does: 'opens' | 'replaces' | 'stays' }>([
  { top: ['pages/index/index'], came: prescribed, does: 'opens' },
  { top: [chat, { doctorId: 'other', patientId: 'p' }], came: prescribed, does: 'replaces' },
  { top: [chat, { doctorId: 'd', patientId: 'p' }], came: prescribed, does: 'stays' },
  { top: ['pages/index/index'], came: { ...prescribed, boughtHerb: true }, does: 'stays' },
  { top: ['pages/index/index'], came: { normalHangUp: true }, does: 'stays' },
])('after a doctor’s call the patient $does: $top, $came', async ({ top, came, does }) => {
  areOpen(top)
  // `beforeEach` doesn't reset `http.get`, so each row sets its own reply.
  vi.mocked(http.get).mockReset().mockResolvedValue(came)
  await callEndJump({ ...talk, type: 'chat' })
  expect(vi.mocked(openPage).mock.calls.length).toBe(does === 'opens' ? 1 : 0)
  expect(vi.mocked(replacePage).mock.calls.length).toBe(does === 'replaces' ? 1 : 0)
})
