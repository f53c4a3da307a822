/*
 * Checks, against the real region data, how a partial choice is filled up to a full one.
 */
import { expect, it } from 'vitest'
import { getAreaData } from '@/app/regions/regions'
import { completeRegion, type RegionSelection } from './regionSelection'

const beijing = { prov: '110000', city: '110100', dist: '110101' }

// An unknown province discards the city and district given with it, so 310100 doesn't end up under
// another province.
it.each<[string, Partial<RegionSelection>, RegionSelection]>([
  ['nothing', {}, beijing],
  ['an unknown province', { prov: '1', city: '310100', dist: '310101' }, beijing],
  ['a province', { prov: '310000' }, { prov: '310000', city: '310100', dist: '310101' }],
  [
    'a city without districts',
    { prov: '440000', city: '441900' },
    { prov: '440000', city: '441900', dist: undefined },
  ],
])('completes %s', async (_, wanted, region) => {
  // `toEqual` treats an undefined `dist` like a missing one.
  expect(completeRegion(await getAreaData(), wanted)).toEqual(region)
})
