import { today, type DateRecord } from '@/utils/time'

const MOST_YEARS = 120

const span = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index)

/** What the wheels offer around a date: nobody is older than 120 years, or born tomorrow. */
export function offeredDates({ year, month }: DateRecord, now = today()) {
  const isThisYear = year === now.year
  const lastDay = isThisYear && month === now.month ? now.day : new Date(year, month, 0).getDate()
  return {
    years: span(now.year - MOST_YEARS, now.year),
    months: span(1, isThisYear ? now.month : 12),
    days: span(1, lastDay),
  }
}

/** The date itself where the wheels offer it, else the nearest: the 31st becomes the last of a shorter month. */
export function nearestDate({ year, month, day }: DateRecord, now = today()): DateRecord {
  if (year > now.year) return now
  const date = { year: Math.max(year, now.year - MOST_YEARS), month, day }
  date.month = Math.min(month, offeredDates(date, now).months.length)
  date.day = Math.min(day, offeredDates(date, now).days.length)
  return date
}
