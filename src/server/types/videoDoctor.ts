import type { FastFilterLabel } from './doctor'

/** What a patient searches for among the doctors who receive by video. Chosen conditions are lists of their ids. */
export interface VideoDoctorQuery {
  pageNo: number
  pageSize: number
  query: string
  office: string
  disease: string
  area: string
  local: string
  /** "19": the patient's own doctors */
  fastFilterLabel: string[]
  server: string[]
  titles: string[]
  priceTypes: string[]
  other: string[]
  bigDataPageName?: string
  channel?: string
}

/** A condition of the search. */
export interface DropDownItem {
  /** its id */
  type: string
  label: string
  /** 1: the search was limited by it */
  selected: number
  /** 1: also offered as a label of its own */
  fastFilterShowAble?: number
}

export interface DropDownGroup {
  type: 'server' | 'title' | 'priceType' | 'other'
  label: string
  component?: DropDownItem[]
}

/** A doctor who receives patients by video. */
export interface VideoDoctorCard {
  doctorId: string
  doctorName: string
  doctorTitle: string
  departmentName: string
  organName: string
  doctorHeadUrl: string
  doctorLabel?: string[]
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  skill?: string
  videoService?: { price: number | string }
  videoConsultStateVO?: {
    /** 1: with a patient right now, 2: free at once */
    videoStatus?: number
    videoQueueLength?: number
    responseDuration?: string
  }
}

export interface VideoDoctorList {
  result?: VideoDoctorCard[]
  totalNum: number
  hasNext: boolean
  fastFilterLabels?: FastFilterLabel[]
  dropDownBox?: DropDownGroup[]
  /** the page to open at once */
  jump?: string
}
