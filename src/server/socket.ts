import { globalData } from '@/app/globalData'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { bus } from '@/runtime/bus'
import { LastingSocket } from '@/runtime/lastingSocket'
import { topPage } from '@/runtime/pages'
import { parseJson } from '@/utils/text'
import { apiPatientVideoEventListener } from './call/eventLog'
import { jumpCallPage } from './call/videoPush'
import type { SocketMessage } from './types/socket'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** every message of the app-wide socket, after `jumpCallPage` has acted on it */
    GLOBAL_WS_NOTIFICATION: (message: SocketMessage) => void
    /** The socket is open, perhaps again: what was to be told meanwhile never comes. */
    GLOBAL_WS_OPENED: () => void
  }
}

let address = ''

const socket = new LastingSocket({
  address: () => address,
  pause: 3000,
  mostTries: 10,
  hear,
  opened: () => {
    apiPatientVideoEventListener({ actionIdx: 61 })
    bus.emit('GLOBAL_WS_OPENED')
  },
  lost: (how, event) => {
    const what = `${JSON.stringify(event)};页面：${topPage()?.route ?? ''}`
    const otherParam = how === 'close' ? `close：${what};` : `error： ${what}`
    apiPatientVideoEventListener({ actionIdx: 62, otherParam })
  },
  tried: count => apiPatientVideoEventListener({ actionIdx: 65, otherParam: `重连:${count}` }),
  gaveUp: () => apiPatientVideoEventListener({ actionIdx: 65, otherParam: '重连停止' }),
})

/** The app's one socket to the clinic, over which doctors call and messages are announced. */
export const ws = {
  /** Connects, when there is a ticket to connect with. */
  init(url: string, ticket: string): void {
    if (!url || !ticket) return
    address = `${url}?ticket=${encodeURIComponent(ticket)}`
    socket.open()
  },

  /** Closes the socket for good: only `init` opens it again. */
  destroy: () => socket.close(),
}

/** Where a channel of the clinic's sockets is for the patient who is logged in now. */
export const socketAddress = (path: string): string =>
  `${globalData.socketURL}${path}?ticket=${encodeURIComponent(getTicket())}`

/** Connects anew as the patient who is logged in now; when nobody is, the socket only closes. */
export function restartSocket(): void {
  ws.destroy()
  ws.init(`${globalData.socketURL}/hisWebsocket/ws/mainUnreadNum`, getTicket())
}

// Nobody else may hear the doctor's calls to the patient who has left.
onTicketDropped(ws.destroy)

function hear(text: string): void {
  // An answer to a ping is no record.
  const message = parseJson<SocketMessage>(text)
  if (!message) return
  apiPatientVideoEventListener({ actionIdx: 63 })
  jumpCallPage(message)
  bus.emit('GLOBAL_WS_NOTIFICATION', message)
}
