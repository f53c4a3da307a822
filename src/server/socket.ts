import { globalData } from '@/app/globalData'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { bus } from '@/runtime/bus'
import { connectSocket, onNetworkStatusChange, type SocketTask } from '@/runtime/network'
import { topPage } from '@/runtime/pages'
import { parseJson } from '@/utils/text'
import { apiPatientVideoEventListener } from './call/eventLog'
import { jumpCallPage } from './call/videoPush'
import type { SocketMessage } from './types/socket'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** every message of the app-wide socket, after `jumpCallPage` has acted on it */
    GLOBAL_WS_NOTIFICATION: (message: SocketMessage) => void
  }
}

const pingPause = 30_000
const reconnectPause = 3_000
const mostAttempts = 10

type Timer = ReturnType<typeof setInterval>

/** empty while nobody is to be connected */
let address = ''
/** What is open or on its way. On a slow line several attempts may be, and the first to open is kept. */
const alive = new Set<SocketTask>()
let open: SocketTask | undefined
let pings: Timer | undefined
let attempts: Timer | undefined

/** The app's one socket to the clinic, over which doctors call and messages are announced. */
export const ws = {
  /** the connection made last; null before the first */
  socketTask: null as SocketTask | null,

  /** Connects, when there is a ticket to connect with. */
  init(url: string, ticket: string): void {
    if (!url || !ticket) return
    address = `${url}?ticket=${encodeURIComponent(ticket)}`
    connect()
  },

  /** Closes the socket for good: only `init` opens it again. */
  destroy(): void {
    clearInterval(pings)
    clearInterval(attempts)
    address = ''
    open = undefined
    closeAll()
  },
}

/** Connects anew as the patient who is logged in now; when nobody is, the socket only closes. */
export function restartSocket(): void {
  ws.destroy()
  ws.init(`${globalData.socketURL}/hisWebsocket/ws/mainUnreadNum`, getTicket())
}

// Nobody else may hear the doctor's calls to the patient who has left.
onTicketDropped(ws.destroy)

// Without a network there was nothing to connect to, or the tries had come to their end.
onNetworkStatusChange(({ isConnected }) => {
  if (isConnected && address && !open) connect()
})

function closeAll(but?: SocketTask): void {
  for (const task of alive) {
    if (task === but) continue
    alive.delete(task)
    task.close()
  }
}

function connect(): void {
  const task = connectSocket({ url: address })
  ws.socketTask = task
  alive.add(task)
  task.onOpen(() => keep(task))
  task.onMessage(({ data }) => {
    if (alive.has(task)) hear(data)
  })
  task.onClose(event => lose(task, `close：${JSON.stringify(event)};页面：${topRoute()};`))
  task.onError(event => lose(task, `error： ${JSON.stringify(event)};页面：${topRoute()}`))
}

const topRoute = () => topPage()?.route ?? ''

function keep(task: SocketTask): void {
  if (!alive.has(task)) return
  apiPatientVideoEventListener({ actionIdx: 61 })
  open = task
  closeAll(task)
  clearInterval(attempts)
  clearInterval(pings)
  pings = setInterval(() => {
    task.send(JSON.stringify({ msgType: 'PING', content: `PING${Date.now()}` }))
  }, pingPause)
}

function lose(task: SocketTask, otherParam: string): void {
  apiPatientVideoEventListener({ actionIdx: 62, otherParam })
  alive.delete(task)
  if (task !== open) return
  open = undefined
  clearInterval(pings)
  reconnect()
}

function reconnect(): void {
  let count = 0
  attempts = setInterval(() => {
    connect()
    apiPatientVideoEventListener({ actionIdx: 65, otherParam: `重连:${++count}` })
    if (count < mostAttempts) return
    clearInterval(attempts)
    apiPatientVideoEventListener({ actionIdx: 65, otherParam: '重连停止' })
  }, reconnectPause)
}

function hear(text: string): void {
  // An answer to a ping is no record.
  const message = parseJson<SocketMessage>(text)
  if (!message) return
  apiPatientVideoEventListener({ actionIdx: 63 })
  jumpCallPage(message)
  bus.emit('GLOBAL_WS_NOTIFICATION', message)
}
