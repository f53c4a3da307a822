import { endpoint } from '../endpoint'
import type { StudioBannerDoctor } from '../types/home'
import type { StudioMembers } from '../types/studio'

/** Studios of famous doctors. */
export const famousDoctorApi = {
  getStudioMembersInfo: endpoint<{ doctorId: string }, StudioMembers>(
    '/patientApi/famousDoctor/getStudioMembersInfo',
  ),
  apiGetFamousDoctorList: endpoint<void, StudioBannerDoctor[]>('/patientApi/famousDoctor/indexDoctorList'),
}
