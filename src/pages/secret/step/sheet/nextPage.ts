import { pageAddress, type PageAddress } from '@/runtime/address'
import type { Routes } from '@/runtime/route'
import type { StepName } from '@/server/endpoints/olderIntake'

/** The consultation that had asked the questions is past them, or a new one begins. */
export const isSettled = (next?: StepName): boolean =>
  next === 'TO_CHAT' || next === 'TO_PATIENT' || next === 'TO_PICTURES'

export type SheetQuery = Routes['pages/secret/step/sheet']

export function photoPage(
  { patientId, doctorId, msgId }: SheetQuery,
  more: Partial<Record<'orderId' | 'isVideoOrder' | 'from' | 'orderMode', string | number>> = {},
): PageAddress {
  return pageAddress('pages/secret/step/tonguePic', { patientId, doctorId, msgId, source: 'online', ...more })
}

function chatPage({ source, patientId, doctorId, orderId, topicId }: SheetQuery): PageAddress {
  return source === 'quickOrder'
    ? pageAddress('pages/inquiry/quickOrder/quickOrderChat', { patientId, doctorId, orderId, topicId })
    : pageAddress('pages/inquiry/chat', { patientId, doctorId })
}

/** Where the patient goes when the clinic has no questions for them. */
export function pageInstead(next: StepName | undefined, query: SheetQuery): PageAddress {
  const { doctorId, patientId, msgId, isVideoOrder, orderId } = query
  if (next === 'TO_PATIENT') {
    const ids = { doctorId, patientId, msgId, isVideoOrder, orderId }
    return pageAddress('pages/secret/step/patientInfo', { ...ids, from: 'chat' })
  }
  return next === 'TO_PICTURES' ? photoPage(query, { isVideoOrder }) : chatPage(query)
}

/** What follows answers that the clinic has taken, or a skip, as it says; none for a refusal that the patient reads. */
export function pageAfter(
  next: StepName | 'TO_VIDEO' | undefined,
  query: SheetQuery,
  { orderMode, orderId }: { orderMode?: number; orderId?: string },
): PageAddress | undefined {
  const { isVideoOrder, from, patientId, doctorId } = query
  switch (next) {
    case 'TO_PICTURES':
      return photoPage(query, { isVideoOrder, from, orderMode })
    case 'TO_CHAT':
      return chatPage(query)
    case 'TO_VIDEO':
      return pageAddress('pages/videoChat/order/status', { patientId, doctorId, orderId })
  }
}
