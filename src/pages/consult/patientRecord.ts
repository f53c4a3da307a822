import { ageOf, type RealName } from '@/components/patient/realName'
import type { PatientInfoForm } from '@/server/types/patient'

/** What the clinic is sent of a patient. Without their certificate it needs no guardian either. */
export function toPatientRecord(
  person: RealName,
  patientId: string,
  wantsCertificate: boolean,
): PatientInfoForm {
  const { nickName, sex = 0, birthday, idCardType, idCard, guardian } = person
  const proof = { idCardType, idCard, guardian: guardian.idCard ? guardian : undefined }
  return {
    patientId,
    nickName,
    sex,
    birthday: birthday.replaceAll('.', '-'),
    age: ageOf(person),
    skipCertification: !wantsCertificate,
    ...(wantsCertificate && proof),
  }
}
