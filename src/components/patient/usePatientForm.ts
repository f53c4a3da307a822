import { reactive, toRefs, watch } from 'vue'
import { inSameHands } from '@/runtime/person'
import { reportPatientForm } from './patientEvents'
import { forgetTypedPatient, keepTypedPatient, typedPatient } from './newPatient'
import { blankForm, type PatientForm } from './patientForm'

/** A form for one patient that opens and closes. */
export function usePatientForm(firstTitle: string) {
  const state = reactive({
    title: firstTitle,
    visible: false,
    /** a known patient is corrected */
    isModify: false,
    form: blankForm(),
    agreed: false,
  })
  /** The entries are neither saved nor dropped, nor another person's. Until the panel is gone they stay in sight. */
  let isUnderWay = () => false
  keepTypedPatient(() => state.form)

  watch(
    () => state.visible,
    visible => visible && reportPatientForm(!state.isModify),
  )

  /** Without a patient it goes on with what was typed and neither saved nor dropped. */
  function open(patient?: Partial<PatientForm>) {
    if (patient) state.form = { ...blankForm(), ...patient }
    else if (!isUnderWay()) state.form = typedPatient()
    isUnderWay = inSameHands()
    state.visible = true
  }

  function close() {
    state.visible = false
    isUnderWay = () => false
    if (!state.form.patientId) forgetTypedPatient()
  }

  return { ...toRefs(state), open, close }
}
