import type { ChatMessage, MessagePage } from './chat'

/** What a short consultation against the clock looks like to the clinic. */
export interface QuickChatBaseInfo {
  /** of `STATUS` */
  status: number
  topicId?: string
  /** seconds that are left */
  orderRemainingTime?: number
  /** The doctor wants to end it: seconds to answer, and the message that asks. */
  remainingTime?: number
  applyEndMsgId?: string
  /** what patients say of the doctor, and how many there were */
  scoreLabel?: string
  serviceCount?: number
  /** another doctor is free at once */
  hasQuickDoctor?: boolean
  doctorName?: string
  orderId?: string
}

/** The patient's answer to a doctor who wants to end the consultation. */
export interface QuickAnswer {
  msgId: string
  orderId: string
}

/** The history of a quick consultation, and who speaks in it. */
export interface QuickMessagePage {
  doctorId: string
  patientId: string
  doctorHeadUrl?: string
  patientHeadUrl?: string
  page?: MessagePage
}

/** What the patient sends there. */
export type QuickMessage = Pick<
  ChatMessage,
  | 'msgId'
  | 'msgType'
  | 'msgDesc'
  | 'topicId'
  | 'orderId'
  | 'from'
  | 'to'
  | 'msgTime'
  | 'clientMeta'
  | 'sendOver'
> & { headUrl?: string }

/** What the doctor has found, for a patient to keep. */
export interface InquiryReport {
  patientHeadUrl?: string
  patientName?: string
  /** 0: male, 1: female */
  patientSex?: number
  ageStr?: string
  patientSymptom?: string
  diagnosis?: string
  advise?: string
  doctorName?: string
  dateStr?: string
  hasPrescription?: boolean
  diagnosisId?: string
  patientId?: string
  doctorId?: string
}

/** What the doctor asks of earlier illnesses. */
export interface MedicalHistory {
  /** the doctor wants to know of a pregnancy or the like */
  showSpecialPhase?: boolean
  specialPhase?: string
  patientAllergy?: string
  patientSickHistory?: string
}
