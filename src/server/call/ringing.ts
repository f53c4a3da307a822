import { settings } from '@/app/settings'
import { createAudio } from '@/runtime/audio'
import { vibrate as buzz } from '@/runtime/device'

const tone = createAudio(settings.ringTone)
tone.loop = true
// A call comes without a tap.
window.addEventListener('click', () => tone.paused && tone.load(), { capture: true, once: true })

/** The ring tone of a doctor's call. While the sound is still on its way, `play` waits for it. */
export const audioContext = {
  play: () => tone.play(),
  stop: () => tone.stop(),
}

let buzzes: ReturnType<typeof setInterval> | undefined

/** Beside the tone, and in place of it on a phone that is muted. */
export const vibrate = {
  start(): void {
    buzzes ??= setInterval(buzz, 1000)
  },
  stop(): void {
    clearInterval(buzzes)
    buzzes = undefined
  },
}
