/** One conversation of a patient with a doctor, as the list of them shows it. */
export interface ConversationRow {
  topicId: string
  doctorId: string
  patientId: string
  orderId?: string
  /** a short consultation against the clock, which has a chat of its own */
  selfDoctor?: boolean
  doctorPic?: string
  doctorName?: string
  doctorTitle?: string
  /** the doctor takes calls by video */
  videoOn?: boolean
  /** a studio of several doctors answers */
  groupTopic?: boolean
  unReadNum?: number
  /** texts to read */
  recentTime?: string
  summary?: string
  /** the summary is what the patient has to do */
  needImport?: boolean
  patientNameAlias?: string
}

export interface PatientTab {
  patientId: string
  nameAlias?: string
  /** 0: male */
  patientSex?: number
  ageStr?: string
  /** something is unread */
  redPoint?: boolean
}

export interface ConversationList {
  patientTabList?: PatientTab[]
  doctorList?: ConversationRow[]
  /** a doctor for a quick consultation is free */
  availableQuickDoctor?: boolean
}
