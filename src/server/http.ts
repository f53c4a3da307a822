import { buildAddress } from '@/runtime/address'
import { APOLOGY, hideLoading, showToast } from '@/runtime/feedback'
import { isInBackground } from '@/runtime/failures'
import { awaitReply, whenAtRest } from '@/runtime/idle'
import { request, uploadFile, type Reply as Answer, type Transfer } from '@/runtime/network'
import { topPage } from '@/runtime/pages'
import { Signal } from '@/runtime/signal'
import { quiet } from '@/runtime/result'
import { isAfterTap } from '@/runtime/taps'
import { redact } from '@/utils/redact'
import { withoutNulls } from '@/utils/text'
import type { Endpoint } from './endpoint'
import { type ApiResponse, isEnvelope, isLeft, LOGGED_OUT, reactTo, type Rejection, RELOAD } from './reply'
import { asForm, prepareRequest, prepareUpload, sign } from './request'

interface CallOptions {
  /** for the few posts that read something in the address */
  query?: Record<string, string | number | undefined>
  /** laid over the usual headers by exact name */
  header?: Record<string, string>
  /** The patient reads nothing of a failure: what they wanted goes on without the reply, or asks again. */
  silent?: boolean
  /** A measurement on which the patient waits all the same: it leaves at once. */
  awaited?: boolean
}

export interface LocalFile {
  filePath: string
  /** the form field of the file */
  name: string
  fileType?: 'image' | 'video' | 'audio'
  formData?: Record<string, string>
}

/** An upload that is `silent` leaves it to the page to say why it failed. */
export type Following = Transfer & Pick<CallOptions, 'silent'>

type Call<Request> = unknown extends Request
  ? [data?: object, options?: CallOptions]
  : undefined extends Request
    ? [data?: Extract<Request, object>, options?: CallOptions]
    : [data: Extract<Request, object>, options?: CallOptions]

/** One request and what became of it. Holds what patients send: it goes through `redact` before anybody keeps it. */
export interface Exchange {
  url: string
  header: Record<string, string>
  data: object
  /** in milliseconds */
  duration: number
  /** missing when no reply came */
  statusCode?: number
  reply?: unknown
}

/** The login, which takes a road of its own, tells of its requests here too. */
export const exchanges = new Signal<[Exchange]>()

/** Hears of every exchange with the clinic once it is over. The result ends the listening. */
export const onExchange = (listener: (exchange: Exchange) => void): (() => void) => exchanges.on(listener)

/**
 * The road to the clinic. A promise yields the reply's data on success; on a refusal or a failure it rejects with a
 * `Rejection`, after the patient has seen the message. A caller who doesn't care may leave the promise alone.
 */
export const http = {
  get<Request, Reply>(
    path: Endpoint<'get', Request, Reply>,
    ...[data, options]: Call<Request>
  ): Promise<Reply> {
    return quiet(call<Reply>('GET', path, data, options))
  },

  post<Request, Reply>(
    path: Endpoint<'post', Request, Reply>,
    ...[data, options]: Call<Request>
  ): Promise<Reply> {
    return quiet(call<Reply>('POST', path, data, options))
  },

  /** Posts the fields of a form. */
  form<Request, Reply>(
    path: Endpoint<'form', Request, Reply>,
    ...[data, options]: Call<Request>
  ): Promise<Reply> {
    return quiet(call<Reply>('POST', path, data, { ...options, header: { ...asForm, ...options?.header } }))
  },

  /**
   * Sends one file. Yields the whole envelope, whatever its code: a refused picture is the page's to show. Only a login
   * that has ended rejects.
   */
  upload<Reply>(
    path: Endpoint<'file', unknown, Reply>,
    file: LocalFile,
    follow?: Following,
  ): Promise<ApiResponse<Reply>> {
    return quiet(upload(path, file, follow))
  },
}

/** Counts and measurements: a failure of theirs neither bothers the patient nor ends the mask of a real request. */
const isReport = (path: string) => /^\/patientApi\/(bigData|sensorsData|passport\/offline)/.test(path)

async function call<Reply>(
  method: 'GET' | 'POST',
  path: string,
  given: object | undefined,
  options?: CallOptions,
): Promise<Reply> {
  const asker = askingPage()
  const isBackground = isInBackground()
  const prepared = prepareRequest(method, buildAddress(path, options?.query), given, options?.header)
  // What the patient waits for comes first.
  if (isReport(path) && !options?.awaited) await whenAtRest()
  const { body, ...sent } = sign(prepared)
  const { url, header } = sent
  const isSilent = options?.silent || isBackground || isReport(path)
  const apology = isSilent ? '' : APOLOGY
  const answer = request({ url, method, header, data: body })
  if (!isReport(path)) awaitReply(answer)
  const reply = await exchange(sent, answer, asker, apology)

  // What an endpoint answers is typed where its path stands.
  if (!isEnvelope(reply) || !reply.code) return reply as Reply
  if (reply.code === 1000) return withoutNulls(reply.data) as Reply
  if (reply.code === 170002) return Object.assign({}, withoutNulls(reply.data), { inInquiry: true }) as Reply
  const { page } = asker
  if (!isSilent || reply.code === LOGGED_OUT) reactTo(reply, { url: path, ticket: header.ticket, page })
  throw reply.code === RELOAD ? reply : rejection(sent, refused(reply), asker)
}

async function upload<Reply>(path: string, file: LocalFile, follow?: Following): Promise<ApiResponse<Reply>> {
  const asker = askingPage()
  const sent = { ...prepareUpload(path), data: file.formData ?? {} }
  const answer = uploadFile({ ...file, url: sent.url, header: sent.header }, follow).then(reply => ({
    ...reply,
    data: JSON.parse(reply.data),
  }))
  const apology = follow?.silent ? '' : '上传失败,请稍后再试'
  const reply = (await exchange(sent, answer, asker, apology, follow?.signal)) as ApiResponse<Reply>
  if (reply.code !== LOGGED_OUT) return reply
  reactTo(reply, { url: path, ticket: sent.header.ticket, page: asker.page })
  throw rejection(sent, refused(reply), asker)
}

const refused = (data: unknown): Answer => ({ statusCode: 200, data, errMsg: 'request:ok' })

type Asker = Pick<Rejection, 'page' | 'duringLogin' | 'isTapped'>

function askingPage(): Asker {
  const page = topPage()
  return { page, duringLogin: Boolean(page?.sheet.value), isTapped: isAfterTap() }
}

type Sent = Pick<Exchange, 'url' | 'header' | 'data'>
/** empty but for `errMsg` when no reply came */
type Outcome = Partial<Answer>

/**
 * Yields the record that a reply with status 200 holds. Everything else ends in a rejection and, unless the patient has
 * given it up or left, in an apology.
 */
async function exchange(
  sent: Sent,
  answer: Promise<Outcome>,
  asker: Asker,
  apology: string,
  signal?: AbortSignal,
): Promise<unknown> {
  const started = Date.now()
  const outcome = await answer.catch((failure: Outcome) => failure)
  const { statusCode, data: reply } = outcome
  exchanges.emit({ ...sent, duration: Date.now() - started, statusCode, reply })
  // A network's login page, or word of repairs, comes with success too, in the clinic's place.
  if (statusCode === 200 && typeof reply !== 'string') return reply
  if (apology && !signal?.aborted && !isLeft(asker.page)) {
    hideLoading()
    showToast({ title: apology })
  }
  throw rejection(sent, outcome, asker)
}

function rejection(
  { url, data }: Sent,
  { statusCode, errMsg, data: reply }: Outcome,
  asker: Asker,
): Rejection {
  return { statusCode, errMsg, data: isEnvelope(reply) ? reply : {}, config: { url, data }, ...asker }
}

if (import.meta.env.DEV) {
  onExchange(({ url, data, statusCode, reply }) =>
    console.debug(new URL(url).pathname, statusCode, redact({ data, reply })),
  )
}
