/** What happened between a patient and a doctor. Who the patient is stays hidden. */
export interface RecoveryRecord {
  /** charge, chargePhone, meet: a consultation; the others are what followed from it */
  type: string
  /** 4: a visit to the doctor's studio */
  meetType?: number
  recordDate: string

  // of a consultation
  patientArea?: string
  patientName?: string
  patientSex?: string
  patientAge?: string
  disease?: string
  patientAllergyHistory?: string
  patientSickHistory?: string

  // of a review
  server?: number | string
  commentTags?: string[]
  comments?: string

  /** may hold markup */
  questionContent?: string
  diagnosis?: string
  /** the patient has bought what was prescribed */
  buyHerb?: boolean
  pennantUrl?: string
  feedBack?: string
}

export interface RecoveryRequest {
  orderId: string
  pageSize: number
  /** only what is later than this record's `recordDate`; empty for no bound */
  beginTime: string
  /** only what is earlier */
  endTime: string
}
