import { connectSocket, onNetworkStatusChange, type SocketTask } from './network'

interface Options {
  /** Read anew at each connection: the ticket in it may have changed. */
  address: () => string
  /** milliseconds between the tries after a loss */
  pause: number
  /** default: as long as it takes */
  mostTries?: number
  hear: (text: string) => void
  opened?: () => void
  lost?: (how: 'close' | 'error', event: object) => void
  tried?: (count: number) => void
  gaveUp?: () => void
}

type Timer = ReturnType<typeof setInterval>

const PING_PAUSE = 30_000
/** in milliseconds: the clinic answers each ping */
const LONGEST_SILENCE = 10_000

/**
 * One connection to the clinic that comes back after a loss. On a slow line several tries may be on their way: the first
 * to open stays, the others are heard no more. After a tunnel a socket may look open that nobody hears: without an answer
 * to its ping it counts as lost.
 */
export class LastingSocket {
  readonly #alive = new Set<SocketTask>()
  #open: SocketTask | undefined
  #pings: Timer | undefined
  #silence: ReturnType<typeof setTimeout> | undefined
  #tries: Timer | undefined
  /** since the socket was last open; a run that gave up still counts as one */
  #isSeeking = false
  #endWatch: (() => void) | undefined

  constructor(private readonly options: Options) {}

  /** Connects, in place of the former connection. */
  open(): void {
    this.close()
    this.#connect()
    // Without a network there was nothing to connect to, or the tries had come to their end.
    this.#endWatch = onNetworkStatusChange(({ isConnected }) => {
      if (!isConnected || this.#open) return
      clearInterval(this.#tries)
      this.#isSeeking = false
      this.#connect()
    })
  }

  /** For good: only `open` connects again. */
  close(): void {
    this.#endWatch?.()
    this.#rest()
    clearInterval(this.#tries)
    this.#open = undefined
    this.#isSeeking = false
    this.#drop()
  }

  get isOpen(): boolean {
    return this.#open !== undefined
  }

  /** Does nothing unless the socket is open. */
  send(text: string): void {
    this.#open?.send(text)
  }

  #drop(but?: SocketTask): void {
    for (const task of this.#alive) {
      if (task === but) continue
      this.#alive.delete(task)
      task.close()
    }
  }

  #connect(): void {
    const task = connectSocket({ url: this.options.address() })
    this.#alive.add(task)
    task.onOpen(() => this.#keep(task))
    task.onMessage(({ data }) => {
      if (!this.#alive.has(task)) return
      clearTimeout(this.#silence)
      this.options.hear(data)
    })
    task.onClose(event => this.#lose(task, 'close', event))
    task.onError(event => this.#lose(task, 'error', event))
  }

  #keep(task: SocketTask): void {
    if (!this.#alive.has(task)) return
    this.#open = task
    this.#isSeeking = false
    this.#drop(task)
    clearInterval(this.#tries)
    this.#rest()
    this.#pings = setInterval(() => this.#ping(task), PING_PAUSE)
    this.options.opened?.()
  }

  #ping(task: SocketTask): void {
    this.#silence = setTimeout(() => {
      this.#lose(task, 'error', { errMsg: 'no answer to a ping' })
      task.close()
    }, LONGEST_SILENCE)
    task.send(JSON.stringify({ msgType: 'PING', content: `PING${Date.now()}` }))
  }

  #rest(): void {
    clearInterval(this.#pings)
    clearTimeout(this.#silence)
  }

  #lose(task: SocketTask, how: 'close' | 'error', event: object): void {
    const mattered = this.#alive.delete(task)
    if (task === this.#open) {
      this.#open = undefined
      this.#rest()
    }
    this.options.lost?.(how, event)
    if (mattered && !this.#open && !this.#isSeeking) this.#seek()
  }

  #seek(): void {
    const { pause, mostTries = Infinity, tried, gaveUp } = this.options
    let count = 0
    this.#isSeeking = true
    this.#tries = setInterval(() => {
      this.#connect()
      count++
      tried?.(count)
      if (count < mostTries) return
      clearInterval(this.#tries)
      gaveUp?.()
    }, pause)
  }
}
