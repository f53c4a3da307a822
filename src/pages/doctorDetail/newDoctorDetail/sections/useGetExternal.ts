import { ref, shallowRef } from 'vue'
import { doctorVisitsApi } from '@/server/endpoints/doctorVisits'
import { http } from '@/server/http'
import type { ExternalServiceItem } from '@/server/types/externalService'
import { useLatest } from '@/runtime/use/useLatest'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** The patient leaves a treatment of this doctor, whose services may have changed. */
    updateExternal: (doctorId: string) => void
  }
}

/** The treatments that a doctor gives at a place. */
export function useGetExternal() {
  const latest = useLatest()
  const totalCount = ref(0)
  const serviceList = shallowRef<ExternalServiceItem[]>([])

  /** Without `showAll` only as many as a profile shows. */
  async function getServiceList(doctorId: string, showAll = true): Promise<void> {
    totalCount.value = 0
    serviceList.value = []
    const reply = await latest(http.get(doctorVisitsApi.externalServices, { doctorId, showAll }))
    totalCount.value = reply?.totalCount ?? 0
    serviceList.value = reply?.serviceList ?? []
  }

  return { totalCount, serviceList, getServiceList }
}
