import { onScopeDispose, watch } from 'vue'
import { bus } from '@/runtime/bus'
import type { Routes } from '@/runtime/route'
import { useRecord } from '@/runtime/use/useRecord'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { doctorVisitsApi } from '@/server/endpoints/doctorVisits'
import { http } from '@/server/http'
import { onLogin } from '@/server/login'
import { refusal } from '@/server/reply'
import type { TreatmentReports } from './useTreatmentReports'

/** What a treatment is and costs. */
export function useTreatment(query: Routes['pages/meet/externalService/detail'], reports: TreatmentReports) {
  const { serviceId = '', fromShare = '0', bigDataLastPath } = query
  const timer = useTimer()
  const { returnTo } = useWayOn()

  const info = useRecord(async () => {
    try {
      const info = await http.get(doctorVisitsApi.externalServiceBuyPageInfo, { serviceId, fromShare })
      // Nobody books without a price.
      if (info.orderPrice === undefined) throw new Error('The treatment has no price.')
      return info
    } catch (error) {
      if (refusal(error, doctorVisitsApi.externalServiceBuyPageInfo).name === 'TREATMENT_GONE') leaveGone()
      throw error
    }
  })
  // Price and patient are those of whoever has logged in, also on a page above this one.
  onScopeDispose(onLogin(() => void info.load()))
  watch(
    () => info.data,
    data => data && reports.countView(data),
  )

  const doctorId = () => info.data?.doctorId || (query.doctorId ?? '')

  /** The doctor doesn't give it any more: the patient reads it, and sees what else there is. */
  function leaveGone(): void {
    bus.emit('updateExternal', doctorId())
    timer.after(1200, () => void returnTo('pages/doctorDetail/newDoctorDetail', { doctorId: doctorId() }))
  }

  return { serviceId, fromShare, bigDataLastPath, info, doctorId, leaveGone }
}

export type Treatment = ReturnType<typeof useTreatment>
