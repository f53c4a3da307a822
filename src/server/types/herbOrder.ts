import type { FeeLine } from './buyHerb'
import type { FollowUpPlan, HerbItem } from './singlePurchase'

/** What the doctor does for the patient after the medicine was prescribed. */
export interface ServicePlan extends FollowUpPlan {
  expire?: boolean
}

/** What a doctor has prescribed, as a sheet of paper would say it. */
export interface PrescriptionInfo {
  diagnosisId?: string
  /** the one that is for sale */
  patientDiagnosisId?: string
  /** its number */
  prescriptionId?: string
  createTimeStr?: string
  /** 1: has another title, and no pharmacist's name */
  specialDisplay?: number
  /** The prescription is for whoever looks at it. */
  orderOwner?: boolean
  patientInfo?: { patientId?: string; patientName?: string; patientSex?: string; patientAge?: string }
  doctorName?: string
  diagnosis?: string
  /** of an agreed prescription */
  secretPrescriptionInfo?: { secretPrescriptionName?: string }
  effect?: string
  usageText?: string
  decoctionUsageText?: string
  /** patent medicines */
  tcmppPrescInfos?: { herbName?: string; method?: string; weight?: number | string; unit?: string }[]
  herbsStr?: string
  /** 1: the herbs are the doctor's secret until they are bought */
  hidePresc?: number | string
  /** what is added to the herbs */
  sugarInfos?: HerbItem[]
  medicineTaboo?: string
  dosingTime?: string
  footnote?: string
  diagnosisAuditDoctor?: string
  diagnosisAuditor?: string
  /** picture of the hospital's seal */
  hospitalSign?: string
  drugTypeId?: string
  /** "kmyb": paid by the insurance of Kunming */
  medicalInsuranceSource?: string
}

/** One of several prescriptions that were written or bought together. */
export interface MedicineEntry {
  title: string
  herbTypeStr?: string
  /** the one in sight */
  selected?: boolean
}

/** A button that leads to a page which the clinic chooses. */
export interface LeadingButton {
  showButton?: boolean
  buttonText?: string
  jumpPage?: string
}

export interface OrderFee extends FeeLine {
  /** The content is taken off. */
  decreasing?: boolean
}

/** What happened to a parcel, the latest first. */
export interface TrackEntry {
  /** may name the courier's phone number */
  context?: string
  time?: string
  /** a short label after the text */
  herbTitle?: string
  /** a film that the label opens */
  herbUrl?: string
  /** stands in place of the time */
  herbContext?: string
}

export interface Receiver {
  destination?: string
  receiver?: string
  receiverTel?: string
}

export interface BatchInfo {
  batchId?: string
  batchStatusName?: string
  doseNum?: number
  /** the day on which it is expected to leave */
  deliverTime?: string
  canModifyAddress?: boolean
}

export interface BatchEntry extends Receiver {
  batchId: string
  herbBatchShipInfo: BatchInfo
}

/** How the clinic would divide an order, so that no dose spoils. It goes back unchanged. */
export interface BatchProposal {
  totalDoses: number
  totalBatch: number
  herbBatchShipInfoList: { doseNum: number; deliverTime: string }[]
}

export interface BatchShipping {
  batchShip?: boolean
  /** 1: divided by the patient, 2: by the customer service */
  createByType?: number
  expressTrackList?: BatchEntry[]
  /** The clinic proposes to divide the order now. */
  displayPopupWindow?: boolean
  herbBatchShipData?: BatchProposal
}

export interface OrderPharmacy {
  pharmacyId?: string
  pharmacyName?: string
  herbTypeStr?: string
  herbPicUrl?: string
  /** picture of its licence */
  pharmacyBusinessLicense?: string
  /** has a page that shows how it works */
  transparentPharmacy?: boolean
}

/** Where the medicine comes from, and pictures of how it was made. */
export interface TraceSource {
  /** picture of the code that leads to it */
  qrUrl?: string
  operatingUrls?: string[]
  herbUrls?: string[]
  packUrls?: string[]
}

export interface HerbOrderInfo {
  /** see `orderSteps`; others may come */
  orderStatus?: string
  herbOrderId?: string
  doctorId?: string
  payMoney?: string
  paySuccessTime?: string
  remarks?: string
  packageTypeName?: string
  medicalInsurance?: boolean
  medicalInsuranceInfo?: {
    medicalInsuranceOrderId?: string
    /** by the common fund */
    medicalInsurancePayMoney?: string
    /** from the patient's own account */
    medicalInsurancePersonPayMoney?: string
    cashPayMoney?: string
  }
  feeList?: OrderFee[]
}

interface OrderButtons {
  canBatchShipInfo?: LeadingButton
  showPurchaseAgain?: LeadingButton
  contactDoctorInfo?: LeadingButton
  modifyAddressInfo?: LeadingButton
  /** The patient may be reminded of the next visit. */
  openAppointment?: boolean
}

export interface ExpressTrack extends Receiver {
  addressId?: string
  areaId?: string
  /** the courier's code */
  postCompanyId?: string
  logisticsInfos?: TrackEntry[]
  showUrgeDeliverButton?: boolean
  /** It may be asked right now. */
  canUrgeDeliverButton?: boolean
}

/** For the statistics. */
interface PlanFacts {
  ifMultiDiagnosis?: boolean
  sumDiagnosisId?: string
}

/** A paid order of medicine. */
export interface HerbOrderDetail {
  tipInfo?: { tipType?: number | string; tipText?: string }
  prescriptionInfo?: PrescriptionInfo
  herbOrderTab?: (MedicineEntry & { herbOrderId: string })[]
  followUpTreatPlan?: ServicePlan
  herbOrderInfo?: HerbOrderInfo
  buttonInfoVO?: OrderButtons
  expressTrack?: ExpressTrack
  pharmacyInfo?: OrderPharmacy
  herbOrderTraceSourceInfo?: TraceSource
  herbOrderBatchShipVO?: BatchShipping
  sensorsDataInfoVO?: PlanFacts
}

export interface HerbOrderPostInfo {
  trackList?: TrackEntry[]
  postCompanyName?: string
  postCompanyTel?: string
  /** "暂无": there is none yet */
  trackingNum?: string
  telText?: string
  /** The clinic's own pharmacy has made it, and shows how. */
  selfPharmacy?: boolean
  videoInfos?: DispenseVideoInfo[]
  /** pictures of how the pharmacy works */
  introduces?: string[]
}

/** A film or picture of the work on an order. */
export interface DispenseVideoInfo {
  /** the picture, or the film's cover */
  picUrl: string
  tag: string
  /** 0: film, 1: picture */
  type: number | string
  /** seconds */
  time?: number
  url?: string
}

/** For the customer service: what a patient's question about an order is about. */
export interface OrderServiceCard {
  orderId?: string
  personId?: string
  doctorName?: string
  consultantName?: string
  pharmacyName?: string
  prescTypeStr?: string
  patientInfo?: { patientNickName?: string; patientName?: string; patientSex?: string; patientAge?: number }
  zhichiCardType?: string
  zhichiCardOrderStatus?: string
  zhichiCrmOrderStatus?: string
  zhichiPaySuccessTime?: string
  zhichiPictureUrl?: string
}

/** One parcel of an order; an order in one parcel has an empty `batchId`. */
export interface OneParcel {
  orderId: string
  batchId: string
}

/** A treatment plan, of which one prescription is in sight. */
export interface TreatmentPlanDetail {
  prescriptionInfo?: PrescriptionInfo
  followUpTreatPlan?: ServicePlan
  subPrescriptionList?: (MedicineEntry & { diagnosisId: string })[]
  buttonInfo?: { contactDoctorInfo?: LeadingButton; buyHerbOrCheckOrderInfo?: LeadingButton }
  sensorsDataInfoVO?: PlanFacts
}

/** What a doctor recommends beside the medicine. */
export interface RecommendGoods {
  onSale?: boolean
  headUrl?: string
  mainTitle?: string
  subTitle?: string
  /** "goods", also when empty, or "prescription": an agreed one */
  recommendGoodsType?: string
  recommendGoodsId?: string
  recommendGoodsName?: string
  recommendGoodsImage?: string
  recommendGoodsPrice?: string
  /** the former price */
  recommendGoodsVirtualPrice?: string
  recommendGoodsLabels?: (string | { text: string })[]
  recommendGoodsrDesc?: string
  /** lies over the picture */
  recommendGoodsPriceTag?: string
  prescriptionName?: string
  /** a heading picture */
  titleImg?: string
  disease?: string
}

/** A prescription as the doctor explains it to the patient. */
export interface DiagnosisDetail {
  doctorId?: string
  doctorName?: string
  doctorHeadImage?: string
  patientId?: string
  patientName?: string
  patientSex?: string
  patientAge?: string
  createTime?: string
  disease?: string
  diagnosis?: string
  payed?: boolean
  expire?: boolean
  /** It comes from one that the patient has photographed. */
  patientPresc?: boolean
  /** the drug form, see `doseText` */
  prescType?: string
  /** of granules: "orally" or "external" */
  useMethod?: string
  /** of a powder: "SpicePackage" when it comes in packs */
  makingMethod?: string
  /** Doses are counted by days. */
  specialUse?: boolean
  desc?: DoseFacts
  herbList?: DiagnosisHerb[]
  auditor?: string
  hint?: string
  usageText?: string
  decoctSpec?: string
  /** what not to eat, when to take it, and further remarks */
  other?: string
  whenTime?: string
  supplement?: string
  comments?: {
    handPicUrl?: string
    nickName?: string
    commentPic?: string
    commentContent?: string
    commentTime?: string
  }[]
  /** "quickConsult": prescribed in a quick consultation */
  chatOrderType?: string
}

interface DoseFacts {
  totalNum?: number
  dailyNum?: number
  times?: number
  gramNum?: number
  courseNum?: number
  supplement?: string
}

export interface DiagnosisHerb {
  name: string
  weight?: number | string
  unit?: string
  url?: string
  /** of patent medicines */
  method?: string
  specification?: string
  dosageForm?: string
}

/** Something more that is due for an order before its medicine can leave. */
export interface ExtraFeeOrder {
  /** what it is for */
  orderType?: string
  money?: number | string
  pharmacyName?: string
  doctorName?: string
  patientName?: string
}
