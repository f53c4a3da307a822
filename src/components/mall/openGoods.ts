import { productClickToMall } from '@/analytics/productClick'
import { buildAddress } from '@/runtime/address'
import type { MallGoods } from '@/server/types/mall'
import { goYouzanDetail, intraStationJump } from './shop'

/** Where goods are shown, in the words of the events that tell of a tap. */
export interface GoodsPlace {
  /** of "mall_click" */
  clickArea: string
  /** of "product_click", which is told only with it */
  productClickArea?: string
  /** tells a page of the app where the patient comes from */
  source?: string
  /** the name of the goods' category */
  sortName?: string
  navigationName?: string
  navigationSort?: string | number
  mallKeyword?: string
  mallKeywordType?: string
}

/** A number, of a count that is written "1,234". */
export const soldCount = ({ sales = '' }: MallGoods): number => Number(String(sales).replaceAll(',', ''))

/** What "mall_click" tells of the goods themselves. */
export const goodsInClick = (goods: MallGoods) => ({
  product_price: Number(goods.price),
  product_sales: soldCount(goods),
  product_activity_label: goods.activityLabels,
  product_label: goods.commodityLabels,
})

/**
 * Opens goods that the patient has tapped: in the outside shop, or on the page of the app that presents them. `sort` is
 * their place in the list, from 1, and `rank` that in a ranking.
 */
export function openGoods(
  goods: MallGoods,
  place: GoodsPlace,
  { sort, rank }: { sort?: number; rank?: number } = {},
): void {
  if (place.productClickArea) {
    productClickToMall(place.productClickArea, {
      doctorId: '未知',
      commodityId: goods.id,
      name: goods.title,
      details: {
        navigation_name: place.navigationName ?? '',
        navigation_sort: place.navigationSort ?? '',
        navigation_product_sort: sort ?? '',
        all_product_sort_name: place.sortName ?? '',
        mall_keyword_type: place.mallKeywordType ?? '',
        mall_keyword: place.mallKeyword ?? '',
        product_price: Number(goods.price),
        product_sales: soldCount(goods),
      },
    })
  }
  const click = {
    mall_click_area: place.clickArea,
    ...goodsInClick(goods),
    all_product_sort_name: place.sortName ?? '',
    ...(rank && { top_number: rank }),
  }
  if (goods.jumpUrl && goods.jumpType === 1) {
    intraStationJump(buildAddress(goods.jumpUrl, { source: place.source || undefined }), click)
  } else goYouzanDetail(goods.id, click)
}
