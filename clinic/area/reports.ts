import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { reportApi } from '@/server/endpoints/reports'
import { videoCallApi } from '@/server/endpoints/videoCall'
import { area } from '../clinic.ts'

const posted = [
  reportApi.frontMonitor,
  reportApi.pageStatusClick,
  reportApi.commonPvClick,
  reportApi.analyticsMsgEntry,
  homeSearchApi.minorCall,
  videoCallApi.enterAndExitVideoRoom,
  videoCallApi.tencentCloudLoginStatusListener,
]
const asked = [
  reportApi.simplePvClick,
  reportApi.listDataTrack,
  reportApi.trackId,
  homeSearchApi.wechatIndexClick,
  homeSearchApi.pageCompleted,
  homeSearchApi.specialAreaButtonClick,
]

/** What the app only reports. The request log keeps it; nobody answers. */
export default area(clinic => {
  const silence = () => undefined
  for (const path of posted) clinic.post(path, silence)
  for (const path of asked) clinic.get(path, silence)
  clinic.unsigned('POST', videoCallApi.patientVideoEventListener, silence)

  // The log service and the analytics have their own formats.
  const taken = () => new Response(null, { status: 200 })
  clinic.unsigned('POST', '/logstores/:store/track', taken)
  clinic.unsigned('GET', '/sa.gif', taken)
  clinic.unsigned('POST', '/sa.gif', taken)
})
