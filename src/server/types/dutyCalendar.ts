import type { Amount } from './consult'

export interface DutyCalendarRequest {
  doctorId: string
  /** the place to show; empty: the clinic chooses */
  dutyId: string
  /** what the patient came for, once: a place and a day */
  expectDutyId: string
  expectDay: string
  /** a JSON list of the places to show; empty for all */
  organIds: string
  noDuty: boolean
  source: string
  msgSource: string
  fastLabel?: string
  /** with the doctor's own studio */
  showMeet: true
  fromShare: string
}

export interface DutyCalendar {
  /** where the doctor receives patients */
  dutyInfoVOList?: DutyOrgan[]
  /** what patients must know of registrations */
  reminderStr?: string
  /** what became of the day for which the patient came */
  expectStr?: string
}

/** A place with its days. */
export interface DutyOrgan {
  /** of a studio also its `meetId` */
  dutyId: string
  dutyName: string
  /** the doctor at this place */
  doctorId: string
  /** the one to show */
  selected?: boolean
  appointmentAble?: boolean
  /** the doctor's own studio */
  doctorMeet?: boolean
  /** a public hospital */
  officialOrgan?: boolean
  /** a partner clinic, which wants to know the patient first and may give out single times */
  customerOrgan?: boolean
  /** false: nothing is planned at present */
  hasDuty?: boolean
  /** 1: the patient is told when something is */
  remindStatus?: number | string
  /** 2: the doctor sets the time, and a day is only a wish */
  mode?: number | string
  dutyDayVOList?: DutyOrganDay[]
}

export interface DutyOrganDay {
  /** the day's key */
  day: string
  /** 0: closed, 1: has numbers, 2: full, else: the doctor is there, but gives no numbers */
  dutyType: number
  selected?: boolean
  dayOfWeekStr: string
  dayOfMonth: number | string
  dayOfWeekFullStr: string
  dayDateStr: string
  dutyDayTimeVOList?: DutyDayTime[]
  dutyDayRemindTimeList?: DutyRelease[]
}

/** What is the same of a part of a day and of numbers that are still to come for it. */
interface DayPart {
  appointKey: string
  /** for example "上午" */
  periodStr: string
  department?: string
  /** kind of clinic, and what is said of its extra hours, at a public hospital */
  outPatientType?: string
  extraOverTimeTitle?: string
  /** 1: can be booked, 2: full, 3: gives no numbers, 4: as `dutyTypeStr` says */
  dutyType: number
  price?: Amount
}

export interface DutyDayTime extends DayPart {
  dutyTypeStr?: string
  /** numbers left at a public hospital; below 0: it doesn't say */
  officialOrganRemainCount?: number
  limitType?: number | string
  /** It is over for today. */
  expire?: boolean
}

/** Numbers that come later. */
export interface DutyRelease extends DayPart {
  /** when */
  remindTime: string
  /** how far away that is, for example "明天" */
  toRemindDay?: string
  dayOfWeekFullStr: string
  dayDateStr: string
  /** The patient is told. */
  hasSetRemind?: boolean
}

/** A time that a partner clinic gives to one patient. */
export interface AppointmentSlot {
  /** as the patient reads it */
  time: string
  num: number | string
}

export interface AppointmentSlots {
  /** 2: the patient has to choose one */
  limitType: number | string
  doctorAppointmentTimeVOList?: AppointmentSlot[]
}

/** Whom the calendar is about. */
export interface DutyDoctor {
  doctorId: string
  doctorName: string
  doctorTitle?: string
  departmentName?: string
  organName?: string
  doctorHeadUrl?: string
  /** 1: of a hospital of the highest grade */
  photoFacade?: number
  /** The doctor has services here, of which the figures tell. */
  showService?: boolean
  scoreLabel?: string
  hideServiceCount?: boolean
  serviceCount?: number | string
}
