/*
 * Checks that numbers typed with blanks, dashes, a country prefix or full-width characters come
 * out as the same plain text.
 */
import { expect, it } from 'vitest'
import { certificateNumber, mobileNumber } from './typed'

it.each([
  '13800138000',
  '138 0013 8000',
  '+86 138-0013-8000',
  '008613800138000',
  '＋８６１３８００１３８０００',
])('takes %s for the number that the patient means', typed => expect(mobileNumber(typed)).toBe('13800138000'))

it('takes the letters of a certificate in any width', () =>
  expect(certificateNumber('１１０１０５１９４９１２３１００２Ｘ')).toBe('11010519491231002X'))
