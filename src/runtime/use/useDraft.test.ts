/*
 * Opens one draft in several forms, one after the other.
 */
import { expect, it } from 'vitest'
import { reactive } from 'vue'
import { useDraft } from './useDraft'

/** Each call stands for another start of the app. */
function start() {
  const form = reactive({ disease: '', supplement: '', idCard: '' })
  // `idCard` is not among what lasts, so the next start shows the clinic's value instead of the
  // typed one.
  const draft = useDraft('test', 'order 1', form, ({ disease, supplement }) => ({ disease, supplement }))
  draft.open({ supplement: '青霉素过敏', idCard: '110***' })
  return { form, draft }
}

it('gives back what was typed, over what the clinic knows, until it is sent', () => {
  const { form } = start()
  Object.assign(form, { disease: '咽炎一年', idCard: '11010519491231002X' })

  const next = start()
  expect(next.form).toEqual({ disease: '咽炎一年', supplement: '青霉素过敏', idCard: '110***' })
  // Forgets the draft and stops the keeping, so a third start finds no disease.
  next.draft.settle()
  next.form.disease = ''
  expect(start().form.disease).toBe('')
})
