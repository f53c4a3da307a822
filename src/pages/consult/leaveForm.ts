import { replaceLink } from '@/app/openPage'
import { isAt, way } from '@/runtime/address'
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
export const leaveForm = way((next): Promise<Result> => {
  const pages = getCurrentPages()
  const staying = pages.slice(0, -1).findLastIndex(({ route }) => !formPages.includes(route))
  const count = pages.length - 1 - staying
  const isBelow = pages[staying] && isAt(pages[staying], next)
  return isBelow ? navigateBack(count) : replaceLink(next, count)
})
