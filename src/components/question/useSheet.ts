import { ref } from 'vue'
import { useFault } from '@/components/form/useFault'
import { createDrafts } from '@/runtime/drafts'
import { useEdits } from '@/runtime/use/useEdits'
import type { InquiryQuestion } from '@/server/types/inquiry'
import { findUnanswered, readQuestions, request, type Question } from './questions'

const drafts = createDrafts<Question[]>('questions')

/** Nobody's answers of an earlier consultation are left for the next one. */
export const forgetSheet = drafts.forget

const wording = (questions: readonly Question[]) =>
  questions.map(({ idx, label }) => `${idx} ${label}`).join()

/** The questions of one sheet. Whoever leaves it half filled in and comes back finds every answer. */
export function useSheet(name: string) {
  const questions = ref<Question[]>([])
  const { faulty, tell } = useFault<string>(questions)
  const show = useEdits(questions, () => drafts.keep(name, questions.value))

  /** Shows the answers of an earlier sheet in place of those here. */
  function takeOver(answered: readonly InquiryQuestion[]): void {
    questions.value = readQuestions(answered)
  }

  /** Shows what the clinic asks, with the answers that it doesn't have yet. */
  function open(subject: readonly InquiryQuestion[] | undefined): void {
    const asked = readQuestions(subject)
    const draft = drafts.of(name)
    show(() => (questions.value = draft && wording(draft) === wording(asked) ? draft : asked))
  }

  /** Whether every question has its answer. The first that hasn't is named by `numberOf`, and comes into sight. */
  function isComplete(numberOf: (question: Question, at: number) => number): boolean {
    const at = findUnanswered(questions.value)
    const question = questions.value[at]
    return !tell(
      question && { title: request(question, numberOf(question, at)), field: String(question.idx) },
    )
  }

  return {
    questions,
    faulty,
    open,
    takeOver,
    /** The clinic has the answers. */
    settle: () => drafts.forget(name),
    isComplete,
  }
}
