import { allDoctors, type FilterName, type FilterSelection } from '@/components/doctor-filter/filterSelection'
import type { Routes } from '@/runtime/route'

/** A hospital whose own doctors are searched. */
interface HospitalLimit {
  organId?: string
  onlyOrgan?: string
}

/** What an opener of the search wants to see. */
export interface SearchLaunch {
  text: string
  selection: FilterSelection
  /** ids of fast labels */
  labels: string[]
  hospital: HospitalLimit
  annualCard: boolean
  /** 1: the text is a title of honour, not a patient's words */
  part: 0 | 1
  openFilter?: FilterName
  /** opens the departments once the patient has seen the doctors */
  offersDepartments: boolean
  /** doctors at once; otherwise the patient searches first */
  showsDoctors: boolean
  /** asks where the patient is before it looks for doctors */
  isNearby: boolean
}

/** Openers write "-1" for any department or disease. */
const idOf = (id: string) => (id === '-1' ? '' : id)

const filters: Partial<Record<string, FilterName>> = { department: 'department', region: 'region' }

export function readLaunch(query: Routes['pages/home/search/search']): SearchLaunch {
  const isNearby = query.from === 'guruInquiry'
  const { keyword = '', departmentId = '', diseaseId = '', fastFilterLabel = '', organId, onlyOrgan } = query
  return {
    text: keyword,
    selection: {
      ...allDoctors,
      departmentId: idOf(departmentId),
      diseaseId: departmentId ? '' : idOf(diseaseId),
    },
    labels: fastFilterLabel ? [fastFilterLabel] : [],
    hospital: { organId, onlyOrgan },
    annualCard: Boolean(query.annualCard),
    part: keyword && query.part ? 1 : 0,
    openFilter: departmentId ? filters[query.popupType ?? ''] : undefined,
    offersDepartments: Boolean(fastFilterLabel) && query.showDeptPopup !== 'false',
    showsDoctors: Boolean(keyword || departmentId || diseaseId || query.tag || isNearby),
    isNearby,
  }
}
