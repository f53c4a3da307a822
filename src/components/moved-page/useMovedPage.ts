import { sensorExternalLink } from '@/analytics/arrival'
import { getHomePageUrl } from '@/app/edition'
import { relaunch, replaceLink } from '@/app/openPage'
import { buildAddress } from '@/runtime/address'
import { onLoad, usePage } from '@/runtime/hooks'
import type { Route } from '@/runtime/route'

/** Older links lead here: the page has moved, and takes what it was opened with along, unless it needs nothing. */
export function useMovedPage(successor: Route, { withQuery = true } = {}): void {
  const { query } = usePage()
  onLoad(() => {
    sensorExternalLink()
    void replaceLink(buildAddress(successor, withQuery ? query : undefined))
  })
}

/** Addresses from elsewhere lead here, but the app has no such page: it shows its home page instead. */
export function useMissingPage(): void {
  onLoad(() => {
    sensorExternalLink()
    void relaunch(getHomePageUrl())
  })
}
