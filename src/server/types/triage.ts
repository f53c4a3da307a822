/** What the assistant wants to know next, and in which way. */
export interface TriageMeta {
  /** 10: a number, 21: a photo; else words */
  answerInputType?: number
  /** the doctor and the department that fit */
  allocateName?: string
  matchDepartment?: string
}

/** A message between a patient and the assistant who finds a doctor for them. */
export interface TriageMessage {
  msgId: string
  /** MsgText, MsgPic, MsgWelcomeText, MsgAiTriageSkipTongue … */
  msgType: string
  msgDesc: string
  from?: string
  to?: string
  /** one search for a doctor; an earlier one may stand above it */
  orderId: string
  clientMeta?: TriageMeta
}

export interface TriageTalk {
  orderId: string
  /** the latest last */
  result?: TriageMessage[]
  patientHeadUrl?: string
  patientId: string
}

/** What the patient answers. */
export interface TriageAnswer {
  orderId: string
  msgId: string
  msgType: string
  msgDesc: string
  /** of the question, as JSON text */
  clientMeta: string
  patientHeadUrl: string
  sendOver: false
  /** the patient's place as JSON text */
  local: string
}

/** A doctor whom the assistant recommends. */
export interface TriageDoctorCard {
  doctorId: string
  doctorName: string
  doctorTitle?: string
  departmentName?: string
  organName?: string
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  organRankInfo?: { name?: string }
  doctorHeadUrl?: string
  videoCalling?: boolean
  doctorLabel?: { icon?: number; labelName: string }[]
  /** what fits the patient stands between "<em>" and "</em>" */
  description?: string
  recommendReason?: string
  consultPrice?: number | string
  openVideo?: boolean
  score?: number | string
  statisticsTitle?: string
  statisticsCount?: number | string
  /** somebody with the same complaint came to this doctor */
  showSimilar?: boolean
  similarCaseUserAvatar?: string
  similarCaseText?: string
  similarCaseTime?: string
}
