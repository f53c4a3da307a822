/** One of a doctor's services, as lists show it. */
export interface DoctorListService {
  /** 1: by pictures and text, 3: registration, 4: visit to the studio, 5: by video, 6: by phone */
  type: number
  label: string
  /** yuan */
  price: number | string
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
}

/** A doctor as lists show them. */
export interface DoctorListItem {
  doctorId: number | string
  doctorName: string
  doctorTitle: string
  departmentName: string
  organName: string
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  /** the hospital's place in a ranking; an empty name when it has none */
  organRankInfo: { name: string }
  doctorHeadUrl: string
  doctorOnline: boolean
  /** the disease for which the doctor is on the list of good doctors */
  specialtyGoodDoctor?: string
  doctorExtendVO: { famousDoctor: boolean }
  /** the doctor is in the golden ranking */
  goldenJJDoctor?: boolean
  doctorLabel: DoctorLabel[]
  skill?: string
  /** may hold markup: what a search matched stands between "<em>" and "</em>" */
  description?: string
  /** for example "96.55%", or "暂无" */
  satisfaction: string
  /** as a text to show */
  responseTimeLevel: string
  /** how many patients the doctor has received */
  serviceCount: number
  /** any value but 0: figures and services stay private */
  hideSecret: number
  serviceList: DoctorListService[]
  /** how warmly patients recommend the doctor */
  doctorScore?: number
}

/** What the clinic sells of a doctor's services right now. */
export interface ServiceEntryStatus {
  openAppointment: boolean
  /** consultations by text, phone and video */
  openInquiry: boolean
  openQuestion?: boolean
}
