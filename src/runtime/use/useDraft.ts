import { createDrafts } from '../drafts'
import { useEdits } from './useEdits'

/**
 * A form that outlives the app, which a phone may end at any moment:
 *
 *     const draft = useDraft('invoice', orderId, form)
 *     draft.open()
 *     await http.post(invoiceApi.apply, form)
 *     draft.settle()
 */
export function useDraft<Form extends object>(
  kind: string,
  name: string,
  form: Form,
  lasting?: (form: Partial<Form>) => Partial<Form>,
) {
  const drafts = createDrafts<Partial<Form>>(kind, lasting)
  let isSettled = false
  const show = useEdits(form, () => isSettled || drafts.keep(name, form))

  return {
    /** Shows what the clinic knows, and over it what the patient has typed before. */
    open: (known?: Partial<Form>) => show(() => Object.assign(form, known, drafts.of(name))),
    /** The clinic has it, or the patient doesn't want it. */
    settle(): void {
      isSettled = true
      drafts.forget(name)
    },
  }
}
