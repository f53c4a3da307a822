import type { ExpectTimeConfig } from '@/server/types/videoOrder'
import { ONE_HOUR_TIMESTAMP, ONE_MIN_TIMESTAMP, WEEKDAYS, zeroSize } from '@/utils/time'

export const MOST_TIMES = 3

/** Local midnight, some days after that of the given time. */
function midnight(time: number, days = 0): number {
  const date = new Date(time)
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days).getTime()
}

const dayLabel = (time: number): string => {
  const date = new Date(time)
  return `${date.getMonth() + 1}.${date.getDate()} 周${WEEKDAYS[date.getDay()]}`
}

/** For example "1.22 周一 09:05". */
export function timeLabel(time: number): string {
  const date = new Date(time)
  return `${dayLabel(time)} ${zeroSize(date.getHours())}:${zeroSize(date.getMinutes())}`
}

/** What each wheel offers, in milliseconds: midnights, hours and minutes. */
export type TimeWheels = [days: number[], hours: number[], minutes: number[]]

export function wheelsFor({ startDate, rangeDays, timeDuration }: ExpectTimeConfig): TimeWheels {
  const count = (length: number, step: number) => Array.from({ length }, (_, at) => at * step)
  return [
    Array.from({ length: rangeDays + 1 }, (_, day) => midnight(startDate, day)),
    count(24, ONE_HOUR_TIMESTAMP),
    count(Math.floor(60 / timeDuration), timeDuration * ONE_MIN_TIMESTAMP),
  ]
}

export const rowsOf = ([days, hours, minutes]: TimeWheels): string[][] => [
  days.map(dayLabel),
  hours.map(hour => `${zeroSize(hour / ONE_HOUR_TIMESTAMP)}点`),
  minutes.map(minute => `${zeroSize(minute / ONE_MIN_TIMESTAMP)}分`),
]

/** Where the wheels stand for a time; a new one starts some two and a half hours from now. */
export function positionsFor(wheels: TimeWheels, time: number | undefined, now: number): number[] {
  const date = new Date(time ?? new Date(now).setMinutes(0, 0, 0) + 2.5 * ONE_HOUR_TIMESTAMP)
  const parts = [
    midnight(date.getTime()),
    date.getHours() * ONE_HOUR_TIMESTAMP,
    date.getMinutes() * ONE_MIN_TIMESTAMP,
  ]
  return wheels.map((values, wheel) => Math.max(0, values.indexOf(parts[wheel])))
}

export const timeAt = (wheels: TimeWheels, positions: readonly number[]): number =>
  wheels.reduce((time, values, wheel) => time + values[positions[wheel]], 0)

/** The list with a time more, or with one in place of another: each once, the earliest first. */
export const withTime = (times: readonly number[], time: number, instead?: number): number[] =>
  [...new Set([...times.filter(other => other !== instead), time])].sort((a, b) => a - b)
