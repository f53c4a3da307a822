import { onScopeDispose, ref, watch } from 'vue'
import { useFault } from '@/components/form/useFault'
import type { InquiryQuestion } from '@/server/types/inquiry'
import { findUnanswered, readQuestions, request, type Question } from './questions'

/** Answers that the clinic doesn't have yet, by sheet, as long as the app runs. */
const drafts = new Map<string, Question[]>()

const wording = (questions: readonly Question[]) =>
  questions.map(({ idx, label }) => `${idx} ${label}`).join()

/** The questions of one sheet. Whoever leaves it half filled in and comes back finds every answer. */
export function useSheet(name: string) {
  const questions = ref<Question[]>([])
  const { faulty, tell } = useFault<string>(questions)
  let isEdited = false
  watch(questions, () => (isEdited = true), { deep: true, flush: 'sync' })

  /** Shows what the clinic asks, or the answers of an earlier sheet in place of those here. */
  function show(subject: readonly InquiryQuestion[] | undefined): void {
    questions.value = readQuestions(subject)
  }

  /** Shows what the clinic asks, with the answers that it doesn't have yet. */
  function open(subject: readonly InquiryQuestion[] | undefined): void {
    show(subject)
    const draft = drafts.get(name)
    if (draft && wording(draft) === wording(questions.value)) questions.value = draft
    else isEdited = false
  }

  /** The clinic has the answers. */
  function settle(): void {
    drafts.delete(name)
    isEdited = false
  }

  /** Whether every question has its answer. The first that hasn't is named by `numberOf`, and comes into sight. */
  function isComplete(numberOf: (question: Question, at: number) => number): boolean {
    const at = findUnanswered(questions.value)
    const question = questions.value[at]
    return !tell(
      question && { title: request(question, numberOf(question, at)), field: String(question.idx) },
    )
  }

  onScopeDispose(() => isEdited && drafts.set(name, questions.value))
  return { questions, faulty, show, open, settle, isComplete }
}
