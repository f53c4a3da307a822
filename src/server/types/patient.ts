import type { Guardian, PatientRecord } from '@/store/patient'

export interface PatientListRequest {
  doctorId?: string
  /** 1: to buy something for them, 2: to look after them */
  type?: 1 | 2
}

export interface PatientList {
  /** missing as long as there are none */
  patientList?: PatientRecord[]
  /** the account's own person */
  personId: string
  /** the account's own number; empty when there is none */
  phoneNumber: string
}

/** What creates or changes a patient. Each form sends what it asks for. */
export interface PatientInfoForm {
  /** missing for a new patient */
  patientId?: string
  nickName: string
  /** 0: male, 1: female */
  sex: number
  /** in months */
  age?: number
  /** for example "1980-05-20" */
  birthday: string
  /** the age again, as whole years and the months beyond them */
  year?: number | ''
  month?: number | ''
  /** see `ID_CARD_TYPE` */
  idCardType?: number
  idCard?: string
  /** the loaded one, while the number stays as it is */
  encryptedIdCard?: string
  /** the clinic shall not check who the patient is */
  skipCertification?: boolean
  /** the paid consultation gets it, too */
  syncSnapshot?: true
  phoneNumber?: string
  verifyCode?: string
  ifHasPhoneNumber?: boolean
  ifEditPatient?: true
  height?: number | string
  weight?: number | string
  areaCode?: string
  allergyHistory?: string
  anamnesis?: string
  guardian?: Guardian
  /** the kind of page that asks, for example "BUYSERVICE" */
  source?: string
}

/** Whose consultation an order is, as far as the clinic knows. */
export interface PatientDetail {
  patientId: string
  /** 1: it holds who the patient is */
  profileType?: number
  nickName?: string
  idCardType?: number
  idCardNumber?: string
  /** 0: male, 1: female */
  gender?: 0 | 1
  /** for example "1980.05.20" */
  birthday?: string
  guardian?: Partial<Guardian>
  /** empty when there is none */
  phoneNumber?: string
  /** the certificate isn't asked for */
  skipCertification?: boolean
}

export interface SavedPatient {
  patientId: string
  /** what the account must do next */
  type: ReadinessType
}

/** See `JUMP_TO_WHERE_TYPE`. */
export type ReadinessType = '0' | '1' | '2' | '3' | '4' | '5'

export interface ReadinessRequest {
  doctorId?: string
  patientId?: string
  source?: string
}

/** What an account must do before it can order. */
export interface Readiness {
  type: ReadinessType
  /** "1": a hospital wants the patient's identity number */
  needIdCard: string
  /** whom the answer is about */
  patientId: string
}

export interface SmsCodeRequest {
  phoneNumber: string
  /** the patient takes over a number that another account uses */
  confirm?: true
}

export interface PhoneChange {
  phoneNumber: string
  verifyCode: string
}

/** A number for the triage alone. */
export interface TriagePhoneChange {
  triagePhone: string
  verifyCode: string
  /** the kind of page that asks */
  from?: string
  triageType: 1
}

export interface IdCardChange {
  patientId: string
  idCard: string
}

/** A name and a number that should belong to one person. */
export interface IdCardCheck {
  idCardType: number
  idCard: string
  idName: string
}

export interface StudioVisitRequest {
  doctorId: string
  patientId: string
}

/** What the clinic knows of the patient who comes to a doctor's studio. */
export interface StudioVisitPatient {
  patientId: string
  patientName: string
  /** 0: male, 1: female */
  patientSex: number
  patientMonths: number
  /** for example "1980.05.20" */
  birthday?: string
  /** empty when there is none */
  patientMobile: string
  /** whether name, sex and birth date may still be changed */
  canEditPatientInfo: boolean
  /** whether the patient's record is complete */
  patientProfileFinished: boolean
  /** the visit's order */
  ongoingOrderId: string
}

/** What the doctor reads before the visit. */
export interface StudioVisitForm {
  doctorId: string
  patientId: string
  patientName: string
  patientSex: number
  patientMonths: number
  patientMobile: string
  patientArea: string
  patientHeight: string
  patientWeight: string
  disease: string
  hasConfirmPatientAgreement: true
}

/** What comes with `RECORD_DUE`: the patient's record must be completed on a page of its own. */
export interface StudioVisitRecordDue {
  isNewVersion: boolean
  ongoingOrderId: string
}

/** Pictures of a hospital's records, sent to the clinic and, from a chat, to the doctor who asked for them. */
export interface MedicalRecordReport {
  patientId: string
  doctorId: string
  from: string
  msgId: string
  prescPictureList: string[]
}
