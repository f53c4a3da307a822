import { MARKETING_REFFER, SENSOR_SOURCE_MESSAGE_TYPE } from '@/analytics/labels'
import { getRouteInfo } from '@/app/routeInfo'

type Query = Partial<Record<string, string>>

/** Where the patient came from to buy medicine, in words: the message that led here, or the page below. */
export const cameFrom = ({ enterSource = '' }: Query): string =>
  SENSOR_SOURCE_MESSAGE_TYPE[enterSource] || getRouteInfo().zh_referrer || '外部入口'

/** The same, or the activity that led here. */
export const referrerOf = (query: Query): string => MARKETING_REFFER[query.source ?? ''] || cameFrom(query)
