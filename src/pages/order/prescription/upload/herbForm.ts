import type { PrescInfoVO } from '@/server/types/prescriptionOrder'

type Kind = NonNullable<PrescInfoVO['prescriptionHerbStatusVOList']>[number]

export interface HerbForm {
  form: PrescInfoVO
  kind: Kind
}

export const choiceText = ({ showText }: Pick<Kind, 'showText'>): string =>
  showText === '不限' ? '不限剂型' : showText

/** As the patient reads it: "丸剂（水丸）", or the form alone where it has one kind. */
export function herbFormText({ form, kind }: HerbForm): string {
  const hasKinds = (form.prescriptionHerbStatusVOList?.length ?? 0) > 1
  return hasKinds ? `${form.showText}（${choiceText(kind)}）` : form.showText
}

/** What the clinic proposes, if it is whole. */
export function proposedForm(forms: readonly PrescInfoVO[] = []): HerbForm | undefined {
  const form = forms.find(({ selected }) => selected)
  const kind = form?.prescriptionHerbStatusVOList?.find(({ selected }) => selected)
  return form && kind && { form, kind }
}
