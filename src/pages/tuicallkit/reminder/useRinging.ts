import { onScopeDispose } from 'vue'
import { useBus } from '@/runtime/use/useBus'
import { audioContext, vibrate } from '@/server/call/ringing'
import { tuiCallkitApp } from '@/server/call/tuiCallkitApp'

/** Rings until the result is called, or the page ends. */
export function useRinging(): () => void {
  let isOver = false

  function ring(): void {
    if (isOver) return
    vibrate.start()
    audioContext.play()
  }

  function beSilent(): void {
    isOver = true
    vibrate.stop()
    audioContext.stop()
  }

  // Whoever talks with another doctor feels it, and hears it afterwards.
  if (tuiCallkitApp.isTalking()) vibrate.start()
  else ring()
  useBus('onCallBegin', audioContext.stop)
  useBus('onCallEnd', ring)
  onScopeDispose(beSilent)
  return beSilent
}
