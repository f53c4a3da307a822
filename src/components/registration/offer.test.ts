/*
 * Checks which fee is shown and due, and which field holds the time.
 */
import { expect, it } from 'vitest'
import { feeOf, timeOf } from './offer'

// `toEqual` ignores undefined fields, so the cases without `shown` expect no fee to be spoken of,
// unlike a shown 0.
it.each([
  ['a clinic that takes a fee', { consultFee: '50' }, { shown: 50, isDue: true }],
  ['a hospital that takes none', { consultFee: 0 }, { shown: 0, isDue: false }],
  ['a partner clinic that takes none', { consultFee: 0, customerOrgan: true }, { isDue: false }],
  ['overtime, paid at the hospital', { consultFee: 100, officialOrgan: true }, { isDue: false }],
])('says what is due: %s', (_, offer, fee) => expect(feeOf(offer)).toEqual(fee))

it('reads the time where the place keeps it', () => {
  const times = { time: '09:30', appointmentStartTime: '上午' }
  // `limitType` may be text or a number, and '2' selects the clock time.
  expect(timeOf({ ...times, limitType: '2' })).toBe('09:30')
  expect(timeOf({ ...times, limitType: 1 })).toBe('上午')
})
