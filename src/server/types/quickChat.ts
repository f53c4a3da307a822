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
