/**
 * What the cards of a conversation show, as JSON text in a message's `clientMeta` (old) or `clientMetaNew` (new). The
 * clinic may leave out any of it.
 */

/** A doctor invites to the studio. */
export interface SharedVisitCard {
  type: 'shareDoctorMeet'
  /** address of a picture */
  icon: string
  title: string
  meetAddr: string
  meetCost: string
  doctorMessage: string
  qingheTip: string
  hintText: string
  /** the visit; without it the patient chooses a place first */
  param: string
}

/** A doctor proposes a treatment at a place, such as needles. */
export interface SharedTreatmentCard {
  type: 'shareDoctorExternalTreatment'
  icon: string
  title: string
  serviceName: string
  meetAddr: string
  duration: string
  price: string | number
  /** at the doctor's or elsewhere */
  mode: string
  /** the treatment */
  param: string
}

/** What a patient asks for with a visit. */
export interface VisitRequestCard {
  patientName: string
  patientSex: string
  patientArea: string
  symptom: string
  time: string
  address: string
  buttonText: string
}

/** A visit to the studio is booked. */
export interface VisitCard {
  icon: string
  title: string
  /** when, where, what the doctor and what the clinic say to it */
  cardContent1: string
  cardContent2: string
  cardContent3: string
  cardContent4: string
  /** "1": has changed, or matters now */
  cardContent1HighLight: string
  cardContent2HighLight: string
  recordId: string
}

/** Something that a visit costs beside its price. */
export interface VisitChargeCard {
  icon: string
  title: string
  text: string
  patientInfo: string
  meetAddress: string
  chargeMoney: string | number
  chargeName: string
  remark: string
  /** "1": paid */
  payStatus: string | number
  chargeOrderId: string
}

/** A treatment is booked. */
export interface TreatmentCard {
  patientName: string
  patientSex: string
  patientAge: string
  patientArea: string
  serviceName: string
  time: string
  meetAddress: string
}

/** The place has confirmed the treatment. */
export interface ConfirmedTreatmentCard {
  title: string
  /** when, where, what */
  cardContent1: string
  cardContent2: string
  cardContent3: string
}

/** A doctor proposes when to talk by video. */
export interface VideoReserveCard {
  status: 'waiting' | 'refuse' | 'confirm' | 'expire'
  icon: string
  title: string
  text: string
  startTime: string
  duration: string
  tips: string
  reserveId: string
  /** empty until the patient has confirmed */
  orderId: string
}

/** Something to pay beside an order, or what became of it. */
export interface PayTipCard {
  templateType: 'to_pay_tip' | 'pay_success' | 'refund_success'
  title: string
  summary: string
  entries: { key: string; value: string }[]
  /** the extra order that waits for its payment */
  data: string
}

/** Pictures of tongue and face that the patient has sent. */
export interface PhotosCard {
  title: string
  /** when, as a text */
  dt: string
  tongueFacePic: string[]
  buttonText: string
}

/** What the doctor suggests to buy in the mall. */
export interface GuidanceCard {
  title: string
  dt: string
  patientName: string
  patientSex: string
  patientAge: string
  /** the doctor's advice */
  directionDesc: string
  guidanceId: string
  /** "1": something of it is bought */
  orderStatus: string
  commodities: GuidanceItem[]
}

export interface GuidanceItem {
  /** its number in the list */
  commodityNo?: string | number
  commodityId: string
  name: string
  number: string | number
  /** "0": sold out */
  onSale?: string
  /** 1: bought before */
  orderStatus?: 0 | 1
  commodityHeatValue?: string | number
}

/** The doctor wants to see the patient again. */
export interface FurtherTipCard {
  title: string
  furtherDate: string
  furtherContent: string
  text: string
}

/** How to take the medicine of an order. */
export interface DoctorAdviceCard {
  title: string
  sendTime: string
  doctorAdviceContent: string
  orderId: string
}

/** The numbers from which the clinic calls. */
export interface SaveMobileCard {
  dt: string
  description: string
  /** under which they are saved */
  name: string
  /** up to three */
  mobiles: string[]
}

/** What a patient told before a consultation, as older consultations keep it. */
export interface PatientInfoSnapshot {
  patientName: string
  patientMonths: number | string
  /** "0": male */
  patientSex: string | number
  patientHeight: string | number
  patientWeight: string | number
  patientArea: string
  label: string
  disease: string
  currentSick: string
  patientSickHistory: string
  patientAllergyHistory: string
}

/** Which record a snapshot's card is about. */
export interface SnapshotMeta {
  /** "meet": a visit to the studio */
  orderTypeNew: string
  newStyleVersion: string
  recordId: string
  snapshotId: string
}

/** What a small card in the doctor's bubble carries in `clientMeta`. Each kind has some of it. */
export interface NoticeMeta {
  /** of "MsgH5": what it is */
  type: string
  icon: string
  title: string
  content: string
  /** an address: of a page of this app, or on the web */
  url: string
  /** id of a visit */
  param: string
  doctorId: string
  doctorName: string
  patientId: string
  orderId: string
  /** of a coupon */
  access: string
  batchId: string
  unionKey: string
  ticketType: string
  ticketSource: string
  shareFrom: string
  /** of goods */
  guidanceId: string
  commodityId: string
  commodityHeatValue: string | number
  recommendedTime: string
  /** how to use them */
  directionDesc: string
  /** of an agreed prescription */
  secretPrescId: string
  secretPrescSource: string | number
  /** of a place */
  longitude: string | number
  latitude: string | number
}

/** The same for `clientMetaNew`. */
export interface NewNoticeMeta {
  icon: string
  title: string
  text: string
  /** address of a page */
  patientUrl: string
  relationId: string
}

/** A text of the doctor's that recommends goods of the mall. */
export interface AdviceText {
  herbalPasteRecommend: boolean
  textLinkList: AdvicePiece[]
  childMsgList: AdvicePiece[]
}

export interface AdvicePiece {
  /** of the goods */
  id?: string
  msgType?: 'MsgSystem' | 'MsgTextAndPic'
  msgDesc?: string
  /** of a text: it looks like a link */
  link?: boolean | string
  /** the words of a line that stand out */
  highlightContent?: string
  msgPic?: string
}

/** A treatment plan as its message describes it. */
export interface PlanMeta {
  /** 1: an agreed prescription */
  source: number
  title: string
  /** when, as a text */
  dt: string
  item1: string
  item2: string
}

/** What of a treatment plan may be true: the clinic writes it as it likes. */
type Flag = boolean | number | string

/** What a treatment plan is for, and what became of it. */
export interface PlanSummary extends SheetSummary {
  disease: string
  diagnosis: string
  /** paid */
  charged: Flag
  /** withdrawn by the doctor */
  deleted: Flag
  /** an agreed prescription, and its order */
  secretPresc: Flag
  herbOrderId: string
}

/** One of several prescriptions of a plan. */
interface PlanPrescription extends PlanSummary {
  diagnosisTitle: string
  /** all that there is to say, in one line */
  multiItem: string
}

/** The state of a treatment plan with its message. */
export interface PlanPayload {
  prescMsgVo?: Partial<PlanSummary>
  /** The plan has several prescriptions. */
  multiDiagnosis?: Flag
  diagnosisCount?: number | string
  prescMsgList?: Partial<PlanPrescription>[]
  charged?: Flag
  deleted?: Flag
  latestHerbOrderId?: string
}

/** The sheet that a doctor asks for, as its card names it. */
export interface SheetSummary {
  patientName: string
  patientSex: string
  patientAge: string
  time: string
}
