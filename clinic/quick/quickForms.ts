import { metaOf } from '@/components/chat/chatConstants'
import { codesOf } from '@/server/endpoint'
import { quickChatApi } from '@/server/endpoints/quickChat'
import type { ChatMessage } from '@/server/types/chat'
import { hearPatient } from '../chat/answers.ts'
import type { Conversation } from '../chat/conversations.ts'
import { refuse, type Clinic, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'

const { OVER } = codesOf(quickChatApi.getPatientMedicalHistory)

/** What the doctor of a quick consultation asks the patient to fill in, by a card. */
interface AskedForm {
  talk: Conversation
  card: ChatMessage
}

const FILLED = JSON.stringify({ status: 1 })

/** Finds a card in a person's conversations. */
export function cardOf(state: State, { personId }: Account, msgId = ''): AskedForm | undefined {
  for (const talk of Object.values(state.conversations)) {
    const card = talk.messages.find(message => message.msgId === msgId)
    if (card && state.patients[talk.patientId]?.personId === personId) return { talk, card }
  }
}

/** The form, as long as it waits for the patient. */
export function openFormOf(state: State, account: Account, msgId?: string): AskedForm | undefined {
  const form = cardOf(state, account, msgId)
  return form && metaOf<{ status: number }>(form.card.clientMeta).status === 0 ? form : undefined
}

export const dueForm = (state: State, account: Account, msgId?: string): AskedForm =>
  openFormOf(state, account, msgId) ?? refuse(OVER, '已提交或已过期，无需填写')

/** The doctor has it, and both read in the chat that it was sent. */
export function takeForm(clinic: Clinic, { talk, card }: AskedForm): void {
  const { msgId, msgType, orderId } = card
  clinic.conversations.change(talk, msgId, { clientMeta: FILLED })
  hearPatient(clinic, talk, { msgType, orderId, clientMeta: FILLED })
}
