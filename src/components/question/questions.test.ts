/*
 * Checks how stored answers are read and written back, how taps change a choice and how gaps are
 * found. The cases share three options, of which only number 9 is exclusive.
 */
import { expect, it } from 'vitest'
import type { InquiryQuestion } from '@/server/types/inquiry'
import { answersTo, chosenAfter, findUnanswered, isBarred, readQuestions } from './questions'

const options = [
  { idx: 2, option: '入睡困难' },
  { idx: 5, option: '多梦' },
  { idx: 9, option: '睡眠良好', normal: 1 },
]
/**
 * Runs through `readQuestions` as real sheets do; the options are never empty, so the question
 * isn't filtered out and `[0]` exists.
 */
const asked = (type: InquiryQuestion['type'], answer?: string) =>
  readQuestions([{ idx: 4, label: '睡眠', type, options, answer }])[0]

it.each<[string | undefined, string]>([
  ['[2,5]', '[2,5]'],
  ['"[2,5]"', '[2,5]'],
  ['"[\\"2\\",\\"5\\"]"', '[2,5]'],
  ['[]', '[]'],
  ['', '[]'],
  [undefined, '[]'],
])('reads the stored answer %s as %s', (stored, answer) => {
  expect(answersTo([asked(2, stored)])).toEqual([{ idx: 4, answer }])
})

it('lets an exclusive option replace the others, and give way to the next', () => {
  const question = asked(2)
  // Each result is stored before the next tap, so the taps build on one another: 9 replaces [2,
  // 5], 2 replaces 9, and a second tap on 2 leaves nothing.
  const states = [0, 1, 2, 0, 0].map(at => (question.chosen = chosenAfter(question, options[at])))
  expect(states).toEqual([[2], [2, 5], [9], [2], []])
})

it('bars other options only while an exclusive one stands alone', () => {
  const barred = (question: ReturnType<typeof asked>) => options.map(option => isBarred(question, option))
  expect(barred(asked(2, '[9]'))).toEqual([true, true, false])
  expect(barred(asked(2, '[2,9]'))).toEqual([false, false, false])
  expect(barred(asked(1, '[9]'))).toEqual([false, false, false])
})

it('misses blank texts and empty choices', () => {
  // The result is a position counted from 0, so the blank third text gives 2.
  expect(findUnanswered([asked(1, '[2]'), asked(3, '失眠'), asked(3, '  ')])).toBe(2)
  expect(findUnanswered([asked(1, '[2]'), asked(2, '[]'), asked(3)])).toBe(1)
  expect(findUnanswered([asked(3, '失眠')])).toBe(-1)
})
