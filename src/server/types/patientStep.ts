import type { Guardian } from '@/store/patient'

/** The older form's record of a patient. It goes back as it came, but for what the patient has changed. */
export interface StepPatient {
  patientId: string
  patientName?: string
  /** "0": male */
  patientSex?: string | number
  patientMonths?: number | string
  /** empty when there is none */
  patientMobile?: string
  /** a province by its name */
  patientArea?: string
  patientHeight?: string | number
  patientWeight?: string | number
  disease?: string
  specialPhase?: string
  patientAllergy?: string
  patientSickHistory?: string
  idCard?: string
  /** for example "1980.05.20" */
  birthday?: string
  guardianInfo?: Partial<Guardian>
  /** false: the patient has to say who they are */
  certificationFinished?: boolean
  /** the patient is created with what is told here */
  canEditPatientInfo?: boolean
  /** name, sex and birth date have been changed too often */
  arriveEditLimit?: boolean
  /** allergies and earlier illnesses must be told */
  isConditionData?: boolean
  /** a paid order waits for its patient */
  hasUnbindOrder?: boolean
  payTime?: string
  /** stands over the phone number */
  phoneFloatTip?: string
  /** of a visit to the studio: what the patient should know first */
  tipAlert?: boolean
  tipMsg?: string
  patientMeetTime?: string
  /** 4: the patient says when they arrive */
  meetType?: number
}

export interface StepPatientRequest {
  doctorId: string
  patientId: string
  isVideoOrder?: true
}

export interface StepPatientUpdate extends StepPatient {
  doctorId: string
  agree: true
  hasConfirmPatientAgreement: true
  msgId?: string
  /** the clinic reads it under this name, too */
  specailPhase?: string
  idCardType?: number
  guardian?: Guardian
  isVideoOrder?: true
}

/** autoSend: questions follow, and otherwise pictures */
export interface StepPatientReply {
  msgId?: string
  autoSend?: boolean
}

/** What the doctor wants to know of the last treatment. */
export interface FeedbackQuestion {
  idx: number
  /** 1: one option, 5: a text that an option asks for */
  type: 1 | 5
  label?: string
  options?: {
    idx: number
    option: string
    /** choosing it shows the text question that `choose` names first */
    linkage?: boolean
    choose?: number[]
  }[]
  placeholder?: string
  required?: boolean
  /** said when a required text is missing */
  tip?: string
}

export interface Feedback {
  questionList?: FeedbackQuestion[]
  version?: number | string
  smsId?: string
}

export interface PasteDays {
  daysNum: number
  daysStr: string
}

export interface PasteQuestion {
  showPasteQuestion?: boolean
  questionTitle?: string
  answerList?: PasteDays[]
}
