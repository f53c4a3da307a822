/*
 * Compares the masked form of identity card and passport numbers with a table.
 */
import { expect, it } from 'vitest'
import { maskedNumber } from './realName'

// The passport C01X00T47 has 9 characters: the first 3 and last 2 stay, and 4 become asterisks.
it.each([
  [1, '110105196204180046', '110***********0046'],
  [1, '11010519491231002X', '110***********002X'],
  [1, '110***********0046', '110***********0046'],
  [1, '1234567', '1234567'],
  [5, 'C01X00T47', 'C01****47'],
  [5, 'E1234', '*****'],
])('%s %s → %s', (idCardType, idCard, shown) => {
  expect(maskedNumber({ idCardType, idCard })).toBe(shown)
})
