/*
 * Chooses the page from the order's status flags. Only an older order that still needs a profile
 * costs a request; the others are decided on the spot.
 */
import { missingVideoStep } from '@/components/chat/dealInquiryBlank'
import { pageAddress, type PageAddress } from '@/runtime/address'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import type { ConsultingVideo } from '@/server/types/consultingVideo'

/** Where a consultation goes on: with what the patient still has to tell, or where it stands. */
export async function orderPage(order: ConsultingVideo): Promise<PageAddress> {
  const { orderId, doctorId, patientId, needProfile } = order
  const { useOldVersion, needFillInquiry, fillInquiryFinished, patientProfileFinished } =
    order.patientInquiryStatusVO
  const status = pageAddress('pages/videoChat/order/status', { doctorId, orderId })

  if (useOldVersion) {
    if (!needProfile) return status
    const talk = { doctorId, patientId, topicId: '', isVideoOrder: true }
    const question = http.get(chatApi.inquiryBlank, talk)
    // The request is handed over unawaited, so missingVideoStep deals with its refusal. If it
    // names no page, the status page follows.
    return (await missingVideoStep(question, { doctorId, patientId, orderId })) ?? status
  }
  // An unfinished form comes first, even when the profile is finished.
  if (needFillInquiry && !fillInquiryFinished) {
    const query = { doctorId, patientId, orderId, operationType: 'replenish', skipStep: 0 }
    return pageAddress('pages/consult/patientInfo', query)
  }
  // needFillInquiry can be true here only with the form finished, so no profile is asked for then.
  if (needFillInquiry || patientProfileFinished) return status
  return pageAddress('pages/consult/completePatientInfo', { doctorId, patientId, orderId, type: 'video' })
}
