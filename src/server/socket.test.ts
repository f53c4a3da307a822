/*
 * Drives the app-wide socket through losses, silence, network changes and logout, on a fake clock
 * and a faked network. `connectSocket` adds a new `Line` to `lines` for each connection, so the
 * array's length tells how often the code connected. A test plays the clinic by calling the
 * listeners in `hear`, moves the clock, then checks `lines`, `sent` and the mocked event log. The
 * socket is one object shared by the tests, so it is closed after each.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { globalData } from '@/app/globalData'
import { dropTicket, keepTicket } from '@/app/ticket'
import { bus } from '@/runtime/bus'
import type { SocketTask } from '@/runtime/network'
import { apiPatientVideoEventListener, type VideoEvent } from './call/eventLog'
import { jumpCallPage } from './call/videoPush'
import { restartSocket, ws } from './socket'

type Listeners = {
  [Name in 'onOpen' | 'onMessage' | 'onClose' | 'onError']: Parameters<SocketTask[Name]>[0]
}

class Line implements SocketTask {
  readonly sent: string[] = []
  /**
   * Set by `close` alone; `lose` leaves it false, so true means that the code under test gave the
   * line up.
   */
  closed = false
  /** nobody hears what is sent, as after a tunnel */
  isDead = false
  hear = {} as Listeners

  constructor(readonly url: string) {}
  onOpen = (listener: Listeners['onOpen']) => void (this.hear.onOpen = listener)
  onMessage = (listener: Listeners['onMessage']) => void (this.hear.onMessage = listener)
  onClose = (listener: Listeners['onClose']) => void (this.hear.onClose = listener)
  onError = (listener: Listeners['onError']) => void (this.hear.onError = listener)
  send = (text: string) => {
    this.sent.push(text)
    // The answer arrives before `send` returns.
    if (!this.isDead) this.hear.onMessage({ data: 'PONG' })
  }
  close = () => void (this.closed = true)
  lose = () => this.hear.onClose({ code: 1006, reason: '' })
}

/**
 * `vi.mock` factories are lifted above the imports, so the array they fill has to be hoisted too.
 * `Line` needn't be, as it is looked up only when a connection is made.
 */
const lines = vi.hoisted(() => [] as unknown[]) as Line[]
const network = vi.hoisted(() => ({}) as { change: (status: { isConnected: boolean }) => void })
vi.mock('@/runtime/network', () => ({
  onNetworkStatusChange: (listener: typeof network.change) => {
    network.change = listener
    return () => (network.change = () => {})
  },
  connectSocket: ({ url }: { url: string }) => {
    lines.push(new Line(url))
    return lines.at(-1)
  },
}))
vi.mock('./call/eventLog')
vi.mock('./call/videoPush')

const events = () => vi.mocked(apiPatientVideoEventListener).mock.calls.map(([event]) => event)
const reconnects = () =>
  events()
    .filter((event: VideoEvent) => event.actionIdx === 65)
    .map(event => event.otherParam)

/**
 * Returns the first line of the test, so call it while `lines` is still empty.
 */
function connected(): Line {
  restartSocket()
  lines[0].hear.onOpen()
  return lines[0]
}

beforeEach(() => {
  vi.useFakeTimers()
  globalData.socketURL = 'wss://clinic'
  // The `&` has to reach the address as `%26`, or the ticket would end at `T`.
  keepTicket('T&1')
})

afterEach(() => {
  ws.destroy()
  // Emptied in place, because the mocked `connectSocket` pushes into this same array.
  lines.length = 0
  vi.mocked(apiPatientVideoEventListener).mockClear()
  vi.useRealTimers()
})

it('keeps the line alive and passes messages on', () => {
  const line = connected()
  expect(line.url).toBe('wss://clinic/hisWebsocket/ws/mainUnreadNum?ticket=T%261')

  vi.advanceTimersByTime(60_000)
  expect(line.sent.map(text => JSON.parse(text))).toEqual([
    { msgType: 'PING', content: `PING${Date.now() - 30_000}` },
    { msgType: 'PING', content: `PING${Date.now()}` },
  ])

  const heard = vi.fn()
  bus.on('GLOBAL_WS_NOTIFICATION', heard)
  // `null` is valid JSON but holds no message, so of these four texts only the last is passed on
  // and logged as 63.
  for (const data of ['PONG', 'no JSON', 'null', '{"msgId":"m1"}']) line.hear.onMessage({ data })
  bus.off('GLOBAL_WS_NOTIFICATION', heard)
  expect(heard.mock.calls).toEqual([[{ msgId: 'm1' }]])
  expect(jumpCallPage).toHaveBeenCalledBefore(heard)
  expect(events().map(event => event.actionIdx)).toEqual([61, 63])
})

it('tries ten times after a loss, three seconds apart, then gives up', () => {
  const line = connected()
  line.lose()
  // Close and error tell of the same loss, and together they may start only one series of tries.
  line.hear.onError({ errMsg: 'connectSocket:fail' })
  vi.advanceTimersByTime(2_999)
  expect(lines).toHaveLength(1)
  // Ten tries need about 31 seconds; the rest of the minute would reveal an eleventh.
  for (let second = 0; second < 60; second++) {
    vi.advanceTimersByTime(1_000)
    if (!lines.at(-1)!.closed) lines.at(-1)!.lose()
  }
  expect(lines).toHaveLength(11)
  expect(reconnects()).toEqual([...Array.from({ length: 10 }, (_, index) => `重连:${index + 1}`), '重连停止'])
})

it('leaves a line on which the clinic no longer answers', () => {
  const line = connected()
  vi.advanceTimersByTime(45_000)
  expect(lines).toHaveLength(1)
  line.isDead = true
  // The ping at 30 seconds was answered, the one at 60 is not, and by 75 a new line must have
  // replaced this one.
  vi.advanceTimersByTime(30_000)
  expect(lines).toHaveLength(2)
  expect(line.closed).toBe(true)
  lines[1].hear.onOpen()
  line.lose()
  vi.advanceTimersByTime(60_000)
  expect(lines).toHaveLength(2)
})

it('connects when the network comes, and only whom it has to', () => {
  restartSocket()
  lines[0].hear.onError({ errMsg: 'connectSocket:fail no network' })
  network.change({ isConnected: false })
  expect(lines).toHaveLength(1)
  // The clock stands still in this test, so the new line comes from the network's return and not
  // from the three-second pause.
  network.change({ isConnected: true })
  expect(lines).toHaveLength(2)
  lines[1].hear.onOpen()
  network.change({ isConnected: true })
  dropTicket()
  network.change({ isConnected: true })
  expect(lines).toHaveLength(2)
})

it('ends the tries with the first line that opens, and keeps only that one', () => {
  connected().lose()
  vi.advanceTimersByTime(6_000)
  // Tries at 3 and 6 seconds have left two lines waiting beside the lost first one.
  const [, slow, latest] = lines
  slow.hear.onOpen()
  expect(latest.closed).toBe(true)
  latest.lose()
  vi.advanceTimersByTime(30_000)
  expect(lines).toHaveLength(3)
  expect(slow.sent).toHaveLength(1)

  slow.lose()
  vi.advanceTimersByTime(3_000)
  expect(lines).toHaveLength(4)
})

it('lets the late close of a replaced line change nothing', () => {
  const former = connected()
  restartSocket()
  const present = lines[1]
  present.hear.onOpen()
  former.lose()
  vi.advanceTimersByTime(30_000)
  expect(lines).toHaveLength(2)
  expect(present.sent).toHaveLength(1)
  expect(former.sent).toHaveLength(0)
})

it('hears nothing for a patient who has logged out', () => {
  const line = connected()
  const heard = vi.fn()
  bus.on('GLOBAL_WS_NOTIFICATION', heard)
  dropTicket()
  expect(line.closed).toBe(true)
  line.hear.onMessage({ data: '{"msgId":"m1"}' })
  line.lose()
  // With the ticket gone, `init` returns before it opens anything.
  restartSocket()
  vi.advanceTimersByTime(60_000)
  bus.off('GLOBAL_WS_NOTIFICATION', heard)
  expect(heard).not.toHaveBeenCalled()
  expect(lines).toHaveLength(1)
})
