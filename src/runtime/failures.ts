import { Signal } from './signal'

/** What a record or a list couldn't get, and why: whoever knows the clinic's refusals tells the patient. */
export const failures = new Signal<[reason: unknown]>()

/** The same one says what may be had a little later. */
export const refusals: { mayPass: (reason: unknown) => boolean } = { mayPass: () => true }

/** Why something isn't there, where the patient reads so and is offered a retry: they say when. */
export const offered = new Set<unknown>()

/** The patient has tried again, or the line is back: what failed beside it is asked for anew as well. */
export const secondChance = new Signal()

let isBackground = false

/** Nobody hears that the request which `ask` begins with has failed: nobody waits for it. */
export function inBackground<T>(ask: () => T): T {
  isBackground = true
  try {
    return ask()
  } finally {
    isBackground = false
  }
}

export const isInBackground = (): boolean => isBackground
