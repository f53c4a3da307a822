import type { DutyDay, DutyPeriod } from '@/server/types/doctorProfile'
import { formateDate, ONE_DAY_TIMESTAMP, WEAK_MAP } from '@/utils/time'
import type { State } from '../clinic.ts'
import { hospitalOf, type Doctor, type OfficeHours } from './doctor.ts'

/** What a day or a time has to offer. */
const FREE = 1
const FULL = 2
/** The doctor is there, but places aren't given here. */
const THERE = 3

const periods = { 1: { name: '上午', end: 12 }, 2: { name: '下午', end: 17 }, 3: { name: '晚上', end: 21 } }

function periodOf(state: State, doctor: Doctor, day: string, hours: OfficeHours): DutyPeriod {
  const { doctorId, name } = doctor
  const { period, atStudio = false, isFull } = hours
  const hospital = hospitalOf(state, doctor)
  return {
    doctorId,
    dutyId: `${doctorId}-${day}-${period}`,
    periodStr: periods[period].name,
    period: String(period),
    organName: atStudio ? `${name}中医工作室` : hospital.name,
    organGrade: !atStudio && hospital.grade === '三甲',
    publicOrgan: !atStudio && hospital.isPublic,
    meet: atStudio,
    meetId: atStudio ? `m-${doctorId}` : undefined,
    dutyStatus: isFull ? FULL : atStudio || hospital.isPartner ? FREE : THERE,
    // In a hospital the patient chooses a time, in a studio the doctor's assistant does.
    limitType: atStudio ? 1 : 2,
  }
}

/** Where patients can see the doctor within two weeks, day by day. */
export function dutyOf(state: State, doctor: Doctor): DutyDay[] {
  return Array.from({ length: 14 }, (_, at) => {
    const date = new Date(Date.now() + at * ONE_DAY_TIMESTAMP)
    const day = formateDate(date.getTime())
    const weekday = WEAK_MAP[date.getDay()]
    const isAhead = ({ period }: OfficeHours) => at > 0 || date.getHours() < periods[period].end
    const hours = at < (doctor.leaveDays ?? 0) ? [] : doctor.hours
    const organs = hours
      .filter(its => its.weekday === date.getDay() && isAhead(its))
      .map(its => periodOf(state, doctor, day, its))
    return {
      day,
      dayDateStr: day,
      dayOfWeekStr: at ? weekday : '今',
      dayOfWeekFullStr: `周${weekday}`,
      dayOfMonth: date.getDate(),
      dutyStatus: organs.length ? Math.min(...organs.map(({ dutyStatus }) => dutyStatus)) : 0,
      organs,
    }
  })
}

/** Whether a time with the doctor can be booked here within these days. */
export const canBook = (state: State, doctor: Doctor): boolean =>
  dutyOf(state, doctor).some(({ dutyStatus }) => dutyStatus === FREE)
