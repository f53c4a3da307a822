import type { DepartmentTree } from '@/store/search'
import { get, post } from '../endpoint'
import type { SearchQuery, SearchReply } from '../types/doctor'
import type {
  AdviserTip,
  DataVersions,
  FilterItems,
  PopularCity,
  SearchHistory,
  SearchNotes,
  SuggestionReply,
} from '../types/search'

/** How patients find a doctor: by words, departments, diseases, regions and conditions. */
export const searchApi = {
  weComTip: get<{ state: string }, AdviserTip>('/patientApi/chat/weComTip'),
  getDataVersion: get<void, DataVersions>('/patientApi/common/setupDataVersion'),
  getDepartments: get<void, DepartmentTree>('/patientApi/common/v3p1/departments'),
  getDiseases: get<void, DepartmentTree>('/patientApi/common/v3p1/diseases'),
  getHistory: get<void, SearchHistory>('/patientApi/search/history'),
  getClear: get<void, unknown>('/patientApi/search/history/clear'),
  getNotes: post<{ local: string }, SearchNotes>('/patientApi/search/history/notes'),
  getPopularCity: get<void, { areas?: PopularCity[] }>('/patientApi/v2/search/city/popular'),
  doctorList: post<SearchQuery, SearchReply>('/patientApi/v2/search/doctor/list'),
  filterItems: get<void, FilterItems>('/patientApi/v2/search/filterItems'),
  suggestion: get<{ query: string; videoPage: number }, SuggestionReply>('/patientApi/v2/search/suggestion'),
}
