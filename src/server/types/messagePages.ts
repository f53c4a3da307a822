import type { ListReply } from './doctorProfile'

/** News from the clinic, outside any conversation. */
export interface Notice {
  msgId: string
  sendTime: string
  msgTitle: string
  msgText: string
  /** a page of the app; empty when there is no more to read */
  msgUrl?: string
}

export interface Pennant {
  giftImgUrl: string
  patientName: string
  giftName: string
  /** the patient's words */
  giftRemark?: string
  createTimeStr: string
}

export interface PennantPage {
  doctorImgUrl: string
  doctorName: string
  first?: Pennant
  items: ListReply<Pennant>
}

export interface RefundNote {
  patientName?: string
  doctorName?: string
  orderPrice?: string
  refundTime?: string
  refundDesc?: string
}
