import { get, post } from '../endpoint'
import type { AssistantPage, HowToUseConfig } from '../types/herbCare'
import type { RecommendGoods } from '../types/herbOrder'
import type { CouponBanner } from '../types/home'
import type { FestivalGoods } from '../types/pasteFestival'
import type { FestivalGoodsPage } from '../types/mall'

/** What the clinic puts together for single pages. */
export const bffApi = {
  getBannerConfig: get<{ persionId?: string }, { bannerInfoList?: CouponBanner[] }>(
    '/bff/banner/getBannerConfig',
  ),
  getRecommendGoodsApi: get<{ doctorId: string; disease?: string }, RecommendGoods | undefined>(
    '/bff/youzan/getRecommendGoods',
  ),
  getCommodityApi: get<{ doctorId: string; disease: string }, FestivalGoods | undefined>(
    '/bff/youzan/getCommodity',
  ),
  getHowToUseConfigApi: post<{ doctorId: string; drugType?: string }, HowToUseConfig | undefined>(
    '/bff/medicine/getHowToUseConfig',
  ),
  getContactAssistantApi: post<{ pageKey?: string; doctorId?: string }, AssistantPage | undefined>(
    '/bff/contactAssistant/config',
  ),
  getMultiCommoditiesApi: get<void, FestivalGoodsPage>('/bff/youzan/getMultiCommodities'),
}
