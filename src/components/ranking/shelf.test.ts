/*
 * Checks which choices stand on the shelf, and in what order, by joining their ids into one
 * string.
 */
import { expect, it } from 'vitest'
import { shelfOf } from './shelf'

const choices = Array.from({ length: 12 }, (_, at) => ({ id: `${at + 1}`, label: `${at + 1}` }))
const shown = (chosen: string, count = 12) =>
  shelfOf(choices.slice(0, count), chosen)
    .map(({ id }) => id)
    .join(' ')

// Nine fit: choosing 12 pushes out 9, while an unknown id leaves the first nine as they are.
it.each([
  ['1', 12, '1 2 3 4 5 6 7 8 9'],
  ['12', 12, '1 2 3 4 5 6 7 8 12'],
  ['unknown', 12, '1 2 3 4 5 6 7 8 9'],
  ['9', 9, '1 2 3 4 5 6 7 8 9'],
  ['2', 2, '1 2'],
])('shows the chosen one, %s, among the first of %i', (chosen, count, expected) => {
  expect(shown(chosen, count)).toBe(expected)
})
