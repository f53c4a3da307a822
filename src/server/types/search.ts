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
  photoFacade?: number
  publicOrgan?: boolean
  /** shown where it isn't the highest */
  organGrade?: string
  organClassification?: string
  departmentCount?: number
  doctorCount?: number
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
