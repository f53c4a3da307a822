import { computed, type ComputedRef } from 'vue'
import type { ClinicRecord } from '@/runtime/use/useRecord'
import { LOGGED_OUT, refusal } from '@/server/reply'

/** Why an activity has nothing for the patient any more; empty for what another try or a login can mend. */
export function useEnding(activity: ClinicRecord<unknown>): ComputedRef<string> {
  return computed(() => {
    const { code = LOGGED_OUT, message } = refusal(
      activity.failed && !activity.data ? activity.reason : undefined,
    )
    return code === LOGGED_OUT ? '' : message || '活动已结束'
  })
}
