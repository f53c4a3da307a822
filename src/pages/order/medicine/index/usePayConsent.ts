import { ref } from 'vue'
import { sensorTrack } from '@/analytics/sensor'

/** Before they pay, the patient consents to a treatment from afar. `PayConsent` asks them. */
export function usePayConsent() {
  const isAsked = ref(false)
  /** The tick stays for the next time. */
  const isAgreeValue = ref(false)
  let answered: ((agrees: boolean) => void) | undefined

  function ask(): Promise<boolean> {
    isAsked.value = true
    return new Promise(answer => (answered = answer))
  }

  function answer(agrees: boolean): void {
    isAsked.value = false
    if (agrees) sensorTrack('confirm_diagnosis', { buy_medicine_version: '新购药页' })
    answered?.(agrees)
  }

  return { isAsked, isAgreeValue, ask, answer }
}
