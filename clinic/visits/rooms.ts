import { codesOf } from '@/server/endpoint'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import type {
  DayPart,
  ExactVisitTime,
  ExactVisitTimes,
  VisitDay,
  VisitSlot,
  VisitSlots,
  VisitTime,
} from '@/server/types/visit'
import { formateDate, ONE_DAY_TIMESTAMP, ONE_MIN_TIMESTAMP, WEEKDAYS } from '@/utils/time'
import { refuse, type State } from '../clinic.ts'
import { doctorOf, type OfficeHours } from '../doctors/doctor.ts'
import { dice } from '../pictures/dice.ts'
import type { BookedVisit } from './visit.ts'

const { STUDIO_GONE } = codesOf(studioVisitsApi.meetBuyPageInfo)

/** Where a doctor receives patients in person: the own studio, or the room in which treatments are given. */
export interface Room {
  meetId: string
  doctorId: string
  isStudio: boolean
  address: string
  hours: OfficeHours[]
}

/** What doctors decide about their studio. */
export interface Studio {
  /** yuan */
  fee: number
  /** 1: patients choose a time, 2: the doctor does afterwards */
  mode: 1 | 2
  note: string
  /** given up by the doctor */
  closed?: boolean
}

declare module '../clinic.ts' {
  interface State {
    /** by doctor; the others have the usual one */
    // @force a doctor has given the studio up: {"studios": {"d1": {"closed": true}}}
    studios: Record<string, Studio>
  }
}

export const usualStudio: Studio = { fee: 300, mode: 1, note: '面诊前请不要化妆，早上可以正常吃饭。' }
export const studioOf = (state: State, doctorId: string): Studio => state.studios[doctorId] ?? usualStudio

const treatmentHours = ([1, 2, 3, 4, 5, 6] as const).flatMap((weekday): OfficeHours[] => [
  { weekday, period: 1 },
  { weekday, period: 2 },
  ...(weekday === 3 ? [{ weekday, period: 3 } as const] : []),
])

export const studioIdOf = (doctorId: string) => `m-${doctorId}`
export const treatmentRoomIdOf = (doctorId: string) => `t-${doctorId}`

export function roomOf(state: State, meetId = ''): Room {
  const [, kind, doctorId] = /^([mt])-(.+)$/.exec(meetId) ?? refuse(STUDIO_GONE, '该预约已下线')
  const { name, hours } = doctorOf(state, doctorId)
  if (kind === 't') {
    return { meetId, doctorId, isStudio: false, address: '青禾国医馆·外治室', hours: treatmentHours }
  }
  const studioHours = hours.filter(({ atStudio }) => atStudio)
  if (!studioHours.length || studioOf(state, doctorId).closed)
    refuse(STUDIO_GONE, '该工作室已下线，请重新选择')
  return {
    meetId,
    doctorId,
    isStudio: true,
    address: `青禾国医馆三楼 ${name}中医工作室`,
    hours: studioHours,
  }
}

/** How many patients come one after another, and how long each of them stays. */
const PLACES = 6
const MINUTES_EACH = 30

const parts: Record<OfficeHours['period'], { part: DayPart; begin: string }> = {
  1: { part: 'morning', begin: '09:00' },
  2: { part: 'afternoon', begin: '14:00' },
  3: { part: 'evening', begin: '18:30' },
}

const DAYS = 28
/** Patients need time for the way. */
const LEAD = 60 * ONE_MIN_TIMESTAMP

const digits = (time: number) => formateDate(time, 'm').replace(/\D/g, '')
const clock = (time: number) => formateDate(time, 'm').slice(-5)

/** "202612230900" as "2026-12-23 09:00"; without an hour the day alone. */
export function readableTime(time: string): string {
  const [, year, month, day, hour, minute] = /^(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)$/.exec(time) ?? []
  if (!year) return ''
  return `${year}-${month}-${day}${hour === '00' ? '' : ` ${hour}:${minute}`}`
}

/** So long a place is kept for somebody who is paying. */
const HELD = 15 * ONE_MIN_TIMESTAMP

const takesPlace = ({ stage, createdAt }: BookedVisit): boolean =>
  stage === 'unpaid' ? Date.now() - createdAt < HELD : stage !== 'cancelled'

/** Who comes at each of the places, by its number. */
function takenPlaces(state: State, { meetId }: Room, begin: number, isFull = false): boolean[] {
  const luck = dice(`${meetId} ${digits(begin)}`)
  const others = Math.floor(luck.next() * (PLACES - 1))
  const ends = digits(begin + PLACES * MINUTES_EACH * ONE_MIN_TIMESTAMP)
  const taken = Array.from({ length: PLACES }, (_, at) => isFull || at < others)
  const visits = Object.values(state.visits).filter(
    visit =>
      visit.meetId === meetId &&
      takesPlace(visit) &&
      visit.startTime >= digits(begin) &&
      visit.startTime < ends,
  )
  for (const { startTime } of visits) {
    const own = Array.from(taken, (_, at) => digits(timeOf(begin, at))).indexOf(startTime)
    const place = own < 0 || taken[own] ? taken.indexOf(false) : own
    if (place >= 0) taken[place] = true
  }
  return taken
}

const timeOf = (begin: number, place: number) => begin + place * MINUTES_EACH * ONE_MIN_TIMESTAMP

interface Session {
  part: DayPart
  /** milliseconds */
  begin: number
  taken: boolean[]
}

function sessionsOf(state: State, room: Room, day: string): Session[] {
  const weekday = new Date(`${day}T00:00`).getDay()
  return room.hours
    .filter(hours => hours.weekday === weekday)
    .sort((a, b) => a.period - b.period)
    .map(({ period, isFull }) => {
      const begin = new Date(`${day}T${parts[period].begin}`).getTime()
      const isOver = begin < Date.now() + LEAD
      return { part: parts[period].part, begin, taken: takenPlaces(state, room, begin, isFull || isOver) }
    })
}

/** How many patients can still come to a doctor's studio in a part of the day. */
export function freePlaces(
  state: State,
  doctorId: string,
  day: string,
  period: OfficeHours['period'],
): number {
  const sessions = sessionsOf(state, roomOf(state, studioIdOf(doctorId)), day)
  return sessions.find(({ part }) => part === parts[period].part)?.taken.filter(taken => !taken).length ?? 0
}

const isFree = ({ taken }: Session) => taken.includes(false)

function slotOf(session: Session): VisitSlot {
  const { begin, taken } = session
  const remain = taken.filter(isTaken => !isTaken).length
  const queueNumber = remain ? taken.indexOf(false) : PLACES
  return {
    elementId: clock(begin),
    remain,
    queueNumber,
    displayName: clock(timeOf(begin, queueNumber)),
    subStatus: remain ? undefined : '该时段已约满',
    active: remain ? 0 : -1,
    startTime: digits(timeOf(begin, queueNumber)),
    endTime: digits(timeOf(begin, queueNumber + 1)),
  }
}

const exactTimesOf = ({ begin, taken }: Session): ExactVisitTime[] =>
  taken.map((isTaken, at) => ({
    elementId: digits(timeOf(begin, at)),
    displayName: clock(timeOf(begin, at)),
    subStatus: isTaken ? '约满' : undefined,
    active: isTaken ? -1 : 0,
    startTime: digits(timeOf(begin, at)),
    endTime: digits(timeOf(begin, at + 1)),
  }))

/** The days of the next weeks on which the doctor is there, the chosen one marked. */
function daysOf(state: State, room: Room, target = ''): VisitDay[] {
  const { leaveDays = 0 } = doctorOf(state, room.doctorId)
  const days = Array.from({ length: DAYS }, (_, at) => formateDate(Date.now() + at * ONE_DAY_TIMESTAMP))
    .slice(leaveDays)
    .map(day => ({ day, sessions: sessionsOf(state, room, day) }))
    .filter(({ sessions }) => sessions.length)
    .map(({ day, sessions }) => ({ day, isFree: sessions.some(isFree) }))
  const chosen = days.find(({ day }) => day === target) ?? days.find(({ isFree }) => isFree)
  return days.map(({ day, isFree }) => ({
    elementId: day,
    displayName: `${day.slice(5)} 周${WEEKDAYS[new Date(`${day}T00:00`).getDay()]}`,
    subStatus: isFree ? undefined : '约满',
    active: day === chosen?.day ? 1 : isFree ? 0 : -1,
  }))
}

/** When patients may come: each day has at most a morning, an afternoon and an evening. */
export function slotsOf(state: State, room: Room, target?: string): VisitSlots {
  const date = daysOf(state, room, target)
  const day = date.find(({ active }) => active === 1)?.elementId
  const present: VisitSlots['present'] = { morning: null, afternoon: null, evening: null }
  if (day) for (const session of sessionsOf(state, room, day)) present[session.part] = slotOf(session)
  return { date, present }
}

/** The same by the minute, as some doctors want it. */
export function exactTimesFor(state: State, room: Room, target?: string): ExactVisitTimes {
  const date = daysOf(state, room, target)
  const day = date.find(({ active }) => active === 1)?.elementId
  const sessions = day ? sessionsOf(state, room, day) : []
  const morning = sessions.filter(({ part }) => part === 'morning').flatMap(exactTimesOf)
  const afternoon = sessions.filter(({ part }) => part !== 'morning').flatMap(exactTimesOf)
  return {
    date: date.map(day => ({ ...day, hasSub: !day.subStatus })),
    present: { morning, afternoon, presentIsAfternoon: !morning.length, presentElementId: '' },
  }
}

/** Whether a patient may still come then; the doctor finds the hour of a mere day. */
export function isTimeFree(state: State, room: Room, startTime: string): boolean {
  const day = readableTime(startTime).slice(0, 10)
  const free = day ? sessionsOf(state, room, day).filter(isFree) : []
  if (startTime.endsWith('0000')) return free.length > 0
  return free.some(
    session =>
      digits(session.begin) === startTime ||
      exactTimesOf(session).some(time => time.startTime === startTime && time.active === 0),
  )
}

/** The first free time, for patients who leave it to the doctor, if wanted on one day. */
export function firstTime(state: State, room: Room, wanted = ''): VisitTime | undefined {
  const { date = [], present = {} } = slotsOf(state, room, readableTime(wanted).slice(0, 10))
  return date.length ? (Object.values(present).find(slot => slot?.active === 0) ?? undefined) : undefined
}
