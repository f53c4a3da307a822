import { ahead } from '@/runtime/ahead'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { http } from '@/server/http'

export const askDoctor = ahead('pages/doctorDetail/newDoctorDetail', ({ doctorId = '', patientId = '' }) =>
  http.get(doctorConsultApi.getNewDoctorInfo, { doctorId, patientId }),
)
