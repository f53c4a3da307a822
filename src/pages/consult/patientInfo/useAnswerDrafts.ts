import { blankGuardian } from '@/components/patient/realName'
import { createDrafts } from '@/runtime/drafts'
import { formName, type ConsultQuery } from '../consultQuery'
import type { Answer } from './answers'

/** Numbers of certificates don't stay on the phone. */
const drafts = createDrafts<Answer>('consult form', answer =>
  answer.type === 'patientInfo'
    ? { ...answer, data: { ...answer.data, idCard: '', guardian: blankGuardian() } }
    : answer,
)

/** What the patient has written for one consultation and the clinic doesn't have yet, by step. */
export function useAnswerDrafts(query: ConsultQuery) {
  const nameOf = (step = '') => `${formName(query)} ${step}`
  return {
    of: (step?: string) => drafts.of(nameOf(step)),
    keep: (answer: Answer) => drafts.keep(nameOf(answer.type), answer),
    forget: ({ type }: Answer) => drafts.forget(nameOf(type)),
  }
}
