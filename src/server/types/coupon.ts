/** In place of a coupon's id: the patient wants none. An empty id lets the clinic propose one. */
export const NO_COUPON = 'qhmd_no_need_coupon_id'

export interface CouponRecord {
  couponId: string
  couponName: string
  /** 1: consultation, 2: medicine, 3: mall, 4: appointment, 5: video consultation */
  couponType: number
  /** 0: an amount, 1: a discount */
  deductType: 0 | 1
  /** in yuan */
  couponPrice: number
  /** of a discount: "8.5" pays 85 % */
  couponPriceText?: string
  /** takes the place of figure and unit */
  couponPriceTextFull?: string
  /** from which price on it counts */
  couponFullAmountsLabel?: string
  /** the most that a discount takes off */
  discountLimitLabel?: string
  /** what it is for: the part between two "#" is highlighted */
  couponUseRangeLabel?: string
  /** until when: what stands between two "#" is pressing */
  couponTimeRangeLabel?: string
  /** 1: usable, 2: not */
  couponStatus: 1 | 2
  couponNotUseReason?: string
  /** the doctor for whom alone it counts; empty for every doctor */
  doctorId: string
  /** of a coupon of the mall */
  commodityId?: string
  /** leads to a consultation of the festival of herbal pastes */
  jumpToChat?: boolean
  /** chosen beforehand, where one is chosen for an order */
  ifSelect?: boolean
}

export interface CouponGroup {
  /** "gaofang": the vouchers for herbal paste, which go together with another coupon */
  groupCouponType: string
  /** unique within a list */
  groupCouponName: string
  couponList?: CouponRecord[]
}

/** The order that wants coupons. */
export interface CouponListRequest {
  /** "charge", "chargePhone", "video", "meet", "herbOrder", … */
  orderType: string
  doctorId?: string
  /** before any coupon */
  orderPrice?: number | string
  diagnosisId?: string
  /** the chosen ones */
  couponIds?: string[]
  /** 1: the doctor works for free */
  ifVolunteer?: 0 | 1
  pharmacyId?: string
  /** what the other prescriptions of a medicine order have taken */
  chosenDiagnosisCouponsPairs?: Record<string, string[]>
}

export interface CouponCheck {
  couponIds: string[]
  orderType: string
  diagnosisId: string
}

/** One coupon of an order that another page describes in its own query, as text. */
export interface OrderCouponsRequest {
  orderType: string
  doctorId?: string
  orderPrice?: string
  /** the chosen one */
  couponId?: string
  chosenDiagnosisCouponPairs?: unknown
}

/** A coupon that a campaign gives away. */
export interface CampaignCoupon {
  /** see `couponType` */
  ticketCategory: number
  ticketCategoryLabel: string
  ticketName: string
  /** in yuan */
  amount: number
  /** from which price on it counts */
  floorAmount: number
  /** how many days it can be used */
  validDaysAfterReceive: number
  /** "NOT_RECEIVED", "AVAILABLE" once it is the patient's, or another word */
  couponAvailableStatus: string
}

/** What whoever follows the clinic at WeCom can have. */
export interface WeComCoupon {
  /** who claims it */
  personId: string
  /** pictures of the coupons */
  picUrlList?: string[]
  hasReceived?: boolean
}

/** Which coupons are claimed: what a scanned code or a link says. */
export interface CouponClaim {
  ticketSource: string | number
  access?: string
  unionKey?: string
  /** of a coupon that a doctor gives in a conversation */
  batchId?: string
  doctorId?: string
  patientId?: string
  ticketType?: string
  shareFrom?: string
  trackId?: string
}

/** What the patient is told of a coupon that they have just received. */
export interface ReceivedCoupon {
  couponName?: string
  /** how to use it */
  reminder?: string
  /** how long, or for what it counts */
  tipMsg?: string
  /** its last day */
  expireTime?: string
}

/** A doctor's coupon for medicine. */
export interface HerbGift {
  doctorName: string
  /** the last day on which it can be received */
  limitDate?: string
  /** how many days it can be used */
  ticketLimitDay: number
  /** in yuan */
  ticketPrice: string
  /** from which price on it counts */
  ticketLimitPrice: string
  /** other than 0: who follows the clinic at WeChat receives it there */
  mpStatus?: 0 | 1 | 2
  /** the code that leads there */
  qrURL?: string
}

/** What a doctor gives to a patient's family. */
export interface FamilyCoupon {
  ticketTitle?: string
  ticketName: string
  ticketTip?: string
  /** what it is worth, in the unit of its type */
  ticketDiscount: string
  /** 0: an amount in yuan, 1: a discount ("8.5" pays 85 %), 2: the worth says it all */
  familyCouponType: 0 | 1 | 2
  expired?: boolean
  ruleDescription?: string[]
}

/** Somebody receives a coupon of a campaign. */
export interface CouponReceipt {
  ticketSource: string
  /** which coupon of the campaign, or the doctor who gives it */
  sourceId: string
  relationId?: string
  /** of a doctor's gift in a conversation: what its message says of it, and the patient who got it */
  access?: string
  unionKey?: string
  fromP?: string
  shareSource?: string
  patientId?: string
  timeGroup?: string
}
