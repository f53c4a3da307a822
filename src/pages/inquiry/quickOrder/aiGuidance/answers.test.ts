/*
 * Checks the answer rules as the field uses them: typed text is cleaned first, and the cleaned
 * text is then judged. Rows give the step, the typed text, what is kept of it and the expected
 * complaint, undefined where the answer is fine.
 */
import { expect, it } from 'vitest'
import { STEPFROM } from '@/server/types/aiGuidance'
import { answerRule } from './answers'

const { NAME, AGE_YEAR, AGE_MONTH, SYMPTOM, STEP_ID_CARD, STEP_INSURANCE_NO, STEP_PAID } = STEPFROM

// Names are cut silently to six characters, while a long complaint is kept whole and faulted with
// its length, 84.
it.each([
  ['a name of nine characters', NAME, '欧阳春花秋月何时了', '欧阳春花秋月', undefined],
  ['a name with digits and signs', NAME, ' 阿依·古丽2（女）', '阿依·古丽女', undefined],
  ['a name of signs alone', NAME, '……😀', '', '请输入姓名'],
  ['an age with its unit', AGE_YEAR, '35岁', '35', undefined],
  ['the highest age', AGE_YEAR, '120', '120', undefined],
  ['an age that nobody reaches', AGE_YEAR, '121', '121', '输入的年龄不能大于120岁'],
  ['more months than a year has', AGE_MONTH, '13', '13', '输入的月份不能大于12个月'],
  ['a complaint with pictures', SYMPTOM, '头疼😭👨‍👩‍👧1️⃣，体温≥38.5℃', '头疼，体温≥38.5℃', undefined],
  ['a long complaint', SYMPTOM, '疼'.repeat(84), '疼'.repeat(84), '请写在70字以内，现在有84字'],
  ['an identity card that is no number', STEP_ID_CARD, '1101', '1101', '请输入正确的身份证号'],
  ['a policy with letters', STEP_INSURANCE_NO, 'PA-88 0123', 'PA-880123', undefined],
])('takes %s', (_, step, typed, kept, fault) => {
  // The fault is asked of the kept text, not the typed one: '35岁' passes because '35' is judged.
  const rule = answerRule(step)
  expect(rule?.clean(typed)).toBe(kept)
  expect(rule?.fault(kept)).toBe(fault)
})

it('offers nothing to write while a doctor is looked for', () => {
  expect(answerRule(STEP_PAID)).toBeUndefined()
})
