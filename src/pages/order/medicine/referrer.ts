import { cameFrom } from '@/analytics/arrival'
import { MARKETING_REFFER } from '@/analytics/labels'
import type { Routes } from '@/runtime/route'

/** Where the patient came from to buy medicine, in words: the activity or the message that led here, or the page below. */
export const referrerOf = (query: Routes[`pages/order/medicine/${'index' | 'indexOld'}`]): string =>
  MARKETING_REFFER[query.source ?? ''] || cameFrom(query)
