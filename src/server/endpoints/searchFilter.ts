import type { DepartmentTree } from '@/store/search'
import { endpoint } from '../endpoint'
import type { DataVersions, SearchNotes } from '../types/search'

/** Departments and diseases to filter by. */
export const searchFilterApi = {
  getDataVersion: endpoint<void, DataVersions>('/patientApi/common/setupDataVersion'),
  getDepartments: endpoint<void, DepartmentTree>('/patientApi/common/v3p1/departments'),
  getDiseases: endpoint<void, DepartmentTree>('/patientApi/common/v3p1/diseases'),
  getNotes: endpoint<{ local: string }, SearchNotes>('/patientApi/search/history/notes'),
}
