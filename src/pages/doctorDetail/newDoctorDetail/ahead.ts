/*
 * Fetches a doctor's profile from the page's query; without a `patientId` an empty one is sent.
 */
import { ahead } from '@/runtime/ahead'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { http } from '@/server/http'

export const askDoctor = ahead('pages/doctorDetail/newDoctorDetail', ({ doctorId, patientId = '' }) =>
  http.get(doctorProfilesApi.getNewDoctorInfo, { doctorId, patientId }),
)
