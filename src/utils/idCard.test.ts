/*
 * Checks document numbers and ages against a clock that stands still, since both depend on today.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { genPerInfoByIDCard, isIDCard, isMainlandIDCard, isOverSix } from './idCard'

// Months count from 0 here, so today is 20 May 2024.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 4, 20) }))
afterEach(() => void vi.useRealTimers())

// Born today is age 0 and valid, born tomorrow gives -1. The upper bound compares years alone:
// 1904 is 120 years back and passes, 1903 is 121 and fails even for 31 December.
it.each([
  ['110101198003071234', true],
  ['11010119800307123x', true],
  ['110101202405201234', true],
  ['110101202405211234', false],
  ['110101202406011234', false],
  ['110101190401011234', true],
  ['110101190312311234', false],
  ['110101198013071234', false],
  ['110101198000071234', false],
  ['11010119800307123', false],
  ['', false],
])('the mainland number %s can belong to somebody: %s', (number, valid) => {
  expect(isMainlandIDCard(number)).toBe(valid)
  expect(isIDCard(number)).toBe(valid)
})

it.each([
  ['H1234567', true],
  ['123456789012345', true],
  ['12345678901234', false],
  ['1101**********1234', true],
])('the document %s is taken: %s', (number, valid) => {
  expect(isIDCard(number)).toBe(valid)
})

it('reads birth date and sex', () => {
  // The 17th digit decides the sex: 3 is odd and gives 1, the 4 below gives 0.
  expect(genPerInfoByIDCard('110101198003071234')).toEqual({ year: 1980, month: 3, day: 7, sex: 1 })
  expect(genPerInfoByIDCard('110101198003071244')).toMatchObject({ sex: 0 })
  expect(genPerInfoByIDCard('110101202405211234')).toBeUndefined()
})

// The sixth birthday itself counts; one day later in the year leaves 2024 - 2018 - 1 = 5.
it.each([
  ['2018.05.20', true],
  ['2018-05-21', false],
  ['2018.06.01', false],
  ['2018.04.30', true],
])('a patient born on %s is six: %s', (birthday, over) => {
  expect(isOverSix(birthday)).toBe(over)
})
