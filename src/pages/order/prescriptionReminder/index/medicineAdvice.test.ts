/*
 * Covers the two sources of advice on taking a medicine, and how an entry is matched to the
 * medicine's form.
 */
import { expect, test } from 'vitest'
import { medicineAdvice } from './medicineAdvice'

const pharmacyInfo = { herbTypeStr: '颗粒' }
/**
 * An entry with several lines must hold the form as a whole line, so 颗粒冲剂 doesn't answer for 颗粒.
 * An entry of one line only has to contain it.
 */
const entries = [
  { drugType: '膏方\n颗粒冲剂', eatBan: '膏' },
  { drugType: '丸剂\n颗粒', eatBan: '忌生冷', eatNotice: '温水冲服' },
  { drugType: '各种颗粒', eatBan: '其他' },
]

test('the doctor’s own advice stands for all of the clinic’s', () => {
  const prescriptionInfo = { dosingTime: '饭后', notice: '慢慢喝' }
  expect(medicineAdvice({ prescriptionInfo, pharmacyInfo }, entries)).toEqual({
    服药时间: '饭后',
    服药说明: '慢慢喝',
  })
})

test('without it, the first entry for the medicine’s form counts', () => {
  const prescriptionInfo = { notice: '慢慢喝' }
  expect(medicineAdvice({ prescriptionInfo, pharmacyInfo }, entries)).toEqual({
    用药禁忌: '忌生冷',
    服药说明: '温水冲服',
  })
  expect(medicineAdvice({ pharmacyInfo }, entries.slice(2))).toMatchObject({ 用药禁忌: '其他' })
  expect(medicineAdvice({ pharmacyInfo: {} }, entries)).toEqual({})
})
