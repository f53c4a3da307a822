import { computed, reactive, ref, shallowRef } from 'vue'
import { globalData } from '@/app/globalData'
import { getLocationFn } from '@/app/location'
import { getProvinceList } from '@/app/regions/regions'
import { useTimer } from '@/runtime/use/useTimer'
import { searchApi } from '@/server/endpoints/search'
import { http } from '@/server/http'
import { simplifyProvinceName } from '@/utils/text'
import { throttle } from '@/utils/timing'

/** A province, or a city whose value names its province first. */
export interface Area {
  name: string
  value: string
}

const REST_MS = 35_000

/** Hot cities that come later than this stay away: they would push the provinces from under the patient's finger. */
const PATIENCE_MS = 1500

/**
 * Where doctors can be looked for, and where the patient is. The phone is asked as soon as a list offers regions. Lists
 * that know provinces only do without `cities`.
 */
export function useRegions({ cities = true } = {}) {
  const provinces = shallowRef<readonly Area[]>([])
  const hotCities = shallowRef<readonly Area[]>([])
  /** all places that will be offered are there */
  const isComplete = ref(false)
  /** the patient's province; empty while it is unknown */
  const provinceName = ref('')
  const locating = ref(false)
  const timer = useTimer()
  let isFresh = false

  async function locate(anew: boolean): Promise<void> {
    locating.value = true
    const { rejected } = await getLocationFn({ anew })
    locating.value = false
    // The former place holds when no newer one could be had.
    provinceName.value = simplifyProvinceName(globalData.local.province)
    if (rejected) return
    isFresh = true
    timer.after(REST_MS, () => (isFresh = false))
  }

  /** A position of the last half minute is new enough: the patient only sees that they were heard. */
  const relocate = throttle(() => {
    if (locating.value) return
    if (!isFresh) return locate(true)
    locating.value = true
    timer.after(200, () => (locating.value = false))
  }, 300)

  provinceName.value = simplifyProvinceName(globalData.local.province)
  if (!provinceName.value) void locate(false)

  // The last one stands for all foreign countries.
  void getProvinceList().then(list => {
    provinces.value = list
      .slice(0, -1)
      .map(({ text, value }) => ({ name: simplifyProvinceName(text), value }))
  })
  const popular = cities
    ? http.get(searchApi.getPopularCity, undefined, { silent: true })
    : Promise.resolve({ areas: [] })
  popular.then(
    ({ areas = [] } = {}) => {
      if (isComplete.value) return
      hotCities.value = areas.map(({ areaName, areaId, parentId }) => ({
        name: areaName,
        value: parentId ? `${parentId},${areaId}` : areaId,
      }))
      isComplete.value = true
    },
    () => (isComplete.value = true),
  )
  timer.after(PATIENCE_MS, () => (isComplete.value = true))

  return reactive({
    provinces,
    hotCities,
    isComplete,
    /** Has no value where doctors can't be looked for, such as abroad. */
    here: computed(
      (): Area =>
        provinces.value.find(({ name }) => name === provinceName.value) ?? {
          name: provinceName.value,
          value: '',
        },
    ),
    locating,
    relocate,
  })
}

export type Regions = ReturnType<typeof useRegions>
