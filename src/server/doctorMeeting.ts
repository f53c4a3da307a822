import { doctorVisitApi, type DoctorMeeting } from './endpoints/doctorVisits'
import { http } from './http'

type Id = number | string

/** Says whether the doctor receives patients in a studio and, with `showObject`, where such a visit is booked. */
export function checkOpenDoctorMeeting(doctorId: Id): Promise<boolean>
export function checkOpenDoctorMeeting(doctorId: Id, showObject: true, jump?: number): Promise<DoctorMeeting>
export function checkOpenDoctorMeeting(doctorId: Id, showObject = false, jump?: number) {
  return http.get(doctorVisitApi.openDoctorMeeting, { doctorId, showObject, jump })
}
