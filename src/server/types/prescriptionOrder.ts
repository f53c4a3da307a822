/** A form in which medicine can be made, with its kinds. */
export interface PrescInfoVO {
  idx: number
  showText: string
  selected?: boolean
  prescriptionHerbStatusVOList?: { idx: number; showText: string; selected?: boolean }[]
}

export interface PrescUploadPageInfo {
  /** rich texts */
  tipList?: string[]
  prescInfoVOS?: PrescInfoVO[]
}

/** A photographed prescription that a doctor shall take over. */
export interface GenPrescriptionOrderRequest {
  price: string
  disease: string
  patientDetailParam: { patientId: string; patientArea: string; specialPhase: string }
  urlList: string[]
  patientId: string
  prescriptionCondition: -1
  prescType: number
  herbStatus: number
  supplement: string
  /** a campaign */
  act: string
}

/** What became of it. */
export interface PrescriptionUploadOrder {
  orderId: string
  /** see `ORDER_STATUS` */
  orderStatus: number
  orderStatusText: string
  patientId: string
  patientName: string
  /** 0: male */
  patientSex: number
  patientMonths: number
  areaName?: string
  patientMobile?: string
  symptom: string
  prescribeUrlList?: string[]
  prescTypeText?: string
  specialPhase?: string
  supplement?: string
  consultOrderTime: string
  record?: string
  refundTime?: string
  refundReason?: string
  doctorName?: string
  diagnosis?: string
  bianBing?: string
  /** the doctor's prescription */
  diagnosisId?: string
  /** the medicine order */
  herbOrderId?: string
  /** rich text */
  pageFirstText?: string
  buttonText?: string
}
