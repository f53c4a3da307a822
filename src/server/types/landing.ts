/** Where a scanned code or a link leads. */
export interface Jump {
  path?: string
  query?: string
}

/** How a patient finds a doctor's assistant at WeChat. */
export interface AssistantCode {
  /** whose assistant it is, or the doctor behind the code */
  doctorId?: string
  doctorName?: string
  doctorTitle?: string
  doctorHeadUrl?: string
  personId?: string
  /** the assistant's own account */
  userId?: string
  /** a picture */
  qrURL?: string
  /** the patient has found them already */
  hasWeComRelation?: boolean
}

export interface FriendPoster {
  posterUrl: string
  backgroundColor?: string
}
