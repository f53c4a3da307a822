import type { PatientInfoForm } from '@/server/types/patient'
import type { State } from '../clinic.ts'
import type { Patient } from './patients.ts'

/**
 * Which of an account's patients a form is about: somebody who was bought for without a name may be one whom the clinic
 * knows. What was bought is theirs then, unless the doctor already talks with the one without a name.
 */
export function knownPatient(
  state: State,
  own: readonly Patient[],
  { patientId, nickName, idCard }: PatientInfoForm,
): Patient | undefined {
  const patient = own.find(each => each.patientId === patientId)
  const known = own.find(each => idCard && each.idCard === idCard && each.nickName === nickName)
  // Whoever heard nothing of the first try still asks for the one without a name.
  if (!patient) return known
  const talks = Object.values(state.conversations).filter(talk => talk.patientId === patientId)
  if (!known || patient.nickName || talks.some(({ messages }) => messages.length)) return patient

  for (const bought of [state.consultOrders, state.inquiries, state.videoOrders]) {
    for (const each of Object.values(bought)) {
      if (each.patientId === patientId) each.patientId = known.patientId
    }
  }
  for (const { topicId } of talks) delete state.conversations[topicId]
  delete state.patients[patient.patientId]
  return known
}
