import type { ChatMessage } from './chat'

/** What a patient told, without what would name them. */
interface PublicCondition {
  patientName?: string
  /** cm and kg */
  patientHeight?: number | string
  patientWeight?: number | string
  specialTime?: string
  symptom?: string
  sickDuration?: string
  useMedicineDesc?: string
  sickHistory?: string
  allergicHistory?: string
  /** there are pictures, which only patient and doctor see */
  hasTongueFacePic?: boolean
}

/** One of the consultations that a patient had with the doctor. */
export interface PublicConsultation {
  recordId: string
  /** the one that was asked for */
  selected?: boolean
  /** its kind and its day, as texts to read */
  inquiryType: string
  inquiryTime: string
  patientMedicine?: PublicCondition
  sickDiagnose?: string
  /** The patient came by the doctor's code, after a visit to the hospital. */
  scan?: boolean
}

/** What a doctor shows to everybody of one patient's consultations. */
export interface PublicInquiry {
  inquiryTimes?: number
  firstInquiryTime?: string
  patientHeadUrl?: string
  doctorHeadUrl?: string
  /** the newest first */
  inquiryNodes?: PublicConsultation[]
}

export interface PublicMessage extends ChatMessage {
  fromDoctor?: boolean
}
