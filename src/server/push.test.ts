/*
 * Runs the push handlers without a phone: with the device and application modules mocked,
 * registering them only leaves their callbacks in the mocks' call records. They are picked out
 * once while the file loads, and the tests call them directly. The ticket and globalData are not
 * mocked, so the tests share them.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { globalData } from '@/app/globalData'
import { openLink } from '@/app/openPage'
import { dropTicket, keepTicket } from '@/app/ticket'
import { onAppHide, onAppShow } from '@/runtime/application'
import { autoNotify, onPush, setAppBadge } from '@/runtime/device'
import { NotificationManager } from './push'

vi.mock('@/runtime/application')
vi.mock('@/runtime/device')
vi.mock('@/app/openPage')
vi.mock('./http')

NotificationManager.handleNotification()
NotificationManager.onApplicationStatusChange()
const [tap, receive] = ['click', 'receive'].map(name => {
  const listen = vi.mocked(onPush).mock.calls.find(([event]) => event === name)
  return (payload: unknown) => listen?.[1]({ payload })
})

const [show] = vi.mocked(onAppShow).mock.calls[0]
const [hide] = vi.mocked(onAppHide).mock.calls[0]

beforeEach(() => {
  // Without the reset, a row that opens nothing would still find the link of the row before in
  // lastCall.
  vi.mocked(openLink).mockReset()
  keepTicket('T1')
})

it.each([
  { payload: { pagePath: '/pages/ask/ask?doctorId=7' }, opens: '/pages/ask/ask?doctorId=7' },
  { payload: '{"pagePath":"/pages/ask/ask"}', opens: '/pages/ask/ask' },
  { payload: 'no JSON', opens: undefined },
  { payload: { title: 'x' }, opens: undefined },
])('opens the page that a tapped notification names: $payload', ({ payload, opens }) => {
  // The payload's type stands for the platform: a record means iOS and badge 0, text means Android
  // and badge -1.
  globalData.isIos = typeof payload !== 'string'
  tap(payload)
  expect(vi.mocked(openLink).mock.lastCall?.[0]).toBe(opens)
  expect(setAppBadge).toHaveBeenLastCalledWith(globalData.isIos ? 0 : -1)
})

it('opens nothing for a patient who is logged out', () => {
  dropTicket()
  tap({ pagePath: '/pages/ask/ask' })
  expect(openLink).not.toHaveBeenCalled()
})

it('announces messages again once the app is left', () => {
  // A received message turns notifying off only while the app counts as active, so show has to
  // come first.
  show({ path: '', query: {} })
  receive({})
  expect(autoNotify).toHaveBeenLastCalledWith(false)
  hide()
  expect(autoNotify).toHaveBeenLastCalledWith(true)
  expect(globalData.ApplicationStateActive).toBe(false)
})
