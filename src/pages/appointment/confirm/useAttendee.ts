import { computed, ref } from 'vue'
import { countHit } from '@/analytics/clicks'
import { useFault } from '@/components/form/useFault'
import { useNewPatient } from '@/components/patient/newPatient'
import { blankForm, findFault, toRequest, type PatientForm } from '@/components/patient/patientForm'
import {
  addPatientFn,
  apiJumpToWhereFn,
  JUMP_TO_WHERE_TYPE,
  lacksPatient,
  lacksPhone,
} from '@/components/patient/requests'
import { useSmsCode } from '@/components/patient/useSmsCode'
import type { Still } from '@/payment/useCheckout'
import { showToast } from '@/runtime/feedback'
import { useRecord } from '@/runtime/use/useRecord'
import type { ReadinessType } from '@/server/types/patient'

/** Who goes to see the doctor, as far as the clinic misses something of them. */
export function useAttendee(doctorId: string, firstPatient = '') {
  const type = ref<ReadinessType>()
  /** The number at which the hospital reaches the patient is asked for. */
  const asksPhone = ref(false)

  const check = async (patientId: string) => (await apiJumpToWhereFn({ doctorId, patientId })).type
  const readiness = useRecord(async () => (type.value = await check(firstPatient)))

  /** The account has nobody yet: the page asks who it is. */
  const isNew = computed(() => type.value !== undefined && lacksPatient(type.value))
  const needsPhone = computed(() => type.value !== undefined && lacksPhone(type.value))
  const form = useNewPatient()
  const { faulty, tell } = useFault<keyof PatientForm>(form)
  const sms = useSmsCode('addPatient')

  /** Yields whom the patient has typed in; nothing while something is missing. */
  async function add(): Promise<string | undefined> {
    if (tell(findFault(form.value, true, { phone: needsPhone.value, isNameKnown: true }))) return
    // The account may have lost its number meanwhile: the form then asks for one.
    const knewPhone = !needsPhone.value
    if (knewPhone && lacksPhone((type.value = await check('')))) {
      tell({ title: '请输入正确的手机号', field: 'phoneNumber' })
      return
    }
    const added = await addPatientFn(toRequest(form.value, '', knewPhone))
    type.value = added.type
    form.value = blankForm()
    return added.patientId
  }

  /** Whether this patient can be registered. Whoever can't is asked for what is missing. */
  async function isReady(patientId: string, still: Still): Promise<boolean> {
    const due = (type.value = await still(check(patientId)))
    if (due === JUMP_TO_WHERE_TYPE.READY) {
      countHit('appointmentConfirmPageSubmit')
      return true
    }
    if (lacksPatient(due)) showToast({ title: '请完善患者信息', duration: 2000 })
    else asksPhone.value = true
    return false
  }

  return { readiness, isNew, needsPhone, asksPhone, form, faulty, sms, add, isReady }
}
