/*
 * Builds the appointment page's address from a message's `orderId` and the `recordId` in its
 * `clientMeta`.
 */
import { pageAddress, type PageAddress } from '@/runtime/address'
import type { ChatMessage } from '@/server/types/chat'
import { metaOf } from '../chatConstants'

/** Where a booked visit or treatment stands. */
export function bookingPage({ clientMeta, orderId }: ChatMessage, isTreatment = false): PageAddress {
  const { recordId = '' } = metaOf<{ recordId: string }>(clientMeta)
  // For a visit the query has no `meetType` key at all.
  const kind = isTreatment ? { meetType: 1 } : {}
  return pageAddress('pages/order/appointment/appointmentMeetOrder', { recordId, orderId, ...kind })
}
