import type { DepartmentNode } from '@/store/search'

/** The panels of `DoctorFilter`. */
export type FilterName = 'department' | 'disease' | 'region' | 'condition'

/** Numbers of the clinic's choices; 0 stands for no limit. */
export interface Conditions {
  doctorTitle: number
  priceType: number
  serviceType: number
  onlineDoctor: number
}

/** What a patient looks for, and where. An empty text stands for no limit. */
export interface DoctorScope {
  departmentId: string
  diseaseId: string
  /** code of a province, or those of a city's province and of the city, with a comma between */
  area: string
  areaName: string
}

/** What a patient narrows a list of doctors to. */
export interface FilterSelection extends DoctorScope, Conditions {}

export const noConditions: Readonly<Conditions> = {
  doctorTitle: 0,
  priceType: 0,
  serviceType: 0,
  onlineDoctor: 0,
}

export const anyScope: Readonly<DoctorScope> = { departmentId: '', diseaseId: '', area: '', areaName: '' }

export const allDoctors: Readonly<FilterSelection> = { ...anyScope, ...noConditions }

/** Doctors are looked for by department or by disease: choosing one ends the other. */
export function narrow<Selection extends DoctorScope>(
  selection: Selection,
  change: Partial<DoctorScope>,
): Selection {
  const narrowed = { ...selection, ...change }
  if (change.departmentId) narrowed.diseaseId = ''
  else if (change.diseaseId) narrowed.departmentId = ''
  return narrowed
}

export const hasConditions = ({ doctorTitle, priceType, serviceType, onlineDoctor }: Conditions): boolean =>
  [doctorTitle, priceType, serviceType, onlineDoctor].some(id => id !== 0)

/** Where a department or disease stands: which of the first level it is, or lies below. */
export function findNode(
  tree: readonly DepartmentNode[],
  id: string,
): { index: number; name: string } | undefined {
  for (const [index, { it, leaf = [] }] of tree.entries()) {
    const found = [it, ...leaf.map(({ it }) => it)].find(({ depId }) => depId === id)
    if (found) return { index, name: found.depLabel }
  }
}
