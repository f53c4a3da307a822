import { computed, ref, shallowRef } from 'vue'
import { useLatest } from '@/runtime/use/useLatest'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { VideoDuty } from '@/server/types/videoDuty'
import { reportVisit } from './reports'

/** When the doctor can be seen by video: two weeks, and the times of one day. */
export function useVideoDuty(doctorId: string) {
  const latest = useLatest()
  const duty = shallowRef<VideoDuty>()
  const isFailed = ref(false)
  const isSecondWeek = ref(false)
  /** the place of the day that the patient wants; -1 for none */
  const chosen = ref(-1)
  /** the place of the day whose times are in sight */
  const shown = ref(-1)
  const isChanging = computed(() => chosen.value !== shown.value)

  const ask = (target: string) => latest(http.get(doctorConsultApi.getVideoDuty, { doctorId, target }))

  async function load(): Promise<void> {
    isFailed.value = false
    try {
      const reply = await ask('')
      chosen.value = shown.value = reply.date?.findIndex(({ active }) => active === 1) ?? -1
      isSecondWeek.value = chosen.value > 6
      duty.value = reply
      reportVisit(doctorId, reply)
    } catch (error) {
      isFailed.value = true
      showRefusal(error)
    }
  }

  async function choose(index: number): Promise<void> {
    const day = duty.value?.date?.[index]
    if (!day || index === chosen.value) return
    chosen.value = index
    try {
      duty.value = await ask(day.fullDay)
      shown.value = index
    } catch (error) {
      // The day in colour is always the one whose times can be booked.
      chosen.value = shown.value
      showRefusal(error)
    }
  }

  void load()
  return { duty, isFailed, isSecondWeek, chosen, isChanging, load, choose }
}
