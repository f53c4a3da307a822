/*
 * Pins how satisfaction and patient counts are rounded and worded: 95.67% shows as 95.7%, 15,500
 * as 1.6万, and an empty text or a count of zero as 暂无.
 */
import { expect, it } from 'vitest'
import { patientCountText, satisfactionText } from './figures'

it.each([
  ['85.2%', '85.2%'],
  ['90%', '90%'],
  ['95.67%', '95.7%'],
  ['96.55%', '96.6%'],
  ['100%', '100%'],
  ['暂无', '暂无'],
  ['', '暂无'],
])('shows the satisfaction %s as %s', (satisfaction, shown) => {
  expect(satisfactionText(satisfaction)).toBe(shown)
})

it.each([
  [0, '暂无'],
  [9999, '9999'],
  [10_000, '1万'],
  [15_500, '1.6万'],
  [99_999, '10万'],
  [123_456, '12.3万'],
])('shows %i patients as %s', (count, shown) => {
  expect(patientCountText(count)).toBe(shown)
})
