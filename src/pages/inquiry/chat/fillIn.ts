/*
 * Chooses the form page that matches a type number and builds its address from the talk's ids and
 * the clinic's toastVo. A type other than 1 to 4 gives undefined, so callers must expect no
 * address.
 */
import { pageAddress, type PageAddress } from '@/runtime/address'
import type { Talk } from './talk'

const FORMER_STEPS = 'pages/secret/step'

/** Where the patient fills in what the doctor misses: 1 photos, 2 the questions, 3 and 4 who they are. */
export function fillInAddress(talk: Talk, type: number | undefined): PageAddress | undefined {
  const { doctorId, patientId, orderId } = talk
  const { msgId, isVideoOrder, orderId: videoOrderId } = talk.info?.toastVo ?? {}
  const ids = { doctorId, patientId, msgId }
  const source = { from: 'chat', source: 'onlineInquiryToast' }
  // The flag is compared as text, not as a boolean. Being spread last, the video's orderId
  // replaces the talk's for types 3 and 4.
  const video = isVideoOrder === 'true' ? { isVideoOrder: true, orderId: videoOrderId } : {}
  if (type === 1) return pageAddress(`${FORMER_STEPS}/tonguePic`, { ...ids, ...source, ...video })
  if (type === 2) return pageAddress(`${FORMER_STEPS}/sheet`, { ...ids, ...source, ...video })
  if (type === 3 || type === 4)
    return pageAddress(`${FORMER_STEPS}/patientInfo`, { ...ids, orderId, ...video })
}
