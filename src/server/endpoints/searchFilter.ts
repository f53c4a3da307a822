import type { DepartmentTree } from '@/store/search'
import { get, post } from '../endpoint'
import type { DataVersions, SearchNotes } from '../types/search'

/** Departments and diseases to filter by. */
export const searchFilterApi = {
  getDataVersion: get<void, DataVersions>('/patientApi/common/setupDataVersion'),
  getDepartments: get<void, DepartmentTree>('/patientApi/common/v3p1/departments'),
  getDiseases: get<void, DepartmentTree>('/patientApi/common/v3p1/diseases'),
  getNotes: post<{ local: string }, SearchNotes>('/patientApi/search/history/notes'),
}
