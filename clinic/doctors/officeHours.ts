import { ONE_DAY_TIMESTAMP, ONE_HOUR_TIMESTAMP, formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import { dice } from '../pictures/dice.ts'
import { registeredAt } from '../registrations/registrations.ts'
import { freePlaces, studioIdOf, studioOf } from '../visits/rooms.ts'
import { doctorOf, hospitalOf, type Doctor, type OfficeHours } from './doctor.ts'
import type { Hospital } from './seed/hospitals.ts'

/** A place at which a doctor receives patients. */
export interface DutyPlace {
  /** of this doctor at this place; a studio's visits are booked by the same id */
  dutyId: string
  name: string
  /**
   * "overtime": a public hospital, where the doctor sees patients beyond its hours, "partner": a clinic of others that
   * gives each patient a time, "elsewhere": the doctor's hours are known, but numbers aren't to be had here
   */
  kind: 'studio' | 'hospital' | 'overtime' | 'partner' | 'elsewhere'
  /** missing for the doctor's own studio */
  hospital?: Hospital
  /** yuan for a visit; what a public hospital takes is paid there */
  fee: number
  /** The doctor finds the hour, and patients only wish for a day. */
  isWish?: boolean
}

/** What a patient can have: a time of the clock or, where patients are called one by one, a part of the day. */
export interface SittingTime {
  /** "08:30"; empty for the whole sitting */
  time: string
  /** its number among all of the sitting */
  number: number
  /** patients who can still have it */
  left: number
}

/** A part of a day that a doctor spends with patients at one place. */
export interface Sitting {
  place: DutyPlace
  doctorId: string
  /** "2026-03-02" */
  day: string
  period: OfficeHours['period']
  /** what bookings call it: the day and the period */
  appointKey: string
  times: SittingTime[]
  /** It is full, but numbers that were given back can be had from this time on. */
  releaseAt?: number
}

export const periods = {
  1: { name: '上午', start: 8, end: 12 },
  2: { name: '下午', start: 13.5, end: 17 },
  3: { name: '晚上', start: 18, end: 21 },
}

/** for how many days patients can book, from today on */
const DAYS = 14
const fees: Record<Doctor['title'], number> = { 主任医师: 50, 副主任医师: 30, 主治医师: 20, 医师: 10 }
/** patients who are called one by one in a sitting */
const QUEUE = 8
/** On the evening before, full sittings have numbers again that were given back. */
const RELEASE_HOUR = 20
const RETURNED = 2

function placeOf(
  state: State,
  doctor: Doctor,
  { atStudio, organId = doctor.organId }: OfficeHours,
): DutyPlace {
  const { doctorId, name, title } = doctor
  if (atStudio) {
    const { fee, mode } = studioOf(state, doctorId)
    const dutyId = studioIdOf(doctorId)
    return { dutyId, name: `${name}中医工作室`, kind: 'studio', fee, isWish: mode === 2 }
  }
  const hospital = hospitalOf(state, { organId })
  const { isPublic, isPartner, givesTimes } = hospital
  const kind = !isPartner ? 'elsewhere' : givesTimes ? 'partner' : isPublic ? 'overtime' : 'hospital'
  return {
    dutyId: `${doctorId}-${organId}`,
    name: hospital.name,
    kind,
    hospital,
    fee: isPublic ? 0 : fees[title],
  }
}

/** Without those of a studio that the doctor has given up. */
const hoursOf = (state: State, { doctorId, hours }: Doctor): OfficeHours[] =>
  studioOf(state, doctorId).closed ? hours.filter(({ atStudio }) => !atStudio) : hours

/** Wherever the doctor receives patients, also while the doctor is away. */
export function placesOf(state: State, doctor: Doctor): DutyPlace[] {
  const places = hoursOf(state, doctor).map(hours => placeOf(state, doctor, hours))
  return [...new Map(places.map(place => [place.dutyId, place])).values()]
}

const timeAt = (day: string, hour: number) => new Date(`${day}T00:00`).getTime() + hour * ONE_HOUR_TIMESTAMP

/** What the patients of other roads have left. */
function openTimes(
  place: DutyPlace,
  day: string,
  { period, isFull }: OfficeHours,
  returned: number,
): SittingTime[] {
  const { start, end } = periods[period]
  const luck = dice(`${place.dutyId} ${day} ${period}`)
  if (place.kind !== 'hospital' && place.kind !== 'partner') {
    return [{ time: '', number: 1, left: isFull ? returned : Math.round(luck.between(3, QUEUE)) }]
  }
  const count = (end - start) * 2
  return Array.from({ length: count }, (_, at) => {
    const begin = timeAt(day, start + at / 2)
    const isTaken = isFull ? at < count - returned : luck.chance(0.3)
    return {
      time: formateDate(begin, 'm').slice(-5),
      number: at + 1,
      left: isTaken || begin < Date.now() ? 0 : 1,
    }
  })
}

function sittingAt(state: State, doctor: Doctor, day: string, hours: OfficeHours): Sitting {
  const { doctorId } = doctor
  const { period, isFull } = hours
  const place = placeOf(state, doctor, hours)
  const common = { place, doctorId, day, period }
  if (place.kind === 'studio') {
    const left = freePlaces(state, doctorId, day, period)
    // A studio books by the day, and asks for the time itself.
    return { ...common, appointKey: day, times: [{ time: '', number: 1, left }] }
  }
  const releaseAt = timeAt(day, RELEASE_HOUR - 24)
  const isReleased = releaseAt <= Date.now()
  const taken = registeredAt(state, { doctorId, day, period })
  const times = openTimes(place, day, hours, isReleased ? RETURNED : 0).map(each => ({
    ...each,
    left: Math.max(0, each.left - taken.filter(({ time }) => time === each.time).length),
  }))
  return {
    ...common,
    appointKey: `${day}-${period}`,
    times,
    releaseAt: isFull && !isReleased ? releaseAt : undefined,
  }
}

/** The days for which patients can book. */
export const bookableDays = (): string[] =>
  Array.from({ length: DAYS }, (_, ahead) => formateDate(Date.now() + ahead * ONE_DAY_TIMESTAMP))

/** What is still ahead of a day, at all of the doctor's places. */
export function sittingsOf(state: State, doctor: Doctor, day: string): Sitting[] {
  const { leaveDays = 0 } = doctor
  if (day < formateDate(Date.now() + leaveDays * ONE_DAY_TIMESTAMP)) return []
  const weekday = new Date(`${day}T00:00`).getDay()
  return hoursOf(state, doctor)
    .filter(its => its.weekday === weekday && timeAt(day, periods[its.period].end) > Date.now())
    .map(its => sittingAt(state, doctor, day, its))
}

/** The sitting that a booking names; nothing when there is none, or no longer. */
export function findSitting(
  state: State,
  { doctorId, dutyId, appointKey = '' }: { doctorId?: string; dutyId?: string; appointKey?: string },
): Sitting | undefined {
  const day = bookableDays().find(each => appointKey.startsWith(each))
  if (!day) return
  return sittingsOf(state, doctorOf(state, doctorId), day).find(
    sitting => sitting.place.dutyId === dutyId && sitting.appointKey === appointKey,
  )
}

export const placesLeft = ({ place, times }: Sitting): number =>
  place.kind === 'elsewhere' ? 0 : times.reduce((sum, { left }) => sum + left, 0)

/** Whether a time with the doctor can be booked here within these days. */
export const canBook = (state: State, doctor: Doctor): boolean =>
  bookableDays().some(day => sittingsOf(state, doctor, day).some(placesLeft))
