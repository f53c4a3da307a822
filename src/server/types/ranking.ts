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
export interface GoodDoctorRank {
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
