import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import type { RealName } from '@/components/patient/realName'
import type { Routes } from '@/runtime/route'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { toPatientRecord } from '../patientRecord'

interface Occasion {
  patientId: string
  /** The clinic knew nothing of the patient when the form was opened. */
  isNew: boolean
  wantsCertificate: boolean
}

const eventOf = ({ wantsCertificate }: Omit<Occasion, 'patientId'>) => ({
  create_patient_click_url: '问诊单-病情信息',
  if_require_identity_verify: wantsCertificate,
  follow_up_patient_scene: '',
})

export function reportNewPatient(occasion: Omit<Occasion, 'patientId'>): void {
  sensorTrack(SENSOR_EVENT.CREATE_PATIENT_CLICK, eventOf(occasion))
}

/** Whoever came by a shared link may be a patient whom the clinic knows: that one gets the link's order. */
export const bindPatient = (
  person: RealName,
  { doctorId = '', msgId = '' }: Routes['pages/consult/patientInfo'],
) =>
  http.get(consultFormApi.inquiryBindPatient, {
    name: person.nickName,
    idcard: person.idCard,
    doctorId,
    msgId,
  })

export async function savePerson(person: RealName, occasion: Occasion): Promise<void> {
  const { patientId, isNew, wantsCertificate } = occasion
  sensorTrack(SENSOR_EVENT.CREATE_PATIENT_RESULT, { ...eventOf(occasion), if_new_patient: isNew })
  await http.post(patientsApi.editPatientInfo, toPatientRecord(person, patientId, wantsCertificate))
}
