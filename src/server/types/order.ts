/** A consultation that is booked with a doctor already, or under way. */
export interface ConsultStatusDetail {
  patientId: string
  doctorId: string
  /** "reserve": booked in advance; "consulting": under way; "unConsult": neither */
  status: string
  reserveId?: string
  /** "charge", "chargePhone", "video" or "meet" */
  reserveOrderType?: string
  reserveTimeHasArrived?: boolean
  /** a text to read */
  appointmentTime?: string
  /** an order was made from the reservation */
  hasInOrder?: boolean
  toastText?: string
  inVideoOrderId?: string
  /** 1: a fixed time, 2: whenever the doctor proposes */
  videoMode?: number
}

export interface ConsultStatusRequest {
  doctorId: string
  /** "consult", or one kind */
  orderType: string
  originalType?: string
}

export interface ReserveOrderRequest {
  doctorId: string
  patientId: string
  /** the kind of the reservation */
  orderType?: string
  /** 1: the patient wants to begin before the time */
  confirmAdvance?: 0 | 1
  reserveId?: string
  consultProcess?: 'V4_0_1'
}

/** The order that was made from a reservation, and what is missing for it. */
export interface ReserveOrderResult {
  doctorId: string
  orderId: string
  needSendInquiry?: boolean
  patientProfileFinished?: boolean
  /** the order takes the older intake steps */
  useOldVersion?: boolean
  /** 2: the chat opens at once */
  consultMode?: number
}
