import type { InquiryQuestion, QuestionOption } from '@/server/types/inquiry'

export const QUESTION_TYPE = { SINGLE: 1, MULTIPLE: 2, FILL: 3 } as const

/** A question of a sheet, with the patient's answer. */
export interface Question extends Omit<InquiryQuestion, 'answer'> {
  /** numbers of the chosen options */
  chosen: number[]
  text: string
}

const isText = ({ type }: Pick<Question, 'type'>) => type === QUESTION_TYPE.FILL

const hasAnswer = (question: InquiryQuestion) => isText(question) || Boolean(question.options?.length)

/**
 * Chosen options come as "[2,5]", at times within quotes. What nobody could answer, such as a choice without options,
 * isn't asked.
 */
export const readQuestions = (subject: readonly InquiryQuestion[] = []): Question[] =>
  subject.filter(hasAnswer).map(({ answer = '', ...question }) => ({
    ...question,
    chosen: isText(question) ? [] : (answer.match(/\d+/g) ?? []).map(Number),
    text: isText(question) ? answer : '',
  }))

/** Answers as the clinic takes them, one for each question. */
export const answersTo = (questions: readonly Question[]): { idx: number; answer: string }[] =>
  questions.map(question => ({
    idx: question.idx,
    answer: isText(question) ? question.text.trim() : JSON.stringify(question.chosen),
  }))

export const findUnanswered = (questions: readonly Question[]): number =>
  questions.findIndex(question => (isText(question) ? !question.text.trim() : !question.chosen.length))

/** Asks for an answer that is missing. */
export const request = (question: Question, number: number): string =>
  `请${isText(question) ? '输入' : '选择'}${number}、${question.label}`

/** An option such as "none of these", when it is the only one chosen. */
const findExclusive = ({ options = [], chosen }: Question): QuestionOption | undefined =>
  chosen.length === 1 ? options.find(({ idx, normal }) => idx === chosen[0] && normal === 1) : undefined

/** Whether an exclusive option keeps another one from being chosen beside it. */
export function isBarred(question: Question, { idx }: QuestionOption): boolean {
  const exclusive = question.type === QUESTION_TYPE.MULTIPLE ? findExclusive(question) : undefined
  return exclusive !== undefined && exclusive.idx !== idx
}

/** What is chosen after a tap on an option. An exclusive one takes the place of all others, and gives way to the next. */
export function chosenAfter(question: Question, { idx, normal }: QuestionOption): number[] {
  const { type, chosen } = question
  if (type === QUESTION_TYPE.SINGLE) return [idx]
  if (chosen.includes(idx)) return chosen.filter(each => each !== idx)
  return normal === 1 || findExclusive(question) ? [idx] : [...chosen, idx]
}
