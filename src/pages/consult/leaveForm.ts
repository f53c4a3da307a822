import { replacePage } from '@/app/openPage'
import type { Destination, Query } from '@/runtime/address'
import { getCurrentPages } from '@/runtime/pages'
import type { Result } from '@/runtime/result'
import type { Route } from '@/runtime/route'

const formPages: readonly string[] = [
  'pages/consult/patientInfo',
  'pages/consult/consultProblem',
  'pages/consult/photos',
  'pages/videoChat/order/status',
] satisfies Route[]

/** Opens what follows the whole form in place of its last page and of those that lie below it. */
export function leaveForm(next: Destination, query?: Query): Promise<Result> {
  const below = getCurrentPages().slice(0, -1)
  const others = below.findLastIndex(({ route }) => !formPages.includes(route)) + 1
  return replacePage(next, query, 1 + below.length - others)
}
