import { reportApi } from '@/server/endpoints/reports'
import { videoCallApi } from '@/server/endpoints/videoCall'
import { area } from '../clinic.ts'

/** What the app only reports. The request log keeps it; nobody answers. */
export default area(clinic => {
  const silence = () => undefined
  for (const name of ['frontMonitor', 'pageStatusClick', 'commonPvClick']) {
    clinic.post(`/patientApi/bigData/${name}`, silence)
  }
  for (const name of [
    'simplePvClick',
    'wechatIndexClick',
    'doctorListClick',
    'pageCompleted',
    'specialAreaButtonClick',
  ]) {
    clinic.get(`/patientApi/bigData/${name}`, silence)
  }
  clinic.post(reportApi.analyticsMsgEntry, silence)
  clinic.get('/patientApi/sensorsData/analytics/trackId', silence)
  clinic.unsigned('POST', videoCallApi.patientVideoEventListener, silence)

  // The log service and the analytics have their own formats.
  const taken = () => new Response(null, { status: 200 })
  clinic.unsigned('POST', '/logstores/:store/track', taken)
  clinic.unsigned('GET', '/sa.gif', taken)
  clinic.unsigned('POST', '/sa.gif', taken)
})
