import { dealInquiryBlank } from '@/components/chat/dealInquiryBlank'
import { pageAddress, type PageAddress } from '@/runtime/address'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'
import type { ConsultingVideo } from '@/server/types/consultingVideo'

/** Where a consultation goes on: with what the patient still has to tell, or where it stands. */
export async function orderPage(order: ConsultingVideo): Promise<PageAddress> {
  const { orderId, doctorId, patientId, needProfile } = order
  const { useOldVersion, needFillInquiry, fillInquiryFinished, patientProfileFinished } =
    order.patientInquiryStatusVO
  const status = pageAddress('pages/videoChat/order/status', { doctorId, orderId })

  if (useOldVersion) return (needProfile && (await missingStep(order))) || status
  if (needFillInquiry && !fillInquiryFinished) {
    const query = { doctorId, patientId, orderId, operationType: 'replenish', skipStep: 0 }
    return pageAddress('pages/consult/patientInfo', query)
  }
  if (needFillInquiry || patientProfileFinished) return status
  return pageAddress('pages/consult/completePatientInfo', { doctorId, patientId, orderId, type: 'video' })
}

/** The clinic says by its refusal what the older form still lacks. */
async function missingStep({
  orderId,
  doctorId,
  patientId,
}: ConsultingVideo): Promise<PageAddress | undefined> {
  try {
    await http.get(chatTriageApi.inquiryBlank, { doctorId, patientId, topicId: '', isVideoOrder: true })
  } catch (reason) {
    const { code, data } = refusal(reason)
    const missing: { msgId?: string; patientId?: string } = Object(data)
    const ids = { doctorId, patientId: missing.patientId ?? '', msgId: missing.msgId ?? '', orderId }
    const page = dealInquiryBlank(code, { isVideoOrder: true, ...ids })
    if (page) return page
    throw reason
  }
}
