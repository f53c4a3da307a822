import { reportsApi } from '@/server/endpoints/reports'
import { http } from '@/server/http'
import type { DoctorListItem } from '@/server/types/doctor'

interface DoctorList {
  /** as the clinic calls it */
  page: string
  /** the patient's place as JSON text */
  local: string
  /** what the patient typed */
  query?: string
  filters: object
}

/** Tells the clinic which doctor of a list the patient chose: it learns to put the right ones first. */
export function countDoctorTap(
  { doctorId, doctorScore, serviceList }: DoctorListItem,
  { page, local, query = '', filters }: DoctorList,
): void {
  void http.post(reportsApi.minorCall, {
    projectId: 'doctorSearchOptimization',
    local,
    bigDataPageName: page,
    doctorId,
    data: {
      query,
      queryFilters: JSON.stringify(filters),
      doctorScore,
      appointmentOpened: serviceList?.some(({ type }) => type === 4) ? 1 : 0,
    },
  })
}
