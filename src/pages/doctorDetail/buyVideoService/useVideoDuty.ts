import { computed, ref, watch } from 'vue'
import { useRecord } from '@/runtime/use/useRecord'
import { videoDutyApi } from '@/server/endpoints/videoDuty'
import { http } from '@/server/http'
import { reportVisit } from './reports'

/** When the doctor can be seen by video: two weeks, and the times of one day. */
export function useVideoDuty(doctorId: string) {
  const isSecondWeek = ref(false)
  /** the place of the day that the patient wants; -1 for none */
  const chosen = ref(-1)
  /** the place of the day whose times are in sight */
  const shown = ref(-1)
  const isChanging = computed(() => chosen.value !== shown.value)

  /** whose times are asked for; without a day the clinic begins with the first free one */
  let target = ''
  const duty = useRecord(() => http.get(videoDutyApi.getVideoDuty, { doctorId, target }))

  watch(
    () => duty.data,
    first => {
      if (!first) return
      chosen.value = shown.value = first.date?.findIndex(({ active }) => active === 1) ?? -1
      isSecondWeek.value = chosen.value > 6
      reportVisit(doctorId, first)
    },
    { once: true },
  )

  async function choose(index: number): Promise<void> {
    const day = duty.data?.date?.[index]
    if (!day || index === chosen.value) return
    chosen.value = index
    target = day.fullDay
    if (await duty.load()) shown.value = index
    // The day in colour is always the one whose times can be booked.
    else if (duty.failed) chosen.value = shown.value
  }

  return { duty, isSecondWeek, chosen, isChanging, choose }
}
