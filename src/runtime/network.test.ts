/*
 * Checks requests, uploads, sockets and the network watch without any server. Fakes put in place
 * of `fetch`, `XMLHttpRequest` and `WebSocket` record what they are given and let a test fire
 * their events by hand, while fake timers run through the minute-long waits. A lost network is
 * played by setting `window.phone`, which reaches the module's shared `known` state and cuts
 * whatever is under way. That state outlives a single test, so it is put back after each one.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { keepFile } from './files'
import { connectSocket, encodeFields, onNetworkStatusChange, request, uploadFile } from './network'

// A test that ended on `none` would otherwise have the next request cut before it is sent.
afterEach(() => {
  window.phone?.set({ network: 'wifi' })
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

// `0` and `false` are values and stay; only `null` and `undefined` drop out. A list is joined
// before it is encoded, so `[1, 'b']` becomes `1,b` and then `1%2Cb`, while an empty list leaves
// `none=`.
it.each([
  [{ a: '', b: undefined, c: null, d: 0, e: false }, 'a=&d=0&e=false'],
  [
    { name: '张 三&李=四#', url: 'https://x.cn/?a=1' },
    'name=%E5%BC%A0%20%E4%B8%89%26%E6%9D%8E%3D%E5%9B%9B%23&url=https%3A%2F%2Fx.cn%2F%3Fa%3D1',
  ],
  [
    { list: [1, 'b'], none: [], one: ['a'], record: { a: 1 } },
    'list=1%2Cb&none=&one=a&record=%7B%22a%22%3A1%7D',
  ],
])('%o becomes the query %s', (data, query) => {
  expect(encodeFields(data)).toBe(query)
})

describe('a request', () => {
  const send = vi.fn<typeof fetch>()
  // Reads the first recorded call, so the mock has to be reset before each test.
  const sent = () => {
    const [url, { method, headers, body } = {}] = send.mock.calls[0]
    const lowerCase = [...new Headers(headers)].map(([name, value]) => [name.toLowerCase(), value])
    return { url, method, headers: Object.fromEntries(lowerCase), body }
  }

  beforeEach(() => {
    // Builds a new `Response` for each call, because a body can be read only once.
    send.mockReset().mockImplementation(async () => new Response('{"code":1000}', { status: 201 }))
    vi.stubGlobal('fetch', send)
  })

  it('puts the data of a GET into the query', async () => {
    const reply = await request({ url: '/a?x=1', data: { y: 2 }, header: { ticket: '', os: undefined } })
    expect(sent()).toMatchObject({
      url: '/a?x=1&y=2',
      method: 'GET',
      headers: { ticket: '' },
      body: undefined,
    })
    expect(reply).toEqual({ statusCode: 201, data: { code: 1000 }, errMsg: 'request:ok' })
  })

  // The first text keeps its space, which shows that it was not parsed and written anew. The two
  // records differ in their content type alone: one goes out as JSON, the other as a form.
  it.each([
    ['{"a" : 1}', 'application/json', '{"a" : 1}'],
    [{ a: 1, b: undefined }, 'application/json;charset=UTF-8', '{"a":1}'],
    [{ a: 1, b: '二' }, 'application/x-www-form-urlencoded', 'a=1&b=%E4%BA%8C'],
  ])('posts %o as %s', async (data, type, body) => {
    // The two header names differ only in case. `headersOf` sets them one after the other on the
    // same `Headers`, so the later one replaces `text/plain`.
    await request({
      url: '/a',
      method: 'POST',
      data,
      header: { 'content-type': 'text/plain', 'Content-Type': type },
    })
    expect(sent()).toMatchObject({ url: '/a', body, headers: { 'content-type': type } })
  })

  it('says that a record is JSON', async () => {
    await request({ url: '/a', method: 'POST', data: { a: 1 }, header: { ticket: 'T' } })
    expect(sent()).toMatchObject({
      body: '{"a":1}',
      headers: { 'content-type': 'application/json', ticket: 'T' },
    })
  })

  it('hands on a text that is no JSON', async () => {
    send.mockResolvedValue(new Response('PONG'))
    expect(await request({ url: '/a' })).toMatchObject({ data: 'PONG' })
  })

  it('says why it failed', async () => {
    // This `fetch` never answers; it only rejects once its signal is aborted. The check of
    // `aborted` serves the last request below, which `whileConnected` stops before `fetch` is even
    // called, so no `abort` event would follow.
    send.mockImplementation(
      (_url, options) =>
        new Promise((_resolve, reject) => {
          const signal = options?.signal
          if (signal?.aborted) reject(signal.reason)
          signal?.addEventListener('abort', () => reject(signal.reason))
        }),
    )
    vi.useFakeTimers()
    const slow = request({ url: '/a' })
    vi.advanceTimersByTime(60_000)
    // The caller gets the `failure` that `stop` noted, not the abort reason with which `fetch`
    // rejects.
    await expect(slow).rejects.toEqual({ errMsg: 'request:fail timeout' })

    const underway = request({ url: '/a' })
    window.phone?.set({ network: 'none' })
    await expect(underway).rejects.toEqual({ errMsg: 'request:fail no network' })
    await expect(request({ url: '/a' })).rejects.toEqual({ errMsg: 'request:fail no network' })
  })
})

describe('an upload', () => {
  // `uploadFile` makes its own instance, so the constructor leaves it in `latest` for the test to
  // reach.
  class Transfer {
    static latest: Transfer
    status = 200
    responseText = '{"code":1000}'
    upload: { onprogress?: (event: { loaded: number; total: number }) => void } = {}
    onload?: () => void
    open = vi.fn()
    send = vi.fn()
    abort = vi.fn()
    setRequestHeader = vi.fn()

    constructor() {
      Transfer.latest = this
    }
  }

  async function start(signal?: AbortSignal) {
    const onProgress = vi.fn()
    const filePath = keepFile(new File(['x'], 'tongue.jpg'))
    const sent = uploadFile({ url: '/upload', filePath, name: 'imageFile' }, { onProgress, signal })
    // Lets the awaits inside `prepare` finish, so that `onprogress` is set and the wait for
    // movement has begun before the test goes on.
    await vi.advanceTimersByTimeAsync(0)
    return { sent, onProgress, line: Transfer.latest }
  }

  beforeEach(() => {
    vi.useFakeTimers()
    vi.stubGlobal('XMLHttpRequest', Transfer)
  })

  it('takes as long as it moves', async () => {
    const { sent, onProgress, line } = await start()
    // The three steps take 177 seconds together, far beyond the 60 allowed, but each one restarts
    // the timer. Percentages are rounded down: 20 of 60 gives 33, 40 gives 66.
    for (const loaded of [20, 40, 60]) {
      vi.advanceTimersByTime(59_000)
      line.upload.onprogress?.({ loaded, total: 60 })
    }
    expect(onProgress.mock.calls).toEqual([[33], [66], [100]])
    line.onload?.()
    expect(await sent).toEqual({ statusCode: 200, data: '{"code":1000}', errMsg: 'uploadFile:ok' })
  })

  it('ends when it stands still or is given up', async () => {
    const stuck = await start()
    vi.advanceTimersByTime(60_000)
    await expect(stuck.sent).rejects.toEqual({ errMsg: 'uploadFile:fail timeout' })

    const patient = new AbortController()
    const unwanted = await start(patient.signal)
    patient.abort()
    await expect(unwanted.sent).rejects.toEqual({ errMsg: 'uploadFile:fail abort' })
    // Rejecting the promise alone would leave the file on its way; the transfer itself must be
    // ended too.
    expect(unwanted.line.abort).toHaveBeenCalled()
  })
})

// `followNetwork` compares with the last known type, so the second `3g` is silent although the
// platform changed. The final `wifi` comes after `stop` and is not heard.
it('tells each change of the network once', () => {
  const changes: unknown[] = []
  const stop = onNetworkStatusChange(change => changes.push(change))
  window.phone?.set({ network: '3g' })
  window.phone?.set({ network: '3g', platform: 'ios' })
  window.phone?.set({ network: 'none' })
  stop()
  window.phone?.set({ network: 'wifi' })
  expect(changes).toEqual([
    { isConnected: true, networkType: '3g' },
    { isConnected: false, networkType: 'none' },
  ])
})

describe('a socket', () => {
  class Line {
    /**
     * `connectSocket` compares `readyState` with `WebSocket.OPEN`, which is this constant while
     * the class takes the global's place.
     */
    static readonly OPEN = 1
    static latest: Line
    readyState = Line.OPEN
    onopen?: () => void
    onmessage?: (event: { data: string }) => void
    onclose?: (event: { code: number; reason: string; wasClean: boolean }) => void
    close = vi.fn()
    send = vi.fn()

    constructor(readonly url: string) {
      Line.latest = this
    }
  }

  // All listeners write into one list, so an event too many or of the wrong kind shows up. The
  // comparisons are exact: an event that carried the address would fail them.
  function open() {
    const heard: unknown[] = []
    const socket = connectSocket({ url: 'ws://clinic/ws?ticket=secret' })
    socket.onMessage(({ data }) => heard.push(data))
    socket.onClose(event => heard.push(event))
    socket.onError(event => heard.push(event))
    return { socket, line: Line.latest, heard }
  }

  beforeEach(() => void vi.stubGlobal('WebSocket', Line))

  it('ends once: with a close, or with an error when the line broke', () => {
    const closed = open()
    closed.line.onclose?.({ code: 1000, reason: 'bye', wasClean: true })
    expect(closed.heard).toEqual([{ code: 1000, reason: 'bye' }])

    // An unclean end that nobody asked for is an error, and no close is told beside it.
    const broken = open()
    broken.line.onclose?.({ code: 1006, reason: '', wasClean: false })
    expect(broken.heard).toEqual([{ errMsg: 'connectSocket:fail the connection is lost' }])

    // The same code 1006 counts as a plain close here, because `close` has set `closing` before
    // the line ends.
    const left = open()
    left.socket.close()
    left.line.onclose?.({ code: 1006, reason: '', wasClean: false })
    expect(left.heard).toEqual([{ code: 1006, reason: '' }])
  })

  it('gives up a line that does not open, and keeps one that did', () => {
    vi.useFakeTimers()
    const [stuck, opened] = [open(), open()]
    // Opening clears the timer of this line alone; the other one runs into its 60 seconds.
    opened.line.onopen?.()
    vi.advanceTimersByTime(60_000)
    expect(stuck.heard).toEqual([{ errMsg: 'connectSocket:fail timeout' }])
    expect(stuck.line.close).toHaveBeenCalled()
    expect(opened.heard).toEqual([])
  })

  it('is cut with the network', () => {
    vi.useFakeTimers()
    const { line, heard } = open()
    window.phone?.set({ network: 'none' })
    // The cut closes the socket at once but tells the loss from a timer, so nothing is heard until
    // timers run.
    vi.runAllTimers()
    // By now the socket has ended, so this late, clean close must add nothing to the list.
    line.onclose?.({ code: 1000, reason: '', wasClean: true })
    expect(heard).toEqual([{ errMsg: 'connectSocket:fail no network' }])
    expect(line.close).toHaveBeenCalled()
  })
})
