import { sensorExternalLink } from '@/analytics/arrival'
import { replacePage } from '@/app/openPage'
import { onLoad, usePage } from '@/runtime/hooks'
import type { Route } from '@/runtime/route'

/** Older links lead here: the page has moved, and takes what it was opened with along, unless it needs nothing. */
export function useMovedPage(successor: Route, { withQuery = true } = {}): void {
  const { query } = usePage()
  onLoad(() => {
    sensorExternalLink()
    void replacePage(successor, withQuery ? query : undefined)
  })
}
