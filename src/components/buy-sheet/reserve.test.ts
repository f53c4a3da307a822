/*
 * Checks how a booked consultation is taken up and how the booking lookup is cached, with the
 * server, navigation and click reports mocked. The table cases spread a few facts over one booked
 * record, hand in an identity function as `still`, and compare the answer, the toast and the page.
 * Toast and ticket state are real and outlive a single test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { openPage, replacePage } from '@/app/openPage'
import { dropTicket, keepTicket } from '@/app/ticket'
import { feedback, hideToast } from '@/runtime/feedback'
import { http } from '@/server/http'
import type { ConsultStatusDetail } from '@/server/types/order'
import { getCurPatientConsult, reserveFn, reserveVideoFn } from './reserve'

vi.mock('@/server/http')
vi.mock('@/runtime/pages')
vi.mock('@/app/openPage')
vi.mock('@/analytics/clicks')

const booked: ConsultStatusDetail = {
  patientId: 'p1',
  doctorId: 'd1',
  status: 'reserve',
  reserveOrderType: 'charge',
  toastText: '请在预约时间就诊',
}

beforeEach(() => {
  // reserveFn waits 1500 ms before it leaves for a chat that is under way; fake timers let the
  // test pass that time at once.
  vi.useFakeTimers()
  vi.resetAllMocks()
  hideToast()
  // The reset above also drops mocked answers, so this one has to be set after it. Its `o1` is the
  // order id expected in `made`.
  vi.mocked(http.post).mockResolvedValue({ doctorId: 'd1', orderId: 'o1', patientProfileFinished: true })
  return () => vi.useRealTimers()
})

const chat = '/pages/inquiry/chat?doctorId=d1&patientId=p1'
const videoOrder = '/pages/videoChat/order/status?doctorId=d1&orderId=v1'
const made = '&orderId=o1&type=charge&isVideoOrder=false'

it.each([
  ['under way', { hasInOrder: true }, 'IN_ORDER', undefined, chat],
  ['under way, a visit', { hasInOrder: true, reserveOrderType: 'meet' }, 'IN_ORDER', booked.toastText, chat],
  ['due', { reserveTimeHasArrived: true }, 'CAN_RESERVE', undefined, chat + made],
  ['early', {}, 'TOO_EARLY', undefined, undefined],
] as const)('takes up a consultation that is %s', async (_, facts, answer, toast, page) => {
  // Not awaited yet: with fake timers the 1500 ms pause ends only when the clock is advanced
  // below. The toast is set before the first await, so it can be checked at once.
  const answered = reserveFn({ ...booked, ...facts }, part => part)
  expect(feedback.toast?.title).toBe(toast)
  await vi.advanceTimersByTimeAsync(1500)
  expect(await answered).toBe(answer)
  expect(vi.mocked(replacePage).mock.calls.flat()).toEqual(page ? [page] : [])
})

const inOrder = { hasInOrder: true, inVideoOrderId: 'v1' }
const arrived = { reserveTimeHasArrived: true }

// In flexible mode the time is checked before a running order, so the first row opens nothing
// although `v1` exists. In fixed mode the toast comes whether or not there is an order.
it.each([
  ['flexible, under way, early', { videoMode: 2, ...inOrder }, 'TOO_EARLY', false, undefined],
  ['flexible, under way, due', { videoMode: 2, ...inOrder, ...arrived }, undefined, false, videoOrder],
  ['flexible, early', { videoMode: 2 }, 'TOO_EARLY', false, undefined],
  ['fixed, under way', { videoMode: 1, ...inOrder }, undefined, true, videoOrder],
  ['fixed', { videoMode: 1, ...arrived }, undefined, true, undefined],
] as const)('takes up a video consultation: %s', async (_, facts, answer, hasToast, page) => {
  expect(await reserveVideoFn({ ...booked, reserveOrderType: 'video', ...facts }, part => part)).toBe(answer)
  expect(Boolean(feedback.toast)).toBe(hasToast)
  expect(vi.mocked(openPage).mock.calls.flat()).toEqual(page ? [page] : [])
  expect(http.post).not.toHaveBeenCalled()
})

it('keeps what the clinic said for one doctor and one login', async () => {
  vi.mocked(http.get).mockResolvedValue([booked])
  const ask = (doctorId: string, patientId = 'p1') =>
    getCurPatientConsult({ doctorId, patientId, orderType: 'consult' })

  keepTicket('first')
  expect(await ask('d1')).toEqual(booked)
  // The patient isn't part of the cache key, so the list fetched for `p1` answers this too, with
  // an empty record.
  expect(await ask('d1', 'stranger')).toEqual({})
  expect(http.get).toHaveBeenCalledTimes(1)
  await ask('d2')
  expect(http.get).toHaveBeenCalledTimes(2)
  dropTicket()
  keepTicket('second')
  await ask('d2')
  expect(http.get).toHaveBeenCalledTimes(3)
})
