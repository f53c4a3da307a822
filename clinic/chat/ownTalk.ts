import type { TalkRequest } from '@/server/types/chatPage'
import type { Clinic } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { patientOf } from '../people/patients.ts'
import type { Conversation } from './conversations.ts'

/** A conversation of one of the person's own patients, by its topic or by who talks in it. */
export function ownTalk(
  { state, conversations }: Clinic,
  account: Account,
  { topicId, doctorId = '', patientId }: Partial<TalkRequest>,
): Conversation {
  const talk = topicId
    ? conversations.at(topicId)
    : conversations.of({ doctorId, patientId: patientOf(state, account, patientId).patientId })
  patientOf(state, account, talk.patientId)
  return talk
}
