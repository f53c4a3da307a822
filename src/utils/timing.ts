/** Waits, whatever becomes of the page meanwhile. `useTimer` has one that ends with it. */
export const pause = (milliseconds: number) => new Promise<void>(done => setTimeout(done, milliseconds))

/**
 * For taps that open, send or pay: the first of a burst runs at once, those that follow within the wait are dropped.
 * Only the first argument is passed on.
 */
export function throttle<First extends [unknown?]>(
  work: (...first: First) => unknown,
  wait = 500,
): (...first: First) => void {
  let last = -Infinity
  return (...first) => {
    const now = performance.now()
    if (now - last <= wait) return
    last = now
    work(...first)
  }
}

/** For input and scrolling: runs once, after the last call of a burst, also when the page has gone by then. */
export function debounce<Values extends unknown[]>(
  work: (...values: Values) => unknown,
  wait = 300,
): (...values: Values) => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...values) => {
    clearTimeout(timer)
    timer = setTimeout(() => work(...values), wait)
  }
}
