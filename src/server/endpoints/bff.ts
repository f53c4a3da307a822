import { get, post } from '../endpoint'
import type { RecommendGoods } from '../types/herbOrder'
import type { CouponBanner } from '../types/home'

/** What the clinic puts together for single pages. */
export const bffApi = {
  getBannerConfig: get<{ persionId?: string }, { bannerInfoList?: CouponBanner[] }>(
    '/bff/banner/getBannerConfig',
  ),
  getRecommendGoodsApi: get<{ doctorId: string; disease?: string }, RecommendGoods | undefined>(
    '/bff/youzan/getRecommendGoods',
  ),
  getHowToUseConfigApi: post('/bff/medicine/getHowToUseConfig'),
  getContactAssistantApi: post('/bff/contactAssistant/config'),
  getMultiCommoditiesApi: get('/bff/youzan/getMultiCommodities'),
}
