import { get, post } from '../endpoint'
import type { HospitalRankingReply, HospitalRankingRequest, RankingNames } from '../types/hospital'
import type { IdCardChange } from '../types/patient'

/** Hospitals and rankings. */
export const organDutyApi = {
  getOrganDetailJumpType: get('/patientApi/duty/getOrganDetailJumpType'),
  rankDataById: post<HospitalRankingRequest, HospitalRankingReply | null>('/patientApi/rank/rankDataById'),
  rankDepartment: post<{ pageType: number | string; local?: string; rankId?: string }, RankingNames | null>(
    '/patientApi/rank/rankDepartment',
  ),
  editPatientIdCard: post<IdCardChange, unknown>('/patientApi/userCenter/editPatientIdCard'),
}
