/*
 * Loads what the clinic knows of the patient of an order, and saves it at once if that is enough;
 * otherwise the page shows a form, and confirm saves what was typed. Both ways end in save, which
 * leads on to the video order or the chat. needsPhone is set from each loaded record and cleared
 * once a number has been accepted, and the drafts hold the typed person until a save succeeds.
 */
import { computed, reactive, ref, watch } from 'vue'
import { sensorNewConsultProcess } from '@/analytics/consultEvents'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { blankGuardian, blankRealName, type RealName } from '@/components/patient/realName'
import { changePhone } from '@/components/patient/requests'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultConfirmApi } from '@/server/endpoints/consultConfirm'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { PatientDetail } from '@/server/types/patient'
import { ID_CARD_TYPE } from '@/utils/idCard'
import { toPatientRecord } from '../patientRecord'
import { useAnswerDrafts } from '../useAnswerDrafts'

/** Of somebody new the clinic knows nothing that the patient could go on from. */
function personOf(detail: PatientDetail): RealName {
  const blank = blankRealName()
  if (detail.profileType !== 1) return blank
  const { nickName = '', idCardType = blank.idCardType, idCardNumber = '', gender, birthday = '' } = detail
  // Fields that the clinic doesn't send keep their blank values, so the form finds a full
  // guardian.
  const guardian = { ...blankGuardian(), ...detail.guardian }
  return { nickName, idCardType, idCard: idCardNumber, sex: gender, birthday, guardian }
}

/**
 * With another kind of certificate the form is shown, even if its number and the phone number are
 * known.
 */
const isWhole = ({ idCardType, idCard }: RealName, { phoneNumber }: PatientDetail) =>
  idCardType === ID_CARD_TYPE.IDENTITY_CARD && Boolean(idCard && phoneNumber)

/** Who the patient is, for a consultation that is paid and asks for nothing else. */
export function usePatientRecord() {
  const { query } = usePage('pages/consult/completePatientInfo')
  const { orderId, doctorId = '', type } = query
  const { returnTo } = useWayOn()
  const drafts = useAnswerDrafts(query)
  const phone = reactive({ phoneNumber: '', verifyCode: '' })
  const needsPhone = ref(false)

  // A refused save is caught here, so the record still loads and the form opens with the person in
  // it.
  const record = useRecord(async () => {
    const detail = await http.get(consultConfirmApi.getPatientDetail, { orderId })
    report('pages_consultation_patientInfo', detail)
    const person = personOf(detail)
    // Nobody is asked for what the clinic has. If it doesn't take it, the patient sees what it is about.
    if (isWhole(person, detail)) await save(detail, person).catch(showRefusal)
    return { detail, person: drafts.personOr(person) }
  })
  // True until the record is there, and so is isNew: both treat missing data like a patient who
  // still has everything to fill in.
  const wantsCertificate = computed(() => !record.data?.detail.skipCertification)
  const isNew = computed(() => record.data?.detail.profileType !== 1)

  // A function, so that each event takes the value of the moment.
  const aboutPatient = () => ({
    create_patient_click_url: '补填就诊人资料页',
    if_require_identity_verify: wantsCertificate.value,
    follow_up_patient_scene: '',
  })
  function report(event: string, { patientId }: PatientDetail): void {
    const about = { doctorId, type, outpatient_id: patientId, Consultationorder_id: orderId }
    void sensorNewConsultProcess(event, about)
  }

  // Loading the record again decides anew whether a phone number is asked for.
  watch(
    () => record.data,
    data => {
      needsPhone.value = !data?.detail.phoneNumber
      if (isNew.value) sensorTrack(SENSOR_EVENT.CREATE_PATIENT_CLICK, aboutPatient())
    },
  )

  // The order matters: the draft is forgotten only after the clinic has taken the person, so a
  // refusal costs the patient nothing typed. The way on comes last, and uses the patient's id from
  // the answer; if that is missing or empty, the former one stays.
  async function save(detail: PatientDetail, person: RealName): Promise<void> {
    const body = toPatientRecord(person, detail.patientId, !detail.skipCertification)
    const saved = await http.post(patientsApi.editPatientInfo, { ...body, syncSnapshot: true })
    // The clinic may know them by their certificate.
    const patientId = saved?.patientId || detail.patientId
    drafts.forget({ type: 'patientInfo' })
    await (type === 'video'
      ? returnTo('pages/videoChat/order/status', { patientId, doctorId, orderId })
      : returnTo('pages/inquiry/chat', { doctorId, patientId }))
  }

  // The phone number goes first. If it is refused, nothing is reported or saved, and needsPhone
  // stays true for the next try.
  const { submit, busy } = useSubmit(async (detail: PatientDetail, person: RealName) => {
    if (needsPhone.value) {
      await changePhone({ ...phone })
      // The code is used up: should the rest fail, the next try needs none.
      needsPhone.value = false
    }
    // Sent before the save, so a confirmation counts even if the save is then refused.
    report('click_pages_consultation_patientInfo', detail)
    sensorTrack(SENSOR_EVENT.CREATE_PATIENT_RESULT, { ...aboutPatient(), if_new_patient: isNew.value })
    await save(detail, person)
  })

  return {
    record,
    phone,
    needsPhone,
    wantsCertificate,
    busy,
    keep: (person: RealName) => drafts.keep({ type: 'patientInfo', data: person }),
    // A refusal is shown here and doesn't reach the caller.
    confirm: (detail: PatientDetail, person: RealName) => submit(detail, person).catch(showRefusal),
  }
}
