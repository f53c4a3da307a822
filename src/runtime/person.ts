import { onScopeDispose } from 'vue'
import { Signal } from './signal'

/** The patient is logged out: whoever comes next may be somebody else. */
export const personLeft = new Signal()

/** The app says how that is known. */
export const patient = { isLoggedIn: () => true }

/** changes with the person who has the phone */
let hands = {}

/** The former person is gone for good: they have logged out, or somebody else has logged in. */
export function phoneChangesHands(): void {
  hands = {}
}

/**
 * Yields whether the phone is still in the hands that it is in now. What is kept late, such as a form when its page ends,
 * asks first: whoever comes next finds nothing of the former person.
 */
export function inSameHands(): () => boolean {
  const former = hands
  return () => hands === former
}

/**
 * What a wait brings, unless somebody else has the phone by then: what was to follow never happens in their name.
 *
 *     const words = await whileTheirs(check(message))
 */
export function whileTheirs<T>(wait: Promise<T>): Promise<T> {
  const isStillTheirs = inSameHands()
  return new Promise((resolve, reject) => {
    wait.then(
      value => isStillTheirs() && resolve(value),
      reason => isStillTheirs() && reject(reason),
    )
  })
}

/** Yields what a page calls before it asks the clinic anew: after a logout it takes the former person's data away. */
export function forgetFormer(forget: () => void): () => void {
  let isForeign = false
  onScopeDispose(
    personLeft.on(() => (isForeign = true)),
    true,
  )
  return () => {
    if (isForeign) forget()
    isForeign = false
  }
}
