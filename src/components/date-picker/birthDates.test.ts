/*
 * Checks, against a fixed today, which date the wheels stand at and how far they reach.
 */
import { expect, it } from 'vitest'
import { nearestDate, offeredDates } from './birthDates'

const now = { year: 2025, month: 5, day: 20 }
/**
 * Nothing is validated here, so an impossible date such as 2024-02-31 arrives unchanged.
 */
const date = (text: string) => {
  const [year, month, day] = text.split('-').map(Number)
  return { year, month, day }
}

// For 2025-11-03 the month is cut to 5 and day 3 stays; for 2025-05-31 the day is cut to 20.
it.each([
  ['1990-01-01', '1990-01-01'],
  ['2024-02-31', '2024-02-29'],
  ['2023-02-31', '2023-02-28'],
  ['2025-11-03', '2025-05-03'],
  ['2025-05-31', '2025-05-20'],
  ['2026-01-01', '2025-05-20'],
  ['1890-03-04', '1905-03-04'],
])('stands at the date, or the nearest that a living person can have: %s at %s', (wanted, offered) => {
  expect(nearestDate(date(wanted), now)).toEqual(date(offered))
})

it.each([
  ['2025-05-01', 5, 20],
  ['2025-04-01', 5, 30],
  ['2024-05-01', 12, 31],
])('offers no date after today: around %s %i months and %i days', (around, months, days) => {
  const offered = offeredDates(date(around), now)
  expect([offered.years[0], offered.years.at(-1)]).toEqual([1905, 2025])
  expect([offered.months.length, offered.days.length]).toEqual([months, days])
})
