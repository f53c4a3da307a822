import { pageAddress, type PageAddress } from '@/runtime/address'

const CHAT_OPEN = 140001
const PATIENT_WANTED = 140009
const PICTURES_WANTED = 140011

/** The consultation that had asked the questions is past them, or a new one begins. */
export const isSettled = (code = 0): boolean => [CHAT_OPEN, PATIENT_WANTED, PICTURES_WANTED].includes(code)

/** What the page was opened with. */
export type SheetQuery = Partial<
  Record<
    'source' | 'patientId' | 'doctorId' | 'msgId' | 'orderId' | 'topicId' | 'isVideoOrder' | 'from',
    string
  >
>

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

/** Where the patient goes when the clinic has no questions for them, by the code that it gives instead. */
export function pageInstead(code: number, query: SheetQuery): PageAddress | undefined {
  if (code === -1) return
  const { doctorId, patientId, msgId, isVideoOrder, orderId } = query
  if (code === PATIENT_WANTED) {
    const ids = { doctorId, patientId, msgId, isVideoOrder, orderId }
    return pageAddress('pages/secret/step/patientInfo', { ...ids, from: 'chat' })
  }
  return code === PICTURES_WANTED ? photoPage(query, { isVideoOrder }) : chatPage(query)
}

/** What follows answers that the clinic has taken, or a skip, by its code; none for a refusal that the patient reads. */
export function pageAfter(
  code: number,
  query: SheetQuery,
  { orderMode, orderId }: { orderMode?: number; orderId?: string },
): PageAddress | undefined {
  const { isVideoOrder, from, patientId, doctorId } = query
  switch (code) {
    case PICTURES_WANTED:
      return photoPage(query, { isVideoOrder, from, orderMode })
    case CHAT_OPEN:
      return chatPage(query)
    case 160002:
      return pageAddress('pages/videoChat/order/status', { patientId, doctorId, orderId })
  }
}
