import { afterFirstScreen, whenIdle } from '@/runtime/idle'

/**
 * A library that measures, fetched once the first screen stands. What it is given earlier waits in order; what goes
 * wrong inside stays there, since no measuring may disturb the patient.
 */
export function late<Library>(load: () => Promise<Library>): (use: (library: Library) => void) => void {
  let library: Promise<Library> | undefined
  return async use => {
    try {
      const present = await (library ??= afterFirstScreen().then(load))
      // What the patient has just tapped is drawn first.
      await whenIdle()
      use(present)
    } catch (error) {
      if (import.meta.env.DEV) console.warn(error)
    }
  }
}
