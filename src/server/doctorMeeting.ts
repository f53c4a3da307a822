import { doctorVisitApi } from './endpoints/doctorVisits'
import { http } from './http'

/** Whether and where a visit to the doctor's studio can be booked. */
export const checkOpenDoctorMeeting = (doctorId: number | string, jump?: number) =>
  http.get(doctorVisitApi.openDoctorMeeting, { doctorId, showObject: true, jump })
