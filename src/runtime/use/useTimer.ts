import { onScopeDispose } from 'vue'

/**
 * Timers that end with the page or component, and end only themselves. A covered page's go on. Work that outlives its
 * page starts none: what was to follow stays undone.
 */
export function useTimer() {
  const timers = new Set<number>()
  let isOver = false

  /** Ends one of the timers, or all. */
  function clear(timer?: number): void {
    for (const each of timer === undefined ? timers : [timer]) {
      clearTimeout(each)
      timers.delete(each)
    }
  }

  function after(milliseconds: number, work: () => void): number | undefined {
    if (isOver) return
    const timer = window.setTimeout(() => {
      timers.delete(timer)
      work()
    }, milliseconds)
    timers.add(timer)
    return timer
  }

  function every(milliseconds: number, work: () => void): number | undefined {
    if (isOver) return
    const timer = window.setInterval(work, milliseconds)
    timers.add(timer)
    return timer
  }

  /** Nothing after its `await` runs once the page has ended. */
  const pause = (milliseconds: number) => new Promise<void>(done => after(milliseconds, done))

  onScopeDispose(() => {
    clear()
    isOver = true
  })
  return { after, every, pause, clear }
}
