import { refuse, type State } from '../clinic.ts'
import { complaintIn } from '../consultations/complaints.ts'
import type { Account } from '../people/accounts.ts'
import type { AlertKind } from './alerts.ts'
import type { ConditionKind } from './single.ts'

/** What is special about a prescription that the older purchase page sells. */
interface SingleSale {
  /** what nothing else in the state brings about */
  condition?: ConditionKind
  /** code with which its drug forms or its order are refused */
  refusal?: number
  /** The doctor works for free, and the medicine costs a fifth less. */
  free?: boolean
  /** when the patient is to come back; the visit can be paid with the medicine */
  visit?: string
}

/** How medicine is made. Pastes, pills and plasters only exist of what was prescribed so. */
export type MadeAs = 'self' | 'decocted' | 'granules' | 'paste' | 'pills' | 'plaster'

/** What a doctor has prescribed. Prescriptions of one plan are bought together. */
export interface Prescription {
  diagnosisId: string
  /** shared by the prescriptions of a plan */
  planId: string
  doctorId: string
  patientId: string
  /** milliseconds */
  createdAt: number
  disease: string
  symptom: string
  /** grams of one dose, by name */
  herbs: Record<string, number>
  doses: number
  /** the form that was asked for */
  madeAs?: MadeAs
  /** how often it may be bought at once; 1 without it */
  most?: number
  /** The patient has to say whether they decoct the herbs themselves. */
  formOpen?: boolean
  withdrawn?: boolean
  /** It only gives advice: there is nothing to buy. */
  // @force a plan that is only read: {"prescriptions": {"dx-60001": {"isAdvice": true}}}, then its plan in pages/personal/myMedicalRecord
  isAdvice?: boolean
  expired?: boolean
  /** an alert that nothing else in the state brings about */
  alert?: AlertKind
  /** Only the older purchase page can sell it. */
  single?: SingleSale
  /** id of the agreed prescription that it is */
  agreed?: string
  /** yuan for a copy of plasters, which are in stock */
  plasterPrice?: number
  /** who is paying for it right now */
  payer?: string
  /** once it is paid */
  orderId?: string
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    prescriptions: Record<string, Prescription>
  }
}

export const prescriptionOf = (state: State, id: unknown): Prescription =>
  state.prescriptions[String(id)] ?? refuse(40010, '处方不存在')

/** All prescriptions of the plan to which one belongs. */
export function planOf(state: State, id: unknown): Prescription[] {
  const { planId } = prescriptionOf(state, id)
  return Object.values(state.prescriptions).filter(prescription => prescription.planId === planId)
}

/** Whether one of the account's patients is to take it. */
export const belongsTo = (state: State, { personId }: Account, { patientId }: Prescription): boolean =>
  state.patients[patientId]?.personId === personId

type Prescribed = Pick<Prescription, 'doctorId' | 'patientId'> & Partial<Prescription>

/** What helps against a complaint, and for how long. */
export type Recipe = Pick<Prescription, 'disease' | 'symptom' | 'herbs' | 'doses' | 'most'>

/** What makes a paste of boiled herbs. */
const thickeners = { 阿胶: 10, 黑芝麻: 10, 核桃仁: 10 }

/** What doctors write for whom they have heard. A paste is cooked for a month, and bought for a winter at most. */
export function recipeFor({ disease, symptom, madeAs }: Partial<Prescription>): Recipe {
  const complaint = complaintIn([disease, symptom].join())
  const isPaste = madeAs === 'paste'
  const amount = isPaste ? { doses: 30, most: 4 } : { doses: 7, most: 3 }
  return {
    disease: complaint.disease,
    symptom: complaint.diagnosis,
    herbs: { ...complaint.herbs, ...(isPaste && thickeners) },
    ...amount,
  }
}

/** Writes a prescription, as a doctor does in a consultation, and gives the id under which it is bought. */
export function prescribe(state: State, prescribed: Prescribed): string {
  const diagnosisId = `dx${1001 + Object.keys(state.prescriptions).length}`
  const issued = { diagnosisId, planId: diagnosisId, createdAt: Date.now() }
  state.prescriptions[diagnosisId] = { ...recipeFor(prescribed), ...issued, ...prescribed }
  return diagnosisId
}

export const recipes: [Recipe, ...Recipe[]] = [
  {
    disease: '不寐',
    symptom: '心脾两虚证',
    herbs: { 黄芪: 20, 当归: 10, 党参: 15, 茯苓: 15, 酸枣仁: 20, 远志: 6, 龙眼肉: 10, 炙甘草: 6 },
    doses: 7,
    most: 3,
  },
  {
    disease: '胃脘痛',
    symptom: '肝胃不和证',
    herbs: { 柴胡: 10, 白芍: 15, 枳壳: 10, 陈皮: 6, 香附: 10, 佛手: 10 },
    doses: 7,
  },
]
