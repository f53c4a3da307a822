/*
 * Checks the choice of sky: 'a17' gives 10 % 3 = 1, while 'studio' has no leading hexadecimal
 * digit and gets 0.
 */
import { expect, it } from 'vitest'
import { backdropOf } from './backdrop'

it.each([
  ['a17', 1],
  ['3', 0],
  ['8x', 2],
  ['studio', 0],
  ['', 0],
])('gives doctor %j the sky %i', (doctorId, sky) => {
  expect(backdropOf(doctorId)).toBe(sky)
})
