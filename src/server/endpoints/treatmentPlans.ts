import { get, refusing } from '../endpoint'
import type { DiagnosisDetail, TreatmentPlanDetail } from '../types/herbOrder'

interface OnePrescription {
  /** empty: the first of the plan */
  diagnosisId: string
  /** under which the whole plan is known */
  unionDiagnosisId: string
  numberOfCopies: number | ''
}

/** What doctors have prescribed, to be read. */
export const treatmentPlansApi = {
  diagnosisInfo: get<{ diagnosisId: string; firstPresc: '1'; oc: 'alipay' }, DiagnosisDetail | undefined>(
    '/patientApi/diagnosis/getDiagnosisInfo',
  ),
  treatmentInfo: refusing(get<OnePrescription, TreatmentPlanDetail>('/patientApi/prescription/baseInfo'), {
    GONE: 10011,
  }),
}
