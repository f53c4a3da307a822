/*
 * Checks that the wheels, their starting positions and the list of chosen times fit together, with
 * a fixed local time as now.
 */
import { expect, it } from 'vitest'
import { positionsFor, rowsOf, timeAt, timeLabel, wheelsFor, withTime } from './expectTimes'

const at = (text: string) => new Date(text).getTime()
const now = at('2024-01-22T09:40')

// From 09:40 a new time is 09:00 plus 2.5 hours, 11:30. In steps of 20 minutes there is no 30, so
// that wheel falls back to its first row, 11:00.
it.each([
  ['half an hour on the wheel', 15, undefined, '1.22 周一 11:30'],
  ['only full thirds of an hour', 20, undefined, '1.22 周一 11:00'],
  ['a time that was chosen before', 15, at('2024-01-24T08:45'), '1.24 周三 08:45'],
])('starts at a time that can be chosen: %s', (_, timeDuration, time, label) => {
  const wheels = wheelsFor({ startDate: at('2024-01-22T00:00'), rangeDays: 6, timeDuration })
  expect(timeLabel(timeAt(wheels, positionsFor(wheels, time, now)))).toBe(label)
})

it('offers the first day where the usual one is not on the wheel', () => {
  const wheels = wheelsFor({ startDate: at('2024-01-25T00:00'), rangeDays: 1, timeDuration: 30 })
  expect(rowsOf(wheels)[0]).toEqual(['1.25 周四', '1.26 周五'])
  expect(positionsFor(wheels, undefined, now)).toEqual([0, 11, 1])
})

// Replacing 3 by 1 also moves the new time to the front.
it('keeps each time once and in order, also a changed one', () => {
  expect(withTime([1, 3], 2)).toEqual([1, 2, 3])
  expect(withTime([1, 3], 3)).toEqual([1, 3])
  expect(withTime([2, 3, 5], 1, 3)).toEqual([1, 2, 5])
})
