/*
 * Puts a prescription into words for its reader, with advice, a plan of care and the path to the
 * chat beside it. The sheet first settles whether the reader owns the prescription or its order,
 * and that one answer decides whether the medical details go in. The form of the medicine,
 * `madeAs`, picks both the usage and the advice.
 */
import type { PrescriptionInfo, ServicePlan } from '@/server/types/herbOrder'
import { formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import { latestOrder } from '../consultations/consults.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'
import { belongsTo, type Prescription } from './prescription.ts'

const usageOf = ({ madeAs, doses }: Prescription, copies: number): string => {
  // Pastes and pills are counted by copies alone; `doses` plays no part in their text.
  if (madeAs === 'paste') return `共${copies}份，每日早晚各1勺，温水化开服用`
  if (madeAs === 'pills') return `共${copies}份，每日早晚各1次，温水送服`
  // Plasters are counted one by one: 3 doses in 2 copies make 6.
  if (madeAs === 'plaster') return `共${doses * copies}贴，外用，初伏、中伏、末伏各贴1次`
  // Every other form falls through to here and lasts one day per dose, so 7 doses in 2 copies read
  // as 14.
  return `共${doses * copies}剂，每日1剂，分2次服用`
}

const advice = {
  taboo: '忌生冷、辛辣、油腻',
  time: '早晚饭后半小时温服',
  note: '晚上十一点前入睡，服完请及时复诊',
}

/**
 * `typeof advice` holds both sets to the same keys, since the sheet reads either without asking
 * which it got.
 */
const adviceOnPlasters: typeof advice = {
  taboo: '贴敷当天忌生冷、海鲜、辛辣',
  time: '成人每次4至6小时，儿童1至2小时',
  note: '灼痛或起泡时请马上取下，并咨询医生',
}

/** What goes with the medicine. */
export const adviceOn = ({ madeAs }: Prescription) => (madeAs === 'plaster' ? adviceOnPlasters : advice)

/** A prescription on paper. Whoever may not see it learns no more than whose it is. */
export function sheetOf(
  state: State,
  account: Account,
  prescription: Prescription,
  copies = 1,
): PrescriptionInfo {
  const { diagnosisId, patientId, disease, symptom, herbs } = prescription
  const { nickName, sexStr, ageStr } = patientRecord(state.patients[patientId])
  // From here on `advice` is the chosen set and hides the constant of the same name.
  const advice = adviceOn(prescription)
  // Either is enough: the prescription belongs to the account, or its order carries the account's
  // `personId`. An order that can't be found counts as a no.
  const orderOwner =
    belongsTo(state, account, prescription) ||
    state.herbOrders[prescription.orderId ?? '']?.personId === account.personId
  // Spreading `false` adds nothing, so for other readers the keys from `diagnosis` on are absent,
  // not empty.
  return {
    diagnosisId,
    patientDiagnosisId: diagnosisId,
    prescriptionId: `CF${formateDate(prescription.createdAt).replaceAll('-', '')}${Math.floor(dice(diagnosisId).between(1000, 10_000))}`,
    createTimeStr: formateDate(prescription.createdAt, 'm'),
    orderOwner,
    patientInfo: { patientId, patientName: nickName, patientSex: sexStr, patientAge: ageStr },
    doctorName: doctorOf(state, prescription.doctorId).name,
    secretPrescriptionInfo: prescription.agreed ? { secretPrescriptionName: disease } : undefined,
    ...(orderOwner && {
      diagnosis: `${disease}；${symptom}`,
      herbsStr: Object.entries(herbs)
        .map(([herb, grams]) => `${herb} ${grams}g`)
        .join('   '),
      usageText: usageOf(prescription, copies),
      hidePresc: 0,
      medicineTaboo: advice.taboo,
      dosingTime: advice.time,
      footnote: advice.note,
      diagnosisAuditor: '林静',
    }),
  }
}

/** What doctors do for their patients while these take the medicine. */
export const servicePlan = (): ServicePlan => ({
  valid: true,
  title: '诊后病程管理',
  enumPidIconConfigs: ['用药提醒', '随访关怀', '饮食建议', '复诊提醒'].map(title => ({
    icon: pictureOf('sign', title),
    title,
  })),
})

/** Where the two have talked. */
export function chatPage(state: State, { doctorId, patientId }: Prescription): string {
  // Without an order between the two this is undefined, and the path leads to the ordinary chat.
  const isQuick = latestOrder(state, { doctorId, patientId })?.isQuick
  const page = isQuick ? 'pages/inquiry/quickOrder/quickOrderChat' : 'pages/inquiry/chat'
  return `/${page}?doctorId=${doctorId}&patientId=${patientId}`
}
