import type { AppointmentRow } from '@/server/types/personal'
import { ONE_MIN_TIMESTAMP, WEAK_MAP } from '@/utils/time'
import { patientRecord } from './area/patients.ts'
import { refuse, type State } from './clinic.ts'
import { doctorOf, type OfficeHours } from './doctors/doctor.ts'
import { doorOf } from './doctors/hospitals.ts'

/** Some hours of one day at which a doctor receives patients: a doctor is in one place at a time. */
export interface DutyTime {
  doctorId: string
  /** for example "2026-12-24" */
  day: string
  period: OfficeHours['period']
}

/** What a patient books. */
export interface Booking extends DutyTime {
  personId: string
  patientId: string
  /** the place in the doctor's calendar */
  dutyId: string
  organId: string
  /** "hospital": with the hospital's own numbers, "overtime": beyond its hours, "partner": at a partner clinic */
  kind: 'hospital' | 'overtime' | 'partner'
  /** when to be there, for example "09:30"; empty when only the period is known */
  time: string
  /** the place in the queue */
  number: number
  /** yuan */
  fee: number
}

export interface Registration extends Booking {
  orderId: string
  /** what the counter knows it by */
  sheetId: string
  status: 'unpaid' | 'waiting' | 'cancelled' | 'missed' | 'collected' | 'visited'
  /** milliseconds */
  createdAt: number
}

declare module './clinic.ts' {
  interface State {
    /** by id of the order */
    registrations: Record<string, Registration>
  }
}

/** So long a place is kept for somebody who is paying. */
const HELD = 15 * ONE_MIN_TIMESTAMP

const isAt =
  ({ doctorId, day, period }: DutyTime) =>
  (other: DutyTime) =>
    other.doctorId === doctorId && other.day === day && other.period === period

function takesPlace({ status, createdAt }: Registration): boolean {
  return status === 'unpaid' ? Date.now() - createdAt < HELD : status !== 'cancelled'
}

/** Who has a place at this time. */
export const registeredAt = (state: State, time: DutyTime): Registration[] =>
  Object.values(state.registrations).filter(isAt(time)).filter(takesPlace)

/** Keeps a place until it is paid. Whoever tries again to pay for the same time gets the same order. */
export function register(state: State, booking: Booking): Registration {
  const own = Object.values(state.registrations)
    .filter(isAt(booking))
    .filter(({ patientId }) => patientId === booking.patientId)
  if (own.some(each => takesPlace(each) && each.status !== 'unpaid')) {
    refuse(40015, '该就诊人已预约此时段，请勿重复预约')
  }
  const begun = own.find(({ status }) => status === 'unpaid')
  const at = 70001 + Object.keys(state.registrations).length
  const { orderId, sheetId } = begun ?? { orderId: `g${at}`, sheetId: `s${at}` }
  const registration: Registration = { ...booking, orderId, sheetId, status: 'unpaid', createdAt: Date.now() }
  return (state.registrations[orderId] = registration)
}

/** The number is free again at once. */
export function cancelRegistration(registration: Registration): void {
  if (registration.status !== 'waiting') refuse(40016, '该预约已结束，无法退号')
  registration.status = 'cancelled'
}

const periodNames = { 1: '上午', 2: '下午', 3: '晚上' }
const rowStatuses = { unpaid: 0, waiting: 1, cancelled: 2, collected: 3, visited: 4, missed: 5 }

/** For example "周四". */
export const weekdayOf = (day: string): string => `周${WEAK_MAP[new Date(`${day}T00:00`).getDay()]}`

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
    appointmentTime: `${day} ${weekdayOf(day)} ${time || periodNames[period]}`,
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
