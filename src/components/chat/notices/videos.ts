import { pageAddress, type PageAddress } from '@/runtime/address'
import { showToast } from '@/runtime/feedback'
import { cardsApi } from '@/server/endpoints/cards'
import { http } from '@/server/http'
import type { ChatMessage } from '@/server/types/chat'
import type { NoticeMeta } from '@/server/types/chatCards'
import { metaOf } from '../chatConstants'
import { missingVideoStep } from '../dealInquiryBlank'

/** A consultation by video, as long as the doctor still offers it. */
export async function buyVideo({ from: doctorId = '' }: ChatMessage): Promise<PageAddress | undefined> {
  const { videoOn } = await http.get(cardsApi.getVideoSetting, { doctorId })
  if (videoOn) return pageAddress('pages/doctorDetail/buyVideoService', { doctorId, isShare: 1 })
  showToast({ title: '医生已关闭视频问诊，请购买其他服务' })
}

/** Before a talk by video the doctor wants to know some things. */
export async function fillVideoProfile(message: ChatMessage): Promise<PageAddress | undefined> {
  const { from: doctorId = '', to: patientId = '' } = message
  const { orderId = '' } = metaOf<NoticeMeta>(message.clientMeta)
  const ids = { doctorId, patientId, orderId }
  const page = await missingVideoStep(http.get(cardsApi.videoPatientProfileJump, ids), ids)
  if (!page) showToast({ title: '资料已填写完整' })
  return page
}
