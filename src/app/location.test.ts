/*
 * Drives getLocationFn against a stubbed fetch and a simulated phone. Before each test the storage
 * and the remembered place are emptied, because both decide whether the phone is asked at all.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { storage } from '@/runtime/storage'
import { globalData } from './globalData'
import { getLocationFn } from './location'

/**
 * The empty lists stand for empty fields: city falls back to the province, so 北京市 is expected
 * twice, and street and number become empty texts.
 */
const beijing = {
  regeocode: {
    formatted_address: '北京市东城区',
    addressComponent: {
      country: '中国',
      province: '北京市',
      city: [],
      district: '东城区',
      streetNumber: { street: [], number: [] },
    },
  },
}

const ask = vi.fn<typeof fetch>()

beforeEach(() => {
  storage.clear()
  Object.assign(globalData, { isIos: false, local: {} })
  ask.mockImplementation(async () => Response.json(beijing))
  vi.stubGlobal('fetch', ask)
  window.phone?.set({ permissions: { location: 'granted' }, position: { longitude: 116.4, latitude: 39.9 } })
})
afterEach(() => vi.unstubAllGlobals())

describe('the place of the patient', () => {
  it('is asked for once', async () => {
    const local = {
      nation: '中国',
      province: '北京市',
      city: '北京市',
      district: '东城区',
      street: '',
      street_number: '',
      longitude: 116.4,
      latitude: 39.9,
    }
    // The second call starts while the first is pending and shares its promise, hence one request.
    // The later call finds globalData.local filled and answers without `rejected`.
    const answers = await Promise.all([getLocationFn(), getLocationFn()])
    expect(answers).toEqual([
      { local, rejected: false },
      { local, rejected: false },
    ])
    expect(String(ask.mock.lastCall?.[0])).toContain('location=116.4,39.9&')
    expect(await getLocationFn()).toEqual({ local })
    expect(ask).toHaveBeenCalledTimes(1)
    expect(storage.get('LOCATION_ACCESS_STATUS')).toBe(1)
  })

  it('stays unknown while the patient refuses, and is found once they allow it', async () => {
    window.phone?.set({ permissions: { location: 'denied' } })
    expect(await getLocationFn()).toEqual({ local: {}, rejected: true })
    expect(storage.get('LOCATION_ACCESS_STATUS')).toBe(0)

    // The phone would ask the patient again on every page.
    window.phone?.set({ permissions: { location: 'ask' } })
    // The stored 0 ends the call before the position is requested, as long as the permission isn't
    // granted.
    expect(await getLocationFn()).toEqual({ local: {}, rejected: true })

    window.phone?.set({ permissions: { location: 'granted' } })
    expect((await getLocationFn()).local.province).toBe('北京市')
    expect(storage.get('LOCATION_ACCESS_STATUS')).toBe(1)
  })

  it.each([
    ['has no answer', () => Promise.reject(new TypeError('offline'))],
    ['answers nonsense', async () => new Response('null')],
    ['knows no address', async () => Response.json({ regeocode: {} })],
  ])('is unknown when the map service %s', async (_, answer) => {
    // Replaces the good answer from beforeEach for this test only; the next beforeEach puts it
    // back.
    ask.mockImplementation(answer)
    expect(await getLocationFn()).toEqual({ local: {}, rejected: true })
    expect(globalData.local).toEqual({})
  })
})
