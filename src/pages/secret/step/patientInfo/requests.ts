/*
 * Turns what the patient told into the bodies that are sent: a new patient, an update of the
 * clinic's record, or a studio visit. Nothing is checked or sent here; useStep calls these
 * functions once findObstacle has let the form pass. The update lays the told values over the
 * whole record, while the visit picks its fields one by one.
 */
import { blankForm, toRequest } from '@/components/patient/patientForm'
import { needsGuardian } from '@/components/patient/realName'
import type { PatientInfoForm, StudioVisitForm } from '@/server/types/patient'
import type { StepPatient, StepPatientUpdate } from '@/server/types/patientStep'
import { ID_CARD_TYPE } from '@/utils/idCard'
import { monthsOf, type Layout, type Situation, type Told } from './checks'

/** Creates a patient with what was told of them. */
export function creationOf(told: Told, { layout, hasPhone }: Situation): PatientInfoForm {
  const { person, phoneNumber, verifyCode } = told
  const { nickName, sex, birthday, idCard } = person
  const form = { nickName, sex, birthday, idCard, phoneNumber, verifyCode, ageMonths: monthsOf(person) }
  const idCardType = layout === 'realName' ? ID_CARD_TYPE.IDENTITY_CARD : 0
  // The blank form supplies the fields that this page doesn't ask for. The card type comes after
  // the spread, so it wins over one that toRequest may set.
  return { ...toRequest({ ...blankForm(), ...form }, '', hasPhone), idCardType }
}

/** What was told, under the names of the clinic's record. */
function changesOf({ person, ...told }: Told, months: number, layout: Layout): Partial<StepPatient> {
  const { nickName, sex, birthday, idCard } = person
  // A known patient's name, sex, birthday and card number are left out, so the spread in updateOf
  // keeps those of the record.
  return {
    ...(layout !== 'known' && { patientName: nickName, patientSex: sex, birthday, idCard }),
    patientMonths: months,
    patientArea: told.province,
    patientHeight: told.height,
    patientWeight: told.weight,
    disease: told.disease.trim(),
    specialPhase: told.specialPhase,
    patientAllergy: told.allergy.trim(),
    patientSickHistory: told.sickHistory.trim(),
  }
}

interface Road {
  layout: Layout
  doctorId: string
  msgId?: string
  isVideo: boolean
}

export function updateOf(
  patient: StepPatient,
  told: Told,
  months: number,
  { layout, doctorId, msgId, isVideo }: Road,
): StepPatientUpdate {
  const { person, specialPhase } = told
  // Later spreads win, so the order matters: first the record, then what was told, then the flags.
  // A condition that fails spreads nothing, and its key is absent rather than false or empty.
  return {
    ...patient,
    ...changesOf(told, months, layout),
    doctorId,
    agree: true,
    hasConfirmPatientAgreement: true,
    specailPhase: specialPhase,
    ...(msgId && { msgId }),
    ...(isVideo && { isVideoOrder: true }),
    ...(layout === 'realName' && { idCardType: ID_CARD_TYPE.IDENTITY_CARD }),
    ...(layout === 'realName' && needsGuardian(person) && { guardian: person.guardian }),
  }
}

/** What the doctor's studio is told of a visitor. */
export function visitOf(patient: StepPatient, told: Told, months: number, doctorId: string): StudioVisitForm {
  const { patientName = '', patientSex, patientId, patientMobile = '' } = patient
  const { person, height, weight, province, disease } = told
  // An empty name falls back to the record's. Sex needs ?? because 0 is a valid answer, which ||
  // would replace with the record's value.
  return {
    doctorId,
    patientId,
    patientName: person.nickName || patientName,
    patientSex: person.sex ?? Number(patientSex),
    patientMonths: months,
    patientMobile,
    patientArea: province,
    patientHeight: height,
    patientWeight: weight,
    disease: disease.trim(),
    hasConfirmPatientAgreement: true,
  }
}
