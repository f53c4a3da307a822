import type { Routes } from '@/runtime/route'
import type { InquiryRequest } from '@/server/types/inquiry'

/** Why the form of a consultation is opened again, as events name it. */
const operations: Partial<Record<string, string>> = { replenish: '补填', invite: '邀请' }

/** What the pages of the consult form hand on to each other. */
export type ConsultQuery =
  Routes[`pages/consult/${'patientInfo' | 'consultProblem' | 'photos' | 'confirmPage'}`]

const isShared = ({ sharingPath }: ConsultQuery) => Number(sharingPath) === 1

/** Names the consultation to the clinic. */
export const inquiryOf = (query: ConsultQuery): InquiryRequest => ({
  orderId: query.orderId ?? '',
  snapshotId: query.snapshotId ?? '',
  msgId: query.msgId ?? '',
  isWeChatSharing: isShared(query),
})

/** Names what is told for one consultation, by whichever of its roads the patient comes. */
export const formName = ({ orderId, snapshotId, msgId = '' }: ConsultQuery): string =>
  orderId || snapshotId || msgId

/** What the next page of the form has to know. */
export const handedOn = ({
  orderId,
  msgId,
  snapshotId,
  startTime = String(Date.now()),
  sharingPath,
  trackId,
  operationType,
}: ConsultQuery): ConsultQuery => ({
  orderId,
  msgId,
  snapshotId,
  startTime,
  sharingPath,
  trackId,
  operationType,
})

/** On which occasion the form is filled in, for events. */
export function inquiryFillType(query: ConsultQuery): string {
  return isShared(query) ? '分享微信' : (operations[query.operationType ?? ''] ?? '问诊')
}
