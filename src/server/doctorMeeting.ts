import { endpoint } from './endpoint'
import { http } from './http'

interface DoctorMeeting {
  /** the doctor receives patients in the studio */
  openMeet: boolean
  /** the address of the page that books the visit */
  jumpPath: string
}

const openDoctorMeeting = endpoint<
  { doctorId: number | string; showObject: boolean; jump?: number },
  DoctorMeeting
>('/patientApi/duty/openDoctorMeeting')

/** Whether and where a visit to the doctor's studio can be booked. */
export const checkOpenDoctorMeeting = (doctorId: number | string, jump?: number) =>
  http.get(openDoctorMeeting, { doctorId, showObject: true, jump })
