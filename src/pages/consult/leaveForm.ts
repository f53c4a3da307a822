import { replacePage } from '@/app/openPage'
import { buildAddress, isAt, type Destination, type Query } from '@/runtime/address'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import type { Result } from '@/runtime/result'
import type { Route } from '@/runtime/route'

const formPages: readonly string[] = [
  'pages/consult/patientInfo',
  'pages/consult/consultProblem',
  'pages/consult/photos',
  'pages/videoChat/order/status',
] satisfies Route[]

/**
 * Opens what follows the whole form in place of its last page and of those that lie below it. Whoever was asked for the
 * form in the chat returns there.
 */
export function leaveForm(next: Destination, query?: Query): Promise<Result> {
  const pages = getCurrentPages()
  const staying = pages.slice(0, -1).findLastIndex(({ route }) => !formPages.includes(route))
  const count = pages.length - 1 - staying
  const isBelow = pages[staying] && isAt(pages[staying], buildAddress(next, query))
  return isBelow ? navigateBack(count) : replacePage(next, query, count)
}
