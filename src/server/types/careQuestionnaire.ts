/** One question of a doctor's questionnaire. */
export interface CareQuestion {
  /** its number */
  idx: number
  /** 1: one choice, 2: several, 3: words */
  type: number
  label: string
  /** a note on how to answer */
  typeStr?: string
  options?: { idx: number; option: string }[]
  placeholder?: string
}

/** What a doctor wants to know of patients whom the clinic cares for. */
export interface CareQuestionnaire {
  headPicUrl?: string
  /** rich text */
  questionDesc?: string
  subjectList?: CareQuestion[]
  orderId: string
  doctorName?: string
  doctorId: string
  patientId: string
}

export interface CareAnswers {
  actQuestionBaseId: string
  orderId: string
  answerStr: { idx: number; type: number; answer?: string }[]
}
