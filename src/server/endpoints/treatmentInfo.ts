import { get } from '../endpoint'
import type { TreatmentPlanDetail } from '../types/herbOrder'

interface OnePrescription {
  /** empty: the first of the plan */
  diagnosisId: string
  /** under which the whole plan is known */
  unionDiagnosisId: string
  numberOfCopies: number | ''
}

/** The treatment plan that a doctor wrote. */
export const treatmentInfoModule = {
  treatmentInfo: get<OnePrescription, TreatmentPlanDetail>('/patientApi/prescription/baseInfo'),
}
