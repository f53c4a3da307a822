import { get, post } from '../endpoint'
import type {
  HospitalConditions,
  HospitalDepartments,
  HospitalDetail,
  HospitalDoctor,
  HospitalDoctorsRequest,
  HospitalQuery,
  HospitalReply,
} from '../types/hospital'

/** Hospitals: their list, and what is at one of them. */
export const organSearchApi = {
  organListApi: post<HospitalQuery, HospitalReply>('/patientApi/v2/search/organ/list'),
  organDetailApi: post<{ organId: string; local: string }, HospitalDetail>(
    '/patientApi/v2/search/organ/detail',
  ),
  officeApi: post<{ organId: string; fastFilterLabel: string[] }, HospitalDepartments>(
    '/patientApi/v2/search/organ/detail/office',
  ),
  topDoctorApi: post<HospitalDoctorsRequest, { result?: HospitalDoctor[] }>(
    '/patientApi/v2/search/organ/top/doctor',
  ),
  getHospitalTypeApi: get<void, HospitalConditions>('/patientApi/v3/search/organ/searchLabel'),
}
