import { reactive, ref } from 'vue'
import { useTimer } from '@/runtime/use/useTimer'
import type { FakeChatMessage } from '@/server/types/agreedPurchase'

const PAUSE = { doctor: 1000, patient: 500 }

/** Shows prepared lines one after the other, as if the doctor were typing them. */
export function useScript() {
  const lines = ref<FakeChatMessage[]>([])
  const isTyping = ref(false)
  const timer = useTimer()

  /** Completes with the last line; after a `stop` never. */
  async function play(script: readonly FakeChatMessage[]): Promise<void> {
    for (const [index, line] of script.entries()) {
      if (line.from === 'doctor') {
        isTyping.value = true
        await timer.pause(500 + Math.random() * 1000)
        isTyping.value = false
      }
      lines.value.push(line)
      if (index < script.length - 1) {
        await timer.pause(line.from === 'patient' ? PAUSE.patient : PAUSE.doctor)
      }
    }
  }

  function stop(): void {
    timer.clear()
    isTyping.value = false
  }

  /** Begins anew with lines that are there at once. */
  function show(script: readonly FakeChatMessage[]): void {
    stop()
    lines.value = [...script]
  }

  return reactive({ lines, isTyping, play, stop, show })
}
