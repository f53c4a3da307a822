import type { Amount } from './consult'

export interface VideoDutyRequest {
  doctorId: string
  /** `fullDay` of the day whose times are wanted; empty for the first day with free ones */
  target: string
}

export interface VideoDutyDay {
  weekStr: string
  dayStr: string
  /** what the day offers, for example "有号" */
  display: string
  /** 1: shown first, -1: can't be chosen */
  active: number
  fullDay: string
}

export interface VideoDutySlot {
  /** -1: can't be booked */
  active: number
  /** of an additional place that the doctor has opened: the patient is seen at once */
  liveNo: string
  /** for example "09:00" */
  startTime: string
  /** when it is this patient's turn */
  expectTime: string
  /** free places */
  remain: number
  /** patients before this one */
  queueNumber: number
  /** shown where nothing can be booked */
  display: string
  /** why nothing can be booked: -2 full, -4 as `dutyTypeStr` says, others: over */
  dutyType: number
  dutyTypeStr: string
  /** twelve digits from year to minute */
  fullStartTime: string
  /** a text to read */
  fullExpectTime: string
}

/** When a doctor can be seen by video. */
export interface VideoDuty {
  /** missing where the doctor proposes all times */
  date?: VideoDutyDay[]
  selectDay?: VideoDutySlot[]
  servicePrice?: Amount
  /** 1: at fixed times, 2: whenever the doctor proposes, 0: not at all; others: both */
  mode: number
}
