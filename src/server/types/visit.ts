import type { PatientRecord } from '@/store/patient'
import type { Amount } from './consult'

/** A day on which a place receives patients. */
export interface VisitDay {
  elementId: string
  /** a text to read, for example "周三 12-23" */
  displayName: string
  /** why it can't be chosen, for example "约满" */
  subStatus?: string
  /** 1: the present one, 0: can be chosen, -1: can't */
  active: number
  /** The older form says of each day whether it has times at all. */
  hasSub?: boolean
}

/** What a booking says of the time that the patient has chosen. */
export interface VisitTime {
  /** twelve digits from year to minute */
  startTime: string
  endTime: string
}

/** A morning, an afternoon or an evening in which patients come one after another. */
export interface VisitSlot extends VisitTime {
  /** when it begins, for example "09:00" */
  elementId: string
  /** free numbers */
  remain: number
  /** patients who come before */
  queueNumber: number
  /** when the patient's own turn is expected */
  displayName: string
  /** in place of the queue when it can't be chosen */
  subStatus?: string
  /** 0: free, -1: not to be had */
  active: number
}

export type DayPart = 'morning' | 'afternoon' | 'evening'

export interface VisitSlotRequest {
  meetId: string
  /** the day; empty: the clinic chooses the first with free times */
  target: string
  /** "1": a visit to the studio, "2": a treatment */
  meetType?: string
  serviceId?: string
}

export interface VisitSlots {
  date?: VisitDay[]
  /** in the order in which they are shown */
  present?: Partial<Record<DayPart, VisitSlot | null>>
}

/** A time of the older form: the patient comes at that minute. */
export interface ExactVisitTime extends VisitTime {
  elementId: string
  displayName: string
  subStatus?: string
  /** 1: proposed, 0: free, -1: not to be had */
  active: number
}

export interface ExactVisitTimes {
  date?: VisitDay[]
  present?: {
    morning?: ExactVisitTime[]
    afternoon?: ExactVisitTime[]
    presentIsAfternoon?: boolean
    presentElementId?: string
  }
}

/** Where patients can see a doctor in person. */
export interface VisitPlaces {
  doctorDutyOrgans?: HospitalPlace[]
  doctorWorkRooms?: StudioPlace[]
  doctorPrivateDutyOrgans?: OtherPlace[]
  /** told back with each tap */
  doctorType?: number | string
}

interface HospitalPlace {
  organName: string
  /** for example "三甲" and "公立" */
  labelList?: string[]
  dutyId: string
  /** 1: its clinic out of hours has numbers */
  dutyType: number
}

export interface StudioPlace {
  address: string
  meetId: string
  /** 1: has numbers */
  dutyType: number
}

interface OtherPlace {
  organName: string
  /** the doctor's duty there */
  meetId: string
  /** 1: has numbers */
  dutyType: number
}

/** 0: there is no coupon, 1: none is usable, 2: there are some to choose from, 3 and 4: one is applied */
export type VisitTicketStatus = 0 | 1 | 2 | 3 | 4

export interface StudioPageRequest {
  meetId: string
  /** empty: the clinic proposes one; `NO_COUPON`: the patient wants none */
  couponId: string
  bigDataLastPath?: string
  fromShare: string
}

/** What a visit to a studio is, and what it costs. */
export interface StudioPageInfo {
  doctorId: string
  headPic?: string
  doctorName?: string
  doctorTitle?: string
  department?: string
  address: string
  /** yuan, before and after the coupon */
  money: Amount
  actualPrice: Amount
  /** hints of the doctor and of the clinic */
  meetNote?: string
  tip?: string
  ticketStatus: VisitTicketStatus
  ticketId?: string
  ticketPrice?: Amount
  ticketLabel?: string
  defaultPatient?: PatientRecord
  /** 1: the patient chooses a time, 2: the doctor does afterwards */
  meetMode: number
  /** The studio has a consent of its own. */
  nonInvestmentType?: boolean
  // told back unchanged with the order
  doctorMessage?: string
  meetTime?: string
  time?: string
  introduce?: string
}

export interface StudioOrder {
  patientId: string
  doctorId: string
  orderPrice: Amount
  meetTime?: string
  address: string
  introduce?: string
  payChannel: string | null
  meetId: string
  /** "1": the time comes from the older form */
  meetVersion: '1' | 'v2'
  time?: string
  meetStartTime: string
  meetEndTime: string
  doctorMessage?: string
  couponId: string
  bigDataLastPath?: string
  fromShare: number
  meetMode: number
  payConsultResultUrl: string
  payConsultResultReferrer: string
  trackId?: string
}

export interface VisitDetailRequest {
  recordId: string
  orderId: string
  /** "1": a treatment, "0": a visit to the studio */
  meetType: '0' | '1'
}

/** A booked visit or treatment. */
export interface VisitDetail {
  /** 20, 23: the doctor has yet to confirm; 21, 22: confirmed; 30: over; 31: cancelled */
  meetStatus: number
  /** 1: a treatment */
  meetType?: number
  serviceName?: string
  /** a text to read */
  meeTimeText?: string
  duration?: string
  meetAddress?: string
  roomLatitude?: string
  roomLongitude?: string
  /** the doctor's own studio: the patient needs a number there, and a code for its door */
  selfBuildRoom?: boolean
  patientNoSwitch?: boolean
  patientNo?: number | string
  patientRoomKeySwitch?: boolean
  patientRoomKey?: string
  doctorId?: string
  doctorName?: string
  doctorDesc?: string
  patientId?: string
  patientName?: string
  patientSex?: string
  patientMonths?: number
  doctorTip?: string
  qhTip?: string
  /** how to find the room */
  roomGuideBannerImgURL?: string
  roomGuideBannerJumpURL?: string
  // for the customer service
  personId?: string
  consultantName?: string
  fillInformation?: boolean
  zhichiCardType?: string
  zhichiCardTitle?: string
  zhichiCardStatus?: string
  zhichiPictureUrl?: string
  paySuccessTime?: string
  // named in events
  serviceId?: string
  mode?: number | string
  payType?: string
  actualPrice?: Amount
  orderPrice?: Amount
}

/** Something that a visit costs beside its price. */
export interface ExtraCharge {
  orderId: string
  /** "0": to be paid, "1": paid, "2": paid back */
  status: string | number
  typeStr?: string
  meetName?: string
  remark?: string
  toPayMoney: Amount
  price?: Amount
  paidMoney?: Amount
  refundMoney?: Amount
  payTime?: string
  doctorId?: string
  doctorName?: string
  patientId?: string
  patientName?: string
  sexStr?: string
  ageStr?: string
  // for the customer service
  personId?: string
  consultantName?: string
  zhichiCardType?: string
  zhichiCardStatus?: string
  zhichiPictureUrl?: string
  paySuccessTime?: string
}

export interface ExtraPayment {
  orderPrice: Amount
  payChannel: string | null
  orderId: string
  doctorId: string
}

/** A coupon that a doctor gives away for visits. */
export interface StudioCoupon {
  doctorName?: string
  /** yuan */
  ticketPrice: Amount
  /** the last day */
  expireTime?: string
  meetId: string
  couponId: string
  /** why it can't be received, as `save618Coupon` names it */
  code?: number | string
}
