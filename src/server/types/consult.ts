/** Yuan, as a number or its text; shown as it comes. */
export type Amount = number | string

/** The kinds of consultation that the buy sheet sells: pictures and text, by phone, by video. */
export type ConsultType = 'charge' | 'chargePhone' | 'video'

/** 0: there is no coupon, 1: none is usable, 2: there are some to choose from, 3: one is applied */
export type TicketStatus = 0 | 1 | 2 | 3

/** Whom the patient buys from. */
export interface ConsultDoctor {
  doctorName: string
  departmentName?: string
  /** in place of `departmentName` */
  department?: string
  doctorTitle: string
  organName: string
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  /** the hospital's place in a ranking */
  organRank?: { name?: string }
  /** a studio: a famous doctor and a team */
  famousDoctor?: boolean
  /** the clinic decides about the page that follows the payment */
  newInquiryFlow?: boolean
}

export interface ConsultPriceRequest {
  doctorId: string
  /** empty: the clinic proposes one; `NO_COUPON`: the patient wants none */
  couponId?: string
  /** the patient came for pictures and text */
  defaultCharge?: boolean
  enterFrom?: string
  /** an order of a partner's shop that has paid for the consultation */
  sourceOrderId?: string
  /** of a campaign that has its own prices */
  activityId?: string
}

/** What a doctor's consultations by text and by phone cost. */
export interface BuyConsultPageInfo extends ConsultDoctor {
  headerUrl?: string
  /** a variety of the consultation by text, with a picture and a name of its own */
  changeType?: string

  /** what is left to pay after the coupon */
  consultFee: Amount
  chargeOriginalOrderPrice: Amount
  chargeTicketStatus: TicketStatus
  chargeTicketId?: string
  /** what the coupon takes off */
  chargeTicketPrice?: Amount
  chargeTicketLabel?: string
  /** the doctor works for free: no coupon counts */
  consultVolunteer?: boolean

  phoneFee: Amount
  chargePhoneOriginalOrderPrice: Amount
  chargePhoneTicketStatus: TicketStatus
  chargePhoneTicketId?: string
  chargePhoneTicketPrice?: Amount
  chargePhoneTicketLabel?: string
  phoneVolunteer?: boolean
}

export interface VideoDoctor extends ConsultDoctor {
  doctorId: string
  doctorHeadUrl?: string
}

/** The same with all that the doctor says of themselves. */
export interface IntroducedDoctor extends VideoDoctor {
  /** belongs to the clinic's own internet hospital */
  selfDoctor?: boolean
  /** only the clinic knows its meaning: pages about an own doctor pass it on */
  status?: number | string
  skills?: string[]
  /** 1: the skills are one text */
  fromSpider?: number
  /** may hold markup */
  doctorIntroduction?: string
  /** offers services here */
  showService?: boolean
}

export interface VideoPriceRequest {
  doctorId: string
  showCoupon: true
  couponId?: string
  /** the activity through which the patient came */
  act?: string
  shareSource?: number | string
}

/** What a doctor's consultation by video costs. */
export interface VideoOrderBuyInfo {
  needPay: Amount
  money: Amount
  /** what the patient reads beside the pay button */
  newProcessNeedPay: Amount
  /** minutes */
  videoDuration: number
  volunteer?: boolean
  videoVolunteer?: boolean
  newInquiryFlow?: boolean
  /** the proposed coupon */
  reduce?: { couponStatus?: TicketStatus; couponId?: string; couponPrice?: Amount; couponLabel?: string }
}

/** May this patient buy a consultation from the doctor now? */
export interface CanBuyRequest {
  doctorId: string
  /** empty for a person whom the clinic doesn't know yet */
  bindPatientId: string
  preBind: boolean
  type: string
  enterFrom?: string
  // of a visit to the doctor's studio
  meetId?: string
  fromShare?: string
}

/** What both pay calls want to know. */
interface PayRequest {
  doctorId: string
  /** null while no cashier has shown the channels */
  payChannel: string | null
  orderPrice: Amount
  couponId?: string
  volunteer?: boolean
  /** an existing patient was chosen */
  preBind: boolean
  consultProcess: 'V4_0_1'
  trackId: string
  payConsultResultUrl: string
  payConsultResultReferrer: string
  act?: string
}

export interface ConsultPayRequest extends PayRequest {
  orderType: string
  /** empty for a person whom the clinic doesn't know yet */
  bindPatientId: string
  enterFrom: string
  orderSource: 1
  version: '2.0'
  originalOrderPrice: Amount
  freeOrder: boolean
  sourceOrderId: string
  /** Only the purchase page sells at the prices of a campaign. */
  activityId?: undefined
}

export interface VideoPayRequest extends PayRequest {
  patientId: string
  /** the chosen time, twelve digits from year to minute; empty when the doctor proposes one */
  startTime: string
  /** of an additional place that the doctor has opened */
  liveNo: string | number | boolean
  payPrice: Amount
  /** minutes */
  duration: number
  /** 1: a fixed time, 2: the doctor proposes one */
  mode: 1 | 2 | ''
  videoVolunteer?: boolean
  shareSource: number
}

export interface ConsultPayResult {
  /** false: no order was made, and `payInfo` says why */
  success: boolean
  /** for the payment provider; empty when nothing is to be paid */
  payInfo: string
  orderId: string
  patientId: string
  /** 2: the chat opens at once */
  consultMode?: number
  time?: string
}

/** What the patient still has to tell before the doctor is asked. */
export interface AfterPayment {
  needSendInquiry?: boolean
  patientProfileFinished?: boolean
}
