import type { RegionData } from './regions'

/** A province, city and district as addresses name it. Text and codes belong together. */
export interface AddressRegion {
  /** the three names, joined by commas; the last is empty in a city without districts */
  city: string
  /** code of the district, or of a city without districts; 8 characters for a country */
  areaId: string
  /** codes of province, city and district */
  areaPathList: string[]
}

/** Names of province, city and district by their codes; each is missing where the table doesn't know it. */
export function regionNames(
  data: RegionData,
  [prov = '', city = '', dist = '']: readonly string[],
): (string | undefined)[] {
  const lists = [data.provs_data, data.citys_data[prov], data.dists_data[city]]
  return [prov, city, dist].map((code, at) => lists[at]?.find(({ value }) => value === code)?.text)
}

/** The region that these codes name; nothing while a level is missing. */
export function regionOf(data: RegionData, codes: readonly string[]): AddressRegion | undefined {
  const [prov = '', city = '', dist = ''] = codes
  const names = regionNames(data, codes)
  if (!names[1] || (data.dists_data[city]?.length && !names[2])) return
  return { city: names.join(','), areaId: dist || city, areaPathList: [prov, city, dist] }
}

/** "广东,东莞," as people read it. */
export const regionText = (city = ''): string => city.replaceAll(',', ' ').trim()
