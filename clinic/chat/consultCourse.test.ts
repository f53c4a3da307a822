/*
 * Checks that adviceOn answers by topic and, as each answer joins the talk, doesn't repeat itself.
 */
import { expect, it } from 'vitest'
import { adviceOn } from './consultCourse.ts'

it('answers each question anew, and leaves nobody with a fever to their medicine', () => {
  const talk: { msgDesc: string }[] = []
  // The second and third questions fit both the fever and the duration pattern, so they hold the
  // order of the advice list in place. The third falls through to a general answer, because the
  // fever advice has been given.
  const questions = ['可以喝茶吗？', '发烧了，药要吃几天？', '烧到39度几天了', '药要吃多久？']
  const answers = questions.map(question => {
    const msgDesc = adviceOn(question, talk)
    talk.push({ msgDesc })
    return msgDesc
  })
  expect(answers).toEqual([/茶/, /先停一停/, /看医生/, /吃完/].map(words => expect.stringMatching(words)))
  expect(new Set(answers).size).toBe(answers.length)
})
