/** The app's one socket to the clinic, over which doctors call and messages are announced. */
export const ws = {
  /** the connection made last; null before the first */
  socketTask: null as object | null,

  /** Connects, when there is a ticket to connect with. */
  init(url: string, ticket: string): void {
    throw new Error(`Not there yet: ${url} ${ticket.length}`)
  },

  /** Closes the socket for good: only `init` opens it again. */
  destroy(): void {
    throw new Error('Not there yet')
  },
}

/** Connects anew as the patient who is logged in now; when nobody is, the socket only closes. */
export function restartSocket(): void {
  throw new Error('Not there yet')
}
