import { readonly, ref } from 'vue'
import { useTimer } from './useTimer'

/**
 * Counts seconds down, such as those until another code may be asked for. `atEnd` runs one second after the 0. Whoever
 * let the phone sleep finds the time that is really left.
 */
export function useCountDown(atEnd?: () => void) {
  const counter = ref(0)
  /** stays true after the first count: from then on the button says "again" */
  const ended = ref(false)
  const timer = useTimer()
  /** in milliseconds */
  let end = 0

  function tick(): void {
    const left = Math.round((end - Date.now()) / 1000)
    counter.value = Math.max(0, left)
    if (left >= 0) return
    ended.value = true
    timer.clear()
    atEnd?.()
  }

  function start(seconds: number): void {
    counter.value = seconds
    end = Date.now() + seconds * 1000
    timer.clear()
    timer.every(1000, tick)
  }

  /** Ends without an end: `atEnd` doesn't run. */
  function stop(): void {
    counter.value = 0
    timer.clear()
  }

  return { counter: readonly(counter), ended: readonly(ended), start, stop }
}
