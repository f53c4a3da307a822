import { ref, watch, type Ref } from 'vue'
import { createDrafts } from '@/runtime/drafts'
import { onLoginHere } from '@/runtime/hooks'
import { blankForm, type PatientForm } from './patientForm'

const drafts = createDrafts<PatientForm>('new patient')

/** Somebody new as far as they were typed in, on whichever page, and neither saved nor dropped. */
export const typedPatient = (): PatientForm => drafts.of('') ?? blankForm()

export const forgetTypedPatient = (): void => drafts.forget('')

/** Whom the clinic knows isn't new. */
export function keepTypedPatient(form: () => PatientForm): void {
  watch(form, person => person.patientId || drafts.keep('', person), { deep: true, flush: 'sync' })
}

/** The form of somebody new, for a page that asks for them in its own text. */
export function useNewPatient(): Ref<PatientForm> {
  const form = ref(typedPatient())
  keepTypedPatient(() => form.value)
  onLoginHere(() => (form.value = typedPatient()))
  return form
}
