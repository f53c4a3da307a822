import { nextTick, ref, watch } from 'vue'
import { showToast, type Toast } from '@/runtime/feedback'

/** What keeps a form from being sent, and the field that it is about. */
export type Fault<Field extends string> = Toast & { field?: Field }

type Check<Field> = [isWrong: unknown, title: string, field?: Field, duration?: number]

/** The first of a form's checks that finds something. */
export function firstFault<Field extends string>(...checks: Check<Field>[]): Fault<Field> | undefined {
  const found = checks.find(([isWrong]) => isWrong)
  return found && { title: found[1], field: found[2], duration: found[3] }
}

/** Tells the patient of a form's fault. Its field stays marked until the patient changes something. */
export function useFault<Field extends string>(form: object) {
  const faulty = ref<Field>()
  watch(form, () => (faulty.value = undefined), { deep: true })

  /** Says whether there was one. */
  function tell(fault: Fault<Field> | undefined): boolean {
    faulty.value = undefined
    if (!fault) return false
    showToast(fault)
    // The same field anew: it comes back into sight.
    void nextTick(() => (faulty.value = fault.field))
    return true
  }

  return { faulty, tell }
}
