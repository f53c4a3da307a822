import type { RealName } from '@/components/patient/realName'
import { createDrafts } from '@/runtime/drafts'
import { formName, type ConsultQuery } from './consultQuery'
import type { Answer } from './patientInfo/answers'

const drafts = createDrafts<Answer>('consult form')

/** What the patient has written for one consultation and the clinic doesn't have yet, by step. */
export function useAnswerDrafts(query: ConsultQuery) {
  const nameOf = (step = '') => `${formName(query)} ${step}`
  const of = (step?: string) => drafts.of(nameOf(step))

  return {
    of,
    /** The person as they were typed in last, or else as the clinic knows them. */
    personOr(known: RealName): RealName {
      const draft = of('patientInfo')
      return draft?.type === 'patientInfo' ? draft.data : known
    },
    keep: (answer: Answer) => drafts.keep(nameOf(answer.type), answer),
    forget: ({ type }: Pick<Answer, 'type'>) => drafts.forget(nameOf(type)),
  }
}
