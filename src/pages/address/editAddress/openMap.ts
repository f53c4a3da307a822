import { openPage } from '@/app/openPage'
import type { AddressRegion } from '@/app/regions/addressRegion'
import { showToast } from '@/runtime/feedback'

/** Lets the patient look for a place on the map. It comes back as "suggest_event". */
export function openMap(diagnosisId = '', region?: AddressRegion, keyword = ''): void {
  if (!region) return showToast({ title: '请先选择所在地区' })
  // a country
  if (region.areaId.length === 8) {
    return showToast({ title: '海外地区暂不支持地图选地址', duration: 5000 })
  }
  void openPage('pages/address/addressSearch', {
    diagnosisId,
    fromPage: 'editAddress',
    keyword,
    cityName: region.city.split(',').at(-2),
    adcode: region.areaId,
    areaPathList: region.areaPathList.join(','),
  })
}
