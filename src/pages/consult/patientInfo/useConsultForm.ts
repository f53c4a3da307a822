import { computed, ref, shallowRef, watch } from 'vue'
import { sensorNewConsultProcess } from '@/analytics/consultEvents'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { openPage } from '@/app/openPage'
import { invitationAddress } from '@/app/webPages'
import type { RealName } from '@/components/patient/realName'
import { usePage } from '@/runtime/hooks'
import { getCurrentPages } from '@/runtime/pages'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { inquiryInfoApi } from '@/server/endpoints/inquiryInfo'
import { patientCouponApi } from '@/server/endpoints/patientCoupon'
import { setDoctorShareType } from '@/server/doctorMeeting'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { ConsultStep } from '@/server/types/inquiry'
import { handedOn, inquiryFillType, inquiryOf } from '../consultQuery'
import { toPatientRecord } from '../patientRecord'
import { answersOf, fieldsOf, nextPage, type Answer, type Answers } from './answers'

/** The patient has nothing more to say on this page. */
interface Done {
  type: 'done'
}

/** The first page of a consultation's form. The clinic says which steps there are; each goes there once it is confirmed. */
export function useConsultForm() {
  const { query } = usePage()
  setDoctorShareType(query.doctorId, query.fromShare)
  const { isHere, leaveFor } = useWayOn()
  const startTime = String(Date.now())
  const isShared = inquiryOf(query).isWeChatSharing
  /** A shared link's order is known once its patient is. */
  let bound: { orderId?: string; patientId?: string } = {}

  const answers = shallowRef<Answers>()
  /** reached so far; the last one is open */
  const steps = shallowRef<readonly ConsultStep[]>([])
  const isEdited = ref(false)

  const inquiry = () => ({ ...inquiryOf(query), ...(bound.orderId && { orderId: bound.orderId }) })
  const record = useRecord(async () => {
    if (isShared && !query.claimed && !(await http.get(inquiryInfoApi.isNotNeedWXNickname))) {
      const { fullPath } = getCurrentPages()[0]
      await leaveFor('pages/common/webView', { webView: invitationAddress(fullPath, query.doctorId) })
      return undefined
    }
    return http.get(inquiryInfoApi.getPatientInquiryInfo, inquiry())
  })
  const ids = computed(() => ({
    orderId: bound.orderId || query.orderId || record.data?.orderId || '',
    patientId: bound.patientId || record.data?.patientId || '',
    doctorId: record.data?.doctorId || query.doctorId || '',
  }))
  const wantsCertificate = computed(() => !record.data?.patientBaseInfoVO.skipCertification)
  const next = computed(() => record.data && nextPage(record.data))
  const buttonText = computed(() => (next.value === 'pages/consult/confirmPage' ? '提交' : '下一步'))

  let isNewPatient: boolean | undefined

  watch(
    () => record.data,
    info => {
      if (!info) return
      if (info.inquiryComplete) return leaveForChat()
      const { patientBaseInfoVO } = info
      answers.value = answersOf(patientBaseInfoVO, answers.value)
      steps.value = patientBaseInfoVO.progress ?? []
      if (isNewPatient === undefined) {
        isNewPatient = patientBaseInfoVO.profileType !== 1
        reportOpened(isNewPatient)
      }
    },
  )

  function leaveForChat(): void {
    const { doctorId, patientId } = ids.value
    void leaveFor('pages/inquiry/chat', { doctorId, patientId })
  }

  function report(event: string, properties: object = {}): void {
    const { doctorId, orderId, patientId } = ids.value
    void sensorNewConsultProcess(event, {
      doctorId,
      Consultationorder_id: orderId,
      outpatient_id: patientId,
      type: record.data?.inquiryType,
      if_form_complete: inquiryFillType(query),
      ...properties,
    })
  }

  const aboutPatient = () => ({
    create_patient_click_url: '问诊单-病情信息',
    if_require_identity_verify: wantsCertificate.value,
    follow_up_patient_scene: '',
  })

  function reportOpened(isNew: boolean): void {
    report('pages_form_patientInfo')
    if (isNew) sensorTrack(SENSOR_EVENT.CREATE_PATIENT_CLICK, aboutPatient())
  }

  /** Who opened a shared link may be a patient whom the clinic knows: then there is nothing to save. */
  async function bindPatient({ nickName: name, idCard: idcard }: RealName): Promise<boolean> {
    const { doctorId = '', msgId = '' } = query
    const { hasIdCard, ...found } = await http.get(inquiryInfoApi.inquiryBindPatient, {
      name,
      doctorId,
      idcard,
      msgId,
    })
    bound = found
    return hasIdCard
  }

  async function savePerson(person: RealName): Promise<void> {
    if (isShared && (await bindPatient(person))) return
    sensorTrack(SENSOR_EVENT.CREATE_PATIENT_RESULT, { ...aboutPatient(), if_new_patient: isNewPatient })
    await http.post(
      patientCouponApi.editPatientInfo,
      toPatientRecord(person, ids.value.patientId, wantsCertificate.value),
    )
  }

  async function commit(answer: Answer | Done): Promise<readonly ConsultStep[] | undefined> {
    if (answer.type === 'patientInfo') await savePerson(answer.data)
    const { progress } = await http.post(inquiryInfoApi.updatePatientInquiryInfo, {
      ...inquiry(),
      orderId: ids.value.orderId,
      commitType: 'PATIENT_INFO',
      patientBaseInfoVO: { currentProgress: answer.type, ...(answer.type !== 'done' && fieldsOf(answer)) },
    })
    return progress
  }

  function keep(answer: Answer): void {
    if (answers.value) answers.value = { ...answers.value, [answer.type]: answer }
  }

  const { submit: confirm, busy } = useSubmit(async (answer: Answer | Done) => {
    isEdited.value = true
    const progress = await commit(answer)
    if (answer.type !== 'done') keep(answer)
    // Who somebody is decides what else is asked.
    if (answer.type === 'patientInfo') return void (await record.load())
    if (!progress) return
    steps.value = progress
    if (answer.type === 'done') await goOn()
  })

  /** Changes a step that was confirmed before. It shows at once, and is taken back if the clinic doesn't get it. */
  async function change(answer: Answer): Promise<void> {
    isEdited.value = true
    const former = answers.value?.[answer.type]
    keep(answer)
    try {
      await commit(answer)
    } catch (error) {
      showRefusal(error)
      if (former && answers.value?.[answer.type] === answer) keep(former)
    }
  }

  async function goOn(): Promise<void> {
    if (!next.value || !isHere()) return
    const isLast = next.value === 'pages/consult/confirmPage'
    await openPage(next.value, {
      ...handedOn({ ...query, orderId: ids.value.orderId, startTime }),
      ...(!isLast && { skipStep: query.skipStep ?? 1 }),
    })
    report('click_pages_form', { pages_form: '病情信息页', click_pages_form_button: buttonText.value })
  }

  return {
    record,
    answers,
    steps,
    isEdited,
    wantsCertificate,
    buttonText,
    busy,
    confirm: (answer: Answer | Done) => confirm(answer).catch(showRefusal),
    change,
  }
}
