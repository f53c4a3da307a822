import { shallowRef } from 'vue'
import { getHomePageUrl } from '@/app/edition'
import { hideToast } from '@/runtime/feedback'
import { useWayOn } from '@/runtime/use/useWayOn'
import { aiGuidanceApi } from '@/server/endpoints/aiGuidance'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'

/** Refusals that end the guidance: the patient reads why, and goes home. */
export function useEnding() {
  const { openNext } = useWayOn()
  const ending = shallowRef<{ isOutdated: boolean; message: string }>()

  /** Says why something was refused, whether it ends the guidance or not. */
  function explain(error: unknown): void {
    const { name, message = '' } = refusal(error, aiGuidanceApi.sendAiMsg)
    if (!name) return showRefusal(error)
    hideToast()
    ending.value = { isOutdated: name === 'OUTDATED', message }
  }

  async function leave(): Promise<void> {
    const isOutdated = ending.value?.isOutdated
    ending.value = undefined
    try {
      if (isOutdated) await http.post(aiGuidanceApi.refillInfo)
      await openNext(getHomePageUrl())
    } catch (error) {
      explain(error)
    }
  }

  return { ending, explain, leave }
}
