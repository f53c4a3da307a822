import { dealInquiryBlank } from '@/components/chat/dealInquiryBlank'
import { pageAddress, type PageAddress } from '@/runtime/address'
import { askChatPageJump } from '@/server/chatPageJump'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'
import type { ChatPageJump } from '@/server/types/chatPage'
import type { Talk } from './talk'

type Ids = Pick<Talk, 'doctorId' | 'patientId' | 'topicId'>

/** Either the conversation is open, and this is what the clinic says of it, or something comes first. */
export type Way =
  | { leaveFor: PageAddress }
  | { talk: Partial<Talk>; /** who comes to a visit is still to be told */ visitor?: Omit<Ids, 'topicId'> }

/** Asks the clinic whether patient and doctor can talk, or what it wants to know before. */
export async function findWay({ doctorId, patientId, topicId }: Ids, trackId?: string): Promise<Way> {
  const flow = await http.post(chatApi.selectFlowPath, { doctorId, patientId })
  if (!flow.newFlowPath) return findFormerWay({ doctorId, patientId, topicId })
  const topic = flow.topicId || topicId
  const jump = await askChatPageJump(topic)
  if (jump.jumpPage === 'CHAT_PAGE') {
    return { talk: { topicId: topic, orderId: jump.pageParam?.orderId ?? '', jump } }
  }
  const page = jumpAddress(jump, { doctorId, patientId, trackId })
  if (!page) throw new Error(`The chat knows no page "${jump.jumpPage}".`)
  return { leaveFor: page }
}

/** The page on which a consultation goes on. `skipStep` 0: the patient adds to what they have told. */
export function jumpAddress(
  jump: ChatPageJump,
  ids: { doctorId: string; patientId: string; trackId?: string },
  jumpPage = jump.jumpPage,
  skipStep: 0 | 1 = 1,
): PageAddress | undefined {
  const { orderId, snapshotId } = jump.pageParam ?? {}
  const query = { ...ids, orderId, hasRedirect: true }
  switch (jumpPage) {
    case 'VIDEO_DETAIL_PAGE':
      return pageAddress('pages/videoChat/order/status', query)
    case 'INQUIRY_PAGE':
      return pageAddress('pages/consult/patientInfo', {
        ...query,
        snapshotId,
        skipStep,
        operationType: skipStep ? '' : 'replenish',
      })
    case 'PROFILE_PAGE':
      return pageAddress('pages/consult/completePatientInfo', {
        ...query,
        type: jump.consultingOrderType,
        skipStep,
      })
  }
}

/** The former flow says by its refusals how it goes on, also when all is well. */
async function findFormerWay(ids: Ids): Promise<Way> {
  try {
    await http.get(chatApi.inquiryBlank, ids)
  } catch (reason) {
    const { name, data } = refusal(reason, chatApi.inquiryBlank)
    if (!name) throw reason
    const told = data ?? {}
    const page = dealInquiryBlank(name, { msgId: '', ...told })
    if (page) return { leaveFor: page }
    const {
      doctorId = ids.doctorId,
      patientId = ids.patientId,
      topicId = ids.topicId,
      isQuick = false,
    } = told
    const talk = { patientId, topicId, isQuick }
    if (name === 'TO_CHAT') return { talk }
    if (name === 'TO_VISITOR')
      return { talk: { ...talk, orderId: told.orderId ?? '' }, visitor: { doctorId, patientId } }
    throw reason
  }
  throw new Error('The clinic says nothing of how this consultation goes on.')
}
