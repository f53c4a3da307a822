import type { DoctorLabel, DoctorListItem } from './doctor'

/** A doctor of a ranking, and why. */
export interface RankDoctor extends Pick<
  DoctorListItem,
  'doctorName' | 'doctorTitle' | 'departmentName' | 'organName' | 'doctorHeadUrl' | 'photoFacade'
> {
  doctorId: string
  /** the hospital's own place in a ranking */
  organRankInfo?: { name?: string }
  doctorLabel?: DoctorLabel[]
  /** may hold markup */
  recommendReason?: string
  /** takes consultations now */
  openService?: boolean
  /** the patient follows them */
  collected?: boolean
  /** a badge for whoever has been in the ranking for years */
  top100TimesUrl?: string
}

/** A page of a ranking. */
export interface RankingPager<Row> {
  pageNo?: number
  totalNum: number
  result?: Row[]
}

/** One of the rankings of good doctors: each is for a disease. */
interface GoodDoctorRank {
  rankId: string
  rankName: string
}

export interface GoodDoctorRanks {
  doctorRankList?: GoodDoctorRank[]
  /** how fresh they are */
  updateText?: string
}

export interface GoodDoctor extends RankDoctor {
  /** patients with the ranking's disease */
  serviceCount?: number
  /** how content they were, as a text */
  cureRate?: string
}

export interface GoodDoctorRankInfo {
  /** cities with doctors of the ranking */
  areas?: string[]
  rankShareWechatInfo?: { shareImgUrl: string; shareWechatText: string }
}

export interface GoodDoctorsRequest {
  rankId: string
  pageNum: number
  pageSize: number
  /** where the patient is, as JSON text */
  local: string
  /** a city; empty for all */
  area: string
}

export interface DoctorRankingRequest {
  pageNo: number
  pageSize: number
  /** where the patient is, as JSON text */
  local: string
}

/** Doctors in the order of their places. */
export interface DoctorRankingReply {
  totalNum: number
  result?: DoctorListItem[]
}

/** One of the boards of a year's golden ranking. */
export interface GoldenBoard {
  /** 3: the whole country, 4: a department, 5: young doctors */
  rankType: number
  labelId: number | string
  labelName: string
}

export interface GoldenBoards {
  rankTitleList?: GoldenBoard[]
  /** what the search suggests */
  searchDefaultStr?: string
}

export interface GoldenDoctorsQuery {
  /** a board's `labelId` */
  rankId: string
  pageNum: number
  pageSize: number
  /** a province; empty for any, as with the others */
  area: string
  /** id of a department */
  department: string
  /** a quick filter that no page offers */
  fast: string
  deviceId: string
  fromSuggestion: string
  query?: string
  /** where the patient is, as JSON text */
  local?: string
}

export interface GoldenDoctorsReply {
  pager?: RankingPager<RankDoctor>
  shareImgUrl?: string
  shareWechatText?: string
}

/** What a board can be narrowed to. */
export interface GoldenFilters {
  areaFilterList?: string[]
  departmentFilterList?: { depId: string; depLabel: string }[]
}

export interface GoldenIntroduction {
  videoUrl?: string
  poster?: string
  /** a picture */
  report?: string
}
