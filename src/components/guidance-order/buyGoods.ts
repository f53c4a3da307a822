import { TO_BUY_GUIDANCE } from '@/analytics/events'
import { productClickToMall } from '@/analytics/productClick'
import { sensorTrack } from '@/analytics/sensor'
import { buyCommodityToMiniProgram } from '@/server/goods'
import type { GuidanceGoods, GuidanceOrder } from '@/server/types/personal'

export const isOnSale = ({ onSale }: GuidanceGoods): boolean => Number(onSale ?? 1) !== 0
export const buttonOf = ({ orderStatus }: GuidanceGoods): string =>
  Number(orderStatus) ? '再次购买' : '去购买'

/** Where the sheet stands, in the words of two events. */
export interface Place {
  button: string
  product: string
}

/** Opens goods of a doctor's sheet in the mall. With `showError` the patient reads here when they are off sale. */
export async function buyGoods(
  { doctorId, patientId, guidanceId }: GuidanceOrder,
  goods: GuidanceGoods,
  place: Place,
  showError = false,
): Promise<void> {
  const { commodityId, commodityName } = goods
  sensorTrack(TO_BUY_GUIDANCE, {
    to_buy_guidance_click_area: place.button,
    button_name: buttonOf(goods),
    guidance_product_name: commodityName,
    guidance_id: guidanceId,
    guidance_product_id: commodityId,
    product_number: goods.commodityCount,
    product_heat_value: goods.commodityHeatValue,
  })
  productClickToMall(place.product, { doctorId, commodityId, name: commodityName })
  const link = { type: 2, guidanceType: 1, commodityId, doctorId, patientId, guidanceId }
  await buyCommodityToMiniProgram(link, showError)
}
