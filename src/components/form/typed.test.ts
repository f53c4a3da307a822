import { expect, it } from 'vitest'
import { mobileNumber } from './typed'

it.each(['13800138000', '138 0013 8000', '+86 138-0013-8000', '008613800138000'])(
  'takes %s for the number that the patient means',
  typed => expect(mobileNumber(typed)).toBe('13800138000'),
)
