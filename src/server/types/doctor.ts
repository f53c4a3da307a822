import type { FoundHospitals, GoldenRanking } from './search'

/** One of a doctor's services, as lists show it. */
export interface DoctorListService {
  /** 1: by pictures and text, 3: registration, 4: visit to the studio, 5: by video, 6: by phone */
  type: number
  label: string
  /** yuan */
  price?: number | string
  /** whether it is open now */
  switchStatus: boolean
  /** the registration is made on another site */
  externalJumpUrl?: string
  /** how long a consultation lasts */
  time?: number | string
}

/** A ranking or honour that stands below the doctor's name. */
export interface DoctorLabel {
  labelName: string
  /** 12: good doctors, 1: popularity, 2: efficacy, 3 to 5: the golden ranking; any other value: no ranking */
  rankType?: number
  /** colours of a label without a ranking */
  background?: number
  /** 1: the clinic's own sign stands before the name */
  icon?: number
  /** the ranking's id */
  labelId?: string
  /** a ranking of hospitals and departments; empty when it has no page */
  rankKey?: string
}

/** A doctor as lists show them. */
export interface DoctorListItem {
  doctorId: number | string
  doctorName: string
  doctorTitle: string
  departmentName: string
  organName?: string
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  /** the hospital's place in a ranking; an empty name when it has none */
  organRankInfo?: { name?: string }
  doctorHeadUrl?: string
  doctorOnline: boolean
  /** the disease for which the doctor is on the list of good doctors */
  specialtyGoodDoctor?: string
  doctorExtendVO?: { famousDoctor?: boolean }
  /** the doctor is in the golden ranking */
  goldenJJDoctor?: boolean
  doctorLabel?: DoctorLabel[]
  skill?: string
  /** may hold markup: what a search matched stands between "<em>" and "</em>" */
  description?: string
  /** for example "96.55%", or "暂无" */
  satisfaction?: string
  /** as a text to show */
  responseTimeLevel?: string
  /** how many patients the doctor has received */
  serviceCount?: number
  /** any value but 0: figures and services stay private */
  hideSecret: number
  serviceList?: DoctorListService[]
  /** how warmly patients recommend the doctor */
  doctorScore?: number
}

/** What the clinic sells of a doctor's services right now. */
export interface ServiceEntryStatus {
  openAppointment: boolean
  /** consultations by text, phone and video */
  openInquiry: boolean
  openCharge?: boolean
  openChargePhone?: boolean
  openQuestion?: boolean
}

/** What a patient searches for, page by page. The search page gives it all, other lists leave out most. */
export interface SearchQuery {
  pageNo: number
  pageSize: number
  /** where the patient is, as JSON text */
  local: string
  query?: string
  /** department; empty or "-1" for any, as with the others */
  office?: string
  disease?: string
  area?: string
  /** 3: 主任, 2: from 副主任 up, 1: from 主治 up, 0: any */
  title?: number | string
  priceType?: number | string
  serviceType?: number
  onlineDoctor?: number
  fastFilterLabel?: string[]
  part?: number
  /** limits the search to one hospital */
  organId?: string
  onlyOrgan?: string
  annualCard?: number
  activityNum?: number
  /** the page that asks, for the clinic's counts */
  bigDataPageName?: string
  channel?: string
}

/** A limit to the search that takes one tap. */
export interface FastFilterLabel {
  id: string
  label: string
  /** whether this search was limited by it */
  ifSelect: boolean
}

export interface SearchReply {
  result?: DoctorListItem[]
  /** how many doctors there are on all pages */
  totalNum: number
  pageNo: number
  hasNextPage?: boolean
  /** the limits to offer from now on */
  fastFilterLabels?: FastFilterLabel[]
  /** the page to open at once */
  jump?: string
  /** with the first page: what else fits */
  organRank?: FoundHospitals
  goldenJJRank?: GoldenRanking
}
