import { pageAddress, type PageAddress } from '@/runtime/address'
import { claimCoupon } from '@/server/claimCoupon'
import { showRefusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import type { NoticeMeta } from '@/server/types/chatCards'
import { metaOf } from '../chatConstants'

/** in milliseconds, to read why a coupon isn't to be had */
const READING = 2500

/** What a doctor gives to a patient's family. The page claims it. */
export function familyCouponPage(message: ChatMessage): PageAddress {
  const { from: doctorId, to: patientId } = message
  const { access, batchId, unionKey } = metaOf<NoticeMeta>(message.clientMeta)
  return pageAddress('pages/active/inquiryCoupon', { doctorId, patientId, batchId, access, unionKey })
}

/** A large coupon for a herbal paste. Received or not, the patient sees which ones there are. */
export async function claimPasteCoupon(message: ChatMessage): Promise<PageAddress> {
  const { from: doctorId, to: patientId } = message
  const {
    access,
    batchId,
    unionKey,
    ticketType,
    ticketSource = '',
    shareFrom,
  } = metaOf<NoticeMeta>(message.clientMeta)
  const source = { ticketType, ticketSource, shareFrom }
  const claim = { access, batchId, unionKey, doctorId, patientId, ...source }
  await claimCoupon(claim).catch(reason => {
    showRefusal(reason)
    return new Promise(resolve => setTimeout(resolve, READING))
  })
  const origin = { viewPage: 'IM对话页领取优惠券', couponType: 'bigCoupon' }
  return pageAddress('pages/personal/couponList', origin)
}
