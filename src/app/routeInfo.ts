import { getCurrentPages } from '@/runtime/pages'
import { pageName } from './pageNames'

export interface RouteInfo {
  /** route of the page in sight */
  url: string
  /** route of the page below it */
  referrer: string
  /** their names */
  zh_url: string
  zh_referrer: string
}

/** Where the patient is and where they came from. Texts are empty where there is no page. */
export function getRouteInfo(): RouteInfo {
  const pages = getCurrentPages()
  const url = pages.at(-1)?.route ?? ''
  const referrer = pages.at(-2)?.route ?? ''
  return { url, referrer, zh_url: pageName(url), zh_referrer: pageName(referrer) }
}
