import { configurationApi } from './endpoints/configuration'
import { http } from './http'

/**
 * Display settings that the clinic keeps by location. Ask with `{ [location id]: name }`; the answer holds, under those
 * names, only what the clinic has set.
 */
export async function getPlatformConfig<Config extends object = Record<string, unknown>>(
  locations: Record<string, keyof Config>,
): Promise<Partial<Config>> {
  const reply = await http.post(configurationApi.getPlacementConfig, {
    locationParams: Object.keys(locations).map(locationId => ({ locationId })),
  })
  const config: Partial<Config> = {}
  for (const { locationId, configValue } of reply?.configList ?? []) {
    if (!Object.hasOwn(locations, locationId)) continue
    try {
      config[locations[locationId]] = JSON.parse(configValue)
    } catch {
      // One broken setting isn't worth the others.
    }
  }
  return config
}
