/*
 * Runs the pure functions over one choice question and one text question that depends on it,
 * taking the same answers through missing, complete and changed states.
 */
import { expect, test } from 'vitest'
import type { FeedbackQuestion } from '@/server/types/patientStep'
import { answerText, missingAnswer, shownQuestions } from './answers'

const questions: FeedbackQuestion[] = [
  {
    idx: 1,
    type: 1,
    label: '用药后感觉怎么样',
    options: [
      { idx: 1, option: '好转', linkage: false, choose: [2] },
      { idx: 3, option: '不适', linkage: true, choose: [2] },
    ],
  },
  { idx: 2, type: 5, required: true, tip: '请说说哪里不适' },
]

test('a text is asked for, and sent, only for the option that wants it', () => {
  expect(missingAnswer(questions, { chosen: {}, texts: {} })?.idx).toBe(1)

  // Option 3 has `linkage`, so question 2 is shown; two spaces trim to nothing and still count as
  // missing.
  const worse = { chosen: { 1: 3 }, texts: { 2: '  ' } }
  expect(missingAnswer(questions, worse)?.idx).toBe(2)
  const told = { ...worse, texts: { 2: ' 胃胀 ' } }
  expect(missingAnswer(questions, told)).toBeUndefined()
  expect(JSON.parse(answerText(questions, told))).toEqual([
    { idx: 1, answer: '[3]' },
    { idx: 2, answer: '胃胀' },
  ])

  // The typed text stays in the answers, but option 1 has no linkage although it names question 2
  // too, so the text is neither shown nor sent.
  const better = { ...told, chosen: { 1: 1 } }
  expect(shownQuestions(questions, better)).toHaveLength(1)
  expect(JSON.parse(answerText(questions, better))).toEqual([{ idx: 1, answer: '[1]' }])
})
