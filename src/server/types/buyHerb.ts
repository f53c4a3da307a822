import type { FestivalsNotice } from './banner'

/** The coupon of a line of the price. */
export interface TicketVO {
  ticketId?: string
  ticketOrderType?: string
  ticketOrderPrice?: number | string
  /** 0: no choice at all, 1: none can be used, 2: none is taken, 3: one is taken, 4: nobody may change it */
  ticketChoseStatus?: 0 | 1 | 2 | 3 | 4
}

/** One line of a price, in yuan. */
export interface FeeLine {
  /**
   * "fee" the medicine, "express" the delivery, "right" what a partner's card takes off, "ticket" a coupon; others are
   * further costs, such as the processing
   */
  feeId: string
  feeLabel: string
  content: string
  /** stands struck through before the amount */
  feeTag?: string
  /** the amount itself is struck through */
  through?: boolean
  /** a picture after the label, its size at the end of the address */
  headPicURL?: string
  /** 0 or 1: the content is an amount taken off */
  rightType?: number | string
  /** on the older purchase page, where each coupon has a line of its own */
  ticketVO?: TicketVO
}

export interface CouponChoice {
  /** 1: none can be used, 2: the patient has taken none, 3: there are chosen ones */
  status?: 1 | 2 | 3
  ticketIds?: string[]
  /** name of the chosen one */
  couponTag?: string
  /** rich text */
  couponText?: string
}

export interface HerbFee {
  feeList?: FeeLine[]
  totalAmount?: string
  feeTag?: string
  couponDTO?: CouponChoice
}

/** What the whole order costs. It goes back to the clinic unchanged with the order. */
export interface TotalFee extends HerbFee {
  totalMoney?: string
  totalDiscountMoney?: string
}

export interface Express {
  /** the courier's code */
  postCompany: string
  postCompanyName: string
  selected?: boolean
  /** wants an address with a place on the map */
  mustConfirmGeo?: boolean
  /** yuan, or words */
  actualPriceText?: string
  listPriceText?: string
  /** rich text */
  expressTip?: string
  iconUrl?: string
}

export interface Packaging {
  name: string
  description?: string
  selected?: boolean
}

export interface Pharmacy {
  pharmacyId: string
  pharmacyName: string
  selected?: boolean
  labels?: { text: string; backgroundColor: string }[]
  /** shows patients how it works */
  transparentPharmacy?: boolean
  expresses?: Express[]
  packages?: Packaging[]
  fee?: HerbFee
}

/** A form in which the herbs come, such as a decoction or granules. */
export interface DrugType {
  drugTypeId: string
  drugTypeName: string
  drugTypeDesc?: string
  drugTypeIconUrl?: string
  selected?: boolean
  /** Without any, the form can't be bought. */
  pharmacies?: Pharmacy[]
}

/** One prescription of the plan, as it can be bought. */
export interface BuyHerbDiagnosisItem {
  diagnosisId: string
  patientId: string
  /** the pharmacy is another one than the doctor's */
  changeDoctorPharmacy?: boolean
  diagnosisInfo: {
    patientName?: string
    disease?: string
    symptom?: string
    herbs?: string[]
    /** how many there are, when not all are named */
    herbSize?: number
    diagnosisTotalNum?: number
    /** the herbs are the doctor's secret until they are bought */
    hideHerbDetail?: boolean
    /** several forms are possible: the patient has to confirm one */
    materialDecoctionOptional?: boolean
  }
  /** of an agreed prescription */
  secretDiagnosisInfo?: {
    secretPrescriptionId?: string
    secretPrescriptionVersion?: string
    secretPrescriptionName?: string
  }
  drugTypeTabs?: DrugType[]
  /** how often it may be bought */
  buyLimit?: { buyTimes?: number; minBuyTimes?: number; maxBuyTimes?: number; tip?: string }
}

/** What the clinic has to say about a price or an order, instead of it or beside it. */
export interface HerbOrderAlert {
  alertType?: string
  /** for the statistics */
  alertName?: string
  alertMsg?: string
  alertLeftButton?: string
  alertRightButton?: string
  alertContent?: { toUpdateSecretPrescriptionId?: string }
  /** Nothing can be paid as long as it stands. */
  intercept?: boolean
}

/** A treatment plan with its prices. */
export interface BuyHerbData {
  diagnosisList?: BuyHerbDiagnosisItem[]
  doctorInfo?: { doctorId: string; doctorName?: string; doctorHeadUrl?: string }
  diagnosisCreateTime?: string
  /** whose medicine it is */
  personId?: string
  totalFee?: TotalFee
  /** 0: prescribed in a quick consultation */
  chatOrderInfo?: { quickType?: number }
  alert?: HerbOrderAlert
  festivalsNotice?: FestivalsNotice
  /** The order may be paid through the partner clinic's insurance. */
  medicalInsuranceSource?: string
  /** below the address */
  addressTip?: string
  /** several prescriptions, for the statistics */
  multi?: boolean
  sensorsData?: {
    consultationOrderNumber?: string
    ifMultiPrescriptions?: string
    ifSubPrescriptions?: string
    medicineOrderType?: string
    prescriptionsNumber?: number
    sumDiagnosisId?: string
  }
}

/** Where the order goes. */
export interface HerbReceiver {
  /** missing or empty when the patient has no address */
  addrId?: string
  areaId?: string
  /** names of the regions with commas between them */
  city?: string
  addressTitle?: string
  areaPathList?: string | string[]
  receiverName?: string
  receiverTel?: string
  receiverAddr?: string
  hasGeographicCoordinate?: boolean
}

/** What the patient has chosen for one prescription. */
export interface HerbChoice {
  diagnosisId: string
  drugTypeId?: string
  numberOfCopies?: number
  pharmacyId?: string
  /** empty: the clinic chooses */
  postCompany?: string
  noNeedCoupon?: boolean
  ticketIds?: string[]
  rightId: ''
  packageType: string
  remark: string
  defaultRecommendPharmacy?: string
  defaultRecommendExpress?: string
  ifChangePharmacy?: boolean
  ifChangeExpress?: boolean
  ifChangePayment?: boolean
}

/** What price and order have in common. */
export interface HerbWish {
  /** "INFO_REMAIN": the patient buys what is left of a plan */
  scene: '' | 'INFO_REMAIN'
  /** empty until the patient was asked whether they decoct the herbs themselves */
  changeSelfDecoctType: '' | boolean
  sourceDiagnosisId: string
  addressId: string
  /** of a shared link */
  shareKey?: string
  trackId?: string
  diagnosisList: HerbChoice[]
  /** kinds of alert that the patient has accepted */
  patientConfirmAlertTypes: string[]
  doctorId?: string
}

export interface BuyHerbQuery extends HerbWish {
  /** The patient has confirmed drug forms and pharmacies. */
  _confirmed?: boolean
  clickUrl: string
  freshEnter?: boolean
  sourceNumberOfCopies?: number
  /** the address has changed */
  freshRecall?: boolean
  /** the kind of alert whose button asks */
  fromAlert?: string
}

export interface HerbOrderPayRequest extends HerbWish {
  channel?: string
  orderChannel?: string
  buySource?: string
  totalFee?: TotalFee
  secretPrescBuySource?: number | ''
}

export interface HerbOrderResult {
  orderId?: string
  payInfo?: string
  time?: string
  alert?: HerbOrderAlert
}

/** A way to pay. */
export interface PayWay {
  id: string
  title: string
  /** A way without one isn't offered. */
  channel?: string
  orderChannel?: string
}

/** A way to pay as the clinic names it. Its fields win over the app's own. */
export interface PaymentType extends Partial<PayWay> {
  type: string
  /** the clinic's default */
  selected?: boolean
}

/** For the customer service: what a patient's question is about. */
export interface HerbServiceCard {
  doctorName?: string
  zhichiCardType?: string
  patientName?: string
  patientSex?: string
  patientAge?: string
  consultantName?: string
  herbPaid?: boolean
  zhichiPictureUrl?: string
  personId?: string
}

/** How patient and doctor of a prescription stand to each other. */
export interface DoctorPatientScene {
  scene?: 'HAS_CHAT_TOPIC' | 'NO_CHAT_TOPIC' | string
  topicId?: string
}

/** An agreed prescription in the words of events. */
export interface AgreedPrescriptionFacts {
  name?: string
  version?: string
  status?: string
  number?: number
  effect?: string
  drugStore?: string
  treatment?: string | number
  boxNumber?: number
}
