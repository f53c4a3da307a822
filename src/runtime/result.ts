/** How a call to the phone ended: "<call>:ok" or "<call>:fail <why>". */
export interface Result {
  errMsg: string
}

/** What a call that failed rejects with. */
export function fail(call: string, why: string): Result {
  return { errMsg: `${call}:fail ${why}` }
}

/** A caller may ignore how the call ends: its failure then raises no global error. */
export function quiet<T>(promise: Promise<T>): Promise<T> {
  promise.catch(() => undefined)
  return promise
}
