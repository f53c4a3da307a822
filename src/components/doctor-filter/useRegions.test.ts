/*
 * Runs `useRegions` on fake timers with the position and the hot cities mocked, so that its delays
 * can be stepped through exactly. The place is passed in through `globalData.local`, which the
 * composable reads both at its start and after each attempt to locate.
 */
import { effectScope } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import { globalData } from '@/app/globalData'
import { getLocationFn } from '@/app/location'
import { getProvinceList } from '@/app/regions/regions'
import { http } from '@/server/http'
import { useRegions } from './useRegions'

vi.mock('@/app/location')

const regionsOf = async (province: string) => {
  globalData.local = province ? { province } : {}
  const regions = effectScope().run(useRegions)!
  // Waits for the provinces, then lets answers that are already due arrive, so that a test starts
  // with filled lists.
  await getProvinceList()
  await vi.advanceTimersByTimeAsync(0)
  return regions
}

beforeEach(() => {
  vi.useFakeTimers()
  // The mock writes to `globalData.local` because `useRegions` takes the new province from there
  // and only `rejected` from the answer.
  vi.mocked(getLocationFn)
    .mockReset()
    .mockImplementation(async () => ({ local: (globalData.local = { province: '广东省' }) }))
  const areas = [
    { areaName: '广州', areaId: '440100', parentId: '440000' },
    { areaName: '北京', areaId: '110000', parentId: '' },
  ]
  vi.spyOn(http, 'get').mockResolvedValue({ areas })
})

it('offers provinces and hot cities as the clinic searches by them', async () => {
  const { provinces, hotCities } = await regionsOf('北京市')
  expect(provinces.at(-1)?.name).toBe('钓鱼岛')
  expect(hotCities).toEqual([
    { name: '广州', value: '440000,440100' },
    { name: '北京', value: '110000' },
  ])
})

it('moves no province for hot cities that come late', async () => {
  const areas = [{ areaName: '广州', areaId: '440100', parentId: '440000' }]
  // The cities come after 3000 ms, but the list counts as complete after 1500 ms, so at 2000 ms it
  // is complete and at 4000 ms still without them.
  const late = new Promise(resolve => setTimeout(() => resolve({ areas }), 3000))
  vi.spyOn(http, 'get').mockReturnValue(late)
  const regions = await regionsOf('北京市')
  expect(regions.isComplete).toBe(false)
  await vi.advanceTimersByTimeAsync(2000)
  expect(regions.isComplete).toBe(true)
  await vi.advanceTimersByTimeAsync(2000)
  expect(regions.hotCities).toEqual([])
})

it.each([
  ['广西壮族自治区', { name: '广西', value: '450000' }],
  ['Bayern', { name: 'Bayern', value: '' }],
])('finds a patient in %s', async (province, here) => {
  // A known province, even a foreign one, keeps the phone from being asked. Bayern isn't among the
  // provinces, so its value stays empty.
  expect((await regionsOf(province)).here).toEqual(here)
  expect(getLocationFn).not.toHaveBeenCalled()
})

it('takes a new position when the patient asks, unless the last one is fresh', async () => {
  const regions = await regionsOf('北京市')
  // A refused attempt keeps the former place and doesn't count as fresh, so the next tap asks
  // again.
  vi.mocked(getLocationFn).mockResolvedValueOnce({ local: {}, rejected: true })
  regions.relocate()
  await vi.advanceTimersByTimeAsync(1000)
  expect(regions.here.name).toBe('北京')

  regions.relocate()
  expect(regions.locating).toBe(true)
  await vi.advanceTimersByTimeAsync(1000)
  expect(regions.here.name).toBe('广东')
  expect(getLocationFn).toHaveBeenLastCalledWith({ anew: true })

  // This tap falls within the 35 seconds: `locating` shows for 200 ms only, and the count of calls
  // stays at two.
  regions.relocate()
  expect(regions.locating).toBe(true)
  await vi.advanceTimersByTimeAsync(200)
  expect(regions.locating).toBe(false)
  expect(getLocationFn).toHaveBeenCalledTimes(2)

  await vi.advanceTimersByTimeAsync(35_000)
  regions.relocate()
  expect(getLocationFn).toHaveBeenCalledTimes(3)
})
