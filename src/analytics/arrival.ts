import { getRouteInfo } from '@/app/routeInfo'
import { getCurrentPages, topPage, type Page } from '@/runtime/pages'
import { reportsApi } from '@/server/endpoints/reports'
import { http } from '@/server/http'
import { SENSOR_SOURCE_MESSAGE_TYPE } from './labels'
import { sensorTrack } from './sensor'

/** The place and the tag of the tweet that brought the patient. */
const tweet = { tweet_location: '', tweet_tag: '' }

/** In words: the message that led to the page, or the page below. */
export const cameFrom = ({ enterSource = '' }: { enterSource?: string }): string =>
  SENSOR_SOURCE_MESSAGE_TYPE[enterSource] || getRouteInfo().zh_referrer || '外部入口'

/** Keeps what the page's address says about the way here. */
export function savaTracking(
  query: Partial<Record<'tweet_location' | 'tweet_tag' | 'trackId', string>>,
): void {
  const { tweet_location, tweet_tag, trackId } = query
  if (tweet_location) tweet.tweet_location = tweet_location
  if (tweet_tag) tweet.tweet_tag = tweet_tag
  if (trackId) http.get(reportsApi.trackId, { trackId, event: 'view_core_page' })
}

/** For the events of a page that was opened from a tweet. */
export function getTweetParams(): Partial<typeof tweet> {
  const { from, source } = topPage()?.query ?? {}
  return from === 'tweet' || source === 'tweet' ? lastTweet() : {}
}

/** The same, however the page was opened. */
export const lastTweet = () => ({ ...tweet })

/** An address of former days was opened. */
export function sensorExternalLink(): void {
  const pages = getCurrentPages()
  sensorTrack('external_entrance_pages', {
    external_entrance_pages_url: pages.at(-1)?.route,
    hasExternal: pages.length === 1,
  })
}

/** Counts a page that was opened from a tracked message. */
export function apiAnalyticsMsgEntry({ route, query }: Page): void {
  const { trackId = '', doctorId = '', patientId = '', ticketSource = '', hasRedirect } = query
  if (!trackId || trackId.includes('rapid_message_') || hasRedirect === 'true') return
  const record = { trackId, doctorId, patientId, ticketSource, miniProgramPath: route }
  http.post(reportsApi.analyticsMsgEntry, record)
}
