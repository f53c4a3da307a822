import type { HttpBindings } from '@hono/node-server'
import { Hono } from 'hono'
import type { Conversations, Pair, Saying } from '../chat/conversations.ts'
import type { Call } from './call.ts'
import type { Payments } from './payments.ts'
import type { Sockets } from './sockets.ts'

/** Replies that a test asked for, in place of an endpoint's own. */
export interface Script {
  path: string
  /** With a code or data the endpoint isn't asked at all. */
  code?: number
  message?: string
  data?: unknown
  /** an HTTP status without an envelope; 0 cuts the line */
  status?: number
  /** Only the answer is lost: with a status, the endpoint has done its work all the same. */
  done?: boolean
  /** milliseconds */
  delay?: number
  times?: number
}

/** What the app sent. */
export type Entry = Pick<Call, 'method' | 'path' | 'query' | 'headers' | 'body' | 'time'> & {
  /** of the reply */
  code?: number
}

/** What one can play through the door. */
interface World {
  readonly state: object
  readonly sockets: Sockets
  readonly conversations: Conversations
  readonly payments: Payments
  reset(): void
}

const kept = 2000

/** `/_clinic/…`: lets a test, or a curious person, play the rest of the world. Open to this machine alone. */
export class ControlDoor {
  readonly web = new Hono<{ Bindings: HttpBindings }>()
  #calls: Entry[] = []
  #scripts: Script[] = []

  constructor(clinic: World) {
    this.web.use(async ({ env, text }, next) => {
      const from = env.incoming.socket.remoteAddress ?? ''
      if (!/^(::1|(::ffff:)?127\..*)$/.test(from)) return text('Open to this machine alone.', 403)
      await next()
    })
    this.web.post('/reset', c => {
      this.#calls = []
      this.#scripts = []
      clinic.reset()
      return c.json({ ok: true })
    })
    this.web.post('/next', async c => {
      this.#scripts.push(await c.req.json<Script>())
      return c.json({ ok: true })
    })
    this.web.get('/requests', c => {
      const path = c.req.query('path') ?? ''
      return c.json(this.#calls.filter(call => call.path.includes(path)))
    })
    this.web.post('/push', async c => {
      const { socket, frame } = await c.req.json<{ socket: string; frame: unknown }>()
      return c.json({ sockets: clinic.sockets.push(socket, frame) })
    })
    this.web.post('/drop', async c => {
      const { socket } = await c.req.json<{ socket: string }>()
      return c.json({ sockets: clinic.sockets.drop(socket) })
    })
    // A test plays the doctor.
    this.web.post('/say', async c => {
      const { doctorId, patientId, ...saying } = await c.req.json<Pair & Saying>()
      return c.json(clinic.conversations.say({ doctorId, patientId }, saying))
    })
    this.web.post('/state', async c => {
      merge(clinic.state, await c.req.json())
      return c.json(clinic.state)
    })
    // The phone's payment apps ask here what they shall take, and tell what became of it.
    this.web.post('/pay', async c => {
      const { orderInfo, outcome } = await c.req.json<{ orderInfo: unknown; outcome?: string }>()
      const payment = clinic.payments.settle(orderInfo, outcome === 'success')
      return payment ? c.json(payment) : c.text('No payment is due for this order information.', 404)
    })
  }

  record({ method, path, query, headers, body, time }: Call): Entry {
    const entry = { method, path, query, headers, body, time }
    this.#calls.push(entry)
    if (this.#calls.length > kept) this.#calls.shift()
    return entry
  }

  /** The reply that was asked for this call, if any, after its delay. */
  async scriptFor(path: string): Promise<Script | undefined> {
    const script = this.#scripts.find(script => script.path === path)
    if (!script) return
    script.times = (script.times ?? 1) - 1
    if (script.times <= 0) this.#scripts.splice(this.#scripts.indexOf(script), 1)
    if (script.delay) await new Promise(resolve => setTimeout(resolve, script.delay))
    return script
  }
}

/** Records merge member by member; lists and plain values are replaced. */
function merge(target: object, changes: object) {
  for (const [name, value] of Object.entries(changes)) {
    const present: unknown = Reflect.get(target, name)
    if (isRecord(present) && isRecord(value)) merge(present, value)
    else Reflect.set(target, name, value)
  }
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}
