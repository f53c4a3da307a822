import type { DoctorListItem } from './doctor'

/** A doctor who takes part in an activity. */
export interface AreaDoctor extends Pick<
  DoctorListItem,
  'doctorName' | 'doctorTitle' | 'doctorHeadUrl' | 'departmentName' | 'organName'
> {
  doctorId: string
  doctorLabels?: { labelName: string }[]
  /** set for a hospital of the highest grade */
  photoFacade?: number | string
  /** how warmly patients recommend the doctor */
  scoreLabel?: string
  skills?: string[]
  /** yuan */
  price: number | string
  /** what the others pay, who don't come through the activity */
  originPrice?: number | string
  /** how many free consultations are left today */
  remainingPlaces?: number
}

/** Which doctors of an activity: `subareaPart` is the part of its page that asks. */
export interface AreaRequest {
  activityNum: string
  subareaPart: number | string
}

export interface AreaDoctorsRequest extends AreaRequest {
  /** department; empty for any */
  office: string
  pageNo: number
  pageSize: number
}

export interface AreaInfo {
  /** pictures at the head of the page: for those who come from the home page, and for the others */
  headImg?: string
  aliHeadImg?: string
  /** the id "-1000" stands for all of them */
  departments?: { depId: string; depLabel: string }[]
}
