import { readonly, ref } from 'vue'
import { useTimer } from './useTimer'

/** Counts seconds down, such as those until another code may be asked for. `atEnd` runs one second after the 0. */
export function useCountDown(atEnd?: () => void) {
  const counter = ref(0)
  /** stays true after the first count: from then on the button says "again" */
  const ended = ref(false)
  const timer = useTimer()

  function tick(): void {
    if (counter.value > 0) {
      counter.value--
      return
    }
    ended.value = true
    timer.clear()
    atEnd?.()
  }

  function start(seconds: number): void {
    counter.value = seconds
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
