/*
 * Checks the form's rules from one valid patient that each case spoils in its own way, then the
 * request built from it and the age reckoned from a birth date.
 */
import { expect, it } from 'vitest'
import { blankForm, bornOn, findFault, toRequest, type Needs, type PatientForm } from './patientForm'

/**
 * The middle dot, the space and the digit in this name are all allowed.
 */
const patient: PatientForm = {
  ...blankForm(),
  nickName: '阿依古丽·买买提 2',
  sex: 1,
  birthday: '2019.03.07',
  ageMonths: 74,
}
const phone = { phoneNumber: '13800138000', verifyCode: '1234' }

// Rows with two faults pin the order of the checks: without name and sex, the name is named first.
// Agreement is withheld throughout, so the last row shows that it is checked after everything
// else.
it.each<[string, Partial<PatientForm>, Needs?]>([
  ['请输入姓名', { nickName: ' ', sex: undefined }],
  ['请输入正确姓名', { nickName: '王，小明', sex: undefined }],
  ['请输入正确姓名', { nickName: 'O_Neill' }],
  ['请选择性别', { sex: undefined, birthday: '' }],
  ['请选择出生日期', { birthday: '' }, { phone: true }],
  ['请输入正确格式的手机号', { phoneNumber: '1380013800' }, { phone: true }],
  ['请输入验证码', { ...phone, verifyCode: '' }, { phone: true, idCard: true }],
  ['请填写身份证', phone, { phone: true, idCard: true }],
  ['身份证不合法', { idCard: '11010519491231002' }, { idCard: true }],
  ['身份证不合法', { idCard: '1101051949123100' }, { idCard: true }],
  ['请先阅读并同意相关协议', { idCard: '11010519491231002X' }, { idCard: true }],
])('says "%s" for %o', (title, change, needs) => {
  expect(findFault({ ...patient, ...change }, false, needs)).toMatchObject({ title })
})

it('leaves a name alone that only the clinic can change', () => {
  // The full stop counts as a forbidden mark, so this name passes only through `isNameKnown`.
  expect(findFault({ ...patient, nickName: '阿依古丽.买买提' }, true, { isNameKnown: true })).toBeUndefined()
})

it('sends the age in months, and the birth date with dashes', () => {
  expect(findFault(patient, true)).toBeUndefined()
  // 74 months make 6 full years and 2 months.
  expect(toRequest(patient, 'BUYSERVICE', true)).toMatchObject({
    birthday: '2019-03-07',
    age: 74,
    year: 6,
    month: 2,
    sex: 1,
    source: 'BUYSERVICE',
  })
})

// Days are ignored: seen from 1 May, 31 May gives 0 months and 30 April already 1. December 2019
// gives 12 × 6 + 5 − 12 = 65.
it.each([
  [{ year: 2025, month: 5, day: 31 }, '2025.05.31', 0],
  [{ year: 2025, month: 4, day: 30 }, '2025.04.30', 1],
  [{ year: 2019, month: 12, day: 1 }, '2019.12.01', 65],
])('knows the age of who was born on %o', (date, birthday, ageMonths) => {
  expect(bornOn(date, { year: 2025, month: 5, day: 1 })).toEqual({ birthday, ageMonths })
})
