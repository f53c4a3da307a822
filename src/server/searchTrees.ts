import { useSearchStore, type DepartmentNode } from '@/store/search'
import { searchApi } from './endpoints/search'
import { http } from './http'

const trees = {
  departmentData: { path: searchApi.getDepartments, version: 'c3p1_departments' },
  diseaseData: { path: searchApi.getDiseases, version: 'c3p1_diseases' },
} as const

/** The tree that the store has, or the clinic's when that is newer. All pages share it: copy before you change it. */
async function currentTree(name: keyof typeof trees): Promise<readonly DepartmentNode[]> {
  const store = useSearchStore()
  const { path, version } = trees[name]
  const known = store[name].version
  if (!known || (await http.get(searchApi.getDataVersion))?.[version] !== known) {
    store[name] = (await http.get(path)) ?? store[name]
  }
  return store[name].departments
}

export const getDepartmentsList = () => currentTree('departmentData')
export const getDiseaseList = () => currentTree('diseaseData')
