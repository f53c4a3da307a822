/*
 * Checks the date, duration and weekday texts; each row's first value is computed while the table
 * is built, so the test itself only compares.
 */
import { expect, it } from 'vitest'
import { filmLength, formateDate, getDay, clockText, minuteText } from './time'

/**
 * 5 January, as months count from 0. It is built from local parts and formatted in local time, so
 * the rows don't depend on the time zone.
 */
const time = new Date(2024, 0, 5, 8, 3, 9).getTime()

it.each([
  [formateDate(time), '2024-01-05'],
  [formateDate(time, 'm'), '2024-01-05 08:03'],
  [formateDate(time, 's'), '2024-01-05 08:03:09'],
  [formateDate(time, 'md'), '01-05'],
  [formateDate('2024-01-05 08:03:09', 's'), '2024-01-05 08:03:09'],
  [formateDate('2024-01-05T08:03:09', 's'), '2024-01-05 08:03:09'],
  [formateDate('2024-01-05', 'm'), '2024-01-05 00:00'],
  [formateDate(0, 's'), ''],
  [clockText(3725), '01:02:05'],
  [clockText(59.5), '00:00:59'],
  [clockText(36_000), '10:00:00'],
  [clockText(0), ''],
  [minuteText(65), '01:05'],
  [minuteText(3600), '60:00'],
  [filmLength(59_999), '00:59'],
  [filmLength(61_000), '01:01'],
  [filmLength(3_725_000), '01:02:05'],
  [getDay('202405201030'), '星期一'],
  [getDay('2024052010'), ''],
])('%j is %j', (text, expected) => {
  expect(text).toBe(expected)
})
