/** The states of a video consultation. */
export const VIDEO_ORDER_STATUS = {
  /** the doctor is looking for a time */
  WAIT_DOCTOR_SELECT: 1,
  /** the doctor has proposed one */
  WAIT_PATIENT_CONFIRM: 2,
  REFUND: 3,
  SUCCESS_APPOINTMENT: 4,
  /** it begins soon */
  READY_VIDEO: 5,
  IN_THE_VIDEO: 6,
  /** the doctor calls, and the patient isn't there yet */
  WAIT_PATIENT_ENTER_ROOM: 7,
  MISS_THE_TIME: 8,
  WAIT_DOCTOR_ENTER_ROOM: 9,
  /** the call was shorter than what was paid for */
  VIDEO_LACK_OF_TIME: 10,
  VIDEO_BREAK: 11,
  COMPLETE: 12,
  /** the patient chooses another time */
  SELECT_TIME: 13,
} as const
export type VideoStatus = (typeof VIDEO_ORDER_STATUS)[keyof typeof VIDEO_ORDER_STATUS]

/** Who fixes the time: the patient, who is then seen in the order of a queue, or the doctor. */
export const VIDEO_MODE = { PATIENT_SELECT_TIME: 1, DOCTOR_SELECT_TIME: 2 } as const

/** What the patient has told for a video consultation. */
interface VideoInquiryStatus {
  useOldVersion: boolean
  needFillInquiry?: boolean
  fillInquiryFinished: boolean
  patientProfileFinished: boolean
  snapshotId: string
}

/** How the talk about the time stands. */
interface TimeTalkStatus {
  doctorReplied: boolean
  /** the reply hasn't been read */
  fakeUnread: boolean
  /** messages that the patient may still send */
  remainDialogueTimes: number
}

/** The talk about the time. */
export interface TimeTalkPage {
  topicId: string
  patientImg: string
  doctorImg: string
  /** messages that the patient may still send */
  remainTimes?: number
}

/** A paid video consultation. A reply may leave out fields: they keep their last value. */
export interface VideoOrderInfo {
  videoOrderId: string
  /** a newer clinic may know more of them */
  videoStatus: number
  /** 1 and 2 as `VIDEO_MODE`; 3 is like 2 */
  mode: number
  /** the patient's place in the queue */
  no?: number
  /** how often the doctor has called */
  callTimes?: number
  /** how often the patient couldn't at the proposed time */
  refuseTimes?: number
  /** places lost by missed calls */
  postponeNo?: number
  /** when it is the patient's turn, to read */
  estimatedTime?: string
  /** sent back unchanged when the patient takes or refuses the time */
  videoStartTime?: string
  videoStartTimeShow?: string
  /** the start in milliseconds */
  timeStamp?: number
  /** an expected time, while the doctor has fixed none */
  activityContent?: string
  /** what comes next, where nothing else says so */
  subtitle?: string
  /** beside the note about the reminder's phone call */
  tips?: string
  /** money comes back when the doctor finds no time within 48 hours */
  supportRefund: boolean
  canApplyRefund: boolean
  /** the patient may name times that suit */
  expectTimeSwitch: boolean
  /** those named, to read */
  expectTimeOptions: string[]
  doctorId: string
  patientInfo?: { patientId: string; name: string; sex: string; age: string; headUrl?: string }
  patientSymptom: string
  patientInquiryStatusVO: VideoInquiryStatus
  hideCompleteProfiles: boolean
  snapshotId: string
  fakeDialogueInfo: TimeTalkStatus
  /** of the waiting room: how long the patient still waits, and what the call does right now */
  waitTime?: string
  callingStatus: number
  roomCallStatusText: string
  /** the rest is for the customer service */
  consultantName: string
  fillInformation: boolean
  diagnosis: boolean
  herb: boolean
  doctorName?: string
  zhichiCardType: string
  zhichiPictureUrl: string
  zhichiCardStatus: string
  paySuccessTime: string
  personId: string
}

export interface VideoOrderBasicInfo {
  /** the customer service answers for this order */
  assistant: boolean
  customerTel: string
  doctorSetting: { doctorId: string; doctorName: string; headPic: string; tip: string }
  patientId: string
}

/** The patient takes a time, or can't then. */
export interface VideoTimeAnswer {
  videoOrderId: string
  videoStartTime: string | number
  /** of a place that the doctor has opened beside the usual ones */
  liveNo?: string
}

/** Which times a patient may name. */
export interface ExpectTimeConfig {
  /** the first day's midnight in milliseconds */
  startDate: number
  /** further days */
  rangeDays: number
  /** minutes between two times */
  timeDuration: number
}

export interface ExpectedTimes {
  orderId: string
  /** milliseconds, the earliest first */
  expectTimeOptions: number[]
}

/** What goes along with the code that sends a patient back to the intake. */
export interface MissingIntake {
  doctorId: string
  patientId: string
  useOldVersion: boolean
  needFillInquiry?: boolean
}

/** A time by video that a doctor has proposed in the chat. */
export interface ReserveVideoInfo {
  /** to read */
  startTime: string
  patientId: string
  /** of the customer service */
  phoneNumber: string
  /** 0: the patient is asked, 1: they can't, 2 and 3: they can, 4: void */
  reserveVideoStatus: number
}
