import { get, post } from '../endpoint'
import type { IdCardChange } from '../types/patient'

/** Hospitals and rankings. */
export const organDutyApi = {
  getOrganDetailJumpType: get('/patientApi/duty/getOrganDetailJumpType'),
  rankDataById: post('/patientApi/rank/rankDataById'),
  rankDepartment: post('/patientApi/rank/rankDepartment'),
  editPatientIdCard: post<IdCardChange, unknown>('/patientApi/userCenter/editPatientIdCard'),
}
