import type { PatientRecord } from '@/store/patient'
import type { Amount } from './consult'
import type { VisitTicketStatus } from './visit'

/** A treatment such as acupuncture, for which the patient comes to the doctor. */
export interface ExternalServiceItem {
  serviceId: string
  doctorId: string
  serviceName: string
  price: Amount
  /** how long it takes, as a text */
  duration: string
  roomName: string
  /** how its time is chosen; named in events */
  mode?: number | string
}

export interface ExternalServices {
  /** how many the doctor offers */
  totalCount: number
  /** those that were asked for */
  serviceList?: ExternalServiceItem[]
}

/** What a treatment is, and what it costs. */
export interface TreatmentPageInfo {
  doctorId: string
  headPic?: string
  doctorName?: string
  doctorTitle?: string
  department?: string
  serviceName: string
  /** how long it takes, to read and as it is told back with the order */
  duration: string
  serviceTime?: number | string
  address: string
  meetId: string
  /** 1: the patient chooses a time, 2: the doctor does afterwards */
  meetMode: number
  /** yuan, before and after the coupon */
  orderPrice: Amount
  actualPrice: Amount
  ticketStatus: VisitTicketStatus
  ticketPrice?: Amount
  /** hints of the doctor and of the clinic */
  doctorNote?: string
  tip?: string
  defaultPatient?: PatientRecord
}

export interface TreatmentOrder {
  fromShare: string
  bigDataLastPath?: string
  patientId: string
  doctorId: string
  meetId: string
  serviceId: string
  orderPrice: Amount
  address: string
  /** empty where the doctor finds the time */
  meetStartTime: string
  meetEndTime: string
  doctorMessage?: string
  duration?: number | string
  payChannel: string | null
  couponId: string
  payMoney: Amount
  payConsultResultUrl: string
  payConsultResultReferrer: string
  meetMode: number
  /** The patient wants it beside another treatment that is booked already. */
  keepMeet: boolean
  trackId?: string
}
