import { pageAddress, type PageAddress } from '@/runtime/address'

export interface PictureQuery {
  msgId: string
  patientId: string
  doctorId: string
  isVideoOrder: boolean
  /** "quickOrder" for a consultation with whichever doctor is free first */
  source?: string
  orderId?: string
  topicId?: string
}

/** The page that follows the pictures, by the clinic's code: 140001 the chat, others what is missing. None for -1. */
export function pageAfter(
  code: number,
  { msgId, patientId, doctorId, ...query }: PictureQuery,
  orderId = '',
): PageAddress | undefined {
  const ids = { patientId, doctorId }
  if (query.isVideoOrder) {
    return pageAddress('pages/videoChat/order/status', { ...ids, orderId: orderId || query.orderId })
  }
  if (query.source === 'quickOrder') {
    const { topicId } = query
    return pageAddress('pages/inquiry/quickOrder/quickOrderChat', { ...ids, orderId, topicId })
  }
  if (code === -1) return
  if (code === 140010) return pageAddress('pages/secret/step/sheet', { ...ids, msgId })
  if (code === 140009) return pageAddress('pages/secret/step/patientInfo', { ...ids, msgId })
  return pageAddress('pages/inquiry/chat', { ...ids, msgId })
}
