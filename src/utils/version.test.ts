/*
 * Checks that parts compare as numbers, so 9 comes before 10, and that an unknown version is never
 * older.
 */
import { expect, it } from 'vitest'
import { compareVersion } from './version'

it.each([
  ['3.9.0', '3.10.0', true],
  ['3.10.3', '3.10.24', true],
  ['3.10', '3.10.0', true],
  ['3.10.24', '3.10.24', false],
  ['3.11.0', '3.10.24', false],
  ['', '3.10.24', false],
  ['3.10.24', undefined, false],
])('%s is older than %s: %s', (version, other, older) => {
  expect(compareVersion(version, other)).toBe(older)
})
