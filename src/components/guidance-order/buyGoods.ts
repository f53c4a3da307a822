import { TO_BUY_GUIDANCE } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { buyCommodityToMiniProgram } from '@/server/goods'
import type { GuidanceGoods, GuidanceOrder } from '@/server/types/personal'

export const isOnSale = ({ onSale }: GuidanceGoods): boolean => Number(onSale ?? 1) !== 0
export const buttonOf = ({ orderStatus }: GuidanceGoods): string => (orderStatus ? '再次购买' : '去购买')

/** Where the sheet stands, in the words of two events. */
export interface Place {
  button: string
  product: string
}

/** Counts a tap that leads to the mall, here and in the mall's own first event. */
export function countGoodsTap(
  area: string,
  { doctorId, commodityId, title }: { doctorId: string; commodityId: string; title?: string },
): void {
  const click = {
    product_click_area: area,
    doctor_id: doctorId,
    new_product_id: commodityId,
    new_product_name: title,
    navigation_name: '',
    navigation_sort: '',
    navigation_product_sort: '',
    all_product_sort_name: '',
    mall_keyword_type: '',
    mall_keyword: '',
    product_price: '',
    product_sales: '',
  }
  sensorTrack('product_click', click)
  sensorUtilFactory.setPre('', { permission_popup_click_allow: click })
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
  countGoodsTap(place.product, { doctorId, commodityId, title: commodityName })
  const link = { type: 2, guidanceType: 1, commodityId, doctorId, patientId, guidanceId }
  await buyCommodityToMiniProgram(link, showError)
}
