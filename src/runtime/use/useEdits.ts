import { watch } from 'vue'

/**
 * Tells what the patient changes in a form from what the page shows there, which goes through the result:
 *
 *     const show = useEdits(questions, () => drafts.keep(name, questions.value))
 *     show(() => (questions.value = asked))
 */
export function useEdits(form: object, edited: () => void): (show: () => void) => void {
  let isShowing = false
  watch(form, () => isShowing || edited(), { deep: true, flush: 'sync' })
  return show => {
    isShowing = true
    show()
    isShowing = false
  }
}
