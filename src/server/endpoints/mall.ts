import { get, post } from '../endpoint'
import type {
  GoodsBox,
  GoodsFound,
  GoodsPage,
  MallCategories,
  MallHome,
  MallWord,
  TopicZone,
} from '../types/mall'

interface PageRequest {
  pageNo: number
  pageSize: number
}

/** The health mall, whose goods doctors advise. Rows of `cedar…` are for partners' editions. */
export const mallApi = {
  homePage: get<void, MallHome>('/patientApi/youzan/mall/homePage'),
  cedarHomePage: get<void, MallHome>('/patientApi/youzan/mall/homePage/version/vozarezavovavu'),
  getCommonCategories: get<void, MallCategories>('/patientApi/youzan/mall/getCommonCategories'),
  getCommodityPage: get<PageRequest & { categoryId: string }, GoodsPage>(
    '/patientApi/youzan/mall/getCommodityPage',
  ),
  cedarGetCommodityPage: get<PageRequest & { blockNotOnSale: boolean }, GoodsPage>(
    '/patientApi/youzan/mall/getCommodityPage/version/vozarezavovavu',
  ),
  getCommodityCard: get<{ categoryId: string }, GoodsBox>('/patientApi/youzan/mall/getCommodityCard'),
  getSearchKeywordSetting: get<{ type: number }, MallWord[] | undefined>(
    '/patientApi/youzan/mall/getSearchKeywordSetting',
  ),
  sectionPage: get<{ sectionId: string }, TopicZone>('/patientApi/youzan/mall/sectionPage'),
  getSectionCommodityList: get<PageRequest & { sectionId: string; categoryId: string }, GoodsPage>(
    '/patientApi/youzan/mall/getSectionCommodityList',
  ),
  clickGuidance: get<{ guidanceId: string }, unknown>('/patientApi/youzan/mall/clickGuidance'),
  searchHistory: get<void, string[] | undefined>('/patientApi/youzan/mall/searchHistory'),
  searchCommodity: post<{ searchWord: string }, GoodsFound>('/patientApi/youzan/mall/searchCommodity'),
  cleanSearchHistory: get<void, unknown>('/patientApi/youzan/mall/cleanSearchHistory'),
}
