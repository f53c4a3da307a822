import type { DoctorLabel } from './doctor'

/** A doctor of a famous doctor's studio. */
export interface StudioMember {
  headUrl: string
  name: string
  memberTitle: string
  /** the member's id as a doctor */
  memberId?: string
  memberOrgan?: string
  /** the member has a profile of their own */
  onlineDoctor?: boolean
}

export interface StudioMembers {
  showTeamInfo: boolean
  studioMemberList?: StudioMember[]
}

/** A famous doctor and the studios where patients can see them. */
export interface FamousVisitDoctor {
  doctorId: string
  doctorName: string
  doctorTitle: string
  departmentName: string
  organName: string
  doctorHeadUrl: string
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  doctorLabel?: DoctorLabel[]
  skill?: string
  /** may hold markup */
  description?: string
  doctorScore?: number
  meetList?: { meetId: string; meetName: string; meetAddress: string }[]
}

/** The famous doctors near the patient, and how their page looks. Colours are those of style sheets. */
export interface FamousVisits {
  pageTitle?: string
  /** picture at the head of the page */
  bgImg?: string
  /** colour behind the doctors */
  doctorIntroBtnColor?: string
  appointmentBtnColor?: string
  appointmentBtnBgColor?: string
  /** picture behind a doctor's studios */
  meetBgImg?: string
  result?: FamousVisitDoctor[]
}
