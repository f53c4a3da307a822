/*
 * Follows the unread counts from a reply or a socket message to the badges on the tab bar. Only
 * `http` is replaced: bus, ticket and tab bar are the app's own, so a push or a logout takes its
 * real way. The count lives in the module and outlasts a test, which is why each test first
 * fetches the numbers it builds on.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { dropTicket, keepTicket } from '@/app/ticket'
import { tabs } from '@/app/tabs'
import { defineTabBar, tabBar } from '@/runtime/bars'
import { bus } from '@/runtime/bus'
import { http } from './http'
import { useUnreadCount } from './unread'

vi.mock('./http', () => ({ http: { get: vi.fn() } }))

const { unreadNum, mainUnreadNum } = useUnreadCount()
const badges = () => [tabBar.items[1].badge, tabBar.items[2].badge]
const counts = (unreadNum: number, videoOrderNum = 0) =>
  vi.mocked(http.get).mockResolvedValue({ unreadNum, videoOrderNum })

beforeEach(() => {
  setActivePinia(createPinia())
  defineTabBar({ items: tabs, color: '', selectedColor: '' })
  keepTicket('T1')
})

it('shows both counts, and no number above 99', async () => {
  counts(99, 100)
  await mainUnreadNum()
  expect(badges()).toEqual(['99', '99+'])

  // A message with a `msgId` adds one without a fetch: 99 becomes 100, the first count shown as
  // "99+".
  bus.emit('GLOBAL_WS_NOTIFICATION', { msgId: 'm1' })
  expect(unreadNum.value).toBe(100)
  expect(badges()).toEqual(['99+', '99+'])

  vi.mocked(http.get).mockResolvedValue({})
  await mainUnreadNum()
  expect([unreadNum.value, ...badges()]).toEqual([0, '', ''])
})

it('asks again when the clinic says that the counts changed, and keeps them when it refuses', async () => {
  counts(5, 2)
  const clientMeta = JSON.stringify({ type: 'REFRESH_HOME_VIDEO_TAB_NUM' })
  // Without a `msgId` nothing is added; the type inside `clientMeta` starts a fetch that the bus
  // can't await, hence `waitFor`.
  bus.emit('GLOBAL_WS_NOTIFICATION', { msgType: 'PUSHPatientVideoList', clientMeta })
  await vi.waitFor(() => expect(badges()).toEqual(['5', '2']))

  vi.mocked(http.get).mockRejectedValue({ statusCode: 200, data: { code: 130015 } })
  await mainUnreadNum()
  expect(badges()).toEqual(['5', '2'])
})

it('shows the newest counts, in whatever order they come', async () => {
  let answerLate: (reply: unknown) => void = () => {}
  // Holds back the first reply only, so that the second request overtakes it.
  vi.mocked(http.get).mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)))
  void mainUnreadNum()
  counts(5)
  await mainUnreadNum()
  answerLate({ unreadNum: 1, videoOrderNum: 1 })
  await Promise.resolve()
  expect(badges()).toEqual(['5', ''])
})

it('forgets the counts of a patient who logs out, late replies included', async () => {
  counts(5, 2)
  await mainUnreadNum()
  // The ticket is read before the first `await`, so this request still belongs to T1 when the
  // logout comes.
  const late = mainUnreadNum()
  dropTicket()
  await late
  expect(badges()).toEqual(['', ''])
})
