import { pageAddress, type PageAddress } from '@/runtime/address'
import type { StepName } from '@/server/endpoints/olderIntake'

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

/** The page that follows the pictures, or what the clinic misses. None for whoever isn't logged in. */
export function pageAfter(
  next: StepName | 'TO_LOGIN' | undefined,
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
  if (next === 'TO_LOGIN') return
  if (next === 'TO_QUESTIONS') return pageAddress('pages/secret/step/sheet', { ...ids, msgId })
  if (next === 'TO_PATIENT') return pageAddress('pages/secret/step/patientInfo', { ...ids, msgId })
  return pageAddress('pages/inquiry/chat', { ...ids, msgId })
}
