import { showToast } from '@/runtime/feedback'

/** Sex and birth date follow from the identity number, and can't be chosen. */
export const tellSettled = (): void => showToast({ title: '已根据身份证号自动匹配' })
