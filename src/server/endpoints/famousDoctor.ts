import { endpoint } from '../endpoint'
import type { StudioMembers } from '../types/studio'

/** Studios of famous doctors. */
export const famousDoctorApi = {
  getStudioMembersInfo: endpoint<{ doctorId: string }, StudioMembers>(
    '/patientApi/famousDoctor/getStudioMembersInfo',
  ),
  apiGetFamousDoctorList: '/patientApi/famousDoctor/indexDoctorList',
}
