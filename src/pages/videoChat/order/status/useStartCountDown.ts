import { ref, watch } from 'vue'
import { onHide, onShow } from '@/runtime/hooks'
import { useTimer } from '@/runtime/use/useTimer'
import { timeLeft } from './summary'

/** How long it is until the consultation starts, to read. Rests while the page is covered. */
export function useStartCountDown(start: () => number) {
  const text = ref('')
  const timer = useTimer()

  function look(): void {
    timer.clear()
    const left = timeLeft(start(), Date.now())
    text.value = left?.text ?? ''
    if (left) timer.after(left.again, look)
  }

  watch(start, look)
  onShow(look)
  onHide(() => timer.clear())
  return text
}
