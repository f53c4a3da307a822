import type { RecentEvent } from './doctorProfile'

/** Questions on sale. */
export interface QuestionOffer {
  /** it is for sale */
  qaSwitch?: boolean
  /** yuan */
  price?: number | string
  /** how many questions */
  qaTimes?: number
  /** from the first use on */
  qaValidDays?: number
}

export interface BuyingQuestionInfo {
  /** The doctor leads a studio, which answers too. */
  famousDoctor?: boolean
  doctorBaseInfo?: {
    doctorHeadUrl?: string
    doctorName?: string
    doctorTitle?: string
    doctorDepartment?: string
    organName?: string
    organAllName?: string
    /** when the doctor is away */
    unWorkTime?: string
  }
  singleSetting?: QuestionOffer
  moreSetting?: QuestionOffer
  /** 1: the page shows what other patients have done lately */
  showRollEvent?: number
  recentEventContent?: RecentEvent[]
}

export interface FollowUpPayRequest {
  doctorId: string
  patientId?: string
  orderType: 'singleFollowUp' | 'moreFollowUp'
  payChannel: string | null
  consultPrice?: number | string
  questionOrderParam: Pick<QuestionOffer, 'qaTimes' | 'qaValidDays'>
  triageMsgId: string
  triageDoctorId: string
  payConsultResultUrl: string
  payConsultResultReferrer: string
  trackId?: string
}

export interface AskingPatient {
  patientId: string
  patientName?: string
  /** 0: male */
  sex?: number
  /** age in months */
  ageMonth?: number
}

/** Who asks, and how often they still may. */
export interface UsingQuestionInfo {
  usingPatientInfo?: AskingPatient
  usingQuestionBanner?: {
    canSwitchPatient?: boolean
    /** The first question decides for whom all of them are. */
    showFirstRemind?: boolean
    followupTreatPlanTip?: string
    showNotAskDiagnosis?: boolean
  }
  remainQuestion?: {
    /** only for this patient */
    bindingRemainQuestionTimes?: number
    /** for any of the account's */
    unbindingRemainQuestionTimes?: number
  }
}

export interface AskedQuestion {
  doctorId: string
  patientId: string
  question: string
  imgList: string[]
}
