import { get } from '../endpoint'
import type { StudioBannerDoctor } from '../types/home'
import type { StudioMembers } from '../types/studio'

/** Studios of famous doctors. */
export const famousDoctorApi = {
  getStudioMembersInfo: get<{ doctorId: string }, StudioMembers>(
    '/patientApi/famousDoctor/getStudioMembersInfo',
  ),
  apiGetFamousDoctorList: get<void, StudioBannerDoctor[]>('/patientApi/famousDoctor/indexDoctorList'),
}
