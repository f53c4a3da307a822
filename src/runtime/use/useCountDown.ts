import { readonly, ref } from 'vue'
import { useTimer } from './useTimer'

/** Counts the seconds until the patient may ask for another code. */
export function useCountDown() {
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
  }

  function start(seconds: number): void {
    counter.value = seconds
    timer.clear()
    timer.every(1000, tick)
  }

  return { counter: readonly(counter), ended: readonly(ended), start }
}
