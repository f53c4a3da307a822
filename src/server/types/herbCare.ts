import type { OrderPharmacy, PrescriptionInfo, TraceSource } from './herbOrder'

/** What a patient needs to know to take a medicine as the doctor wants it. */
export interface DoctorAdviceOrderInfo {
  doctorInfo?: {
    doctorId?: string
    doctorName?: string
    doctorTitle?: string
    department?: string
    headerUrl?: string
  }
  prescriptionInfo?: PrescriptionInfo & {
    /** a picture of how to take it */
    usageImageUrl?: string
    /** stands in place of herbs that are a secret */
    hideHerbStr?: string
    /** how to take it, in the doctor's words */
    notice?: string
  }
  pharmacyInfo?: OrderPharmacy
  herbOrderTraceSourceInfo?: TraceSource
  orderStatusStr?: string
}

/** What a doctor tells all patients who take medicine of one form. */
export interface HowToUseConfig {
  /** empty: nothing; "doctor": rich text; else pictures */
  type?: string
  content?: string | string[]
  /** its title, as a picture */
  imgHead?: string
  /** picture of the code that leads to the doctor's assistant */
  qrCode?: string
}

/** A page by which patients reach a doctor's assistant. */
export interface AssistantPage {
  /** on other pages, leads here */
  icon_url?: string
  bg_color?: string
  page_img?: string
  page_title?: string
  phone?: string
  /** on the button that calls; without it there is none */
  phone_text?: string
}

/** What the clinic does for a patient after the purchase of a prescription. */
export interface DiagnosisServiceContent {
  title?: string
  /** see `services` */
  enumPids?: number[]
  questionTimesPerWeek?: number
}

/** A medicine order with such a service. */
export interface DiagnosisServiceItem {
  herbOrderId: string
  buyHerbTime?: string
  /** the medicine's form */
  herbStatus?: string
  diagnosis?: string
}

export interface DiagnosisServiceStatus {
  serviceId: string
  doctorId: string
  patientId: string
  title?: string
  enumPids?: number[]
  /** 1: the patient is reminded */
  remindStatus?: number
  /** 1: the doctor has been asked to call */
  callStatus?: number
  remainQuestionTimes?: number
  /** how often the patient may still ask for speed; -1: this order knows no such thing */
  urgeDeliver?: number
}
