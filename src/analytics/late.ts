/** By then the first screen has asked for its data and drawn it. */
const headStart = 2000

let firstScreen: Promise<void> | undefined

function afterFirstScreen(): Promise<void> {
  // Not every phone's browser tells when it is idle.
  const whenIdle = window.requestIdleCallback ?? window.setTimeout
  firstScreen ??= new Promise(resolve => setTimeout(() => whenIdle(() => resolve()), headStart))
  return firstScreen
}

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
