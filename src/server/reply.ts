import { nextTick } from 'vue'
import { getCloudOrganId, getHomePageUrl } from '@/app/edition'
import { openPage, relaunch, replacePage } from '@/app/openPage'
import { dropTicket, getTicket } from '@/app/ticket'
import { buildAddress } from '@/runtime/address'
import { APOLOGY, feedback, hideLoading, hideToast, showToast } from '@/runtime/feedback'
import { offered } from '@/runtime/failures'
import {
  getCurrentPages,
  isInFront,
  isStillOn,
  moveFrom,
  redirectTo,
  reLaunch,
  topPage,
  type Page,
} from '@/runtime/pages'
import { quiet } from '@/runtime/result'
import { Signal } from '@/runtime/signal'
import { codesOf, type CodeWith, type Endpoint, type Verb } from './endpoint'

/** The envelope of every reply; 1000 is success. */
export interface ApiResponse<Data = unknown> {
  code: number
  message: string
  data: Data
}

/** What a call to the clinic rejects with; read it through `refusal`. */
export interface Rejection {
  statusCode?: number
  /** the reply; empty when none came */
  data: Partial<ApiResponse>
  errMsg?: string
  /** what was asked */
  config: { url: string; data?: object }
  /** the page that was in front then */
  page?: Page
  /** The patient was logging in over it: what was asked meanwhile fails for just that, and needs no word. */
  duringLogin?: boolean
  /** The patient had just tapped there. */
  isTapped?: boolean
}

export function isEnvelope(value: unknown): value is Partial<ApiResponse> {
  return typeof value === 'object' && value !== null && 'code' in value
}

type CodesOf<Row> = Row extends Endpoint<Verb, unknown, unknown, infer Codes> ? Codes : never
type Named<Codes> = Codes extends unknown
  ? {
      [Name in keyof Codes]: { name: Name; data?: Codes[Name] extends CodeWith<infer Data> ? Data : unknown }
    }[keyof Codes]
  : never

/** The clinic's word on why it refused; without a code when no reply came. */
type Refusal<Codes> = { code?: number; message?: string } & (
  Named<Codes> | { name?: undefined; data?: unknown }
)

/**
 * Why the clinic refused a call, from whatever the call rejected with. With the rows that were asked, a code that one of
 * them names comes by that name, and with its data.
 */
export function refusal<Rows extends Endpoint<Verb, unknown, unknown>[]>(
  error: unknown,
  ...rows: Rows
): Refusal<CodesOf<Rows[number]>> {
  const { code, message, data } = replyIn(error)
  const named: [string, unknown][] = rows.flatMap(row => Object.entries(codesOf(row) ?? {}))
  const name = named.find(([, its]) => its === Number(code))?.[0]
  // What comes with a code is typed where its row stands.
  return { code, message, data: data ?? undefined, name } as Refusal<CodesOf<Rows[number]>>
}

function replyIn(error: unknown): Partial<ApiResponse> {
  // Code -4 rejects with the envelope alone.
  if (isEnvelope(error)) return error
  const reply = typeof error === 'object' && error !== null && 'data' in error ? error.data : undefined
  return isEnvelope(reply) ? reply : {}
}

/** Whoever asked isn't logged in, or no longer. */
export const LOGGED_OUT = -1
/** What the page shows no longer holds: it loads anew. */
export const RELOAD = -4

/** Whether asking again may help. Codes don't tell which refusals pass; the clinic's words do. */
export function mayPass(error: unknown): boolean {
  const { code, message = '' } = refusal(error)
  if (code === LOGGED_OUT) return getTicket() !== ''
  if (error instanceof Error) return false
  return !message || message === 'success' || /稍后|稍候|繁忙|重试/.test(message)
}

/** Codes that the app leaves to the page that asked. */
const isForThePage = (code: number) => code > 100000 || code === 40001

/** What the patient did on this page needs a login. */
export const loginWanted = new Signal<[page: Page]>()

/**
 * Shows why the clinic refused what the patient did, for a page that has no other answer to the code:
 * `save().catch(showRefusal)`. Whoever is no longer logged in can do so there, and taps again.
 */
export function showRefusal(error: unknown): void {
  tellRefusal(error)
  offerLogin(error)
}

function offerLogin(error: unknown): void {
  const page = pageWithoutLogin(error)
  if (page) tellOn(page, () => loginWanted.emit(page))
}

const isRejection = (error: unknown): error is Rejection =>
  typeof error === 'object' && error !== null && 'page' in error

/** The page that wanted something for which the patient has to log in. */
function pageWithoutLogin(error: unknown): Page | undefined {
  if (refusal(error).code === LOGGED_OUT && isRejection(error) && !error.duringLogin) return error.page
}

/** Whoever has left the page that asked hears no more of it, and no other page pays for it. */
export const isLeft = (page: Page | undefined): boolean => page !== undefined && !isInFront(page)

/** For what only they are to hear. A call just covers the page: whoever comes back from it is told then. */
function tellOn(page: Page | undefined, tell: () => void): void {
  if (!page || !isLeft(page)) tell()
  else void isStillOn(page).then(isBack => isBack && tell())
}

/** Why there is nothing to see, as it stands on open pages. */
const written = new Set<{ page: Page; message?: string }>()

/**
 * The page itself shows why something isn't there: no toast lies over that, and nothing is said twice. On a page
 * that is `useless` without it, no other answer says the same either, until the result is called.
 */
export function isShownHere(error: unknown, useless?: Page): () => void {
  const { message } = refusal(error)
  const said = feedback.toast?.title
  if (said && [APOLOGY, message].includes(said)) hideToast()
  if (!useless) return () => {}
  const words = { page: useless, message }
  written.add(words)
  return () => void written.delete(words)
}

/** For what no handler has caught: whoever has tapped for it can log in, there or where the page itself offers it. */
export async function tellUncaught(error: unknown): Promise<void> {
  tellRefusal(error)
  await nextTick()
  if (isRejection(error) && error.isTapped && !offered.has(error)) offerLogin(error)
}

/** Only says why, for what the patient hasn't asked for by a tap. */
export function tellRefusal(error: unknown): void {
  // A fault of the app's own, or a reply that it can't read, must not be lost, nor the tap seem to be.
  if (error instanceof Error) {
    reportError(error)
    return say(APOLOGY)
  }
  const { code = 0, message = '' } = refusal(error)
  const page = isRejection(error) ? error.page : undefined
  if (pageWithoutLogin(error) || isForThePage(code)) tellOn(page, () => say(message))
}

interface Asked {
  url: string
  ticket: string
  page?: Page
}

/** What the app itself does about a refusal, before the caller hears of it. Codes for the page alone do nothing. */
export function reactTo(
  { code = 0, message = '' }: Partial<ApiResponse>,
  { url, ticket, page }: Asked,
): void {
  // The refused ticket may be that of a former login.
  if (code === LOGGED_OUT && !url.includes('getDoctorPersonalSetting') && ticket === getTicket()) dropTicket()
  if (code !== LOGGED_OUT && !isForThePage(code)) tellOn(page, () => answer(code, message, page))
}

function answer(code: number, message: string, page?: Page): void {
  switch (code) {
    case -2:
      hideToast()
      return moveFrom(page, showNoResult)
    case -3:
      say(message)
      setTimeout(() => isLeft(page) || moveFrom(page, goHome), 2000)
      return
    case RELOAD:
      quiet(reloadPage())
      return say(message)
    case 50003:
      return hideLoading()
    default:
      say(message)
  }
}

function say(message: string): void {
  hideLoading()
  const isWritten = [...written].some(words => words.message === message && words.page === topPage())
  if (message && message !== 'success' && !isWritten) showToast({ title: message, duration: 3500 })
}

function showNoResult(): void {
  const open = getCurrentPages().length > 1 ? replacePage : openPage
  void open('pages/common/noResult')
}

/** The home of a partner's edition is no tab. */
function goHome(): void {
  const open = getCloudOrganId() ? relaunch : openPage
  void open(getHomePageUrl())
}

/** Pages that a reload closed or opened: a clinic that goes on asking for it doesn't get another. */
const reloaded = new WeakSet<Page>()

async function reloadPage(): Promise<void> {
  const page = topPage()
  if (!page || reloaded.has(page)) return
  reloaded.add(page)
  const reopen = page.isTab ? reLaunch : redirectTo
  await moveFrom(page, () => reopen(buildAddress(page.route, page.query)))
  const successor = topPage()
  if (successor) reloaded.add(successor)
}
