import { get, post } from '../endpoint'
import type { AppointmentSlots, DutyCalendar, DutyCalendarRequest, DutyDoctor } from '../types/dutyCalendar'

/** When and where doctors receive patients, for whoever wants to register. */
export const dutyCalendarApi = {
  getDoctorSimpleInfo: get<{ doctorId: string }, DutyDoctor>('/patientApi/doctor/getDoctorSimpleInfo'),
  /** answers what the patient is told */
  appointmentRemind: post<{ doctorId: string; dutyId: string; appointKey: string }, string>(
    '/patientApi/duty/appointmentRemind',
  ),
  appointmentRemindNew: post<
    { doctorId: string; dutyInfo: { dutyId: string; doctorMeet?: boolean }[] },
    string
  >('/patientApi/duty/appointmentRemindNew'),
  dutyList: get<DutyCalendarRequest, DutyCalendar>('/patientApi/duty/duty'),
  getAppointmentTimeList: get<
    { doctorId: string; dutyId: string; customerOrgan: boolean; appointKey: string },
    AppointmentSlots
  >('/patientApi/duty/getAppointmentTimeList'),
}
