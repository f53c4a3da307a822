/*
 * Checks the notes that navigations and taps leave in the track store, and the report of a special
 * area. A new Pinia before each test gives an empty store, and the mocked `http` keeps requests
 * from going out.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useTrackStore } from '@/store/track'
import { http } from '../http'
import { setBigData } from './marks'
import { setBigIdForPage } from './pageView'

vi.mock('../http')
beforeEach(() => setActivePinia(createPinia()))

it('gives each view of a counted page an id, and notes the start from the home page', () => {
  const track = useTrackStore()
  setBigIdForPage({ route: 'pages/personal/about' }, 'navigateTo')
  expect(track.bigDataLogId).toBe('')
  // Going back gives the view a new id but notes no start, so `doctorDetail` stays empty until the
  // `switchTab` below.
  setBigIdForPage({ route: 'pages/index/index' }, 'navigateBack')
  expect(track).toMatchObject({ bigDataLogId: expect.stringMatching(/^[\da-f]{32}$/), doctorDetail: '' })
  setBigIdForPage({ route: 'pages/index/index' }, 'switchTab')
  expect(track).toMatchObject({ doctorDetail: 'indexDoctorList', buyInquiry: 'indexDoctorList' })
})

it('notes what a marked element says and reports a special area', () => {
  setBigData('index-doctorArea2-firstClass')
  expect(useTrackStore()).toMatchObject({
    buyInquiryArea: 'professionSpecialArea',
    doctorDetail: 'professionSpecialArea',
  })
  expect(vi.mocked(http.get).mock.lastCall?.[1]).toEqual({
    bigDataTrackPath: 'indexHeader',
    specialAreaType: '3',
  })
  // Every object inherits `constructor`, so a plain lookup would find a function here instead of
  // nothing.
  expect(() => setBigData('constructor')).not.toThrow()
})
