import type { VideoCallInfo } from '@/server/types/application'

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
  /** a doctor who is ringing right now */
  waitingCall: VideoCallInfo | null
}

/** What the clinic keeps of logins. */
export interface Logins {
  /** by the name of the account at WeChat or Apple */
  accounts: Record<string, Account>
  /** account names by ticket */
  tickets: Record<string, string>
}

export function newAccount(personId: string): Account {
  return {
    personId,
    phoneNumber: '',
    testUser: false,
    rightTypeIds: [],
    editions: [],
    waitingCall: null,
  }
}

/** Whoever a ticket was given to. A name that the seed doesn't know is a new person. */
export function accountOf(state: Logins, ticket: string): Account | undefined {
  const name = state.tickets[ticket]
  return name === undefined ? undefined : (state.accounts[name] ??= newAccount(name))
}
