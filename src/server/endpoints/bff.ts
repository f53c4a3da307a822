import { endpoint } from '../endpoint'
import type { CouponBanner } from '../types/home'

/** What the clinic puts together for single pages. */
export const bffApi = {
  getBannerConfig: endpoint<{ persionId?: string }, { bannerInfoList?: CouponBanner[] }>(
    '/bff/banner/getBannerConfig',
  ),
  getRecommendGoodsApi: '/bff/youzan/getRecommendGoods',
  getHowToUseConfigApi: '/bff/medicine/getHowToUseConfig',
  getContactAssistantApi: '/bff/contactAssistant/config',
  getMultiCommoditiesApi: '/bff/youzan/getMultiCommodities',
}
