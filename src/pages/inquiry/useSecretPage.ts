import { sensorExternalLink } from '@/analytics/arrival'
import { replacePage } from '@/app/openPage'
import { onLoad, usePage } from '@/runtime/hooks'
import type { Route } from '@/runtime/route'

/** Older links lead here: the page has moved. */
export function useSecretPage(successor: Route): void {
  const { query } = usePage()
  onLoad(() => {
    sensorExternalLink()
    void replacePage(successor, query)
  })
}
