import { globalData } from '@/app/globalData'
import { pageName } from '@/app/pageNames'
import { getRouteInfo } from '@/app/routeInfo'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { decode } from '@/runtime/address'
import { topPage } from '@/runtime/pages'
import { phone } from '@/runtime/phone/phone'
import { storage } from '@/runtime/storage'
import { accountsApi } from '@/server/endpoints/accounts'
import { http } from '@/server/http'
import { onLogin } from '@/server/login'
import { redact } from '@/utils/redact'
import { late } from './late'
import { logEvent, setTrackCommonData } from './trackKit'

export * as SENSOR_EVENT from './events'

export type Properties = Record<string, unknown>

const service = late(() => import('./sensorService'))

/** The clinic's own testers leave no events. */
let closed = false
let sourceTerminal = ''

/** Starts the analytics, once for each start of the app. */
export function sensorInit(): void {
  service(() => {})
  onLogin(sensorLogin)
  onTicketDropped(forgetPerson)
}

/** Tells the analytics who the patient is. Without an answer all stays as it was. */
export async function sensorLogin(): Promise<void> {
  const ticket = getTicket()
  const person = await http.get(accountsApi.getMainUserInfo).catch(() => null)
  if (!person?.personId || getTicket() !== ticket) return
  const { personId, testUser } = person
  closed = testUser
  globalData._qh_personId = personId
  storage.set('personId', personId)
  setTrackCommonData({ user: personId })
  service(({ login }) => login(personId))
}

function forgetPerson(): void {
  delete globalData._qh_personId
  setTrackCommonData({ user: '' })
  service(({ logout }) => logout())
}

/** Sends one event. */
export function sensorTrack(event: string, properties: Properties = {}): void {
  if (closed) return
  const sent = redact({ ...properties, source_terminal: sourceTerminal })
  phone().record('event', { event, properties: sent })
  service(({ track }) => track(event, sent))
  logEvent(event, sent)
}

/** Sends an event, unless the page was opened from a tracked message: the clinic's server counts those itself. */
export function trackUnlessFromMessage(event: string, properties: Properties = {}): void {
  const trackId = topPage()?.query.trackId
  const counted = trackId && trackId !== 'undefined' && !trackId.includes('rapid_message_')
  if (!counted) sensorTrack(event, properties)
}

export function trackElementTap(name: string, properties: Properties = {}): void {
  sensorTrack('element_click', { name, ...properties })
}

interface Banner {
  banner_name: string
  /** a route of the app, or a web address */
  jump_url?: string
  golendoctor_list_category?: string
}

export function trackBannerTap({ banner_name, jump_url, golendoctor_list_category }: Banner): void {
  sensorTrack('banner_click', {
    banner_name,
    jump_url: pageName(jump_url ?? ''),
    banner_area: getRouteInfo().zh_url,
    golendoctor_list_category: golendoctor_list_category ?? '',
  })
}

/** Names where the patient came from in every event to come; an empty text ends it. */
export function setSourceTerminal(name = ''): void {
  sourceTerminal = decode(name)
}
