import type { FeedbackQuestion } from '@/server/types/patientStep'

/** What a patient answers to the questions about their last medicine, by question. */
export interface FeedbackAnswers {
  /** the chosen option */
  chosen: Partial<Record<number, number>>
  texts: Partial<Record<number, string>>
}

export const noAnswers = (): FeedbackAnswers => ({ chosen: {}, texts: {} })

/** A text question shows as long as the option that asks for it is chosen. */
export const shownQuestions = (
  questions: readonly FeedbackQuestion[],
  { chosen }: FeedbackAnswers,
): FeedbackQuestion[] =>
  questions.filter(
    ({ type, idx }) =>
      type === 1 ||
      questions.some(question =>
        question.options?.some(
          option => option.linkage && option.choose?.[0] === idx && chosen[question.idx] === option.idx,
        ),
      ),
  )

const textOf = ({ texts }: FeedbackAnswers, { idx }: FeedbackQuestion) => texts[idx]?.trim() ?? ''

/** The first question that wants an answer and has none. */
export const missingAnswer = (
  questions: readonly FeedbackQuestion[],
  answers: FeedbackAnswers,
): FeedbackQuestion | undefined =>
  shownQuestions(questions, answers).find(question =>
    question.type === 1
      ? answers.chosen[question.idx] === undefined
      : question.required && !textOf(answers, question),
  )

/** The answers as the clinic takes them. */
export const answerText = (questions: readonly FeedbackQuestion[], answers: FeedbackAnswers): string =>
  JSON.stringify(
    shownQuestions(questions, answers)
      .map(question => ({
        idx: question.idx,
        answer: question.type === 1 ? `[${answers.chosen[question.idx] ?? ''}]` : textOf(answers, question),
      }))
      .filter(({ answer }) => answer),
  )
