/** The steps of the consult form, in the words that the clinic lists and takes back. */
export type ConsultStep =
  | 'patientInfo'
  | 'region'
  | 'bodyInfo'
  | 'phoneInfo'
  | 'conditionReport'
  | 'historySick'
  | 'historyAllergy'
  | 'specialPhase'
  /** every step is filled in */
  | 'done'

/** Which consultation the form is for. Each is empty when the page doesn't know it. */
export interface InquiryRequest {
  orderId: string
  /** an illness record from before the purchase */
  snapshotId: string
  /** a doctor's invitation in the chat */
  msgId: string
  /** the form was opened by a link that was shared */
  isWeChatSharing: boolean
}

/** What the patient told about themselves, as far as it goes. */
export interface PatientBaseInfo {
  /** the steps reached so far; the last one is to be filled in now */
  progress: ConsultStep[]
  /** 1: the patient is known, and their data fills the first card */
  profileType?: number
  /** the certificate isn't asked for */
  skipCertification?: boolean
  patientName?: string
  /** 0: male, 1: female */
  patientSex?: 0 | 1
  /** for example "1980.05.20" */
  patientBirthday?: string
  patientAge?: string
  /** see `ID_CARD_TYPE` */
  idCardType?: number
  idCard?: string
  guardian?: { idCard?: string; idName?: string; idCardType?: number }
  /** region codes, joined by "-" */
  area?: string
  height?: number
  weight?: number
  consultPhone?: string
  conditionReport?: string
  /** "无" for none */
  historySick?: string
  historyAllergy?: string
  specialPhase?: string
}

export interface QuestionOption {
  idx: number
  option: string
  /** 1: excludes all others */
  normal?: number
}

export interface InquiryQuestion {
  idx: number
  label: string
  /** 1: one option, 2: several, 3: a text */
  type: 1 | 2 | 3
  options?: QuestionOption[]
  /** the text, or the numbers of the chosen options as JSON */
  answer?: string
  placeholder?: string
}

/** A sheet that the patient filled in before, with the doctor whom it was for. */
export interface FormerSheet {
  inquiryId: string
  /** a text to read */
  inquiryCreateTime: string
  doctorHeadUrl?: string
  doctorName: string
  department: string
  organName: string
  answerNum?: number
  /** the kind of consultation, as a text */
  orderType?: string
  diagnosis?: string
}

export interface FormerSheets {
  totalNum: number
  result?: FormerSheet[]
}

/** What the consultation asks pictures of. */
export type PictureField =
  'tonguePicture' | 'tongueBottom' | 'facePicture' | 'clinicalHistory' | 'prescPicture'

export interface PictureGroup {
  fieldCode: PictureField
  /** addresses of the pictures that the consultation has */
  values?: string[]
  required?: boolean
  /** what to photograph; without it the group isn't shown */
  photoFillDesc?: string
  /** an example */
  preFillUrl?: string
  /** how many pictures it takes */
  limitNum?: number
  remarks?: string
}

/** All that a consultation asks the patient, and what was answered. */
export interface PatientInquiryInfo {
  patientId: string
  doctorId: string
  orderId?: string
  inquiryId?: string
  /** the kind of service, for example "charge" */
  inquiryType?: string
  /** nothing is missing: the chat is open */
  inquiryComplete?: boolean
  inquirySubjectId?: string
  inquiryVersion?: string
  patientBaseInfoVO: PatientBaseInfo
  selfInquiryPageVo?: {
    needStep?: boolean
    showSkip?: boolean
    /** there are earlier sheets to take answers from */
    hasHistory?: boolean
    subject?: InquiryQuestion[]
  }
  consultPicVO?: { needStep?: boolean; pictureInfoVO?: PictureGroup[] }
}

/** What one step or one page of the form sends. */
export type InquiryCommit = InquiryRequest &
  (
    | {
        commitType: 'PATIENT_INFO'
        patientBaseInfoVO: { currentProgress: ConsultStep } & Partial<PatientBaseInfo>
      }
    | {
        commitType: 'INQUIRY_INFO'
        selfInquiryAnswerVo: { answers: { idx: number; answer?: string }[]; jumpSelfInquiry: boolean }
      }
    | {
        commitType: 'CONSULT_PIC'
        inquiryId?: string
        consultPicParam: {
          picDetailList: { picType: PictureField; picValues: string[] }[]
          /** the patient skips the pictures */
          jumpConsultPic: boolean
        }
      }
  )

/** What a patient has told for one consultation, as the doctor reads it. */
export interface InquiryMaterial {
  patientVO?: {
    patientName?: string
    patientSex?: string
    patientAge?: string
    /** in cm and kg */
    patientHeight?: number
    patientWeight?: number
    patientArea?: string
  }
  specialPhase?: string
  /** the kind of consultation, as a text */
  orderTypeLabel?: string
  /** -1: nothing is sent yet but who the patient is */
  submitState?: number
  conditionReport?: string
  patientSickHistory?: string
  patientAllergy?: string
  requireQuestions?: boolean
  answerQuestionNum?: number
  requireDiagnosisPictures?: boolean
  diagnosisPictures?: string[]
}

/** The material before it is sent, and whose it is. */
export interface InquiryPreview extends InquiryMaterial {
  doctorId?: string
  patientId?: string
  /** milliseconds */
  buyTime?: number
  /** nothing is missing */
  formCompleted?: boolean
}

/** An illness record from before. */
export interface IllnessRecord {
  snapshotId: string
  patientId: string
  patientHeadImage?: string
  nickName: string
  /** beside the name, for example "女 46岁" */
  label?: string
  conditionReport?: string
}

/** Begins an illness record for a doctor: from nothing (0), or from an earlier one (1). */
export type SnapshotRequest = { doctorId: string; serviceType: string } & (
  { sourceType: 0 } | { sourceType: 1; snapshotId: string }
)

export interface NewSnapshot {
  snapshotId?: string
  /** the record's patient and the doctor talk already */
  inInquiry?: boolean
}

/** Whose intake a page of the older form is about. */
export interface IntakeIds {
  msgId: string
  patientId: string
  doctorId: string
  isVideoOrder: boolean
}

/** What the older form's page of pictures asks for. */
export interface PictureStep {
  orderId?: string
  /** the order belongs to a campaign, which wants pictures of its own */
  hasActivity?: boolean
  activityData?: { title?: string; desc?: string; isHideSkipButton?: boolean }
}

/** The pictures of the older form. Each list is JSON text of their addresses. */
export interface StepPictures {
  send: 1
  msgId: string
  tonguePicture: string
  facePicture: string
  prescPicture: string
  /** the patient came by a button in the chat */
  fromButton?: boolean
}

/** The older form's questions. */
export interface QuestionStep {
  subject?: InquiryQuestion[]
  /** there are earlier sheets to take answers from */
  history?: boolean
  /** 2: the page after it counts as opened by no button */
  orderMode?: number
  hideJumpInquiry?: boolean
  /** the questions have changed since an earlier sheet: its answers don't fit */
  alert?: boolean
}

/** The answers of the older form, as JSON text. */
export interface StepAnswers {
  msgId: string
  patientId: string
  inquiryAnswerStr: string
  /** the patient came by a button in the chat */
  fromButton?: boolean
  isVideoOrder?: string
}
