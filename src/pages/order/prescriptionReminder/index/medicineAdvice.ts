import type { DoctorAdviceOrderInfo } from '@/server/types/herbCare'

/** What the clinic tells whoever takes a medicine of a form, where the doctor says nothing. */
export interface FollowNoticeEntry {
  /** one form, or several on lines of their own */
  drugType: string
  eatBan?: string
  eatNotice?: string
}

const isFor = ({ drugType }: FollowNoticeEntry, form: string): boolean =>
  drugType.includes('\n') ? drugType.split('\n').includes(form) : drugType.includes(form)

/** By what the patient reads it under. The doctor's own advice stands for all of the clinic's. */
export function medicineAdvice(
  { prescriptionInfo: own = {}, pharmacyInfo }: DoctorAdviceOrderInfo,
  entries: readonly FollowNoticeEntry[] = [],
): Record<string, string | undefined> {
  if (own.medicineTaboo || own.dosingTime || own.footnote) {
    return {
      用药禁忌: own.medicineTaboo,
      服药时间: own.dosingTime,
      补充说明: own.footnote,
      服药说明: own.notice,
    }
  }
  const form = pharmacyInfo?.herbTypeStr
  const entry = form ? entries.find(entry => isFor(entry, form)) : undefined
  return { 用药禁忌: entry?.eatBan, 服药说明: entry?.eatNotice }
}
