import { sensorTrack, type Properties } from './sensor'
import { sensorUtilFactory } from './sensorUtilFactory'

interface Product {
  doctorId?: string
  commodityId?: string
  name?: string
  /** what else is known of the tap */
  details?: Properties
}

/** Goods of the mall were tapped. Yields what was told. */
export function productClick(area: string, { doctorId, commodityId, name, details }: Product): Properties {
  const record = {
    product_click_area: area,
    doctor_id: doctorId,
    new_product_id: commodityId,
    new_product_name: name,
    navigation_name: '',
    navigation_sort: '',
    navigation_product_sort: '',
    all_product_sort_name: '',
    mall_keyword_type: '',
    mall_keyword: '',
    product_price: '',
    product_sales: '',
    ...details,
  }
  sensorTrack('product_click', record)
  return record
}

/** The same, told once more with the mall's own first event. */
export function productClickToMall(area: string, product: Product): Properties {
  const click = productClick(area, product)
  sensorUtilFactory.setPre('', { permission_popup_click_allow: click })
  return click
}
