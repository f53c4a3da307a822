import { jsonOrText } from '@/utils/text'
import { keepFile, openFile } from './files'
import type { NetworkType } from './phone/contract'
import { phone } from './phone/phone'
import { Signal } from './signal'
import { fail, quiet, type Result } from './result'

/** in milliseconds, for a whole exchange, for a socket to open, or for a file that no longer moves */
const LONGEST_WAIT = 60_000

export interface NetworkStatus {
  isConnected: boolean
  networkType: NetworkType
}

export interface Request {
  url: string
  method?: 'GET' | 'POST'
  /** GET: joins the query. POST: a text goes out as it is, anything else as JSON or, by its content type, as a form */
  data?: string | object
  header?: Header
  /** in milliseconds */
  timeout?: number
}

type Header = Record<string, string | number | boolean | null | undefined>

export interface Reply extends Result {
  statusCode: number
  /** parsed when it is JSON, else the text */
  data: unknown
}

export interface Upload {
  url: string
  filePath: string
  /** the form's field for the file */
  name: string
  formData?: object
  header?: Header
}

/** Follows a file on its way. */
export interface Transfer {
  onProgress?: (percent: number) => void
  /** gives it up */
  signal?: AbortSignal
}

/** What is on its way or open: a lost network cuts all of it. */
const cuts = new Set<() => void>()
const statusChange = new Signal<[NetworkStatus]>()

/** A clinic on this very machine is there without any network. */
let online = navigator.onLine || ['localhost', '127.0.0.1'].includes(location.hostname)
let known = networkType()

function networkType(): NetworkType {
  return online ? phone().networkType : 'none'
}

function followNetwork(): void {
  const type = networkType()
  if (type === known) return
  known = type
  if (type === 'none') for (const cut of cuts) cut()
  statusChange.emit({ isConnected: type !== 'none', networkType: type })
}

phone().onNetworkChange(followNetwork)
for (const name of ['online', 'offline'] as const) {
  window.addEventListener(name, () => {
    online = name === 'online'
    followNetwork()
  })
}

/** Runs `cut` when the network is gone, be it now or later. The result ends the watch. */
function whileConnected(cut: () => void): () => void {
  if (known === 'none') cut()
  cuts.add(cut)
  return () => cuts.delete(cut)
}

export const isConnected = (): boolean => known !== 'none'

export const getNetworkType = (): Promise<{ networkType: NetworkType; weak: boolean }> =>
  Promise.resolve({ networkType: known, weak: known === '2g' })

/** Tells each change of the network. The result ends it. */
export const onNetworkStatusChange = (listener: (status: NetworkStatus) => void): (() => void) =>
  statusChange.on(listener)

/** A list as its texts with commas between them, a record as JSON. */
function textOf(value: unknown): string {
  if (Array.isArray(value)) return value.map(textOf).join(',')
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
}

/** Query or form text. Members without a value are left out, empty texts stay. */
export function encodeFields(data: object): string {
  return Object.entries(data)
    .filter(([, value]) => value != null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(textOf(value))}`)
    .join('&')
}

/** Of two names that differ only in case the later one counts. An empty value is sent, a missing one isn't. */
function headersOf(header: Header): Headers {
  const headers = new Headers()
  for (const [name, value] of Object.entries(header)) if (value != null) headers.set(name, String(value))
  return headers
}

/** Sends a request. Every answer of the server fulfils it, whatever its status. */
export function request(options: Request): Promise<Reply> {
  return quiet(exchange(options))
}

async function exchange({
  url,
  method = 'GET',
  data,
  header = {},
  timeout = LONGEST_WAIT,
}: Request): Promise<Reply> {
  const controller = new AbortController()
  let failure: Result | undefined
  const stop = (why: string) => {
    failure ??= fail('request', why)
    controller.abort()
  }
  const timer = setTimeout(() => stop('timeout'), timeout)
  const release = whileConnected(() => stop('no network'))
  try {
    const headers = headersOf(header)
    const query = method === 'GET' && typeof data === 'object' ? encodeFields(data) : ''
    const reply = await fetch(query ? url + (url.includes('?') ? '&' : '?') + query : url, {
      method,
      headers,
      body: method === 'POST' ? bodyOf(data, headers) : undefined,
      // The browser would hold a question back until the same one, perhaps stuck on its way, is answered.
      cache: 'no-store',
      signal: controller.signal,
    })
    return { statusCode: reply.status, data: jsonOrText(await reply.text()), errMsg: 'request:ok' }
  } catch (error) {
    throw failure ?? fail('request', String(error))
  } finally {
    clearTimeout(timer)
    release()
  }
}

function bodyOf(data: Request['data'], headers: Headers): string | undefined {
  if (data === undefined || typeof data === 'string') return data
  const type = headers.get('content-type')
  if (type?.startsWith('application/x-www-form-urlencoded')) return encodeFields(data)
  // The browser would call it plain text.
  if (!type) headers.set('content-type', 'application/json')
  return JSON.stringify(data)
}

/** Sends a file, and further fields, as one form. The reply stays a text. */
export function uploadFile(
  { url, filePath, name, formData = {}, header = {} }: Upload,
  follow: Transfer = {},
): Promise<Result & { statusCode: number; data: string }> {
  return transfer(
    'uploadFile',
    follow,
    async exchange => {
      const file = await openFile('uploadFile', filePath)
      const form = new FormData()
      for (const [field, value] of Object.entries(formData)) {
        if (value != null) form.append(field, textOf(value))
      }
      // Object storage reads the fields first and takes the file for the end.
      form.append(name, file)
      exchange.open('POST', url)
      const headers = headersOf(header)
      // The browser names the type itself, with the mark that parts the fields.
      headers.delete('content-type')
      headers.forEach((value, name) => exchange.setRequestHeader(name, value))
      return form
    },
    exchange => ({ statusCode: exchange.status, data: exchange.responseText }),
  )
}

/** Fetches a file to the phone. Rejects when the server answers with anything but the file. */
export function downloadFile({
  url,
}: {
  url: string
}): Promise<Result & { statusCode: number; tempFilePath: string }> {
  return transfer(
    'downloadFile',
    {},
    async exchange => {
      exchange.open('GET', url)
      exchange.responseType = 'blob'
    },
    exchange => {
      if (exchange.status !== 200) throw fail('downloadFile', `status ${exchange.status}`)
      const name = new URL(exchange.responseURL).pathname.split('/').at(-1) ?? ''
      const file = new File([exchange.response], name, { type: exchange.response.type })
      return { statusCode: exchange.status, tempFilePath: keepFile(file) }
    },
  )
}

/** `fetch` tells no progress of what it sends. However slow the line, only a file that no longer moves is given up. */
function transfer<T>(
  call: string,
  { onProgress, signal }: Transfer,
  prepare: (exchange: XMLHttpRequest) => Promise<FormData | void>,
  finish: (exchange: XMLHttpRequest) => T,
): Promise<Result & T> {
  const exchange = new XMLHttpRequest()
  const controller = new AbortController()
  let failure: Result | undefined
  const stop = (why: string) => {
    failure ??= fail(call, why)
    controller.abort()
  }
  const giveUp = () => stop('abort')
  let timer: ReturnType<typeof setTimeout> | undefined
  const moves = () => {
    clearTimeout(timer)
    timer = setTimeout(() => stop('timeout'), LONGEST_WAIT)
  }

  const done = new Promise<Result & T>((resolve, reject) => {
    controller.signal.addEventListener('abort', () => {
      reject(failure)
      exchange.abort()
    })
    exchange.onerror = () => reject(fail(call, 'the server can not be reached'))
    exchange.onload = () => {
      try {
        resolve({ ...finish(exchange), errMsg: `${call}:ok` })
      } catch (error) {
        reject(error)
      }
    }
    const tell = ({ loaded, total }: ProgressEvent) => {
      moves()
      if (total) onProgress?.(Math.floor((loaded / total) * 100))
    }
    prepare(exchange)
      .then(form => {
        if (failure) return
        if (form) exchange.upload.onprogress = tell
        else exchange.onprogress = tell
        moves()
        exchange.send(form ?? null)
      })
      .catch(reject)
  })
  const release = whileConnected(() => stop('no network'))
  signal?.addEventListener('abort', giveUp)
  if (signal?.aborted) giveUp()
  return quiet(
    done.finally(() => {
      clearTimeout(timer)
      release()
      signal?.removeEventListener('abort', giveUp)
    }),
  )
}

export interface SocketTask {
  /** Does nothing unless the socket is open. */
  send(text: string): void
  close(): void
  onOpen(listener: () => void): void
  onMessage(listener: (event: { data: string }) => void): void
  /** One side has ended the connection. */
  onClose(listener: (event: { code: number; reason: string }) => void): void
  /** The connection was never made, or it broke. No close follows. */
  onError(listener: (event: Result) => void): void
}

/** What its events carry never holds the address: the patient's ticket stands in it. */
export function connectSocket({ url }: { url: string }): SocketTask {
  const opened = new Signal<[]>()
  const message = new Signal<[{ data: string }]>()
  const closed = new Signal<[{ code: number; reason: string }]>()
  const failed = new Signal<[Result]>()
  const socket = new WebSocket(url)
  let closing = false
  let ended = false

  const end = (tell: () => void) => {
    if (ended) return
    ended = true
    clearTimeout(timer)
    release()
    tell()
  }
  const lose = (why: string) => end(() => failed.emit(fail('connectSocket', why)))
  const timer = setTimeout(() => {
    socket.close()
    lose('timeout')
  }, LONGEST_WAIT)
  const release = whileConnected(() => {
    socket.close()
    // Whoever opens the socket must have the time to listen.
    setTimeout(() => lose('no network'))
  })

  socket.onopen = () => {
    clearTimeout(timer)
    opened.emit()
  }
  socket.onmessage = ({ data }: MessageEvent<string>) => {
    if (!ended) message.emit({ data })
  }
  socket.onclose = ({ code, reason, wasClean }) => {
    if (closing || wasClean) end(() => closed.emit({ code, reason }))
    else lose('the connection is lost')
  }

  return {
    send: text => {
      if (socket.readyState === WebSocket.OPEN) socket.send(text)
    },
    close: () => {
      closing = true
      socket.close()
    },
    onOpen: listener => void opened.on(listener),
    onMessage: listener => void message.on(listener),
    onClose: listener => void closed.on(listener),
    onError: listener => void failed.on(listener),
  }
}
