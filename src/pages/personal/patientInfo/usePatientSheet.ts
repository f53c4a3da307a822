import { computed, onScopeDispose, reactive, ref, watch } from 'vue'
import { trackApiError, trackApiSuccess } from '@/analytics/trackKit'
import { navigateBackOrReLaunch, openPage } from '@/app/openPage'
import { onTicketDropped } from '@/app/ticket'
import { useFault } from '@/components/form/useFault'
import { changePhone, savePatient } from '@/components/patient/requests'
import { useSmsCode } from '@/components/patient/useSmsCode'
import { bus } from '@/runtime/bus'
import { onLoginHere, onUnload, usePage } from '@/runtime/hooks'
import { inSameHands } from '@/runtime/person'
import { useDraft } from '@/runtime/use/useDraft'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { usePatientStore, type PatientRecord } from '@/store/patient'
import { formReports } from './reports'
import { findFault, sheetOf, toRequest, type PatientSheet } from './sheet'
import { findUnsent, forgetUnsent, keepUnsent } from './unsent'

/** The form of a patient, or of a new one. */
export function usePatientSheet(patient?: PatientRecord) {
  const { query } = usePage('pages/personal/patientInfo')
  const { isHere } = useWayOn()
  const store = usePatientStore()
  const sheet = reactive<PatientSheet>(sheetOf(patient))
  const changes = patient && useDraft('patient', patient.patientId, sheet)
  /** Shows what was typed before the login ended, or the app. */
  const resume = () => (changes ? changes.open() : void Object.assign(sheet, findUnsent()))
  resume()
  onLoginHere(resume)
  // Whoever turns back doesn't want the change, unless it is on its way.
  onUnload(() => busy.value || changes?.settle())
  const agreed = ref(false)
  const { faulty, tell } = useFault<keyof PatientSheet>(sheet)

  const reports = formReports(query, !patient)
  reports.opened()

  const phone = useRecord(() => http.get(patientsApi.hasConsultPhone))
  const hasProvenPhone = ref(false)
  /** only of an account whose patients no doctor can call */
  const asksPhone = computed(() => phone.data === false && !hasProvenPhone.value)
  const sms = useSmsCode('changePhone', { noNumber: '请输入手机号' })

  /** missing until a new patient is saved */
  let patientId = patient?.patientId
  // Whoever logs in next may be somebody else.
  onScopeDispose(onTicketDropped(() => (store.patient = undefined)))
  const isStillTheirs = inSameHands()
  /** The entry of a new patient waits for whoever typed it. */
  function keep(): void {
    if (!patientId && isStillTheirs()) keepUnsent(sheet)
  }
  // The phone may end the app at any moment.
  watch(sheet, keep)
  // Whoever leaves while a new patient is saved finds the entry only when that fails.
  onUnload(() => (busy.value && !patient ? forgetUnsent() : keep()))

  async function save(): Promise<void> {
    if (tell(findFault(sheet, { asksPhone: asksPhone.value, agreed: agreed.value }))) return
    if (asksPhone.value) {
      const { phoneNumber, verifyCode } = sheet
      await changePhone({ phoneNumber, verifyCode })
      // The code is used up: whatever happens to the rest, the number isn't asked for again.
      hasProvenPhone.value = true
    }
    const request = { ...toRequest(sheet, patient), patientId }
    const saved = await (patientId ? http.post(patientsApi.editPatientInfo, request) : savePatient(request))
    patientId ||= saved.patientId
    if (changes) changes.settle()
    else forgetUnsent()
    bus.emit('patientsChanged')
    reports.saved(saved.patientId)
    await goOn(saved.patientId)
  }

  const { submit, busy } = useSubmit(() =>
    save().catch(error => {
      keep()
      throw error
    }),
  )

  async function goOn(savedId?: string): Promise<void> {
    if (!(await isHere())) return
    const { doctorId, navigateTo } = query
    const talker = savedId || (navigateTo === 'chat' ? patientId : undefined)
    if (!doctorId || !talker) return void navigateBackOrReLaunch()
    const start = Date.now()
    await openPage('pages/inquiry/chat', { doctorId, patientId: talker }).then(
      result => trackApiSuccess('navigateTo', Date.now() - start, result),
      error => trackApiError('navigateTo', Date.now() - start, error),
    )
  }

  return {
    sheet,
    certified: Boolean(patient?.certificationFinished),
    agreed,
    faulty,
    asksPhone,
    sms,
    submit,
    busy,
  }
}
