/*
 * Turns a registration's detail into lines of text, joining only the parts that are there, so that
 * a missing grade or age leaves neither empty brackets nor stray spaces.
 */
import type { RegistrationDetail } from '@/server/types/registration'
import { getAgeString } from '@/utils/patientText'

/** What the pages of a registration and their pictures say in the same words. */
export function factsOf({ baseInfoVO, ...order }: RegistrationDetail) {
  const { patientName, patientTel, patientSex, patientAge, doctorName, doctorTitle } = baseInfoVO
  // Compared with null because an age of 0 is a real one.
  const age = patientAge == null ? '' : getAgeString(patientAge)
  // 0 is male and any other number female; only a missing value leaves the sex out.
  const sex = patientSex == null ? '' : patientSex === 0 ? '男' : '女'
  const about = [sex, age].filter(Boolean).join(' ')
  const { organName, grade, outPatientType, extraOverTimeTitle } = order
  return {
    /** sex and age */
    about,
    patient: [patientName, about && `(${about})`, patientTel].filter(Boolean).join(' '),
    hospital: [organName, grade && `(${grade})`].filter(Boolean).join(' '),
    doctor: [doctorName, doctorTitle].filter(Boolean).join('  '),
    clinicType: [outPatientType, extraOverTimeTitle && `(${extraOverTimeTitle})`].filter(Boolean).join(' '),
    address: [order.organAddress, order.houseNumber].filter(Boolean).join(' '),
  }
}
