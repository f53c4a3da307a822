import { reactive } from 'vue'
import { blankGuardian, blankRealName } from '@/components/patient/realName'
import { createDrafts } from '@/runtime/drafts'
import { useEdits } from '@/runtime/use/useEdits'
import type { StepPatient } from '@/server/types/patientStep'
import { ID_CARD_TYPE } from '@/utils/idCard'
import { cloneDeep } from '@/utils/list'
import type { Told } from './checks'

const blank = (): Told => ({
  person: blankRealName(),
  phoneNumber: '',
  verifyCode: '',
  height: '',
  weight: '',
  province: '',
  disease: '',
  specialPhase: '',
  allergy: '',
  sickHistory: '',
})

const text = (value: string | number = '') => String(value)

function toldBy(patient: StepPatient): Told {
  const { patientName = '', patientSex = '', idCard = '', birthday = '', guardianInfo } = patient
  return {
    ...blank(),
    person: {
      nickName: patientName,
      idCardType: ID_CARD_TYPE.IDENTITY_CARD,
      idCard,
      sex: text(patientSex) === '' ? undefined : Number(patientSex) ? 1 : 0,
      birthday,
      guardian: { ...blankGuardian(), ...guardianInfo },
    },
    height: text(patient.patientHeight),
    weight: text(patient.patientWeight),
    province: patient.patientArea ?? '',
    disease: patient.disease ?? '',
    specialPhase: patient.specialPhase ?? '',
    allergy: patient.patientAllergy ?? '',
    sickHistory: patient.patientSickHistory ?? '',
  }
}

/** What was typed and the clinic doesn't have yet. */
const drafts = createDrafts<Partial<Told>>('older form')

/** What the patient has changed. */
function changesSince(known: Told, told: Told): Partial<Told> {
  const former = new Map<string, unknown>(Object.entries(known))
  const isNew = ([field, value]: [string, unknown]) =>
    JSON.stringify(value) !== JSON.stringify(former.get(field))
  return Object.fromEntries(Object.entries(told).filter(isNew))
}

/** What the patient tells: first what the clinic knows, then what they type, which outlives the page. */
export function useTold() {
  const told = reactive(blank())
  let known = blank()
  let name = ''
  const fill = useEdits(told, () => name && drafts.keep(name, changesSince(known, told)))

  return {
    told,
    /** Shows the clinic's record, and over it what was typed under this name before. */
    show(patient: StepPatient, given: string): void {
      name = given
      known = toldBy(patient)
      fill(() => Object.assign(told, cloneDeep({ ...known, ...drafts.of(name) })))
    },
    /** The clinic has it, or asks for it no longer. */
    settle: (given = name) => drafts.forget(given),
  }
}
