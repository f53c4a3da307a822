import type { Guidance } from '@/app/globalData'

/** A doctor's call that the patient has not answered yet. */
export interface VideoCallInfo {
  callId: string
  topicId: string
  patientId: string
  patientName: string
  patientHeadUrl: string
  doctorId: string
  doctorName: string
  doctorHeadUrl: string
}

export interface UnreadCounts {
  /** unread messages of doctors */
  unreadNum?: number
  /** video consultations that need the patient */
  videoOrderNum?: number
}

export interface PatientRights {
  rightTypeIds?: string[]
}

export interface MainUserInfo {
  /** the person's id in the analytics */
  personId: string
  testUser: boolean
}

/** A newer version of the installed app. */
export interface PackageInfo {
  needUpdate: boolean
  /** with or without a leading "v" */
  version: string
  /** 1: through the store, 0: a hot package at `fileUrl` */
  updateType: number
  fileUrl: string
  changeLog: string[]
}

/** What the home page asks for; its `changeLog` is one text. */
export interface VersionInfo {
  version: string
  patchVersion: string
  forceUpdate: boolean
  changeLog: string
}

/** Where a patient who comes by a link belongs. */
export interface TabJump {
  /** missing: the home page */
  path?: string
  hideHomeBtn: boolean | number
  hideTabBar: boolean | number
}

/** The phone for which the app asks what the clinic has set. */
export interface AskingDevice {
  /** push client id */
  token?: string
  deviceId: string
  clientType: number
}

/** What the clinic set for this patient's app. */
export interface UserConfiguration {
  /** the tab bar turns grey */
  themeColourGrey?: boolean
  callUserProfile?: unknown
  triage?: Guidance
  userAgreementVersion?: number
  /** this patient isn't offered to send pennants */
  buyTipGrey?: boolean
}
