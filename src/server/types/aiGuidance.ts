import type { DoctorListService } from './doctor'

/** Where the guidance stands. The clinic names the step, the page offers what answers it. */
export const STEPFROM = {
  NAME: 1,
  NAME_REPEAT: 2,
  AGE_YEAR: 3,
  AGE_MONTH: 4,
  SEX: 5,
  SYMPTOM: 6,
  REFILL: 7,
  AIEND: 8,
  STEP_NEW_PATIENT: 9,
  STEP_NEW_SYMPTOM: 10,
  STEP_CHOOSE_QUICK_DOCTOR: 11,
  STEP_NO_QUICK_DOCTOR: 12,
  STEP_PAID: 13,
  STEP_ID_CARD: 14,
  STEP_INSURANCE_NO: 15,
  STEP_NONE_INSURANCE: 16,
  STEP_NO_INSURANCE_BLOCK: 17,
} as const

/** Who speaks. */
export const MSGFROM = { DOCTORMSG: 1, PATIENTMSG: 0 } as const

/** One line of the talk with the assistant who leads a patient to whichever doctor is free. */
export interface AiGuidanceMessage {
  msgId: string
  /** of `MSGFROM` */
  from: number
  /** every second piece between "#" matters most; of an allocation it is the JSON text of an `AllocationInfo` */
  desc?: string
  /** the patient's answer, as the page sent it */
  msg?: string
  /** "QuickConsultDoctorAllocation", "AiGuidanceNoWorkWelcomeText", or any other for a plain text */
  msgScene?: string
  /** in milliseconds */
  time?: number
  /** of the patient's own: false while it is on its way */
  sendOver?: boolean
  qingheQuick?: true
}

/** The doctor who was found, or that there is none. */
export interface AllocationInfo {
  /** 8: the guidance is over, and patient and doctor can talk */
  step: number
  topicId?: string
  /** one of the clinic's own, whose short consultations have a room of their own */
  selfDoctor?: boolean
  doctorId?: string
  patientId?: string
}

export interface GuidancePatient {
  patientId: string
  /** name, sex and age, parted by blanks */
  patientInfo?: string
  /** 0: free, 1: with a doctor right now, 2: a doctor is being looked for */
  orderStatus: number
}

export interface GuidanceTalk {
  aiChatMsgList?: AiGuidanceMessage[]
  aiHeadUrl?: string
  patientHeadUrl?: string
  step: number
  patientId?: string
  /** to choose from at the first step */
  patientList?: GuidancePatient[]
}

/** What the clinic makes of an answer. */
export interface GuidanceAnswer {
  step: number
  patientId?: string
  msgId?: string
}

/** Doctors of one rank, and what a short consultation with the first of them costs. */
export interface QuickDoctorLevel {
  /** 1: any, 2: chief physicians and their deputies, 3: attending and resident physicians */
  quickDoctorType: number
  quickDoctorOption: string
  /** yuan; "0": free */
  price: string
  /** minutes */
  duration: number
  /** every second piece between "#" matters most */
  descLabel?: string
  /** somebody is free right now */
  avaliable: boolean
  /** address of a badge that ends in "!width!height" */
  rightIcon?: string
}

export interface QuickOrderRequest {
  /** a `quickDoctorType` */
  level: number
  price: string
  payChannel: string
  payConsultResultUrl: string
  payConsultResultReferrer: string
  trackId?: string
}

/** The room in which patient and doctor talk. */
export interface QuickRoom {
  topicId?: string
  orderId?: string
}

/** A doctor who is proposed beside the quick consultation. */
export interface RecommendedDoctor {
  doctorId: string
  doctorName: string
  doctorTitle?: string
  doctorHeadUrl?: string
  departmentName?: string
  organName?: string
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  /** 1: chosen by the clinic */
  qualityFlag?: number
  /** 1: the patient follows the doctor */
  focusStatus?: number
  /** every second piece between "#" matters most, as in `skills` */
  doctorLabel?: string[]
  skills?: string[]
  scoreLabel?: string
  commentCount?: number
  serviceCount?: number
  /** any value but 0: how many were received stays private */
  hideSecret?: number
  serviceList?: RecommendedService[]
}

/** 1 text, 2 questions, 3 registration, 4 visit to the studio */
export type RecommendedService = Pick<DoctorListService, 'type' | 'label' | 'price'> & {
  /** 1: open */
  switchStatus: number
}
