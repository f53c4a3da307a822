import type { FestivalsNotice } from './banner'
import type { FeeLine, HerbReceiver, HerbServiceCard } from './buyHerb'

/** Whether something can be had: 1 and 11 to 14 yes, 2, 22 and 23 no. See `HERB_STATUS`. */
type ItemMode = number

/** What the patient has chosen on the older purchase page, and orders. */
export interface OrderChoice {
  diagnosisId: string
  /** the drug form; 0 lets the clinic choose another one than before */
  herbStatus: string | number
  pharmacyId: string
  /** name of the inner package */
  packageType: string
  outerPackageType?: string
  /** the courier; empty: the clinic chooses */
  postCompany: string
  doctorId: string
  /** of a shared link */
  shareKey: string
  addressId: string
  numberOfCopies?: number | string
  /** the coupon for the medicine */
  ticketId?: string
  trackId?: string
  /** The patient takes the return visit that the doctor has arranged. */
  reserveSelected?: 'true' | 'false'
  /** the coupon for the return visit */
  reserveTicketId?: string
}

/** The same while it is being priced. */
export interface PurchaseChoice extends OrderChoice {
  /** an address that the patient has just taken */
  selectedAddressId?: string
  /** where the patient came from, in words */
  clickUrl: string
  /** the couriers from which the clinic may choose */
  postCompanyCandidates?: string[]
}

/** What the clinic has to say about a purchase. Some kinds bring their own words and buttons. */
export interface PrescClickCondition {
  /** "none": nothing */
  alertType?: string
  /** "none": no words. Parts between two "#" stand out. */
  alertTypeMsg?: string
  alertRightText?: string
  alertLeftText?: string
  /** The purchase can't simply go on. */
  intercept?: boolean
  /** `orderMoneyShowText` stands in place of the price. */
  hideOrderMoney?: boolean
  orderMoneyShowText?: string
  /** the courier of an earlier order to the same address */
  postCompany?: string
}

/** A return visit that the doctor has arranged: it can be paid with the medicine. */
export interface ReserveOffer {
  reserved?: boolean
  selected?: boolean
  /** 1 to 3: it can't be had any more */
  valid?: number
  reserveType?: string
  reserveTime?: string
  expireAlterMsg?: string
}

export interface HerbItem {
  herbName: string
  weight?: number | string
  unit?: string
}

/** What comes after the treatment, such as reminders. */
export interface FollowUpPlan {
  valid?: boolean
  title?: string
  pids?: string[]
  serviceSwitch?: string
  enumPidIconConfigs?: { icon: string; title: string }[]
}

/** One prescription, as the older purchase page opens. */
export interface BuyHerbBaseInfo extends HerbServiceCard {
  patientId?: string
  doctorId?: string
  diagnosis?: string
  disease?: string
  diagnosisAuditor?: string
  /** 1: the herbs are secret until they are bought */
  hidePresc?: number | string
  prescriptionInfo?: { advice?: string; usageText?: string; createTime?: string }
  /** empty but for agreed prescriptions */
  prescriptionType?: string
  secretPrescriptionInfo?: AgreedPrescriptionSheet
  prescListHerbVOs?: HerbItem[]
  sugarInfos?: HerbItem[]
  buyTimes?: number
  /** missing: the clinic lets nobody choose how often */
  maxBuyTimes?: number
  /** how long the medicine lasts */
  useDays?: string
  modelReceiver?: HerbReceiver
  buyHerbBaseInfoReserveVO?: ReserveOffer
  followUpTreatPlanSampleVo?: FollowUpPlan
  prescClickConditionVo?: PrescClickCondition
  festivalsNotice?: FestivalsNotice
  /** the campaign whose coupons the page gives away */
  ticketSource?: string
  /** 0: prescribed in a quick consultation */
  quickType?: number
  /** The prescription is for whoever looks at it. */
  orderOwner?: boolean
  /** The patient has uploaded it themselves. */
  patientPrescription?: boolean
  medicineOrderType?: string
  consultationOrderNumber?: string
  /** "quickConsult": the page vouches for the medicine */
  act?: string
  decoctionTip?: string
  /** 1: taken, otherwise applied */
  prescIdx?: number
}

interface AgreedPrescriptionSheet {
  secretPrescriptionId?: string
  version?: string
  secretPrescriptionName?: string
  diagnosis?: string
  effect?: string
  usageText?: string
  advice?: string
}

export interface HerbStatusVO {
  herbStatusId: string | number
  herbStatusName: string
  herbStatusIsSelected?: boolean
  herbStatusItemMode?: ItemMode
  /** why it can't be had */
  herbStatusText?: string
  herbStatusHintText?: string
  /** Parts between two "#" stand out. */
  herbStatusLabel?: string
  herbStatusUrl?: string
  herbStatusUrlLabel?: string
}

export interface PharmacyVO {
  pharmacyId: string
  pharmacyName: string
  pharmacyIsSelected?: boolean
  pharmacyItemMode?: ItemMode
  pharmacyHintText?: string
  feeLabelData?: { content: string; color: string }[]
  pharmacyLabel?: string
  pharmacyDescLabel?: string
  pharmacyDescUrl?: string
}

export interface ExpressVO {
  /** the courier's code */
  postCompany: string
  postCompanyName: string
  expressIsSelected?: boolean
  expressItemMode?: ItemMode
  expressHintText?: string
  /** wants an address with a place on the map */
  needConfirmShansongAddress?: boolean
  showInfoUnderExpress?: string
  showInfoUnderAddress?: string
}

interface PackageVO {
  name: string
  description?: string
  packageIsSelected?: boolean
}

interface OuterPackageVO {
  id: string
  description?: string
  packageIsSelected?: boolean
}

export interface HerbChooseInfo {
  herbHerbStatusVOS?: HerbStatusVO[]
  /** of the chosen drug form */
  pharmacyVOS?: PharmacyVO[]
  expressVOS?: ExpressVO[]
  packageVOS?: PackageVO[]
  outerPackageVOS?: OuterPackageVO[]
  prescListHerbVOs?: HerbItem[]
  sugarInfos?: HerbItem[]
  levelToastText?: string
}

export interface BuyHerbFee {
  /** price of the medicine; without it there is nothing to show */
  herb?: string
  /** before anything is taken off */
  amount?: string
  /** what is due */
  realPay?: string
  totalDecreaseMoney?: string
  /** what the delivery costs */
  express?: string
  feeList?: FeeLine[]
  /** the coupon that the clinic has counted */
  ticketId?: string
  /** by the courier's code */
  postCompanyCandidatesFeeMapV2?: Record<
    string,
    { selected?: boolean; actualPriceText?: string; listPriceText?: string }
  >
  secretPrescriptionInfo?: AgreedPrescriptionSheet
}

/** The choice once more, before the order. */
export type ConfirmRequest = Pick<
  OrderChoice,
  'diagnosisId' | 'packageType' | 'herbStatus' | 'postCompany' | 'numberOfCopies'
> &
  Partial<Pick<OrderChoice, 'pharmacyId' | 'doctorId' | 'shareKey' | 'addressId'>>

export interface ConfirmReply {
  /** picture of the medicine as it will come */
  pharmacyHerbStatusURL?: string
  prescClickConditionVo?: PrescClickCondition
}

export interface BuyHerbPayRequest extends OrderChoice {
  remark: string
  channel: string
  orderChannel: '6'
  buySource?: string
}

export interface BuyHerbOrder {
  orderId?: string
  /** the medicine alone, where a return visit was ordered too */
  herbOrderId?: string
  payInfo?: string
}

/** Why the pharmacy can't make a prescription, with two ways on. */
export interface PharmacyWarning {
  /** Parts between two "#" stand out. */
  alertMsg?: string
  alertLeftMsgBig?: string
  alertLeftMsgSmall?: string
  alertRightMsgBig?: string
  alertRightMsgSmall?: string
  /** "change_pharmacy": the second way leads to another pharmacy */
  alertType?: string
}

/** What comes along with a refusal of drug forms or orders. */
export interface HerbRefusalData {
  unSaleHerbNames?: string[]
  unSaleAdditionNames?: string[]
  interceptInfoMap?: PharmacyWarning
  pharmacyVOS?: { pharmacyId: string }[]
  pharmacyId?: string
}

/** A coupon that a campaign gives away. */
export interface ReceivableCoupon {
  couponId: string
  couponName: string
  couponPrice?: number
  couponPriceText?: string
  couponFullAmountsLabel?: string
  couponTimeRangeLabel?: string
  couponUseRangeLabel?: string
  /** 1: the patient has it */
  hasReceive?: 0 | 1
}
