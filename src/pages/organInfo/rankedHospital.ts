import type { HospitalRankingRow } from '@/server/types/hospital'
import type { FoundHospital } from '@/server/types/search'

/** Codes by which rankings tell what a hospital is. */
const NO_TAGS = '0'
const PUBLIC = '15'
const GRADED = ['13', '14']

/** A ranking's hospital as all other lists have it. */
export function rankedHospital({
  organId,
  organName,
  logo = '',
  label = [],
  labelStr = [],
  organClassification,
  departmentNum = 0,
  doctorNum = 0,
  canInquiryDoctorNum = 0,
}: HospitalRankingRow): FoundHospital {
  const tags = label.includes(NO_TAGS) ? [] : label
  return {
    organId,
    organName,
    organImageUrl: logo,
    publicOrgan: tags.includes(PUBLIC),
    organGrade: GRADED.some(code => tags.includes(code)) ? labelStr[0] : '',
    organClassification: tags.length ? organClassification : '',
    departmentCount: Number(departmentNum),
    doctorCount: Number(doctorNum),
    canInquiryDoctorCount: Number(canInquiryDoctorNum),
  }
}
