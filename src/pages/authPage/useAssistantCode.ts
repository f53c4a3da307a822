/*
 * Asks for the code with the doctor and state from the query of whichever of the two pages is
 * open, and yields it as a record.
 */
import { sensorTrack } from '@/analytics/sensor'
import { globalData } from '@/app/globalData'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { landingApi } from '@/server/endpoints/landing'
import { http } from '@/server/http'

/** The code by which a patient finds a doctor's assistant at WeChat. */
export function useAssistantCode() {
  const {
    doctorId = '',
    state,
    talkPageType,
  } = usePage('pages/authPage/workWXCode', 'pages/authPage/workWXCodeApp').query
  return useRecord(async () => {
    const query = { doctorId, state: state || undefined, talkPageType }
    const code = await http.post(landingApi.doctorWorkWXQr, undefined, { query })
    // Reached only when the code has come. The doctor named in the answer goes before the one in
    // the query.
    sensorTrack('qr_code_follow_entry', {
      doctor_id: code.doctorId ?? doctorId,
      enterprise_userid: code.userId ?? '',
      patient_id: code.personId ?? '',
      os: globalData.os,
    })
    return code
  })
}
