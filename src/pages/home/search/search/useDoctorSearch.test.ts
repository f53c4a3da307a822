/*
 * Drives `useDoctorSearch` against a mocked `http.post` whose replies are released by hand, so
 * that a test can act while a request is still on its way. Each post puts a record at the front of
 * `searches`, where the test reads the query and then settles it. Index 0 therefore means the
 * newest request at that moment, and older ones move back with each new post.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { allDoctors, narrow } from '@/components/doctor-filter/filterSelection'
import { http } from '@/server/http'
import type { SearchReply } from '@/server/types/doctor'
import { readLaunch } from './launch'
import { useDoctorSearch } from './useDoctorSearch'

const label = (id: string, ifSelect = false) => ({ id, label: id, ifSelect })
const firstPage = { result: Array(10).fill({}), totalNum: 23, fastFilterLabels: [label('31'), label('9')] }

/** What the clinic was asked, the latest first, and how it answers. */
let searches: { query: object; answer(reply?: Partial<SearchReply>): Promise<void>; fail(): Promise<void> }[]

beforeEach(() => {
  setActivePinia(createPinia())
  searches = []
  // A timer fires after the pending promise callbacks, so the search has taken in the reply before
  // the test goes on.
  const settled = () => new Promise<void>(resolve => setTimeout(resolve))
  vi.spyOn(http, 'post').mockImplementation(
    (_, query) =>
      new Promise((resolve, reject) => {
        // Fields of `reply` replace those of `firstPage`; the others stay.
        const answer = (reply = {}) => (resolve({ ...firstPage, ...reply }), settled())
        const fail = () => (reject({ data: { code: 500 } }), settled())
        searches.unshift({ query: Object(query), answer, fail })
      }),
  )
})

function open(launch: Record<string, string>) {
  const search = useDoctorSearch(readLaunch(launch), () => {})
  // Not awaited: the promise would stay open until the test answers the request.
  void search.list.restart()
  return search
}

describe('the doctors found', () => {
  it('belong to the latest filters, also when they change during a load', async () => {
    const search = open({ departmentId: '12' })
    const byDisease = narrow(search.selection, { diseaseId: '7' })
    search.filter(byDisease)
    // An equal copy sends nothing, because `filter` compares the JSON of both selections. Hence
    // two requests, not three.
    search.filter({ ...byDisease })
    expect(searches.map(({ query }) => query)).toMatchObject([
      { office: '', disease: '7' },
      { office: '12', disease: '' },
    ])
    // The newer request is answered first. The older reply, with its ten rows, comes afterwards
    // and must not fill the list.
    await searches[0].answer({ totalNum: 0, result: [] })
    await searches[1].answer()
    expect(search.list.empty).toBe(true)
  })

  it('are those of one hospital until the patient filters them', async () => {
    const search = open({ keyword: '针灸科', organId: 'h1', onlyOrgan: '1' })
    // A failed page 1 leaves `loadedPage` at 0, so asking for it again keeps the hospital. Once it
    // has been answered, the next request for page 1 lifts the limit.
    await searches[0].fail()
    void search.list.loadMore()
    expect(searches[0].query).toMatchObject({ pageNo: 1, organId: 'h1', onlyOrgan: '1' })
    await searches[0].answer()
    search.filter(narrow(search.selection, { area: '110000', areaName: '北京' }))
    expect(searches[0].query).toMatchObject({ query: '针灸科', area: '110000', organId: '', onlyOrgan: '' })
  })

  it('are limited by the label that the clinic chose for the annual card', async () => {
    const search = open({ departmentId: '-1', annualCard: '1' })
    expect(searches[0].query).toMatchObject({ annualCard: 1, fastFilterLabel: [] })
    await searches[0].answer({ fastFilterLabels: [label('31'), label('40', true)] })
    // Taking over label '40' doesn't start the list over; it only shows in the query for page 2.
    expect(searches).toHaveLength(1)
    void search.list.loadMore()
    expect(searches[0].query).toMatchObject({ pageNo: 2, annualCard: 0, fastFilterLabel: ['40'] })
  })

  it('are near by a region or by a label, never both', async () => {
    const search = open({ departmentId: '12' })
    // Ignored, since the first load has no rows yet.
    search.tapLabel('31')
    expect(searches).toHaveLength(1)
    await searches[0].answer()
    search.filter(narrow(search.selection, { area: '110000', areaName: '北京' }))
    await searches[0].answer()
    search.tapLabel('31')
    expect(searches[0].query).toMatchObject({ office: '12', area: '', fastFilterLabel: ['31'] })
    await searches[0].answer({ fastFilterLabels: [label('31', true), label('9')] })
    search.filter(narrow(search.selection, { area: '110000', areaName: '北京' }))
    expect(searches[0].query).toMatchObject({ area: '110000', fastFilterLabel: [] })
  })

  it('are anybody’s again for new words, and for the same words once more', async () => {
    const search = open({ departmentId: '12', fastFilterLabel: '9' })
    await searches[0].answer()
    // Unlike `filter`, `search` doesn't compare with the former state, so the same words send a
    // third request.
    for (const count of [2, 3]) {
      search.search('失眠')
      expect(searches).toHaveLength(count)
      expect(searches[0].query).toMatchObject({ query: '失眠', office: '', fastFilterLabel: [], pageNo: 1 })
    }
    expect(search.selection).toEqual(allDoctors)
  })
})
