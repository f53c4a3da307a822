/*
 * Builds one flat record from the tapped area, the message's sender and the product, sends it as a
 * product_click event and returns that same object. Fields this tap has no value for go out as
 * empty strings.
 */
import { sensorTrack, type Properties } from '@/analytics/sensor'
import type { ChatMessage } from '@/server/types/chat'

interface Product {
  id?: string
  name?: string
}

/** Goods of the mall were tapped in a conversation. Yields what was told. */
export function productClick(area: string, { from }: ChatMessage, { id, name }: Product): Properties {
  const record = {
    product_click_area: area,
    doctor_id: from,
    new_product_id: id,
    new_product_name: name,
    navigation_name: '',
    navigation_sort: '',
    navigation_product_sort: '',
    all_product_sort_name: '',
    mall_keyword_type: '',
    mall_keyword: '',
    product_price: '',
    product_sales: '',
  }
  sensorTrack('product_click', record)
  return record
}
