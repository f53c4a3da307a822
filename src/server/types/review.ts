/** What a patient says about a consultation. */
export interface ReviewSubmission {
  orderId: string
  herbOrderId?: string
  patientId: string
  doctorId: string
  /** `ReviewContent` in JSON */
  commentContent: string
  /** the page through which the patient came */
  commentResultUrl?: string
}

export interface ReviewContent {
  /** stars, 1 to 5; -1 from a form that asks only for thanks */
  server: number | string
  /** "0": praise, "1": content, "2": not content, "3": only thanks */
  type: string
  desc: string
  /** tags, parted by commas */
  desc_tags: string
}

/** What the clinic says before a patient writes. */
export interface ReviewStatus {
  /** 0: of a quick consultation, which has a room of its own */
  quickType?: number
}

/** A review that the clinic has. */
export interface GivenReview {
  server?: number | string
  commentTags?: string[]
  commentContent?: string
}

/** How the last medicine did. */
export interface FeedbackSubmission {
  smsId: string
  patientId: string
  /** a list in JSON */
  answer: string
  source?: string
  version?: number | string
}
