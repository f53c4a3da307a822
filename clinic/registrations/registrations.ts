import { formateDate, ONE_DAY_TIMESTAMP, ONE_MIN_TIMESTAMP } from '@/utils/time'
import { refuse, type State } from '../clinic.ts'
import type { OfficeHours } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'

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
  /** until when the place is kept for whoever is paying, in milliseconds */
  heldUntil: number
  /** milliseconds */
  paidAt?: number
  cancelledAt?: number
}

declare module '../clinic.ts' {
  interface State {
    /** by id of the order */
    // @force what became of a registration: {"registrations": {"g70001": {"status": "visited"}}}, or missed, collected, cancelled
    registrations: Record<string, Registration>
  }
}

/** So long a place is kept for somebody who is paying. */
const HELD = 5 * ONE_MIN_TIMESTAMP

function takesPlace({ status, heldUntil }: Registration): boolean {
  return status === 'unpaid' ? Date.now() < heldUntil : status !== 'cancelled'
}

/** Who has a place at this time. */
export const registeredAt = (state: State, { doctorId, day, period }: DutyTime): Registration[] =>
  Object.values(state.registrations).filter(
    each => each.doctorId === doctorId && each.day === day && each.period === period && takesPlace(each),
  )

/** Whoever begins anew to pay for a time doesn't stand in their own way. */
export function giveBackUnpaid(state: State, personId: string, time: DutyTime): void {
  for (const each of registeredAt(state, time)) {
    if (each.status === 'unpaid' && each.personId === personId) each.heldUntil = 0
  }
}

/** Keeps a place until it is paid. */
export function register(state: State, booking: Booking): Registration {
  const at = 70001 + Object.keys(state.registrations).length
  const registration: Registration = {
    ...booking,
    orderId: `g${at}`,
    sheetId: `s${at}`,
    status: 'unpaid',
    heldUntil: Date.now() + HELD,
  }
  return (state.registrations[registration.orderId] = registration)
}

/** A paid registration of the account. */
export const registrationOf = (state: State, { personId }: Account, orderId = ''): Registration =>
  Object.values(state.registrations).find(
    each => each.orderId === orderId && each.personId === personId && each.status !== 'unpaid',
  ) ?? refuse(40010, '预约不存在')

/** The number is free again at once. On the day itself it can't be given back. */
export function cancelRegistration(registration: Registration): void {
  if (registration.status !== 'waiting') refuse(40016, '该预约已结束，无法退号')
  if (registration.day <= formateDate(Date.now())) refuse(40016, '就诊当天不可退号')
  Object.assign(registration, { status: 'cancelled', cancelledAt: Date.now() })
}

/** so many cancellations on one day keep a person from registering: until the next, and after those at hospitals for a week */
export const MOST_CANCELLED = 3
const BARRED = 7 * ONE_DAY_TIMESTAMP

export function mayRegister(state: State, personId: string): boolean {
  const today = formateDate(Date.now())
  const days = Object.values(state.registrations)
    .filter(each => each.personId === personId && Date.now() - (each.cancelledAt ?? 0) < BARRED)
    .map(({ kind, cancelledAt }) => ({ kind, day: formateDate(cancelledAt) }))
    .filter(({ kind, day }) => kind !== 'partner' || day === today)
    .map(({ day }) => day)
  return !days.some(day => days.filter(each => each === day).length >= MOST_CANCELLED)
}
