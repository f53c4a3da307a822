import { useTimer } from './useTimer'

const LONG = 450
/** in pixels: a finger that moves further scrolls */
const STILL = 10

/**
 * Listeners for an element that answers a resting finger or the right mouse button: `v-on="press"`. `keepsMenu`: the phone
 * offers its own menu as well, such as that of a picture with a code.
 */
export function useLongPress(work: () => void, { keepsMenu = false } = {}) {
  const timer = useTimer()
  let from = { clientX: 0, clientY: 0 }
  let isLong = false

  function press(): void {
    timer.clear()
    if (!isLong) work()
    isLong = true
  }

  return {
    touchstart({ touches }: TouchEvent) {
      from = touches[0]
      timer.clear()
      isLong = false
      if (touches.length !== 1) return
      timer.after(LONG, press)
    },
    touchmove({ touches: [{ clientX, clientY }] }: TouchEvent) {
      if (Math.hypot(clientX - from.clientX, clientY - from.clientY) > STILL) timer.clear()
    },
    touchend(event: TouchEvent) {
      timer.clear()
      // Lifted from what has opened below it, the finger would tap there.
      if (isLong && !keepsMenu) event.preventDefault()
    },
    touchcancel: () => timer.clear(),
    contextmenu(event: MouseEvent) {
      if (!keepsMenu) event.preventDefault()
      // A finger's own menu comes while its timer runs, or has run. Some phones have none.
      if (!('pointerType' in event) || event.pointerType === 'mouse') isLong = false
      press()
    },
  }
}
