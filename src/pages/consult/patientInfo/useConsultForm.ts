import { computed, ref, shallowRef, watch } from 'vue'
import { openPage } from '@/app/openPage'
import { invitationAddress } from '@/app/webPages'
import type { RealName } from '@/components/patient/realName'
import { usePage } from '@/runtime/hooks'
import { getCurrentPages } from '@/runtime/pages'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { setDoctorShareType } from '@/server/doctorMeeting'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { ConsultStep, PatientInquiryInfo } from '@/server/types/inquiry'
import { handedOn, inquiryOf } from '../consultQuery'
import { formEvents } from '../formEvents'
import { leaveForm } from '../leaveForm'
import { useAcceptance } from '../useAcceptance'
import { useAnswerDrafts } from '../useAnswerDrafts'
import { answersOf, fieldsOf, nextPage, type Answer, type Answers } from './answers'
import { bindPatient, reportNewPatient, savePerson } from './person'

/** The patient has nothing more to say on this page. */
interface Done {
  type: 'done'
}

/** A form without a step would leave the patient before an empty page: they ask again. */
function withSteps(info: PatientInquiryInfo | null): PatientInquiryInfo {
  if (info?.inquiryComplete || info?.patientBaseInfoVO?.progress?.length) return info
  throw new Error('The clinic names no step of the form.')
}

/** The first page of a consultation's form. The clinic says which steps there are; each goes there once it is confirmed. */
export function useConsultForm() {
  const { query } = usePage('pages/consult/patientInfo')
  setDoctorShareType(query.doctorId, query.fromShare)
  const { isHere, leaveFor } = useWayOn()
  const accepted = useAcceptance(query)
  const startTime = String(Date.now())
  const drafts = useAnswerDrafts(query)

  const answers = shallowRef<Answers>()
  /** reached so far; the last one is open */
  const steps = shallowRef<readonly ConsultStep[]>([])
  const isEdited = ref(false)

  let inquiry = inquiryOf(query)
  const record = useRecord(async () => {
    if (inquiry.isWeChatSharing && !query.claimed && !(await http.get(consultFormApi.isNotNeedWXNickname))) {
      const { fullPath } = getCurrentPages()[0]
      await leaveFor('pages/common/webView', { webView: invitationAddress(fullPath, query.doctorId) })
      return undefined
    }
    return withSteps(await http.get(consultFormApi.getPatientInquiryInfo, inquiry))
  })
  const report = formEvents(query, () => ({
    ...record.data,
    orderId: record.data?.orderId || inquiry.orderId,
  }))

  const wantsCertificate = computed(() => !record.data?.patientBaseInfoVO.skipCertification)
  const next = computed(() => record.data && nextPage(record.data))
  const buttonText = computed(() => (next.value === 'pages/consult/confirmPage' ? '提交' : '下一步'))

  let isNew: boolean | undefined
  watch(
    () => record.data,
    info => info && take(info),
  )

  async function take({ patientBaseInfoVO: base, ...info }: PatientInquiryInfo): Promise<void> {
    const { doctorId, patientId } = info
    if (info.inquiryComplete) {
      if (await isHere()) void leaveForm('pages/inquiry/chat', { doctorId, patientId })
      return
    }
    if (info.orderId) inquiry = { ...inquiry, orderId: info.orderId }
    answers.value = answersOf(base, answers.value)
    steps.value = base.progress
    resume(answers.value, base.progress.at(-1))
    if (isNew !== undefined) return
    isNew = base.profileType !== 1
    report('pages_form_patientInfo', { type: info.inquiryType })
    if (isNew) reportNewPatient({ isNew, wantsCertificate: wantsCertificate.value })
  }

  /** The patient goes on in the middle of the open step. */
  function resume({ patientInfo }: Answers, open?: ConsultStep): void {
    const draft = drafts.of(open)
    if (open === 'patientInfo') keep({ ...patientInfo, data: drafts.personOr(patientInfo.data) })
    else if (draft) keep(draft)
  }

  async function takePerson(person: RealName): Promise<void> {
    let patientId = record.data?.patientId ?? ''
    if (inquiry.isWeChatSharing) {
      const bound = await bindPatient(person, query)
      inquiry = { ...inquiry, orderId: bound.orderId }
      if (bound.hasIdCard) return
      patientId = bound.patientId
    }
    await savePerson(person, { patientId, isNew: isNew ?? true, wantsCertificate: wantsCertificate.value })
  }

  async function commit(answer: Answer | Done): Promise<readonly ConsultStep[] | undefined> {
    if (answer.type === 'patientInfo') await takePerson(answer.data)
    const fields = { currentProgress: answer.type, ...(answer.type !== 'done' && fieldsOf(answer)) }
    const body = { ...inquiry, commitType: 'PATIENT_INFO', patientBaseInfoVO: fields } as const
    const reply = await accepted(http.post(consultFormApi.updatePatientInquiryInfo, body))
    return reply?.progress
  }

  function keep(answer: Answer): void {
    if (answers.value) answers.value = { ...answers.value, [answer.type]: answer }
  }

  /** Changes on their way to the clinic; each yields whether it has arrived. */
  const changes = new Set<Promise<boolean>>()

  const { submit: confirm, busy } = useSubmit(async (answer: Answer | Done) => {
    isEdited.value = true
    // The doctor must not read a former answer: whoever goes on with a change that was refused has seen it.
    if (answer.type === 'done' && (await Promise.all(changes)).includes(false)) return
    const progress = await commit(answer)
    if (answer.type !== 'done') {
      keep(answer)
      drafts.forget(answer)
    }
    // Who somebody is decides what else is asked.
    if (answer.type === 'patientInfo' || !progress) return void (await record.load())
    steps.value = progress
    if (answer.type === 'done') await goOn()
  })

  /**
   * Changes a step that was confirmed before. It shows at once, and is taken back if the clinic doesn't get it. Whoever
   * tries again finds their words.
   */
  function change(answer: Answer): void {
    const arrival = replace(answer).finally(() => changes.delete(arrival))
    changes.add(arrival)
  }

  async function replace(answer: Answer): Promise<boolean> {
    isEdited.value = true
    const former = answers.value?.[answer.type]
    keep(answer)
    drafts.keep(answer)
    try {
      await commit(answer)
      drafts.forget(answer)
      return true
    } catch (error) {
      showRefusal(error)
      // A phone number is there already: it has gone by its own way.
      const isLost = answer.type !== 'phoneInfo' && answers.value?.[answer.type] === answer
      if (former && isLost) keep(former)
      return false
    }
  }

  async function goOn(): Promise<void> {
    if (!next.value || !(await isHere())) return
    const isLast = next.value === 'pages/consult/confirmPage'
    await openPage(next.value, {
      ...handedOn({ ...query, orderId: inquiry.orderId, startTime }),
      ...(!isLast && { skipStep: query.skipStep ?? 1 }),
    })
    report('click_pages_form', {
      type: record.data?.inquiryType,
      pages_form: '病情信息页',
      click_pages_form_button: buttonText.value,
    })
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
    drafts,
  }
}
