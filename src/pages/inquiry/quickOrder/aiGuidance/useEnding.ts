import { shallowRef } from 'vue'
import { getHomePageUrl } from '@/app/edition'
import { openPage } from '@/app/openPage'
import { hideToast } from '@/runtime/feedback'
import { useWayOn } from '@/runtime/use/useWayOn'
import { aiGuidanceApi } from '@/server/endpoints/aiGuidance'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'

/** The guidance has to begin anew before the patient can come back to it. */
const OUTDATED = 170010
const endings = [170001, OUTDATED, 160001, 160002]

/** Refusals that end the guidance: the patient reads why, and goes home. */
export function useEnding() {
  const { isHere } = useWayOn()
  const ending = shallowRef<{ code: number; message: string }>()

  /** Says why something was refused, whether it ends the guidance or not. */
  function explain(error: unknown): void {
    const { code = 0, message = '' } = refusal(error)
    if (!endings.includes(Number(code))) return showRefusal(error)
    hideToast()
    ending.value = { code: Number(code), message }
  }

  async function leave(): Promise<void> {
    const { code } = ending.value ?? {}
    ending.value = undefined
    try {
      if (code === OUTDATED) await http.post(aiGuidanceApi.refillInfo)
      if (isHere()) await openPage(getHomePageUrl())
    } catch (error) {
      explain(error)
    }
  }

  return { ending, explain, leave }
}
