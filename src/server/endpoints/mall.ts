/*
 * Ties each request of the mall to its path, with the types of what is sent and what comes back.
 * The front page and the paged goods list each have a second path ending in a version; both
 * variants share a reply type, so a page can show either. Only `linkUrl` gives a refusal code a
 * name, `OFF_SALE`. The types vanish when compiled, so a wrong path or field passes the compiler
 * unnoticed.
 */
import { get, post, refusing } from '../endpoint'
import type {
  FestivalGoodsPage,
  GoodsBox,
  GoodsFound,
  GoodsPage,
  MallCategories,
  MallHome,
  MallWord,
  TopicZone,
} from '../types/mall'

/**
 * Intersected with the filter of each paged goods list, by category, by section or by
 * `blockNotOnSale`, so a field made required here must be sent by callers of all three.
 */
interface PageRequest {
  pageNo: number
  pageSize: number
}

/** The health mall. Its goods are sold in an outside shop. */
export const mallApi = {
  getMultiCommodities: get<void, FestivalGoodsPage>('/bff/youzan/getMultiCommodities'),
  /** whoever buys what a doctor has named comes from there; code 130020: the goods are off sale */
  linkUrl: refusing(
    get<{ type: number; patientId?: string; doctorId?: string; commodityId?: string }, unknown>(
      '/patientApi/chat/clickLinkUrl',
    ),
    { OFF_SALE: 130020 },
  ),
  cleanSearchHistory: get<void, unknown>('/patientApi/youzan/mall/cleanSearchHistory'),
  getCommodityCard: get<{ categoryId: string }, GoodsBox>('/patientApi/youzan/mall/getCommodityCard'),
  getCommodityPage: get<PageRequest & { categoryId: string }, GoodsPage>(
    '/patientApi/youzan/mall/getCommodityPage',
  ),
  cedarGetCommodityPage: get<PageRequest & { blockNotOnSale: boolean }, GoodsPage>(
    '/patientApi/youzan/mall/getCommodityPage/version/vozarezavovavu',
  ),
  getCommonCategories: get<void, MallCategories>('/patientApi/youzan/mall/getCommonCategories'),
  getSearchKeywordSetting: get<{ type: number }, MallWord[] | undefined>(
    '/patientApi/youzan/mall/getSearchKeywordSetting',
  ),
  getSectionCommodityList: get<PageRequest & { sectionId: string; categoryId: string }, GoodsPage>(
    '/patientApi/youzan/mall/getSectionCommodityList',
  ),
  homePage: get<void, MallHome>('/patientApi/youzan/mall/homePage'),
  cedarHomePage: get<void, MallHome>('/patientApi/youzan/mall/homePage/version/vozarezavovavu'),
  searchCommodity: post<{ searchWord: string }, GoodsFound>('/patientApi/youzan/mall/searchCommodity'),
  searchHistory: get<void, string[] | undefined>('/patientApi/youzan/mall/searchHistory'),
  sectionPage: get<{ sectionId: string }, TopicZone>('/patientApi/youzan/mall/sectionPage'),
}
