import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono, type Context } from 'hono'
import type { CodeWith, Endpoint } from '@/server/endpoint'
import type { ApiResponse } from '@/server/reply'
import { Conversations, type Talks } from './chat/conversations.ts'
import { accountOf, type Account, type Logins } from './people/accounts.ts'
import { readCall, type Call } from './server/call.ts'
import { ControlDoor } from './server/controlDoor.ts'
import { Files } from './server/files.ts'
import { Payments } from './server/payments.ts'
import type { Settings } from './server/settings.ts'
import { isSigned } from './server/signature.ts'
import { Sockets } from './server/sockets.ts'

/** What the clinic knows, in slices. An area declares its own by adding to this interface, and seeds it. */
export interface State extends Logins, Talks {
  /** where the clinic's own web pages are, for replies that name one in full */
  web: { origin: string }
}

/** A set of endpoints that belong together, with their slices of the state: one file in `area/`. */
export type Area = (clinic: Clinic) => void
export const area = (open: Area): Area => open

/** What an endpoint is asked. */
export interface Visit<Query, Body> {
  query: Query
  body: Body
  /** by the form's field; such a call has no signature, only its ticket says who sends it */
  files: Record<string, File>
  /** by lower-case name; an empty text when there is none */
  header(name: string): string
  /** Who is logged in. Reading it refuses the call when nobody is. */
  account: Account
  /** Who is logged in, for calls that are open to everybody: also to those whose login has expired. */
  visitor: Account | undefined
  state: State
}

type Values = Partial<Record<string, string>>
type QueryOf<Request> = unknown extends Request ? Values : { [Name in keyof Request]?: string }
type BodyOf<Request> = unknown extends Request ? Record<string, unknown> : Request
/** Gives the reply's data, or a response of its own where the app expects no envelope. */
type Answer<Query, Body, Reply> = (visit: Visit<Query, Body>) => Reply | Response | Promise<Reply | Response>

class Refusal extends Error {
  constructor(
    readonly code: number,
    message: string,
    readonly data: unknown,
  ) {
    super(message)
  }
}

/** Ends an endpoint with another code than success: one that its row names, for a page that answers it itself. */
export function refuse<Code extends number>(
  code: Code,
  message: string,
  ...[data]: Code extends CodeWith<infer Data> ? [data?: Data] : [data?: unknown]
): never {
  throw new Refusal(code, message, data ?? null)
}

/** Ends the connection within the reply: a browser whose request had no answer at all would send it again by itself. */
function cutLine({ incoming, outgoing }: HttpBindings): Response {
  outgoing.writeHead(200, { 'content-length': 1 }).flushHeaders()
  incoming.socket.end()
  return RESPONSE_ALREADY_SENT
}

interface Registered {
  signed: boolean
  answer(call: Call): unknown
}

export class Clinic {
  /** Filled by the areas' seeds, but for what the start tells. */
  readonly state = { web: { origin: '' } } as State
  /** For what isn't a call of the app's: pictures, files, web pages. */
  readonly web = new Hono<{ Bindings: HttpBindings }>()
  readonly sockets = new Sockets(this.state)
  readonly conversations = new Conversations(this.state, this.sockets)
  readonly payments = new Payments()
  readonly files = new Files()
  readonly #door = new ControlDoor(this)
  readonly #endpoints = new Set<string>()
  readonly #seeds: ((fresh: State) => void)[] = []
  readonly #folders: Set<string>

  constructor(
    readonly settings: Settings,
    areas: Area[],
  ) {
    this.web.route('/_clinic', this.#door.web)
    for (const open of areas) open(this)
    for (const folder of ['patientApi', 'inquiryApi', 'bff']) {
      this.web.all(`/${folder}/*`, context => this.#answer(context))
    }
    this.web.notFound(({ req, text }) => {
      const message = `The clinic has no ${req.method} ${req.path}`
      console.error(message)
      return text(message, 404)
    })
    this.#folders = new Set(this.web.routes.map(({ path }) => path.split('/')[1]))
    this.reset()
  }

  /** Fills a slice of the state, now and at every reset. Several areas may add records to one slice. */
  seed<Name extends keyof State>(name: Name, make: () => State[Name]) {
    this.#seeds.push(fresh => {
      const slice = make()
      fresh[name] = Array.isArray(slice) ? slice : { ...fresh[name], ...slice }
    })
  }

  reset() {
    const fresh = {} as State
    for (const seed of this.#seeds) seed(fresh)
    Object.assign(this.state, fresh)
    this.payments.reset()
    this.files.reset()
  }

  get<Request, Reply>(
    path: Endpoint<'get', Request, Reply>,
    answer: Answer<QueryOf<Request>, undefined, Reply>,
  ) {
    this.#register('GET', path, answer)
  }

  /** Answers what is posted, be it a record, a form or a file. */
  post<Request, Reply>(
    path: Endpoint<'post' | 'form' | 'file', Request, Reply>,
    answer: Answer<Values, BodyOf<Request>, Reply>,
  ) {
    this.#register('POST', path, answer)
  }

  /** One of the few other calls that the app sends without a signature, also to other services than the clinic's. */
  unsigned<Request, Reply>(
    method: 'GET' | 'POST',
    path: Endpoint<'post', Request, Reply> | string,
    answer: Answer<Values, BodyOf<Request>, Reply>,
  ) {
    this.#register(method, path, answer, false)
  }

  /** Whether an address belongs to the clinic, and not to the app's own files. */
  owns(address: string): boolean {
    return this.#folders.has(address.split(/[/?]/)[1])
  }

  #register<Query, Body>(method: string, path: string, answer: Answer<Query, Body, unknown>, signed = true) {
    const name = `${method} ${path}`
    if (this.#endpoints.has(name)) throw new Error(`Two areas answer ${name}.`)
    this.#endpoints.add(name)
    const endpoint = { signed, answer: (call: Call) => answer(this.#visit(call)) }
    this.web.on(method, path, context => this.#answer(context, endpoint))
  }

  #visit<Query, Body>({ query, body, files, header }: Call): Visit<Query, Body> {
    const { state } = this
    return {
      // The app's endpoint tables type both sides, and the signature says that the app has sent it.
      query: query as Query,
      body: body as Body,
      files,
      header,
      state,
      get visitor() {
        const ticket = header('ticket')
        return ticket ? accountOf(state, ticket) : undefined
      },
      get account() {
        return this.visitor ?? refuse(-1, header('ticket') ? '登录已过期，请重新登录' : '请先登录')
      },
    }
  }

  async #answer(context: Context<{ Bindings: HttpBindings }>, endpoint?: Registered): Promise<Response> {
    const call = await readCall(context.req.raw)
    const entry = this.#door.record(call)
    const reply = (code: number, message: string, data: unknown = null) => {
      entry.code = code
      return Response.json({ code, message, data } satisfies ApiResponse)
    }

    const work = async () => {
      try {
        const data = await endpoint?.answer(call)
        return data instanceof Response ? data : reply(1000, 'success', data)
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        return reply(error.code, error.message, error.data)
      }
    }

    const script = await this.#door.scriptFor(call.path)
    if (script?.done) await work()
    if (script?.status === 0) return cutLine(context.env)
    if (script?.status !== undefined) return Response.json(script.data ?? null, { status: script.status })
    const isScripted = script?.code !== undefined || script?.data !== undefined
    if (!endpoint && !isScripted) return context.notFound()
    // The app signs no files.
    const isSignatureDue = endpoint?.signed !== false && !call.isUpload
    if (isSignatureDue && !isSigned(call, this.settings.VITE_SIGN_TEXT)) return reply(403, '签名校验失败')
    return isScripted ? reply(script.code ?? 1000, script.message ?? 'success', script.data) : work()
  }
}
