import { get, post } from '../endpoint'

export interface DoctorMeeting {
  /** the doctor receives patients in the studio */
  openMeet: boolean
  /** the address of the page that books the visit */
  jumpPath: string
  /** The service is new. */
  showNewIcon?: boolean
}

/** Whether and where a patient can visit a doctor. */
export const doctorVisitApi = {
  checkHasDuty: post<{ doctorId: number | string }, { hasDuty: boolean }>('/patientApi/doctor/checkHasDuty'),
  openDoctorMeeting: get<
    { doctorId: number | string; showObject: boolean; jump?: number },
    /** a truth value unless `showObject` asks for more */
    boolean | DoctorMeeting
  >('/patientApi/duty/openDoctorMeeting'),
  /** what a scanned code stands for, as the text of a query */
  getMeetPageUrl: get<{ qrcodeId: string }, string>('/patientApi/meet/getMeetPageUrl'),
}
