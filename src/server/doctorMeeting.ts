import { type DoctorMeeting, doctorVisitsApi } from './endpoints/doctorVisits'
import { http } from './http'

type Id = number | string

/** Says whether the doctor receives patients in a studio and, with `showObject`, where such a visit is booked. */
export function checkOpenDoctorMeeting(doctorId: Id): Promise<boolean>
export function checkOpenDoctorMeeting(doctorId: Id, showObject: true, jump?: number): Promise<DoctorMeeting>
export function checkOpenDoctorMeeting(doctorId: Id, showObject = false, jump?: number) {
  return http.get(doctorVisitsApi.openDoctorMeeting, { doctorId, showObject, jump })
}

let share = { doctorId: '', type: 0 }

/** Remembers that the patient came by a link to this doctor that was shared; any other type ends it. */
export function setDoctorShareType(doctorId = '', type: number | string = 0): void {
  share = Number(type) > 0 ? { doctorId, type: Number(type) } : { doctorId: '', type: 0 }
}

/** What a booking with the doctor says of the way there; 0 without a shared link. */
export const getDoctorShareType = (doctorId: string): number =>
  doctorId && doctorId === share.doctorId ? share.type : 0
