/** Hospitals and rankings. */
export const organDutyApi = {
  getOrganDetailJumpType: '/patientApi/duty/getOrganDetailJumpType',
  rankDataById: '/patientApi/rank/rankDataById',
  rankDepartment: '/patientApi/rank/rankDepartment',
  editPatientIdCard: '/patientApi/userCenter/editPatientIdCard',
}
