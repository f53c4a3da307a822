import type { AppointmentRow } from '@/server/types/personal'
import { area, type State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { doorOf } from '../doctors/hospitals.ts'
import { dayTexts } from '../doctors/dutyDays.ts'
import { periods } from '../doctors/officeHours.ts'
import type { Registration } from '../registrations.ts'
import { patientRecord } from './patients.ts'

const rowStatuses = { unpaid: 0, waiting: 1, cancelled: 2, collected: 3, visited: 4, missed: 5 }

/** A registration among the appointments of its patient. */
export function registrationRow(state: State, registration: Registration): AppointmentRow {
  const { orderId, doctorId, patientId, organId, day, period, time, number, kind, status } = registration
  const doctor = doctorOf(state, doctorId)
  const { nickName, phoneNumber } = patientRecord(state.patients[patientId])
  const organ = state.hospitals[organId]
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

/** Registrations with doctors at hospitals and clinics. */
export default area(clinic => {
  clinic.seed('registrations', () => ({}))
})
