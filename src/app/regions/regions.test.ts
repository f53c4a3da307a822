/*
 * Reads the parsed table through the same loader as the app and checks its size, some codes, a
 * former code and the sharing of one record. The counts are exact, so a row added to or lost from
 * the table fails here until they are changed too.
 */
import { expect, it } from 'vitest'
import { getAreaData, getProvinceList } from './regions'

it('holds every province, city and district', async () => {
  const { provs_data, citys_data, dists_data } = await getAreaData()
  expect(provs_data).toHaveLength(36)
  expect(Object.values(citys_data).flat()).toHaveLength(504)
  expect(Object.keys(dists_data)).toHaveLength(394)
  expect(Object.values(dists_data).flat()).toHaveLength(3720)
  expect((await getProvinceList()).slice(-2).map(({ text }) => text)).toEqual(['钓鱼岛', '海外'])
  expect(citys_data['88000000']).toHaveLength(106)
})

// Two digits follow the city's first four, so 01 under 110100 is 110101. Three follow the whole
// code and get 000, so 100 under 419001 is 419001100000. The other rows fit neither pattern.
it.each([
  ['110100', '110101', '东城区'],
  ['500100', '500231', '垫江县'],
  ['419001', '419001100000', '克井镇'],
  ['620200', '620201100000', '新城镇'],
  ['810200', '810005', '油尖旺区'],
])('knows district %s → %s %s', async (city, value, text) => {
  expect((await getAreaData()).dists_data[city]).toContainEqual({ value, text })
})

it('finds a place by its former code', async () => {
  const { citys_data, dists_data } = await getAreaData()
  expect(citys_data['500000']).toEqual([{ text: '重庆', value: '500100', matchValues: ['500100', '500200'] }])
  expect(dists_data['340100'].find(({ matchValues }) => matchValues?.includes('340171'))?.value).toBe(
    '340176',
  )
})

// Identity matters here, not equal content: a second parse would fail.
it('gives everybody the same record', async () => {
  expect(await getAreaData()).toBe(await getAreaData())
})
