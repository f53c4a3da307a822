import { BREADCRUMB_GET_API_LIST, BREADCRUMB_POST_API_LIST, BUY_API_LIST } from '@/app/constants'
import { setCloudOrganHeader } from '@/app/edition'
import { globalData } from '@/app/globalData'
import { installation } from '@/app/installation'
import { settings } from '@/app/settings'
import { getTicket } from '@/app/ticket'
import { parseAddress } from '@/runtime/address'
import { channel } from '@/runtime/device'
import { encodeFields } from '@/runtime/network'
import { useBreadcrumbStore } from '@/store/breadcrumb'
import { useLaunchStore } from '@/store/launch'
import { breadcrumbText } from './breadcrumbs'
import { sign as signatureOf } from './signing'
import { eventTracking } from './tracking/fields'

const FORM = 'application/x-www-form-urlencoded'

/** the headers of a call that posts a form */
export const asForm = { 'content-type': FORM }

export interface Outgoing {
  url: string
  header: Record<string, string>
  /** what is asked, as a record */
  data: object
  /** what a POST carries: the signed text, or the fields of a form */
  body?: string | object
}

/** The caller's data and what the clinic wants to know with every request. `sign` makes it ready to leave. */
export function prepareRequest(
  method: 'GET' | 'POST',
  path: string,
  given: object = {},
  header: Record<string, string> = {},
): Outgoing {
  const name = path.split('?')[0].replace('/patientApi/', '')
  const data = present({ ...given, ...eventTracking(name) })
  if (BUY_API_LIST.includes(name)) data.appStoreType = globalData.isIos ? 'market_apple' : channel()
  const headers = {
    'content-type': 'application/json;charset=UTF-8',
    ...header,
    ...commonHeaders(header.ticket),
  }
  if (method === 'GET') {
    const trail = BREADCRUMB_GET_API_LIST.includes(name) ? { bigDataBreadCrumbs: breadcrumbs() } : {}
    return { url: address(path, { ...data, ...trail }), header: headers, data }
  }

  const { sct } = useLaunchStore()
  if (sct) data.sct = sct
  if (BREADCRUMB_POST_API_LIST.includes(name)) data.bigDataBreadCrumbs = breadcrumbs()
  const body = headers['content-type'] === FORM ? data : JSON.stringify(data)
  return { url: address(path), header: headers, data, body }
}

/** A file leaves without a signature: the clinic checks its ticket. */
export function prepareUpload(path: string): Pick<Outgoing, 'url' | 'header'> {
  return { url: address(path), header: commonHeaders() }
}

const present = (data: object): Record<string, unknown> =>
  Object.fromEntries(Object.entries(data).filter(([, value]) => value !== undefined))

const breadcrumbs = () => breadcrumbText(useBreadcrumbStore())

/** Each name once: what the caller asks stands above what every request tells. */
function address(path: string, data: object = {}): string {
  const { route, query } = parseAddress(path)
  return `${settings.server}/${route}?${encodeFields({ ...commonQuery(), ...query, ...data })}`
}

export function sign(request: Outgoing): Outgoing {
  const signature = signatureOf({
    url: request.url,
    body: typeof request.body === 'string' ? request.body : '',
    ticket: request.header.ticket,
    time: Date.now(),
    frame: settings.signText,
  })
  return { ...request, header: { ...request.header, ...signature } }
}

function commonQuery(): object {
  const { os, systemInfo, platformChannel, version, bigdataActId, bigDataEnterType, mid } = globalData
  return {
    os,
    osVersion: systemInfo?.osVersion,
    appVersion: systemInfo?.version,
    deviceModel: systemInfo?.brand.toUpperCase(),
    specificModel: systemInfo?.model,
    channel: platformChannel,
    version,
    bigdataActId,
    bigDataEnterType,
    sct: useLaunchStore().sct || undefined,
    mid,
  }
}

/** A `ticket` of its own has who is about to log in. */
function commonHeaders(ticket = getTicket()): Record<string, string> {
  const { os, mid, version } = globalData
  const header = { ticket, os, mid, version, uniqueuid: installation.md5Uuid }
  setCloudOrganHeader(header)
  return header
}
