import { onScopeDispose } from 'vue'
import { Signal } from './signal'

/** The patient is logged out: whoever comes next may be somebody else. */
export const personLeft = new Signal()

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
