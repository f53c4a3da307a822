/*
 * Sends analytics for viewing the order page and for taps on it, with shared facts about the
 * prescription and the recommended goods. The goods are stored by the first call of viewed, so a
 * tap before it is sent without them.
 */
import { SENSOR_SOURCE_MESSAGE_TYPE } from '@/analytics/labels'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { getRouteInfo } from '@/app/routeInfo'
import type { RecommendGoods } from '@/server/types/herbOrder'
import type { Order } from './useOrder'

/** What the page tells the analytics about the order, and what is tapped on it. */
export function useOrderEvents({ record, orderId }: Order, enterSource = '') {
  // Read once at setup, so the view and later taps name the same source; an unknown enterSource
  // falls back to the route's referrer.
  const medicine_order_view_referrer = SENSOR_SOURCE_MESSAGE_TYPE[enterSource] ?? getRouteInfo().zh_referrer
  let goods: RecommendGoods = {}
  let isReported = false

  // Built anew for each event, so it follows the record as it reloads.
  function about() {
    const { prescriptionInfo, sensorsDataInfoVO } = record.data ?? {}
    const { onSale, recommendGoodsType: type } = goods
    // Goods not on sale add no fields. With a type, the source is 医生推荐 and both disease fields are
    // empty; without one, it is 辨病推荐 and they are filled in.
    return {
      prescription_id: prescriptionInfo?.diagnosisId,
      if_multi_prescriptions: sensorsDataInfoVO?.ifMultiDiagnosis,
      medicine_order_view_referrer,
      ...(onSale && {
        recommendation_type: type ? '医生推荐' : '辨病推荐',
        goods_name: goods.recommendGoodsName,
        disease_name: type ? '' : goods.disease,
        prescription_disease: type ? '' : prescriptionInfo?.diagnosis,
        products_type: type === 'prescription' ? '协定方' : '商品',
      }),
    }
  }

  /** once, when it is known what the doctor recommends beside the order */
  function viewed(recommended: RecommendGoods = {}): void {
    // Later calls are ignored altogether, including the goods they pass.
    if (isReported) return
    isReported = true
    goods = recommended
    sensorTrack(SENSOR_EVENT.MEDICINE_ORDER_DETAIL_PAGES, { Medicineorder_id: orderId.value, ...about() })
  }

  function tapped(click_medicine_order_area: string): void {
    sensorTrack(SENSOR_EVENT.CLICK_MEDICINE_ORDER_DETAIL, {
      ...about(),
      sum_prescription_id: record.data?.sensorsDataInfoVO?.sumDiagnosisId ?? '',
      click_medicine_order_area,
    })
  }

  return { viewed, tapped }
}
