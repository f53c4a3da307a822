import type { HttpBindings } from '@hono/node-server'
import { Hono } from 'hono'
import type { Endpoint } from '@/server/endpoint'
import type { ApiResponse } from '@/server/http'
import { accountOf, type Account } from './accounts.ts'
import { readCall, type Call } from './call.ts'
import { ControlDoor } from './controlDoor.ts'
import { Payments } from './payments.ts'
import type { Settings } from './settings.ts'
import { isSigned } from './signature.ts'
import { Sockets } from './sockets.ts'

/** What the clinic knows, in slices by area. An area adds its own by declaration merging and seeds it. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface State {}

/** Anything that a set of endpoints belongs to: patients, coupons, orders … One file in `area/` each. */
export type Area = (clinic: Clinic) => void
export const area = (open: Area): Area => open

/** What an endpoint is asked. */
export interface Visit<Query, Body> {
  query: Query
  body: Body
  files: Record<string, File>
  header(name: string): string
  /** Who is logged in. Reading it refuses the call when nobody is. */
  account: Account
  /** Who is logged in, for calls that are open to everybody. */
  visitor: Account | undefined
  state: State
}

type Values<Request> = unknown extends Request
  ? Partial<Record<string, string>>
  : { [Name in keyof Request]?: string } & { channel?: string; os?: string }
type Body<Request> = unknown extends Request ? Record<string, unknown> : Request
type Answer<Query, Body, Reply> = (visit: Visit<Query, Body>) => Reply | Response | Promise<Reply | Response>

interface Options {
  /** for the few calls that the app sends without a signature */
  unsigned?: boolean
}

interface Registered extends Options {
  answer(call: Call): unknown
}

class Refusal extends Error {
  constructor(
    readonly code: number,
    message: string,
    readonly data: unknown,
  ) {
    super(message)
  }
}

/** Ends an endpoint with another code than success. */
export function refuse(code: number, message: string, data: unknown = null): never {
  throw new Refusal(code, message, data)
}

const callFolders = ['patientApi', 'inquiryApi', 'bff']

export class Clinic {
  /** Filled by the areas' seeds before the first call. */
  readonly state = {} as State
  /** For what isn't a call with an envelope: files, pictures, web pages. */
  readonly web = new Hono<{ Bindings: HttpBindings }>()
  readonly sockets = new Sockets(this)
  readonly payments = new Payments()
  readonly #door = new ControlDoor(this)
  readonly #endpoints = new Map<string, Registered>()
  readonly #seeds: (() => void)[] = []

  constructor(
    readonly settings: Settings,
    areas: Area[],
  ) {
    this.web.route('/_clinic', this.#door.web)
    for (const folder of callFolders) {
      this.web.all(`/${folder}/*`, async ({ req, env }) => this.#answer(await readCall(req.raw), env))
    }
    for (const open of areas) open(this)
    this.reset()
  }

  /** Fills a slice of the state, now and at every reset. */
  seed<Name extends keyof State>(name: Name, make: () => State[Name]) {
    this.#seeds.push(() => (this.state[name] = make()))
  }

  reset() {
    for (const seed of this.#seeds) seed()
  }

  get<Request, Reply>(
    path: Endpoint<Request, Reply>,
    answer: Answer<Values<Request>, undefined, Reply>,
    options?: Options,
  ) {
    this.#register('GET', path, answer, options)
  }

  post<Request, Reply>(
    path: Endpoint<Request, Reply>,
    answer: Answer<Partial<Record<string, string>>, Body<Request>, Reply>,
    options?: Options,
  ) {
    this.#register('POST', path, answer, options)
  }

  /** Whether a path belongs to the clinic, and not to the app's own files. */
  owns(path: string): boolean {
    const folder = path.split('/', 2)[1]
    return this.web.routes.some(route => route.path.split('/', 2)[1] === folder)
  }

  #register<Query, Body>(
    method: string,
    path: string,
    answer: Answer<Query, Body, unknown>,
    options?: Options,
  ) {
    const { state } = this
    const key = `${method} ${path}`
    if (this.#endpoints.has(key)) throw new Error(`Two areas answer ${key}.`)
    this.#endpoints.set(key, {
      ...options,
      answer: call =>
        answer({
          // The app's endpoint tables type both sides, and the signature says that the app has sent it.
          query: call.query as Query,
          body: call.body as Body,
          files: call.files,
          header: call.header,
          state,
          get visitor() {
            const ticket = call.header('ticket')
            return ticket ? (accountOf(state, ticket) ?? refuse(-1, '登录已过期，请重新登录')) : undefined
          },
          get account() {
            return this.visitor ?? refuse(-1, '请先登录')
          },
        }),
    })
  }

  async #answer(call: Call, { incoming }: HttpBindings): Promise<Response> {
    const entry = this.#door.record(call)
    const scripted = await this.#door.scripted(call.path)
    if (scripted?.status === 0) incoming.socket.destroy()
    if (scripted?.status != null)
      return Response.json(scripted.data ?? null, { status: scripted.status || 500 })

    const endpoint = this.#endpoints.get(`${call.method} ${call.path}`)
    if (!endpoint && !scripted) {
      const message = `The clinic has no ${call.method} ${call.path}`
      console.error(message)
      return new Response(message, { status: 404 })
    }
    try {
      if (!endpoint?.unsigned && !isSigned(call, this.settings.signText)) refuse(403, '签名校验失败')
      if (scripted && (scripted.code ?? 1000) !== 1000) {
        refuse(scripted.code ?? 1000, scripted.message ?? '', scripted.data)
      }
      const data = scripted?.data ?? (await endpoint?.answer(call))
      if (data instanceof Response) return data
      entry.code = 1000
      return envelope(1000, 'success', data)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      entry.code = error.code
      return envelope(error.code, error.message, error.data)
    }
  }
}

function envelope(code: number, message: string, data: unknown = null): Response {
  return Response.json({ code, message, data } satisfies ApiResponse)
}
