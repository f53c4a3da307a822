import sensors from 'sa-sdk-javascript'
import { settings } from '@/app/settings'
import { buildAddress } from '@/runtime/address'
import { whenIdle } from '@/runtime/idle'

const query = { project: settings.isDev ? 'default' : 'production', token: settings.analyticsToken }

let counted = location.href

/** By itself the SDK counts a page before that is drawn. */
function countLater(): false {
  const $referrer = counted
  counted = location.href
  if (counted !== $referrer) void whenIdle().then(() => sensors.quick('autoTrack', { $referrer }))
  return false
}

sensors.registerPropertyPlugin({ properties: hideQueries })
sensors.init({
  name: 'sensors',
  server_url: settings.analytics + buildAddress('sa', query),
  show_log: false,
  is_track_single_page: countLater,
  heatmap: { clickmap: 'not_collect', scroll_notice_map: 'not_collect' },
  batch_send: { send_interval: 15_000 },
})
sensors.registerPage({ platform_type: 'APP', business_channel: '患者端app' })
sensors.quick('autoTrack')

/** The SDK adds addresses of pages to what it sends. Their queries may name the patient. */
function hideQueries({ properties }: { properties: Record<string, unknown> }): void {
  for (const [name, value] of Object.entries(properties)) {
    if (name.startsWith('$') && typeof value === 'string') properties[name] = value.split('?', 1)[0]
  }
}

export const { track, login, logout } = sensors
