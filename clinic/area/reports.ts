import { reportsApi } from '@/server/endpoints/reports'
import { area } from '../clinic.ts'

const posted = [
  reportsApi.frontMonitor,
  reportsApi.pageStatusClick,
  reportsApi.commonPvClick,
  reportsApi.analyticsMsgEntry,
  reportsApi.minorCall,
  reportsApi.enterAndExitVideoRoom,
  reportsApi.tencentCloudLoginStatusListener,
]
const asked = [
  reportsApi.simplePvClick,
  reportsApi.listDataTrack,
  reportsApi.trackId,
  reportsApi.wechatIndexClick,
  reportsApi.pageCompleted,
  reportsApi.specialAreaButtonClick,
]

/** What the app only reports. The request log keeps it; nobody answers. */
export default area(clinic => {
  const silence = () => undefined
  for (const path of posted) clinic.post(path, silence)
  for (const path of asked) clinic.get(path, silence)
  clinic.unsigned('POST', reportsApi.patientVideoEventListener, silence)

  // The log service and the analytics have their own formats.
  const taken = () => new Response(null, { status: 200 })
  clinic.unsigned('POST', '/logstores/:store/track', taken)
  clinic.unsigned('GET', '/sa.gif', taken)
  clinic.unsigned('POST', '/sa.gif', taken)
})
