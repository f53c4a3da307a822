import type { InquiryMaterial } from './inquiry'

/** An appointment, whatever its kind. */
export interface AppointmentRow {
  orderId: string
  /** kind and state, see `appointmentKinds` */
  appointmentStatus?: number
  /** texts to read */
  appointmentTime?: string
  /** 2: the place in the queue is a text of its own */
  limitType?: number
  appointmentIndex?: number | string
  doctorName?: string
  doctorTitle?: string
  doctorDepartment?: string
  patientName?: string
  patientPhoneNumber?: string
  organName?: string
  organAddress?: string
  /** at a partner clinic */
  customerOrgan?: boolean
  // of a consultation by video
  doctorId?: string
  patientId?: string
  appointmentStatusDesc?: string
  statusBackgroundColor?: string
  rtLabel?: string
  /** its look, as a text of styles */
  rtLabelColor?: string
  patientSex?: string
  ageStr?: string
  queueDesc?: string
  videoQueueNumber?: string
  insuranceNo?: string
}

/** A paid order of medicine in a list. */
export interface HerbOrderRow {
  orderId: string
  /** of an agreed prescription */
  secretPrescName?: string
  doctorName?: string
  /** 3 to be sent, 4 on its way, 5 arrived, 6 being refunded, 7 refunded */
  deliverStatus?: number | string
  paidMoney?: string | number
  pharmacyName?: string
  /** texts to read; lists of agreed prescriptions have the other one */
  herbStates?: string
  herbStatus?: string
  paidTime?: number | string
  /** can't be seen any more */
  invalidate?: boolean
}

/** Goods that a doctor recommends. */
export interface GuidanceGoods {
  commodityId: string
  commodityName: string
  /** its number on the sheet */
  commodityNo?: number | string
  commodityPicUrl?: string
  commodityCount?: number
  commodityHeatValue?: number
  /** 0: off sale */
  onSale?: number | string
  /** 1: bought before */
  orderStatus?: 0 | 1
}

export interface GuidanceOrder {
  guidanceId: string
  doctorId: string
  patientId: string
  doctorName?: string
  orderTime?: string
  label?: string
  patientName?: string
  patientSex?: string
  patientAge?: string
  /** 0: nothing of it is bought yet */
  orderStatus?: number | string
  list?: GuidanceGoods[]
}

/** What the personal centre shows. Counters bear the names of its rows. */
export interface UserCenterHome {
  personId?: string
  phoneNumber?: string
  doctorNum?: number
  appointmentNum?: number
  herbOrderNum?: number
  myCasesNum?: number
  patientNum?: number
  couponNum?: number
  appointmentInfo?: AppointmentRow
  herbOrderList?: HerbOrderRow[]
  guidanceOrderInfoVO?: GuidanceOrder
}

export interface MyDoctor {
  doctorId: string
  doctorHeadUrl?: string
  doctorName?: string
  doctorTitle?: string
  doctorDepartment?: string
  hospitalName?: string
  inquiryNum?: number
  herbNum?: number
}

/** A treatment plan in the patient's history. */
export interface PlanRow {
  diagnosisId: string
  diagnosisTitle?: string
  diagnosisStr?: string
  hasPaid?: boolean
  herbOrderId?: string
  expire?: boolean
  /** of an agreed prescription */
  secretPrescId?: string
  hasFillSecretInfo?: boolean
  doctorId?: string
}

/** One consultation in the patient's history. */
export interface MedicalRecord {
  orderId: string
  doctorId: string
  cardTitleText?: string
  dateTime?: string
  snapshot?: { snapshotId: string; snapshotTitle?: string; inquirySymptom?: string }
  skipPrescriptionInfoPageLinkText?: string
  /** ordered with a photographed prescription */
  patientPrescription?: boolean
  diagnosisList?: PlanRow[]
}

/** A picture of a record from another hospital. */
export interface RecordPicture {
  id: string
  url: string
  /** 1: a doctor found it, and the patient has to confirm it */
  status?: number
}

/** A consultation form as it was handed in. */
export interface InquiryRecord extends InquiryMaterial {
  /** -1: the questions aren't shown */
  submitState?: number
  questions?: { title: string; type?: number; answers?: string[] }[]
  createTime?: string
}

export interface PatientPage {
  patientId: string
  pageNum: number
  pageSize: number
}

export interface PersonalSettings {
  enablePersonalizedRecommend: boolean
}
