/*
 * Runs the event sender on a fake clock with its service mocked, and compares what reaches that
 * service, order included. `heard` is emptied before each test, but the ticket, the tester flag
 * and the source text live in their modules and carry over to later tests. Events wait for the
 * first screen, so the tests let `firstScreen` pass before they look for deliveries.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { globalData } from '@/app/globalData'
import { dropTicket, keepTicket } from '@/app/ticket'
import { definePages, reLaunch } from '@/runtime/pages'
import { http } from '@/server/http'
import { sensorInit, sensorLogin, sensorTrack, trackUnlessFromMessage, setSourceTerminal } from './sensor'

/** What reached the analytics service, in its order. */
const heard = vi.hoisted(() => [] as unknown[])
// Vitest moves this call above the imports, which is why `heard` comes from `vi.hoisted`.
vi.mock('./sensorService', () => ({
  track: (event: string, properties: object) => heard.push([event, properties]),
  login: (personId: string) => heard.push(`login ${personId}`),
  logout: () => heard.push('logout'),
}))
vi.mock('./trackKit')

vi.useFakeTimers()
setActivePinia(createPinia())
definePages([{ path: 'pages/a' }], async () => ({}))
sensorInit()
const firstScreen = () => vi.advanceTimersByTimeAsync(3000)

beforeEach(() => void (heard.length = 0))

async function logIn(personId: string, testUser = false) {
  // `sensorLogin` compares the ticket before and after its request, so one is kept first; the
  // person's id serves as its text.
  keepTicket(personId)
  vi.spyOn(http, 'get').mockResolvedValueOnce({ personId, testUser })
  await sensorLogin()
}

it('keeps events back until the first screen stands', async () => {
  sensorTrack('first', { name: '张', phone: '13812345678' })
  await logIn('P1')
  // Properties are fixed when an event is tracked, not when it is delivered: "first" keeps the
  // empty source, "second" gets the decoded one.
  setSourceTerminal('%E6%8E%A8%E6%96%87')
  sensorTrack('second')
  expect(heard).toEqual([])
  await firstScreen()
  expect(heard).toEqual([
    ['first', { name: '张', source_terminal: '' }],
    'login P1',
    ['second', { source_terminal: '推文' }],
  ])
})

it('hears nothing of the testers of the clinic', async () => {
  await logIn('tester', true)
  // The tester flag is read at the call, so this event is dropped for good and P2's login does not
  // bring it back.
  sensorTrack('silent')
  await logIn('P2')
  sensorTrack('heard')
  await firstScreen()
  expect(heard).toEqual(['login tester', 'login P2', ['heard', expect.anything()]])
})

it('forgets who has left, also when the answer about them comes late', async () => {
  await logIn('P1')
  vi.spyOn(http, 'get').mockImplementationOnce(async () => {
    // The ticket goes while the request is under way, so the answer is ignored and no second login
    // follows.
    dropTicket()
    return { personId: 'P1', testUser: false }
  })
  await sensorLogin()
  await firstScreen()
  expect(heard).toEqual(['login P1', 'logout'])
  expect(globalData._qh_personId).toBeUndefined()
})

it.each([
  { query: '', sent: true },
  { query: '?trackId=undefined', sent: true },
  { query: '?trackId=rapid_message_7', sent: true },
  { query: '?trackId=7', sent: false },
])('leaves pages from tracked messages to the clinic: "$query"', async ({ query, sent }) => {
  await reLaunch(`/pages/a${query}`)
  trackUnlessFromMessage('view')
  await firstScreen()
  expect(heard).toHaveLength(sent ? 1 : 0)
})
