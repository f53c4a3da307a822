/*
 * Checks how daysOf groups records, with a fixed now so that the names for today and yesterday
 * don't depend on the clock.
 */
import { expect, test } from 'vitest'
import { daysOf } from './days'

test('records lie by day, each day once, and each year is named where it begins', () => {
  const now = new Date(2024, 2, 6, 0, 30).getTime()
  // The fourth record must join the second's day, although another day stands between them.
  const times = [
    '2024-03-06 00:10:00',
    '2024-03-05 23:50:00',
    '2024-03-01 08:00:00',
    '2024-03-05 09:00:00',
    '2023-12-31 10:00:00',
  ]
  const days = daysOf(
    times.map(recordDate => ({ type: 'question', recordDate })),
    now,
  )
  expect(days.map(({ year, day, month, records }) => [year, day, month, records.length])).toEqual([
    ['2024年', '今天', '', 1],
    ['', '昨天', '', 2],
    ['', '01', '3月', 1],
    ['2023年', '31', '12月', 1],
  ])
})
