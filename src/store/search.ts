import { defineStore } from 'pinia'

/** A department or a disease, with what lies below it. */
export interface DepartmentNode {
  it: { depId: string; depLabel: string; depImg?: string }
  leaf?: DepartmentNode[]
}

/** Both trees have their first level under `departments`. */
export interface DepartmentTree {
  departments: DepartmentNode[]
  /** empty until the tree is loaded */
  version: string
}

/** The trees of the search, kept for the whole run. Copy one before you change it. */
export const useSearchStore = defineStore('searchModule', {
  state: () => ({
    departmentData: { departments: [], version: '' } as DepartmentTree,
    diseaseData: { departments: [], version: '' } as DepartmentTree,
  }),
})
