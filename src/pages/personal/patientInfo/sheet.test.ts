/*
 * Checks which fault of a patient sheet is told first, what request the sheet becomes, and what
 * happens to a region of the wrong type. The cases start from one child's record, and most from
 * the sheet made of it.
 */
import { expect, it, vi } from 'vitest'
import type { PatientRecord } from '@/store/patient'
import { findFault, sheetOf, toRequest, type PatientSheet } from './sheet'

vi.setSystemTime('2026-03-15')

const record = {
  patientId: 'p1',
  nickName: '周小满',
  sex: 1,
  birthday: '2021.03.16',
  ageMonths: 3,
  idCardType: 1,
  idCard: '110***********0028',
  encryptedIdCard: 'sealed',
  certificationFinished: true,
  guardian: { idName: '周明远', idCard: '110***********0031', idCardType: 1, encryptedIdCard: 'sealed too' },
} as PatientRecord
const sheet = sheetOf(record)

// Several rows spoil two fields at once to pin the order: without name and number, the name is
// asked for first. The dot inside 阿依古丽·买买提 passes as part of a name, while the 。 after 王小明
// doesn't.
it.each<[string | undefined, Partial<PatientSheet>]>([
  ['请输入姓名', { nickName: '', idCard: '' }],
  ['请输入正确姓名', { nickName: '王小明。', idCard: '' }],
  ['请输入证件号', { nickName: '阿依古丽·买买提', idCard: '', sex: undefined }],
  ['请选择性别', { sex: undefined, birthday: '' }],
  ['请选择出生日期', { birthday: '', phoneNumber: '' }],
  ['请输入监护人姓名', { guardian: { idName: '', idCard: '', idCardType: 1 } }],
  ['请输入监护人身份证号', { guardian: { idName: '周明远', idCard: '', idCardType: 1 } }],
  ['请输入正确格式的手机号', { phoneNumber: '1380013800' }],
  ['请输入四位数验证码', { phoneNumber: '13800138000', verifyCode: '123' }],
  ['请先阅读并同意《法律声明与隐私政策》', { phoneNumber: '13800138000', verifyCode: '1234' }],
])('says "%s"', (title, change) => {
  expect(findFault({ ...sheet, ...change }, { asksPhone: true, agreed: false })).toMatchObject({ title })
})

it('sends the age of the birth date, and the sealed number only with the number it belongs to', () => {
  // 60 is counted in months from 2021.03.16 to the fixed clock; the record's own `ageMonths` of 3
  // plays no part.
  expect(toRequest(sheet, record)).toMatchObject({
    age: 60,
    birthday: '2021-03-16',
    encryptedIdCard: 'sealed',
    guardian: record.guardian,
  })
  // The sheet still holds the guardian, but at 72 months none is sent.
  const grown = { ...sheet, idCard: '110105202003150020', birthday: '2020.03.15' }
  expect(toRequest(grown, record)).toMatchObject({ age: 72, encryptedIdCard: '', guardian: undefined })
})

it('goes on without a region that it can’t read', () => {
  expect(sheetOf({ ...record, areaCode: 110000 as never })).toMatchObject({
    areaCode: '',
    nickName: '周小满',
  })
})
