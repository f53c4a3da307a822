import { accountsApi } from '@/server/endpoints/accounts'
import { getCloudOrganId, getHomePageUrl } from '@/app/edition'
import { globalData } from '@/app/globalData'
import { beginAnew, makeRoom } from '@/app/handOver'
import { installation } from '@/app/installation'
import { settings } from '@/app/settings'
import { isTabAddress } from '@/app/tabs'
import { getTicket, keepTicket } from '@/app/ticket'
import { wxLogin } from '@/runtime/accounts'
import { buildAddress } from '@/runtime/address'
import { bundleId } from '@/runtime/device'
import { APOLOGY, feedback, hideLoading, hideOwnLoading, showToast } from '@/runtime/feedback'
import { request, type Reply } from '@/runtime/network'
import { redirectTo, reLaunch, topPage, whenMoved } from '@/runtime/pages'
import { Signal } from '@/runtime/signal'
import { storage } from '@/runtime/storage'
import { retryAsync } from '@/utils/retry'
import { exchanges, http } from './http'
import { reloadPartnerRights } from './partnerRights'
import { isEnvelope, isLeft, type ApiResponse } from './reply'
import { restartSocket } from './socket'
import type { LoginParams, TicketRequest } from './types/passport'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** address of the page where the latest login began */
    router_destination: string
  }
}

interface Login {
  ticket: string
}

interface Following {
  /** what the patient was about to do. Somebody else may have logged in: for them the page begins anew instead. */
  goOn?: (ticket: string) => void
  /** what concerns whoever has logged in */
  entered?: () => void
}

const mostAttempts = 5
const logins = new Signal<[]>()
let asking = false
let attempt = 1

/** For what follows each login, such as the person in the analytics. The result ends the listening. */
export const onLogin = (listener: () => void): (() => void) => logins.on(listener)

/**
 * Logs the patient in. Only a success is reported, and a call while another login is under way is dropped. A loading
 * mask that the caller has put up ends with the login, whatever its outcome.
 */
export function requestWechatAuthApi(params: LoginParams, following?: Following): void {
  void tryLogin(params, following)
}

/** Logs the patient in silently, with the phone's own WeChat login. The promise ends with the try, whatever its outcome. */
export async function requestMiniAuthApi(following?: Following, reload = true): Promise<void> {
  const { code } = await wxLogin()
  if (code) await tryLogin({ code, reload }, following)
  else hideLoading()
}

async function tryLogin(params: LoginParams, following: Following = {}): Promise<void> {
  storage.set('router_destination', topPage()?.fullPath ?? '')
  if (!asking) await logIn(params, following)
}

/** Tells the clinic that the patient left the app. */
export const reportOffline = () => http.post(accountsApi.offline)

async function logIn(params: LoginParams, { goOn, entered }: Following): Promise<void> {
  const page = topPage()
  const mask = feedback.loading
  asking = true
  const { code, message, data } = await askForTicket(params)
  const former = data?.ticket ? await formerPerson() : ''
  const person = former && data ? await whoHas(data.ticket) : undefined
  asking = false
  // Whoever has left meanwhile is asked and told nothing on another page.
  if (code !== 1000 && isLeft(page)) return hideOwnLoading(mask)

  // WeChat's code had expired or was used up: a new one may do.
  if (code === 11002 && attempt < mostAttempts) {
    attempt++
    const fresh = await wxLogin()
    if (fresh.code) return requestWechatAuthApi({ code: fresh.code, reload: true })
  }
  hideOwnLoading(mask)
  if (code !== 1000 || !data) {
    showToast({ title: (code !== 1000 && message) || APOLOGY, duration: 2000 })
    return
  }
  attempt = 1
  const isSomebodyElse = former !== '' && former !== person
  if (isSomebodyElse) makeRoom()
  keepTicket(data.ticket, person)
  entered?.()
  const hasBegunAnew = isSomebodyElse && (goOn || params.reload) && beginAnew()
  if (!hasBegunAnew) goOn?.(data.ticket)
  restartSocket()
  // Until they are closed, the former person's pages would ask in the next one's name.
  if (isSomebodyElse) await whenMoved()
  logins.emit()
  void reloadPartnerRights()
  if (params.reload && !hasBegunAnew && !isLeft(page)) returnToDestination()
}

/** Whose login it is or was last; empty on a phone that knows nobody. */
async function formerPerson(): Promise<string> {
  const ticket = getTicket()
  return storage.get('personId') || (ticket && ((await whoHas(ticket)) ?? 'unknown'))
}

/** The person whose ticket it is. Without an answer nobody can know. */
async function whoHas(ticket: string): Promise<string | undefined> {
  const ask = () => http.get(accountsApi.getMainUserInfo, undefined, { header: { ticket }, silent: true })
  const person = await retryAsync(ask, 3).catch(() => undefined)
  return person?.personId
}

/** Goes past the usual road to the clinic: there is no ticket yet to sign with. Empty when no reply came. */
async function askForTicket(params: LoginParams): Promise<Partial<ApiResponse<Login>>> {
  const { isIos, systemInfo, oaid } = globalData
  const edition = getCloudOrganId()
  const data: TicketRequest = {
    clientType: edition ? 23 : params.idToken ? 7 : 6,
    params: edition ? { ...params, cloudOrganId: edition } : params,
    bundleId: isIos ? bundleId() : '',
  }
  const url =
    settings.server +
    buildAddress(accountsApi.ticket, { deviceModel: isIos ? '' : systemInfo?.brand.toUpperCase() })
  const header = {
    'content-type': 'application/json',
    uniqueuid: installation.md5Uuid,
    ...(!isIos && { oaid }),
  }
  const started = Date.now()
  const outcome: Partial<Reply> = await request({ url, method: 'POST', header, data }).catch(() => ({}))
  const { statusCode, data: reply } = outcome
  exchanges.emit({ url, header, data, duration: Date.now() - started, statusCode, reply })
  return statusCode === 200 && isEnvelope(reply) ? (reply as Partial<ApiResponse<Login>>) : {}
}

/** Opens the page of the login anew, now that the patient is known. */
function returnToDestination(): void {
  const destination = storage.get('router_destination')
  storage.remove('router_destination')
  if (!destination) return
  const isHome = isTabAddress(destination) || destination.startsWith(getHomePageUrl())
  void (isHome ? reLaunch : redirectTo)(destination)
}
