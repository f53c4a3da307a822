import { get, post } from '../endpoint'
import type {
  HospitalConditions,
  HospitalDepartments,
  HospitalDetail,
  HospitalDoctor,
  HospitalDoctorsRequest,
  HospitalQuery,
  HospitalRankingReply,
  HospitalRankingRequest,
  HospitalReply,
  RankingNames,
} from '../types/hospital'

/** Hospitals: where they are, what they are good at, and who works there. */
export const hospitalsApi = {
  rankDataById: post<HospitalRankingRequest, HospitalRankingReply | null>('/patientApi/rank/rankDataById'),
  rankDepartment: post<{ pageType: number | string; local?: string; rankId?: string }, RankingNames | null>(
    '/patientApi/rank/rankDepartment',
  ),
  organDetail: post<{ organId: string; local: string }, HospitalDetail>('/patientApi/v2/search/organ/detail'),
  office: post<{ organId: string; fastFilterLabel: string[] }, HospitalDepartments>(
    '/patientApi/v2/search/organ/detail/office',
  ),
  organList: post<HospitalQuery, HospitalReply>('/patientApi/v2/search/organ/list'),
  topDoctor: post<HospitalDoctorsRequest, { result?: HospitalDoctor[] }>(
    '/patientApi/v2/search/organ/top/doctor',
  ),
  getHospitalType: get<void, HospitalConditions>('/patientApi/v3/search/organ/searchLabel'),
}
