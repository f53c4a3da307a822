import { afterFirstScreen } from '@/runtime/idle'

/**
 * A library that measures, fetched once the first screen stands. What it is given earlier waits in order; what goes
 * wrong inside stays there, since no measuring may disturb the patient.
 */
export function late<Library>(load: () => Promise<Library>): (use: (library: Library) => void) => void {
  let library: Promise<Library> | undefined
  return use => {
    library ??= afterFirstScreen().then(load)
    library.then(use).catch(error => {
      if (import.meta.env.DEV) console.warn(error)
    })
  }
}
