import { cameFrom } from '@/analytics/arrival'
import { MARKETING_REFFER } from '@/analytics/labels'

/** Where the patient came from to buy medicine, in words: the activity or the message that led here, or the page below. */
export const referrerOf = (query: Partial<Record<string, string>>): string =>
  MARKETING_REFFER[query.source ?? ''] || cameFrom(query)
