/*
 * Checks how the clinic's record becomes answers, how an answer becomes fields for the clinic, and
 * which page follows.
 */
import { expect, it } from 'vitest'
import type { ConsultStep, PatientInquiryInfo } from '@/server/types/inquiry'
import { answersOf, fieldsOf, nextPage, type Answer } from './answers'

// The last step in progress is still open. So historySick counts as answered in the first two
// rows, with 0 for '无' and 1 for an illness, but gives -1 in the third although its text is kept.
it.each<[text: string | undefined, progress: ConsultStep[], value: string, isTrue: number]>([
  ['无', ['historySick', 'historyAllergy'], '', 0],
  ['高血压', ['historySick', 'historyAllergy'], '高血压', 1],
  ['高血压', ['conditionReport', 'historySick'], '高血压', -1],
  [undefined, ['region'], '', -1],
])('reads the history %s at %o', (historySick, progress, value, isTrue) => {
  expect(answersOf({ historySick, progress }).historySick.data).toEqual({ value, isTrue })
})

it('keeps what somebody new has typed, until the clinic knows them', () => {
  const typed = answersOf({ progress: [] })
  typed.patientInfo.data.nickName = '李秀英'
  const info = { progress: [], patientName: '周明远' }
  // Without profileType 1 the clinic's patientName is passed over and the typed name stays.
  expect(answersOf(info, typed).patientInfo.data.nickName).toBe('李秀英')
  expect(answersOf({ ...info, profileType: 1 }, typed).patientInfo.data.nickName).toBe('周明远')
})

// Empty parts of a region drop out before joining, a denied illness is sent as '' whatever text it
// holds, and a phone number yields no fields.
it.each<[Answer, object]>([
  [{ type: 'region', data: { prov: '110000', city: '110100', dist: '' } }, { area: '110000-110100' }],
  [
    { type: 'bodyInfo', data: { height: '160', weight: 50 } },
    { height: 160, weight: 50 },
  ],
  [{ type: 'historySick', data: { isTrue: 0, value: '高血压' } }, { historySick: '' }],
  [{ type: 'historyAllergy', data: { isTrue: 1, value: '青霉素' } }, { historyAllergy: '青霉素' }],
  [{ type: 'phoneInfo', data: '13800138000' }, {}],
])('tells the clinic of %o', (answer, fields) => {
  expect(fieldsOf(answer)).toEqual(fields)
})

// Questions outrank pictures: when both are needed, consultProblem comes first.
it.each([
  [true, true, 'consultProblem'],
  [false, true, 'photos'],
  [false, false, 'confirmPage'],
])('questions: %s, pictures: %s → %s', (questions, pictures, page) => {
  const asked = { selfInquiryPageVo: { needStep: questions }, consultPicVO: { needStep: pictures } }
  expect(nextPage(asked as PatientInquiryInfo)).toBe(`pages/consult/${page}`)
})
