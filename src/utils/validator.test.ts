/*
 * Checks the patterns for phone and mail, and that a `Validator` keeps the message of the first
 * rule that fails.
 */
import { expect, it } from 'vitest'
import { isEmail, isTellphone, Validator } from './validator'

it.each([
  ['13800138000', true],
  ['013800138000', true],
  ['12800138000', false],
  ['138001380001', false],
  ['1380013800a', false],
])('the phone number %s is right: %s', (text, right) => {
  expect(isTellphone(text)).toBe(right)
})

it.each([
  ['a.b_c@mail.clinic.com', true],
  ['.a@b.com', false],
  ['a@.b.com', false],
  ['a.@b.com', false],
  ['a@b.c', false],
  ['a@b', false],
])('the mail address %s is right: %s', (text, right) => {
  expect(isEmail(text)).toBe(right)
})

it('names the first thing that is wrong with a form', () => {
  // The sex may come as number or text, as the rule compares it as text: 0 passes, an empty one
  // fails.
  const form = (name: string, sex: number | string, code: string) =>
    new Validator().add(name, 'empty', 'name').add(sex, 'sex', 'sex').add(code, 'minLength:6', 'code').start()
  expect(form('  ', 2, '123456')).toBe('name')
  expect(form('张三', '', '123456')).toBe('sex')
  // Seven characters, but five once trimmed, so short of six.
  expect(form('张三', 0, ' 12345 ')).toBe('code')
  expect(form('张三', '1', '123456')).toBeUndefined()
})
