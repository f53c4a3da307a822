/*
 * Shapes a booked visit into the flat objects that the app shows, one as a row among a patient's
 * appointments, one as the doctor, place and day of a meeting. Both functions look up the doctor
 * and the hospital by the ids in the booking and write nothing to the state.
 */
import type { AppointmentRow } from '@/server/types/personal'
import type { State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { dayTexts } from '../doctors/dutyDays.ts'
import { doorOf } from '../doctors/hospitals.ts'
import { periods } from '../doctors/officeHours.ts'
import { patientRecord } from '../people/patients.ts'
import { type Booking, type Registration } from './registrations.ts'

/**
 * The numbers don't follow the order of the statuses in Registration: "missed" comes last, as 5. A
 * new status needs an entry here.
 */
const rowStatuses = { unpaid: 0, waiting: 1, cancelled: 2, collected: 3, visited: 4, missed: 5 }

/** A registration among the appointments of its patient. */
export function registrationRow(state: State, registration: Registration): AppointmentRow {
  const { orderId, doctorId, patientId, organId, day, period, time, number, kind, status } = registration
  const doctor = doctorOf(state, doctorId)
  const { nickName, phoneNumber } = patientRecord(state.patients[patientId])
  // An organId without a hospital throws below, at organ.name.
  const organ = state.hospitals[organId]
  // An empty time gives way to the name of the period; "09:30" is shown as it is.
  return {
    orderId,
    doctorId,
    patientId,
    appointmentStatus: rowStatuses[status],
    appointmentTime: `${day} ${dayTexts(day).dayOfWeekFullStr} ${time || periods[period].name}`,
    appointmentIndex: number,
    customerOrgan: kind === 'partner',
    doctorName: doctor.name,
    doctorTitle: doctor.title,
    doctorDepartment: doctor.fields[0],
    patientName: nickName,
    patientPhoneNumber: phoneNumber,
    organName: organ.name,
    organAddress: doorOf(organ).address,
  }
}

/** With whom, at what place and on which day. */
export function meetingOf(
  state: State,
  { doctorId, organId, kind, day, period }: Pick<Booking, 'doctorId' | 'organId' | 'kind' | 'day' | 'period'>,
) {
  const doctor = doctorOf(state, doctorId)
  const { name, grade } = state.hospitals[organId]
  const isOvertime = kind === 'overtime'
  // The floor follows from the period alone: period 1 gives "门诊楼2层". Without overtime the last two
  // keys are absent. "副主任医师" contains "主任" too, so it counts as "专家门诊", while "主治医师" gets "普通门诊".
  return {
    doctorName: doctor.name,
    doctorTitle: doctor.title,
    doctorDepartment: doctor.fields[0],
    organName: name,
    grade,
    place: `门诊楼${period + 1}层`,
    appointmentDutyDate: day,
    appointmentChineseByDayOfWeek: dayTexts(day).dayOfWeekFullStr,
    limitType: kind === 'partner' ? 2 : 1,
    officialOrgan: isOvertime,
    customerOrgan: kind === 'partner',
    ...(isOvertime && {
      outPatientType: doctor.title.includes('主任') ? '专家门诊' : '普通门诊',
      extraOverTimeTitle: '加班门诊',
    }),
  }
}
