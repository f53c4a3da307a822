import { addressMapApi } from '@/server/endpoints/addressMap'
import { http } from '@/server/http'
import type { FoundPlaces } from '@/server/types/address'

/** Tells the clinic for which prescription an address is looked for, changed or deleted. */
export const forPrescription = (diagnosisId = '') => ({ header: { 'qinghe-diagnosisId': diagnosisId } })

/** Places on the map within a region. Nobody can choose one without a name. */
export async function searchPlaces(
  keyword: string,
  region: string,
  diagnosisId?: string,
): Promise<NonNullable<FoundPlaces['poiList']>> {
  const search = { keyword, region, cityLimit: true } as const
  const { poiList = [] } = await http.post(addressMapApi.searchPlace, search, forPrescription(diagnosisId))
  return poiList.filter(place => place.name)
}
