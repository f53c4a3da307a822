/*
 * Runs the patient page from loading the record to leaving for the next one. A loaded record fills
 * the form through a watcher, and the computed layout and situation decide what must be told.
 * Submitting checks the form, creates the patient if needed, then updates the record or reports a
 * studio visit. Loading and submitting share one handler for refusals, which may ask for the
 * account anew or lead to the chat. The patient's id and phone change on the way, so they are read
 * when needed and not kept.
 */
import { computed, ref, watch } from 'vue'
import { countHit } from '@/analytics/clicks'
import { useFault } from '@/components/form/useFault'
import { changePhone, savePatient } from '@/components/patient/requests'
import { useSmsCode } from '@/components/patient/useSmsCode'
import { forgetSheet } from '@/components/question/useSheet'
import { pageAddress } from '@/runtime/address'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useMask } from '@/runtime/use/useMask'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { olderPatientStepApi } from '@/server/endpoints/olderPatientStep'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { StepPatient } from '@/server/types/patientStep'
import { sheetName } from '../sheetName'
import { findObstacle, mayBeSpecial, monthsOf, type Layout, type Situation } from './checks'
import { creationOf, updateOf, visitOf } from './requests'
import { useFeedback } from './useFeedback'
import { useTold } from './useTold'

const PHONE_TIP = '请注意是否用此号码接听医生来电'

/** The first page of the older form: who is ill, and what hurts. */
export function useStep() {
  const { query } = usePage('pages/secret/step/patientInfo')
  const { doctorId = '', msgId, from, fromPage, platform } = query
  const isStudio = fromPage === 'famousDoctorMeet'
  const isVideo = fromPage === 'isVideoOrder' || query.isVideoOrder === 'true'
  // An address holds only text, so a missing id may arrive as the word "undefined"; it counts as
  // none.
  const patientId = ref(query.patientId === 'undefined' ? '' : (query.patientId ?? ''))
  const ids = () => ({ doctorId, patientId: patientId.value })
  const { returnTo } = useWayOn()
  const mask = useMask(20_000)
  const timer = useTimer()
  const feedback = useFeedback()
  const codes = { new: useSmsCode('addPatient'), known: useSmsCode('changePhone') }

  const { told, show, settle } = useTold()
  const agreed = ref(false)
  // Empty means that the clinic has no number, and then a phone and a code are required.
  const phone = ref('')
  /** the patient has said that the illness is as it was */
  const isSame = ref(false)
  const asksSame = ref(false)
  /** the account is new: the patient's WeChat profile is linked on the way */
  const isFirst = ref(false)
  /** counts how often the account was asked anew what it lacks */
  const round = ref(0)
  let needsHistory = false
  // Keeps a second attempt from creating the patient twice when the creation succeeded but the
  // update after it failed.
  let isCreated = false
  /** whose last treatment the doctor asks about */
  let treated = ''
  const { faulty, tell } = useFault<string>(told)
  // Drafts are kept under this name, so each doctor, patient and kind of visit has its own. For d1
  // and p1 on video it is "d1,p1,false,video".
  const nameOfForm = () => [doctorId, patientId.value, isStudio && 'studio', isVideo && 'video'].join()

  const ask = (): Promise<StepPatient> =>
    isStudio
      ? http.get(patientsApi.meetPatientInfo, ids())
      : http.get(olderPatientStepApi.selfMsg, { ...ids(), ...(isVideo && { isVideoOrder: true }) })
  const record = useRecord(async (): Promise<StepPatient> => {
    // The reason is explained here and thrown again, so that the load still counts as failed.
    const patient = await ask().catch(reason => {
      explain(reason)
      throw reason
    })
    return { ...patient, ...(platform === 'yunqiao' && { phoneFloatTip: PHONE_TIP }) }
  })
  watch(
    () => record.data,
    patient => {
      if (!patient) return
      // Must come before show and the feedback load: both the name of the drafts and the ids read
      // this value.
      patientId.value = patient.patientId
      phone.value = patient.patientMobile ?? ''
      // Once a record has asked for the history, a later one can't withdraw it.
      needsHistory ||= Boolean(patient.isConditionData)
      show(patient, nameOfForm())
      // Loading feedback wipes its answers, so a reload for the same patient must not repeat it.
      if (isStudio || treated === patient.patientId) return
      treated = patient.patientId
      feedback.load(ids()).catch(() => undefined)
    },
  )
  if (!isStudio && !isVideo) feedback.askPaste(doctorId).catch(() => undefined)
  countHit('patientInfoPageAccess')

  const layout = computed<Layout>(() => {
    const { certificationFinished, canEditPatientInfo } = record.data ?? {}
    // Until a record is there, certification counts as missing: outside the studio the layout
    // starts as realName.
    if (!isStudio && !certificationFinished) return 'realName'
    return canEditPatientInfo ? 'new' : 'known'
  })
  // Wider than the layout "new": someone who isn't certified gets the realName layout and may
  // still have to be created.
  const isNew = computed(() => isFirst.value || record.data?.canEditPatientInfo)
  const months = computed(() =>
    layout.value === 'known' ? Number(record.data?.patientMonths ?? 0) : monthsOf(told.person),
  )
  // Once the patient confirms the illness, lastDisease is undefined. The trimmed text can't equal
  // that, so findObstacle goes on to height and weight instead of answering "unchanged" again.
  const situation = computed<Situation>(() => ({
    layout: layout.value,
    isStudio,
    hasPhone: phone.value !== '',
    mayBeSpecial: mayBeSpecial(told.person.sex, months.value),
    needsHistory,
    agreed: agreed.value,
    lastDisease: isSame.value ? undefined : record.data?.disease,
    lacksDays: Boolean(feedback.state.paste.showPasteQuestion && !feedback.state.days),
  }))

  /** Whether everything is there; else the patient reads what isn't. */
  function isComplete(): boolean {
    // Feedback is checked before the form and praise after it, so the patient reads one fault at a
    // time.
    if (!isStudio && tell(feedback.findFault())) return false
    const obstacle = findObstacle(told, situation.value)
    asksSame.value = obstacle === 'unchanged'
    // Not a fault to read but a question to the patient, which asksSame puts; sayItIsSame answers
    // it.
    if (obstacle === 'unchanged') return false
    return !tell(obstacle) && (isStudio || !tell(feedback.findPraiseFault()))
  }

  async function create(): Promise<void> {
    const saved = await savePatient(creationOf(told, situation.value))
    patientId.value = saved.patientId
    isCreated = true
    takePhone()
  }

  /** A code counts once: another attempt goes without. */
  function takePhone(): void {
    // With the phone filled in, update doesn't try to change it again using a code that is already
    // spent.
    phone.value ||= told.phoneNumber
    told.verifyCode = ''
  }

  async function update(patient: StepPatient): Promise<void> {
    if (!phone.value) {
      const { phoneNumber, verifyCode } = told
      await changePhone({ phoneNumber, verifyCode })
      takePhone()
    }
    // The record was read before any creation or change of phone, so the current id and number
    // must replace its own.
    const person = { ...patient, patientId: patientId.value, patientMobile: phone.value }
    countHit('patientInfoPageSubmit')
    if (isStudio) {
      await http.post(patientsApi.submitMeetPatientInfo, visitOf(person, told, months.value, doctorId))
      settle()
      return returnTo('pages/inquiry/chat', { ...ids(), topicId: '' })
    }
    // Sent before the update and not awaited: a refused update doesn't take the feedback back.
    feedback.send(ids())
    const body = updateOf(person, told, months.value, { layout: layout.value, doctorId, msgId, isVideo })
    const reply = await http.post(olderPatientStepApi.updateInfo, body)
    feedback.sendDays(ids())
    // Drafts go only after the clinic has accepted the update; a failure above leaves what was
    // typed. No name is passed, because a creation may have changed the id since the drafts were
    // named.
    settle()
    // What follows begins anew, too: answers of an earlier consultation that ended before they were sent.
    const sheet = { ...ids(), msgId: reply.msgId, isVideoOrder: String(isVideo) }
    // The name must match the one that the sheet page builds from its address. That is why the
    // flag is turned into text: sheetName compares it with "true".
    forgetSheet(sheetName(sheet))
    const next = reply.autoSend ? 'pages/secret/step/sheet' : 'pages/secret/step/tonguePic'
    const source = { source: 'inquiryFlow', isVideoOrder: isVideo, from: from === 'chat' ? from : undefined }
    await returnTo(pageAddress(next, { msgId: reply.msgId ?? '', ...ids(), ...source }))
  }

  function explain(reason: unknown): void {
    const { name, message = '' } = refusal(reason, olderPatientStepApi.updateInfo)
    // These two refusals are shown as well, since the code runs on to showRefusal; the new request
    // waits two seconds.
    if (name === 'STALE_ACCOUNT' || name === 'STALE_PATIENT') timer.after(2000, askAnew)
    if (name !== 'TO_CHAT') return showRefusal(reason)
    // The name is given because a refused load never reached show, and settle would have no name
    // of its own.
    settle(nameOfForm())
    showToast({ title: message, duration: 2000 })
    timer.after(2000, () => void returnTo('pages/inquiry/chat', { ...ids(), topicId: '' }))
  }

  /** What the account lacked is no longer true. */
  function askAnew(): void {
    isFirst.value = false
    // The id is dropped so that the account is asked without it; a patient created on this page
    // keeps theirs.
    if (!isCreated) patientId.value = ''
    round.value++
    void record.load()
  }

  const { submit, busy } = useSubmit(async () => {
    const patient = record.data
    // The mask comes after this check, so an incomplete form is never covered.
    if (!patient || !isComplete()) return
    mask.cover('提交中')
    try {
      if (isNew.value && !isCreated) await create()
      await update(patient)
    } catch (reason) {
      explain(reason)
    } finally {
      mask.uncover()
    }
  })

  function sayItIsSame(): void {
    asksSame.value = false
    // Must be set before submitting, since the check reads it through situation.
    isSame.value = true
    void submit()
  }

  return {
    record,
    told,
    agreed,
    phone,
    patientId,
    doctorId,
    layout,
    months,
    situation,
    faulty,
    feedback,
    sms: computed(() => (isNew.value ? codes.new : codes.known)),
    isFirst,
    round,
    mode: { isStudio, isVideo },
    asksSame,
    sayItIsSame,
    busy,
    submit,
  }
}
