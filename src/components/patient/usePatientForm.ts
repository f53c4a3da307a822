import { reactive, toRefs, watch } from 'vue'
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
  /** The entries were saved or dropped. They stay in sight until the panel is gone. */
  let isDone = true
  keepTypedPatient(() => state.form)

  watch(
    () => state.visible,
    visible => visible && reportPatientForm(!state.isModify),
  )

  /** Without a patient it goes on with what was typed and neither saved nor dropped. */
  function open(patient?: Partial<PatientForm>) {
    if (patient) state.form = { ...blankForm(), ...patient }
    else if (isDone) state.form = typedPatient()
    isDone = false
    state.visible = true
  }

  function close() {
    state.visible = false
    isDone = true
    if (!state.form.patientId) forgetTypedPatient()
  }

  return { ...toRefs(state), open, close }
}
