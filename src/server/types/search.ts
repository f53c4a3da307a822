/** Words to search for again. */
export interface SearchHistory {
  /** the patient's own, the latest first */
  historyList?: string[]
  /** what many search for */
  popular?: string[]
}

/** A hospital that a search found. */
export interface FoundHospital {
  organId: string
  organName: string
  organImageUrl: string
  /** 1: of the highest grade */
  photoFacade?: number | string
  /** 1: belongs to the state */
  publicOrgan?: boolean | number | string
  /** shown where it isn't the highest */
  organGrade?: string
  organClassification?: string
  departmentCount?: number
  doctorCount?: number
  /** how many of the doctors can be consulted now */
  canInquiryDoctorCount?: number
  /** the hospital's best places in rankings */
  organRankInfo?: HospitalRanking[]
}

export interface HospitalRanking {
  rankId: string
  /** 2 and 3: of all hospitals in the country; else of one specialty */
  rankType: number
  /** the ranking's name */
  rankLabel: string
  imageLogo?: string
  /** the place in plain words */
  name?: string
  /** the hospital's place in it, whose figure stands between "<em>" and "</em>" */
  nameV2: string
}

/** Hospitals that fit a search for doctors. */
export interface FoundHospitals {
  /** 1: the first one is what the patient looks for, 2: they are strong in a department */
  type: number
  organs?: FoundHospital[]
  /** the heading of type 2 */
  importantDepartmentDesc?: string
}

/** A golden ranking of doctors that fits a search. */
export interface GoldenRanking {
  rankId: string
  /** 3: the whole country, 4: a department, 5: young doctors */
  rankType: number | string
  rankName?: string
  /** a picture that invites to it */
  rankUrl: string
}

interface RankedDoctor {
  doctorId: string
  doctorName: string
  doctorHeadUrl?: string
  departmentName: string
  doctorTitle: string
  organAllName: string
}

export interface RankedHospital {
  /** place in the ranking, from 1 */
  idx: number
  organId: string
  organName: string
  /** how far it is, as a text */
  distance?: string
}

/** The tops of rankings, to begin a search with. */
export interface SearchNotes {
  goldenJJDoctors?: RankedDoctor[]
  goldenJJDepts?: { rankId: string; departmentName: string; ranPic: string }[]
  goldenJJYoungDoctors?: RankedDoctor[]
  rankChineseMedicineHospitals?: RankedHospital[]
  /** one ranking for each specialty */
  officeMasters?: { office: string; rankId: string; organs: RankedHospital[] }[]
}

/** What a patient who types may have in mind. */
export interface SuggestionReply {
  /** what the patient typed stands between "<em>" and "</em>"; `hit` is the number of results */
  suggestions?: { query: string; hit: number }[]
  /** the text names a hospital, which is `organ` */
  matchedOrgan?: boolean
  organ?: FoundHospital
  /** a ranking of doctors that the text names */
  rankInfo?: { rankId?: string }
}

/** A city that many search doctors in. */
export interface PopularCity {
  areaName: string
  areaId: string
  /** its province */
  parentId: string
}

export interface FilterItem {
  id: number
  label: string
}

/** The conditions by which doctors can be searched. */
export interface FilterItems {
  doctorTitleItems?: FilterItem[]
  doctorServicePriceItems?: FilterItem[]
  doctorServiceTypeItems?: FilterItem[]
  doctorOnlineItems?: FilterItem[]
}

/** Versions of what the app keeps for its whole run. */
export interface DataVersions {
  c3p1_departments?: string
  c3p1_diseases?: string
}

/** Whether a page offers an adviser at WeChat. */
export interface AdviserTip {
  show?: boolean
  /** the doctor whose adviser it is */
  doctorId?: string
}
