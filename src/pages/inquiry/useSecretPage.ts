import { sensorExternalLink } from '@/analytics/arrival'
import { buildAddress } from '@/runtime/address'
import { onLoad, usePage } from '@/runtime/hooks'
import { redirectTo } from '@/runtime/pages'

/** Older links lead here: the same page lies under pages/secret now. */
export function useSecretPage(): void {
  const { route, query } = usePage()
  onLoad(() => {
    sensorExternalLink()
    void redirectTo(buildAddress(`/${route.replace('pages/inquiry', 'pages/secret')}`, query))
  })
}
