import type { PatientRecord } from '@/store/patient'

/** One time of a doctor's calendar, as its entry leads to the pages that book it. */
export interface RegistrationPlace {
  doctorId: string
  dutyId: string
  /** the day and the period, for example "2026-12-24-1" */
  appointKey: string
}

/** What the patient is about to book. Most of it comes from the page's query and goes back as it is. */
interface RegistrationRequest extends RegistrationPlace {
  patientId: string
  profileId?: string
  officialOrgan?: string
  customerOrgan?: string
  /** "2": the place gives each patient a time */
  limitType?: string
  /** the patient again */
  cId: string
  appointTime: string
  /** "0": any */
  appointNum: string
}

export interface RegistrationPageRequest extends RegistrationRequest {
  /** whom the patient has chosen; the clinic proposes somebody otherwise */
  choosePatientId: string
}

/** What is shown of a registration before it is booked. */
export interface RegistrationPayPage {
  doctorPic?: string
  doctorName?: string
  doctorTitle?: string
  doctorDepartment?: string
  organName?: string
  /** the hospital's grade, for example "三甲" */
  grade?: string
  /** where in the building */
  place?: string
  /** for example "2026-12-24" and "周四" */
  appointmentDutyDate: string
  appointmentChineseByDayOfWeek?: string
  /** 2: `time` says when, else `appointmentStartTime` */
  limitType?: number | string
  time?: string
  /** a time of the clock, or a part of the day */
  appointmentStartTime?: string
  canChangeAppointTime?: boolean
  /** The doctor sees patients beyond the hospital's own hours; the hospital takes the fee. */
  officialOrgan?: boolean
  outPatientType?: string
  extraOverTimeTitle?: string
  /** yuan, paid at the hospital */
  extraMoney?: number | string
  /** yuan */
  consultFee?: number | string
  freeAppointment?: boolean
  /** a partner clinic */
  customerOrgan?: boolean
  /** for whom it would be booked */
  patientId?: string
  patientName?: string
  /** partly hidden */
  patientTel?: string
  /** 0: male, 1: female */
  sex?: number
  /** in months */
  age?: number
  /** in lines */
  reminderStr?: string
  allPatientListVO?: { patientList?: PatientRecord[] }
}

export interface RegistrationPayRequest extends Omit<RegistrationRequest, 'officialOrgan'> {
  officialOrgan?: boolean
  channel: string | null
  consultFee?: number | string
  freeAppointment?: boolean
  extraMoney?: number | string
  /** The patient knows that a place for the same day can't be given back. */
  confirmCurrentDay: boolean
  source: string
  canChangeAppointTime?: boolean
  payConsultResultUrl: string
  payConsultResultReferrer: string
  trackId?: string
  fromShare: number
}

export interface RegistrationOrder {
  /** for the payment app; empty when nothing is to be paid */
  payInfo?: string
  orderId: string
  registrationSheetId: string
  freeAppointment?: boolean
}

/** A time to which a registration can be moved before it is booked. */
export interface RegistrationTimeOption {
  appointTime: string
  /** 1: full */
  timeStatus?: number
}

/** A registration that was booked. */
export interface OneRegistration {
  doctorId: string
  orderId: string
}

/** Why patients give registrations back. */
export interface RefundReasons {
  /** what the clinic has caused */
  platformRefundReason?: string[]
  refundReason?: string[]
}

/** What a registration is about, as its order shows it. */
export interface RegistrationBase extends OneRegistration {
  patientId: string
  /** the account, for the customer service's chat */
  personId?: string
  /** see `statusOf` of `components/registration/status.ts` */
  status: number
  patientName?: string
  patientTel?: string
  /** 0: male */
  patientSex?: number
  /** in months */
  patientAge?: number
  doctorName?: string
  doctorTitle?: string
  doctorDepartment?: string
  doctorHeadUrl?: string
  /** for example "2026-12-24" and "周四" */
  appointmentDutyDate?: string
  appointmentChineseByDayOfWeek?: string
  /** the part of the day, perhaps with the time, for example "上午 08:30" */
  appointmentDutyTime?: string
  /** a time of the clock, or a part of the day */
  appointmentStartTime?: string
  /** the place in the queue */
  appointmentNumber?: number | string
  /** how a partner clinic calls its patients: by the clock, by number, beyond its usual numbers */
  limitType?: number | string
  sortType?: number | string

  /** for the customer service */
  consultantName?: string
  paySuccessTime?: string
  zhichiCardType?: string
  zhichiCardStatus?: string
  zhichiPictureUrl?: string
}

/** A registration that was booked, and what the patient needs to get there. */
export interface RegistrationDetail {
  baseInfoVO: RegistrationBase
  /** a partner clinic */
  customerOrgan?: boolean
  /** The doctor sees patients beyond the hospital's own hours. */
  officialOrgan?: boolean
  outPatientType?: string
  extraOverTimeTitle?: string
  organName?: string
  /** the hospital's grade, for example "三甲" */
  grade?: string
  organAddress?: string
  houseNumber?: string
  organLatitude?: number | string
  organLongitude?: number | string
  /** where in the building */
  place?: string
  /** what the doctor wants patients to know before they come */
  appointmentGuide?: string
  /** yuan */
  consultFee?: number | string
  /** what was paid here, in yuan */
  realConsultFee?: number | string
  /** so many cancellations on one day bar the patient from further bookings */
  canRefundTotalTimes?: number
  customerTel?: string
  complaintTel?: string
}
