import type { FoundHospital } from './search'

export interface HospitalListItem extends FoundHospital {
  /** km; empty while the patient's place is unknown */
  distance?: string
  /** the fields for which it stands in rankings, as one text */
  importantDepartment?: string
}

/** Limits by the kind of hospital, as ids of the clinic's choices; -1 stands for any. */
export interface HospitalKinds {
  organLevel: number
  organNature: number
  organClassification: number
}

export interface HospitalQuery extends HospitalKinds {
  query: string
  pageNo: number
  pageSize: number
  /** code of a province; empty for the whole country */
  area: string
  /** the quick label that holds; empty, or "-1" once it has been given up */
  fastLabelId: string
  /** where the patient is, as JSON text */
  local: string
  channel?: string
}

/** A limit that takes one tap. */
export interface HospitalLabel {
  id: string
  label: string
}

export interface HospitalReply {
  result?: HospitalListItem[]
  totalNum: number
  fastFilterLabels?: HospitalLabel[]
}

/** What a patient can choose from for each of `HospitalKinds`. */
export interface HospitalConditions {
  organLevelLabels?: HospitalLabel[]
  organNatureLabels?: HospitalLabel[]
  organClassificationLabels?: HospitalLabel[]
}

export interface HospitalDetail extends HospitalListItem {
  /** may hold markup */
  organIntroduction?: string
  organArea?: string
  longitude?: string
  latitude?: string
  organPhone?: string
  /** for the clinic's counts */
  selectedRegionalRelationship?: boolean
}

/** One field of a department at a hospital; "1" stands for yes. */
export interface HospitalField {
  name: string
  doctorNum: number
  /** one of the hospital's best */
  key?: string
  /** patients can register here */
  appointment?: string
  /** its doctors can be consulted from afar */
  charge?: string
}

export interface HospitalDepartments {
  doctorNum?: number
  officeNum?: number
  keyOfficeList?: { name: string; doctorNum: number }[]
  commonOfficeList?: { name: string; dep: HospitalField[] }[]
}

export interface HospitalDoctorsRequest {
  /** the hospital's whole name, and a field's behind a blank */
  query: string
  part: '0'
  onlyOrgan: '1'
  organId: string
  /** 1 once the hospital's departments are known */
  topDoctorKnown: 0 | 1
  local: string
  fastFilterLabel: string[]
}

export interface HospitalDoctor {
  doctorId: string
  doctorName: string
  doctorTitle: string
  doctorHeadUrl?: string
  departmentName: string
}

/** The rankings of one kind: 2 of general hospitals, 3 of those of Chinese medicine, 1 one for each specialty. */
export interface RankingNames {
  rankInfos?: { rankId: string; rankDepartmentName: string }[]
}

export interface HospitalRankingRequest {
  rankId: string
  /** the page's number, from 1, under both names that the clinic's rankings have for it */
  pageNo: number
  pageNum: number
  pageSize: number
  local: string
}

/** A hospital as rankings write it. */
export interface HospitalRankingRow {
  organId: string
  organName: string
  logo?: string
  /** km */
  distance?: number
  /** "15": it belongs to the state; "13" and "14": a grade, named by the first `labelStr`; "0": no tags at all */
  label?: string[]
  labelStr?: string[]
  organClassification?: string
  departmentNum?: number | string
  doctorNum?: number | string
  canInquiryDoctorNum?: number | string
  /** the specialties that the country supports here */
  departmentOrSkill?: string[]
}

export interface HospitalRankingReply {
  result?: HospitalRankingRow[]
  totalNum: number
  rankType?: number | string
}
