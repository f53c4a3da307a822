/** INQUIRY: the patient dials from the video room. CHAT: the doctor calls the patient. */
export const CALL_TYPE = { INQUIRY: 'inquiry', CHAT: 'chat' } as const
export type CallType = (typeof CALL_TYPE)[keyof typeof CALL_TYPE]

/** What the clinic keeps of how a call went. */
export const VIDEO_CALL_EVENT = {
  PATIENT_CANCEL: 2,
  DOCTOR_REJECT: 3,
  DOCTOR_NO_ANSWER: 4,
  /** a call from the room has begun */
  DOCTOR_ANSWER: 5,
  PATIENT_REJECT: 13,
  /** a doctor's call has begun */
  PATIENT_ACCEPT: 15,
  PATIENT_HANG_UP: 22,
  /** the doctor has left, or the call was no longer one by video */
  ABNORMAL_HANG_UP: 23,
  /** the time that was paid for is over */
  TIME_END: 25,
} as const

export interface VideoCallEventReport {
  /** as the call service names the call */
  roomId: string
  actionEventType: (typeof VIDEO_CALL_EVENT)[keyof typeof VIDEO_CALL_EVENT]
  /** as the clinic does; nothing is told of a call without one */
  callId: string
}

/** Whether the call service knows the phone. */
export const TENDENT_CLOUD_STATUS = { LOGIN_ED: 1, LOGIN_OUT: 2 } as const

export interface CallLoginStatusReport {
  type: CallType
  status: (typeof TENDENT_CLOUD_STATUS)[keyof typeof TENDENT_CLOUD_STATUS]
  errorCode: string
  /** of a call from the room */
  patientId?: string
  /** of a doctor's call */
  callId?: string
  topicId?: string
}

/** Whether it is the patient's turn. Without an id there is no call, either. */
export interface CallCheckResult {
  callAble: boolean
  callRecordId?: string
}

export interface CallDoctorResult {
  callId?: string
  /** seconds that were paid for; 0: as long as it takes */
  duration?: number
  /** seconds by which the doctor can lengthen it, each time */
  extendStep?: number
}

/** What came of a doctor's call. */
export interface VideoRelationOrderStatus {
  normalHangUp?: boolean
  hadDiagnosis?: boolean
  boughtHerb?: boolean
}

export const ROOM_ACTION = { ENTER: 1, OUT: 0 } as const

export interface RoomPresence {
  videoOrderId: string
  operate: (typeof ROOM_ACTION)[keyof typeof ROOM_ACTION]
  /** "1": the patient has followed the doctor's call */
  from?: string
}
