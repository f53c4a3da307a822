import type { VideoCallInfo } from '@/server/types/application'
import type { State } from './clinic.ts'

/** A person who logs in. Patients, orders and chats hang on `personId`. */
export interface Account {
  personId: string
  /** empty until the person has proved one */
  phoneNumber: string
  /** another one at which the triage reaches them */
  triagePhone?: string
  testUser: boolean
  /** partners' cards that this person holds */
  rightTypeIds: string[]
  /** clinic editions in which this person has logged in */
  editions: string[]
  videoOrderNum: number
  /** a doctor who is ringing right now */
  waitingCall: VideoCallInfo | null
}

export function newAccount(personId: string): Account {
  return {
    personId,
    phoneNumber: '',
    testUser: false,
    rightTypeIds: [],
    editions: [],
    videoOrderNum: 0,
    waitingCall: null,
  }
}

/** Whoever a ticket was given to. A name that the seed doesn't know is a new person. */
export function accountOf(state: State, ticket: string): Account | undefined {
  const name = state.tickets[ticket]
  return name === undefined ? undefined : (state.accounts[name] ??= newAccount(name))
}
