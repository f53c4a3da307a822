import type { RegionData } from '@/app/regions/regions'

/** Codes of a place. Some cities have no districts. */
export interface RegionSelection {
  prov: string
  city: string
  dist?: string
}

/** Completes a choice with the first of each kind that is missing. */
export function completeRegion(data: RegionData, wanted: Partial<RegionSelection>): RegionSelection {
  const isKnown = data.provs_data.some(({ value }) => value === wanted.prov)
  const chosen = isKnown ? wanted : {}
  const prov = chosen.prov ?? data.provs_data[0].value
  const city = chosen.city || data.citys_data[prov][0].value
  return { prov, city, dist: chosen.dist || data.dists_data[city]?.[0].value }
}
