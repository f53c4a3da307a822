import type { State } from './clinic.ts'

/** A person who logs in. */
export interface Account {
  id: string
  name: string
}

declare module './clinic.ts' {
  interface State {
    /** by login name */
    accounts: Record<string, Account>
    /** login names by ticket */
    tickets: Record<string, string>
  }
}

/** Who a ticket was given to. A login name that the seed doesn't know is a new person. */
export function accountOf(state: State, ticket: string): Account | undefined {
  const login = state.tickets[ticket]
  if (login) return (state.accounts[login] ??= { id: login, name: '' })
}
