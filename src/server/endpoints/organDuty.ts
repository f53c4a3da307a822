import { endpoint } from '../endpoint'
import type { IdCardChange } from '../types/patient'

/** Hospitals and rankings. */
export const organDutyApi = {
  getOrganDetailJumpType: '/patientApi/duty/getOrganDetailJumpType',
  rankDataById: '/patientApi/rank/rankDataById',
  rankDepartment: '/patientApi/rank/rankDepartment',
  editPatientIdCard: endpoint<IdCardChange, unknown>('/patientApi/userCenter/editPatientIdCard'),
}
