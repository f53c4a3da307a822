import type { DutyDay, DutyPeriod } from '@/server/types/doctorProfile'
import { WEEKDAYS } from '@/utils/time'
import type { State } from '../clinic.ts'
import type { Doctor } from './doctor.ts'
import { bookableDays, periods, placesLeft, sittingsOf, type Sitting } from './officeHours.ts'

/** What a day or a sitting has to offer. */
export const CLOSED = 0
export const FREE = 1
const FULL = 2
/** The doctor is there, but numbers aren't given here. */
const THERE = 3

export function dutyTypeOf(sitting: Sitting): number {
  if (sitting.place.kind === 'elsewhere') return THERE
  return placesLeft(sitting) ? FREE : FULL
}

/** What the best of a day's sittings has to offer. */
export const dayTypeOf = (sittings: Sitting[]): number =>
  sittings.length ? Math.min(...sittings.map(dutyTypeOf)) : CLOSED

/** A day as patients read it. */
export function dayTexts(day: string) {
  const date = new Date(`${day}T00:00`)
  const weekday = WEEKDAYS[date.getDay()]
  return {
    day,
    dayDateStr: day,
    dayOfWeekStr: day === bookableDays()[0] ? '今' : weekday,
    dayOfWeekFullStr: `周${weekday}`,
    dayOfMonth: date.getDate(),
  }
}

function periodOf(sitting: Sitting): DutyPeriod {
  const { place, doctorId, period } = sitting
  const { dutyId, name, kind, hospital } = place
  return {
    doctorId,
    dutyId,
    periodStr: periods[period].name,
    period: String(period),
    organName: name,
    organGrade: hospital?.grade === '三甲',
    publicOrgan: hospital?.isPublic ?? false,
    customerOrgan: kind === 'partner',
    meet: kind === 'studio',
    meetId: kind === 'studio' ? dutyId : undefined,
    dutyStatus: dutyTypeOf(sitting),
    limitType: kind === 'partner' ? 2 : 1,
  }
}

/** Where patients can see the doctor within two weeks, day by day. */
export function dutyOf(state: State, doctor: Doctor): DutyDay[] {
  return bookableDays().map(day => {
    const sittings = sittingsOf(state, doctor, day)
    return { ...dayTexts(day), dutyStatus: dayTypeOf(sittings), organs: sittings.map(periodOf) }
  })
}
