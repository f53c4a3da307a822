import type { LaunchOptions } from '@/runtime/application'
import { systemInfo } from '@/runtime/device'
import { getCurrentPages } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { onExchange } from '@/server/http'
import { redact } from '@/utils/redact'
import { createUuid } from '@/utils/uuid'
import { addressWithoutWords, withoutWords } from '@/utils/withoutWords'
import { late } from './late'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** left by an error-report service where one runs beside the app */
    _arms_uid: string
    _arms_session: string
  }
}

type Fields = Record<string, unknown>
/** What a record is about, in three levels. */
type Kind = readonly [t1: string, t2: string, t3: string]

let start: (isDev: boolean) => void
const started = new Promise<boolean>(resolve => (start = resolve))

const logService = late(async () => {
  const isDev = await started
  const { openLogService } = await import('./logService')
  return openLogService(isDev)
})

/** What every record says beside its own data. */
const commonData: Fields = { user: '', ab: '', page: '', utdid: '', d1: '', d2: '', d3: '', d4: '', d5: '' }

/** Opens the way to the log service, for every request too. What was recorded before goes first. */
export function initTrackSDK(appId: string, isDev: boolean, version: string): void {
  const { model, platform } = systemInfo()
  const armsUid = storage.get('_arms_uid')
  const [armsSession] = storage.get('_arms_session').split('-')
  setTrackCommonData({
    device: model,
    os: platform,
    appId,
    version,
    env: isDev ? 'b' : 'd',
    nick: armsUid,
    sessionId: armsSession || createUuid(),
    armsUid,
    armsSession,
  })
  onExchange(({ url, duration, statusCode, reply, data, header }) => {
    const kind = statusCode === 200 ? 'requestSuccess' : 'requestError'
    const address = () => addressWithoutWords(redact(url))
    collect(['monitor', 'api', kind], address, duration, statusCode, ...[reply, data, header].map(wordless))
  })
  start(isDev)
}

export function setTrackCommonData(fields: Fields): void {
  Object.assign(commonData, fields)
}

/** for what may hold anything: replies, pictures, addresses that open without a login */
const wordless = (data: unknown) => () => withoutWords(redact(data))

function collect([t1, t2, t3]: Kind, ...data: unknown[]): void {
  const record: Fields = { t1, t2, t3, ts: Date.now() }
  // Long replies take their time: it is taken when nobody waits.
  logService(tracker => {
    data.forEach((value, index) => {
      const told = typeof value === 'function' ? value() : redact(value)
      if (told !== undefined) record[`d${index + 1}`] = told
    })
    tracker.send({ ...commonData, ...record })
  })
}

export const logTap = (id: string, content?: Fields): void =>
  collect(['bu', 'bhv', 'click'], `qh_wx_pat_${id}`, content)

export const logExposure = (id: string, content?: Fields): void =>
  collect(['bu', 'bhv', 'exp'], `qh_wx_pat_${id}`, content)

/** The copy of an analytics event. */
export const logEvent = (event: string, properties: Fields): void =>
  collect(['bu', 'bhv', 'sensor'], event, properties)

export const trackAppOnLaunch = (options: LaunchOptions, context: Fields): void =>
  collect(['bu', 'enter', 'launch'], openPages(), opened(options), options.path, {}, context)

export const trackAppOnShow = (options: LaunchOptions, context: Fields): void =>
  collect(['bu', 'enter', 'show'], openPages(), opened(options), options.path, {}, context)

/** The link that asks a friend to pay names the patient. */
const opened = ({ path, query }: LaunchOptions) => ({ path, query: withoutWords(query) })
const openPages = () => getCurrentPages().map(page => page.route)

/** How a call to the phone ended, after how many milliseconds, and what it was asked. */
export const trackApiSuccess = (api: string, ms: number, result?: unknown, args?: unknown): void =>
  collect(['monitor', 'mp_api', 'apiSuccess'], api, ms, '', wordless(result), wordless(args))

export const trackApiError = (api: string, ms: number, error?: unknown, args?: unknown): void =>
  collect(['monitor', 'mp_api', 'apiError'], api, ms, '', wordless(error), wordless(args))
