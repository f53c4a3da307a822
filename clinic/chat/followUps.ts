import type { QuestionCount } from '@/server/types/chatPage'
import type { State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { topicOf, type Pair } from './conversations.ts'

declare module '../clinic.ts' {
  interface State {
    /** what patients may still ask without buying, by the topic of patient and doctor */
    questions: Record<string, QuestionCount>
    /** the same for whichever patient of an account asks first, by person and doctor */
    // @force questions belong to whoever of an account asks first: {"openQuestions": {"10001/d1": 3}}, for 林淑芬's account; without any, their page leads away
    openQuestions: Record<string, number>
  }
}

/** What questions cost, in yuan, and how many there are. */
export const questionOffers = {
  singleFollowUp: { price: 9.9, qaTimes: 1 },
  moreFollowUp: { price: 29, qaTimes: 5 },
}

type Buyer = Pick<Account, 'personId'>

const keyOf = ({ personId }: Buyer, doctorId: string) => `${personId}/${doctorId}`

export const openQuestions = (state: State, buyer: Buyer, doctorId: string): number =>
  state.openQuestions[keyOf(buyer, doctorId)] ?? 0

/** What one patient may ask a doctor. */
export const questionCountOf = (state: State, pair: Pair): QuestionCount => ({
  unbindingQuestion: openQuestions(state, state.patients[pair.patientId], pair.doctorId),
  ...state.questions[topicOf(pair)],
})

/** How many of them nobody else may ask. */
export function ownQuestions(state: State, pair: Pair): number {
  const { remainFollowUpQuestions = 0, remainFeeQuestions = 0 } = state.questions[topicOf(pair)] ?? {}
  return Number(remainFollowUpQuestions) + Number(remainFeeQuestions)
}

/** With medicine come a few questions to the doctor who has prescribed it. */
export const withMedicine = { remainFollowUpQuestions: 3 }

/** For one patient, or for whoever of the account asks first. */
export function addQuestions(state: State, buyer: Buyer, bought: Partial<Pair>, count: number): void {
  const { doctorId = '', patientId } = bought
  if (!patientId) {
    state.openQuestions[keyOf(buyer, doctorId)] = openQuestions(state, buyer, doctorId) + count
    return
  }
  const own = (state.questions[topicOf({ doctorId, patientId })] ??= {})
  own.remainFeeQuestions = Number(own.remainFeeQuestions ?? 0) + count
}

/** Takes one question, if there is any. The first of those that anybody might ask decides for whom the others are. */
export function takeQuestion(state: State, pair: Pair): boolean {
  const own = (state.questions[topicOf(pair)] ??= {})
  for (const kind of ['remainFollowUpQuestions', 'remainFeeQuestions'] as const) {
    const left = Number(own[kind] ?? 0)
    if (!left) continue
    own[kind] = left - 1
    return true
  }
  const buyer = state.patients[pair.patientId]
  const open = openQuestions(state, buyer, pair.doctorId)
  if (!open) return false
  state.openQuestions[keyOf(buyer, pair.doctorId)] = 0
  own.remainFeeQuestions = open - 1
  return true
}
