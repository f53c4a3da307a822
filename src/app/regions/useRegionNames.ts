import { computed, shallowRef, type ComputedRef } from 'vue'
import { regionNames } from './addressRegion'
import { getAreaData, type RegionData } from './regions'

/** "广东 东莞" for the codes of a place, as soon as the table of regions is there. */
export function useRegionNames(codes: () => readonly (string | undefined)[]): ComputedRef<string> {
  const data = shallowRef<RegionData>()
  void getAreaData().then(loaded => (data.value = loaded))
  return computed(() => {
    const known = codes().map(code => code ?? '')
    return data.value ? regionNames(data.value, known).filter(Boolean).join(' ') : ''
  })
}
