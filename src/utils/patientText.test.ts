/*
 * Checks the wording around one and three years: 40 months drop their remaining four.
 */
import { expect, it } from 'vitest'
import { getAgeString } from './patientText'

it.each([
  [0, '0个月'],
  [11, '11个月'],
  [12, '1岁'],
  [35, '2岁11个月'],
  [40, '3岁'],
])('an age of %i months reads %s', (months, text) => {
  expect(getAgeString(months)).toBe(text)
})
