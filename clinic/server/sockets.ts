import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import { jsonOrText } from '@/utils/text'
import { accountOf, type Account, type Logins } from '../people/accounts.ts'

/** One open socket of the app. */
export interface Line {
  account: Account
  /** the last part of the address: the topic, the patient … */
  id: string
  /** A text goes out as it is, anything else as JSON. */
  send(frame: unknown): void
}

interface Open extends Line {
  address: string
  socket: WebSocket
}

type Listener = (line: Line, frame: unknown) => void
type Admits = (account: Account, id: string) => boolean
/** Whose key the address carries. */
type Identify = (query: URLSearchParams) => Account | undefined

const folder = '/hisWebsocket/ws/'

/** The sockets below /hisWebsocket/ws/. All answer the app's PING; an area adds what else it hears and says. */
export class Sockets {
  readonly #server = new WebSocketServer({ noServer: true })
  readonly #channels = new Map<string, { hear: Listener; admits: Admits; identify: Identify }>()
  readonly #open = new Set<Open>()

  constructor(private readonly logins: Logins) {}

  /**
   * Opens `/hisWebsocket/ws/<name>`; a name that ends in "/" is followed by an id. `hear` gets every frame but the
   * PINGs; `admits` says whose id it is. Another service than the clinic's own knows its callers by another key than
   * their ticket.
   */
  on(
    name: string,
    hear: Listener = () => {},
    admits: Admits = () => true,
    identify: Identify = query => accountOf(this.logins, query.get('ticket') ?? ''),
  ) {
    this.#channels.set(folder + name, { hear, admits, identify })
  }

  /** Sends a frame to every open socket whose address contains the text. Gives their number. */
  push(address: string, frame: unknown): number {
    const lines = this.#matching(address)
    for (const line of lines) line.send(frame)
    return lines.length
  }

  /** Sends a frame to one account's sockets of that name. */
  tell({ personId }: Pick<Account, 'personId'>, name: string, frame: unknown) {
    for (const line of this.#matching(folder + name)) if (line.account.personId === personId) line.send(frame)
  }

  /** Cuts the line without a word, as a tunnel does. */
  drop(address = ''): number {
    const lines = this.#matching(address)
    for (const { socket } of lines) socket.terminate()
    return lines.length
  }

  upgrade(request: IncomingMessage, stream: Duplex, head: Buffer) {
    const { pathname, searchParams } = new URL(`http://clinic${request.url}`)
    const mark = pathname.lastIndexOf('/') + 1
    const channel = this.#channels.get(pathname) ?? this.#channels.get(pathname.slice(0, mark))
    const account = channel?.identify(searchParams)
    if (!channel || !account || !channel.admits(account, pathname.slice(mark))) {
      if (!channel) console.error(`The clinic has no socket ${pathname}`)
      stream.end(`HTTP/1.1 ${channel ? '401 Unauthorized' : '404 Not Found'}\r\nConnection: close\r\n\r\n`)
      return
    }
    this.#server.handleUpgrade(request, stream, head, socket => {
      const line: Open = {
        account,
        id: pathname.slice(mark),
        address: request.url ?? '',
        socket,
        send: frame => socket.send(typeof frame === 'string' ? frame : JSON.stringify(frame)),
      }
      this.#open.add(line)
      socket.on('close', () => this.#open.delete(line))
      socket.on('error', error => console.error(`Socket ${pathname}: ${error.message}`))
      socket.on('message', data => {
        const frame = jsonOrText(String(data))
        if (isPing(frame)) line.send('PONG')
        else channel.hear(line, frame)
      })
    })
  }

  #matching(address: string): Open[] {
    return [...this.#open].filter(line => line.address.includes(address))
  }
}

function isPing(frame: unknown): boolean {
  return typeof frame === 'object' && frame !== null && 'msgType' in frame && frame.msgType === 'PING'
}
