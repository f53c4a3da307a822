import type { VideoCallInfo } from './application'

/** A frame of the app-wide socket: a new chat message, or news of a video consultation. */
export interface SocketMessage {
  /** "PUSHPatientVideoList" for a video push, otherwise the kind of the chat message */
  msgType?: string
  /** of a video push: JSON text of a `VideoPush` */
  clientMeta?: string
  clientMetaNew?: unknown
  orderId?: string
  /** only a new chat message has one */
  msgId?: string
  topicId?: string
  /** who wrote it */
  from?: string
  deleted?: boolean
}

export interface VideoPush {
  type:
    | 'CALL_START'
    | 'CALL_CANCEL'
    | 'DOCTOR_CALL'
    | 'DOCTOR_CALL_CANCEL'
    | 'DOCTOR_HANG_UP_1'
    | 'DOCTOR_HANG_UP_2'
    | 'SYSTEM_HANG_UP'
    | 'ADD_VIDEO_DURATION'
    | 'REFRESH_VIDEO_DETAIL'
    | 'REFRESH_HOME_VIDEO_TAB_NUM'
  orderId?: string
  topicId?: string
  /** who calls, or the time that the doctor proposes */
  data?: Partial<VideoCallInfo> & {
    subType?: string
    /** the proposed time, for the patient to read */
    arrangeTime?: string
    /** the same time, for the clinic */
    videoStartTime?: string | number
  }
}
