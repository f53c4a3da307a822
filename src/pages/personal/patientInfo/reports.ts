/*
 * Sends the analytics events of one patient form, when it opens and when it is saved. Both moments
 * also go through `tell`, which adds an event with properties fetched from the server, but only
 * for a visit that carries a `trackId`.
 */
import { CREATE_PATIENT_RESULT, PAGES_PATIENTINFO_DETAIL } from '@/analytics/events'
import { sensorTrack, trackUnlessFromMessage } from '@/analytics/sensor'
import type { Routes } from '@/runtime/route'
import { reportsApi } from '@/server/endpoints/reports'
import { http } from '@/server/http'

const variants: Partial<Record<string, string>> = { 1: 'B版', 2: 'A版' }

/** What events tell of one patient's form. */
export function formReports(
  { trackId, effectiveText = '', enterSource, entry_scene, doctorId }: Routes['pages/personal/patientInfo'],
  isNew: boolean,
) {
  /** For a page that a tracked message opened. */
  async function tellMessage(event: string): Promise<void> {
    if (!trackId) return
    const properties = await http.get(reportsApi.trackId, { trackId, event })
    // '1' is reported as B版 and '2' as A版; any other text, the default '' included, becomes 非AB.
    sensorTrack(event, { ...properties, effective_text: variants[effectiveText] ?? '非AB' })
  }
  // Nobody waits for this event, and a failed request only loses the event, not the form.
  const tell = (event: string) => void tellMessage(event).catch(() => undefined)

  return {
    opened() {
      trackUnlessFromMessage(PAGES_PATIENTINFO_DETAIL, { if_new_patient: isNew, follow_up_patient_scene: '' })
      tell('PatientInfo_filling')
    },
    saved(patientId: string) {
      tell('PatientInfo_filling_successful_submission')
      sensorTrack(CREATE_PATIENT_RESULT, {
        if_new_patient: isNew,
        create_patient_click_url: '患者资料页',
        follow_up_patient_scene: enterSource ? entry_scene : '',
        doctorId,
        patientId,
      })
    },
  }
}
