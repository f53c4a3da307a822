/*
 * Sends the analytics events of the patient form, each with the page and the entry source it was
 * reached from.
 */
import { SENSOR_SOURCE_MESSAGE_TYPE } from '@/analytics/labels'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { getRouteInfo } from '@/app/routeInfo'
import { topPage } from '@/runtime/pages'

/**
 * Read anew for each event, so it describes the page on top at that moment; an absent or unknown
 * `enterSource` gives an empty scene.
 */
const scene = () => ({
  create_patient_click_url: getRouteInfo().zh_url,
  follow_up_patient_scene: SENSOR_SOURCE_MESSAGE_TYPE[topPage()?.query.enterSource ?? ''] ?? '',
})

/** The form of a patient came into sight. */
export function reportPatientForm(isNew: boolean): void {
  sensorTrack(SENSOR_EVENT.CREATE_PATIENT_POP_UP, { ...scene(), if_new_patient: isNew })
  if (isNew) sensorTrack(SENSOR_EVENT.CREATE_PATIENT_CLICK, scene())
}

export function reportSavedPatient(isNew: boolean): void {
  sensorTrack(SENSOR_EVENT.CREATE_PATIENT_RESULT, { ...scene(), if_new_patient: isNew })
}
