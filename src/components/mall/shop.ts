import { MALL_CLICK } from '@/analytics/events'
import { MALL_SEARCH_TYPE } from '@/analytics/labels'
import { sensorTrack, type Properties } from '@/analytics/sensor'
import { toGoods } from '@/app/miniProgram'
import { openLink } from '@/app/openPage'

/** Opens goods in the outside shop that sells them. The click is told where there is something to tell. */
export function goYouzanDetail(id: string, click?: Properties): void {
  if (click) sensorTrack(MALL_CLICK, click)
  void toGoods(id)
}

/** Opens a page of the app to which the mall leads. */
export function intraStationJump(address: string, click?: Properties): void {
  if (click) sensorTrack(MALL_CLICK, click)
  void openLink(address)
}

/** The patient has searched for goods by a word of one of the four kinds. */
export function searchConfirmTrack(
  word: string,
  type: (typeof MALL_SEARCH_TYPE)[keyof typeof MALL_SEARCH_TYPE],
  hasResults = true,
): void {
  sensorTrack('search_mall_click_confirm', {
    if_search_results: hasResults,
    mall_keyword: word,
    mall_keyword_type: type,
    search_mall_click_confirm_page: type === MALL_SEARCH_TYPE.RECOMMENDED ? '商城首页' : '搜索商品页',
  })
}
