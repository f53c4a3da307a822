/*
 * Tests how the clocks of a consultation, the doctor's question and slow replies of the clinic get
 * on with each other. Time is faked and moves only when a test advances it. Posts are stubbed to
 * take three seconds, and those that end a consultation are collected in `ends`.
 */
import { createApp, effectScope } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { pageKey } from '@/runtime/hooks'
import { definePages, reLaunch, topPage } from '@/runtime/pages'
import { quickChatApi } from '@/server/endpoints/quickChat'
import { http } from '@/server/http'
import { STATUS } from '../chatConstants'
import { useChatOrder } from './useChatOrder'

vi.stubGlobal('matchMedia', () => ({ matches: true }))
const room = 'pages/inquiry/quickOrder/quickOrderChat'
definePages([{ path: room }], async () => () => null)

const answer = <Data>(data: Data, delay: number) =>
  new Promise<Data>(done => setTimeout(() => done(data), delay))

/** ends of consultations that the app has asked for */
let ends: unknown[]

beforeEach(async () => {
  // Has to come before the timers are faked, since nobody would advance them during this wait.
  await reLaunch(room)
  vi.useFakeTimers()
  ends = []
  vi.spyOn(http, 'post').mockImplementation(async (path, data) => {
    if (path === quickChatApi.endConsultation) ends.push(data)
    return answer({}, 3000)
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Runs the composable outside a component: the app's context supplies the page its hooks ask for,
 * so a page must have been launched before.
 */
function order() {
  const app = createApp(() => null)
  app.provide(pageKey, topPage()!)
  const talk = { doctorId: 'd1', patientId: 'p1', topicId: 't1', orderId: 'o1' }
  return effectScope().run(() => app.runWithContext(() => useChatOrder(talk, { secondsToAnswer: 20 })))!
}
const question = { msgId: 'm1', msgType: 'MsgDoctorApplyEndOrder' } as const

it('ends nothing while the wish to go on is still on its way to the clinic', async () => {
  vi.spyOn(http, 'get').mockResolvedValue({ status: STATUS.CONTINUE, orderRemainingTime: 600 })
  const talk = order()
  talk.hear(question)
  await vi.advanceTimersByTimeAsync(20_000)
  expect(talk.remainingTime).toBe(0)
  // The clock stands at 0 while this answer travels for three seconds. `busy` keeps the clock from
  // giving up meanwhile.
  void talk.continueClick()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(ends).toEqual([])
  expect(talk).toMatchObject({ status: STATUS.CONTINUE, doctorAskEnd: false })

  talk.hear(question)
  // Nobody answers this time: 20 seconds of clock and 3 for the post fit into 25. The empty msgId
  // and `manual: false` show that the clock ended it, not the patient.
  await vi.advanceTimersByTimeAsync(25_000)
  expect(ends).toEqual([{ msgId: '', orderId: 'o1', manual: false }])
  expect(talk.status).toBe(STATUS.END)
})

it('keeps a question that came while the clinic was asked how things are', async () => {
  vi.spyOn(http, 'get')
    .mockImplementationOnce(() => answer({ status: STATUS.NORMAL, orderRemainingTime: 600 }, 1000))
    .mockImplementation(() =>
      answer({ status: STATUS.APPLY_END, remainingTime: 18, applyEndMsgId: 'm1' }, 1000),
    )
  const talk = order()
  void talk.load()
  talk.hear(question)
  // The first reply, at 1 second, was asked for before the question came. It is dropped and asked
  // for again; taken as it is, its NORMAL would wipe out the question.
  await vi.advanceTimersByTimeAsync(1500)
  expect(talk.doctorAskEnd).toBe(true)
  // The second reply arrives at 2 seconds, and its 18 replaces the 20 that `hear` had started.
  await vi.advanceTimersByTimeAsync(1000)
  expect(talk).toMatchObject({ doctorAskEnd: true, remainingTime: 18 })
})
