/*
 * Plays a clinic whose two trees each carry a version, and checks which paths are asked for as
 * these versions move. The steps build on one store, so their order matters: each call finds the
 * versions that earlier ones left.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { searchApi } from './endpoints/search'
import { http } from './http'
import { getDepartmentsList, getDiseaseList } from './searchTrees'

it('fetches a tree once, and again when the clinic has a newer one', async () => {
  setActivePinia(createPinia())
  const current = { c3p1_departments: '1', c3p1_diseases: '1' }
  const get = vi.spyOn(http, 'get').mockImplementation(async path => {
    if (path === searchApi.getDataVersion) return { ...current }
    const version = path === searchApi.getDiseases ? current.c3p1_diseases : current.c3p1_departments
    return { version, departments: [{ it: { depId: version, depLabel: '内科' } }] }
  })
  const requests = async (work: () => Promise<unknown>) => {
    get.mockClear()
    await work()
    return get.mock.calls.map(([path]) => path)
  }

  const { getDepartments, getDiseases, getDataVersion } = searchApi
  // With no version in the store yet, the tree is fetched without asking for versions first.
  expect(await requests(getDepartmentsList)).toEqual([getDepartments])
  expect(await requests(getDiseaseList)).toEqual([getDiseases])
  expect(await requests(getDepartmentsList)).toEqual([getDataVersion])
  current.c3p1_departments = '2'
  // Only the departments moved to 2; the diseases are still at 1, so the version check is enough.
  expect(await requests(getDiseaseList)).toEqual([getDataVersion])
  expect(await requests(getDepartmentsList)).toEqual([getDataVersion, getDepartments])
  expect((await getDepartmentsList())[0].it.depId).toBe('2')
})
