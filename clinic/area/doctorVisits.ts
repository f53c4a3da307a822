import { doctorVisitApi } from '@/server/endpoints/doctorVisits'
import { externalServiceApi } from '@/server/endpoints/externalService'
import type { ExternalServiceItem } from '@/server/types/externalService'
import { area } from '../clinic.ts'
import { doctorOf, hasStudioHours } from '../doctors/doctor.ts'

declare module '../clinic.ts' {
  interface State {
    /** treatments given at a place, by doctor; the others give the usual ones */
    treatments: Record<string, Omit<ExternalServiceItem, 'doctorId'>[]>
  }
}

const usual = [
  { serviceName: '普通针刺', price: 120, duration: '30分钟' },
  { serviceName: '督脉灸', price: 260, duration: '60分钟' },
  { serviceName: '推拿正骨', price: 180, duration: '40分钟' },
  { serviceName: '拔罐疗法', price: 80, duration: '20分钟' },
].map((treatment, at) => ({ ...treatment, serviceId: `t${at + 1}`, roomName: '青禾国医馆·外治室', mode: 1 }))

/** as many as a doctor's profile shows */
const FEW = 3

/** What a doctor does for patients who come in person. */
export default area(clinic => {
  clinic.seed('treatments', () => ({ new: [], own: usual.slice(0, 2) }))

  clinic.get(externalServiceApi.EXERNAL_SERVICES, ({ query, state }) => {
    const { doctorId = '', showAll } = query
    const all = state.treatments[doctorId] ?? usual
    const serviceList = all.slice(0, showAll === 'true' ? undefined : FEW)
    return {
      totalCount: all.length,
      serviceList: serviceList.map(treatment => ({ ...treatment, doctorId })),
    }
  })

  clinic.get(doctorVisitApi.openDoctorMeeting, ({ query, state }) => {
    const { doctorId = '', showObject } = query
    const openMeet = hasStudioHours(doctorOf(state, doctorId))
    if (showObject !== 'true') return openMeet
    return { openMeet, jumpPath: openMeet ? `/pages/meet/meet?doctorId=${doctorId}` : '' }
  })
})
