/** Resolves as soon as the app has nothing better to do, after two seconds at the latest. */
export function whenIdle(): Promise<void> {
  return new Promise(resolve => {
    // Out of sight there is nothing to draw, and perhaps not much time.
    if (document.hidden) resolve()
    // Not every phone's browser tells when it is idle.
    else if (window.requestIdleCallback) window.requestIdleCallback(() => resolve(), { timeout: 2000 })
    else setTimeout(resolve, 300)
  })
}

/** Resolves when the screen shows what has just changed. */
export function afterPaint(): Promise<void> {
  return new Promise(resolve => {
    if (document.hidden) resolve()
    else requestAnimationFrame(() => setTimeout(resolve))
  })
}

let settled: Promise<void> | undefined

/** The first screen has asked for its data and drawn it: what comes later may be fetched now. */
export function afterFirstScreen(): Promise<void> {
  settled ??= new Promise<void>(resolve => setTimeout(resolve, 2000)).then(whenIdle)
  return settled
}
