/*
 * Leads from a chat message to goods in the mall, either from a shared card or by an id found in a
 * text. Both ways read the doctor from the sender and the patient from the receiver, and both wait
 * for a call of their own before they end.
 */
import { productClickToMall } from '@/analytics/productClick'
import { SENSOR_EVENT, trackUnlessFromMessage } from '@/analytics/sensor'
import { toGoods } from '@/app/miniProgram'
import { mallApi } from '@/server/endpoints/mall'
import { buyCommodityToMiniProgram, expectGoods } from '@/server/goods'
import { http } from '@/server/http'
import type { ChatMessage } from '@/server/types/chat'
import type { NewNoticeMeta, NoticeMeta } from '@/server/types/chatCards'
import { metaOf } from '../chatConstants'

/** Opens goods in the mall that the doctor has shared. When they are off sale the patient reads so. */
export async function shareGoods(message: ChatMessage): Promise<void> {
  const { from: doctorId, to: patientId } = message
  const { title: name } = metaOf<NewNoticeMeta>(message.clientMetaNew)
  const meta = metaOf<NoticeMeta>(message.clientMeta)
  const { guidanceId, commodityId = '' } = meta
  trackUnlessFromMessage(SENSOR_EVENT.CLICK_PRODUCT_CARD, {
    click_product_card_area: '对话IM中商品卡片',
    guidance_product_name: name,
    guidance_id: guidanceId,
    guidance_product_id: commodityId,
    product_heat_value: meta.commodityHeatValue,
    recommended_time: meta.recommendedTime,
  })
  productClickToMall('对话页-分享商品', { doctorId, commodityId, name })
  const click = { type: 2, guidanceId, commodityId, guidanceType: 2, patientId, doctorId }
  // A failure ends here, so whoever awaits the tap never sees a rejection.
  await buyCommodityToMiniProgram(click, true).catch(() => undefined)
}

/** Opens goods that the doctor names in a text. */
export async function openGoods({ from: doctorId, to: patientId }: ChatMessage, id?: string): Promise<void> {
  if (!id) return
  // Taken before the request and asked after it: if the goods are no longer wanted by the time the
  // answer comes, the mall stays closed. A request that fails rejects to the caller and opens
  // nothing either.
  const isWanted = expectGoods()
  await http.get(mallApi.linkUrl, { patientId, doctorId, type: 1 })
  if (isWanted()) await toGoods(id)
}
