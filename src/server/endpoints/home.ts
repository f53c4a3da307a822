import { get, post } from '../endpoint'
import type {
  CouponBanner,
  EditionHome,
  HomeIndexData,
  HotKeyWord,
  MallEntrance,
  QuickEntries,
  SharedCommodity,
  StudioBannerDoctor,
  StudioListDoctor,
} from '../types/home'

/** What the home page shows around its doctors. */
export const homeApi = {
  getBannerConfig: get<{ persionId?: string }, { bannerInfoList?: CouponBanner[] }>(
    '/bff/banner/getBannerConfig',
  ),
  /** counts who is offered an entry that not everybody gets */
  entryGrey: get<{ greyVersion: string; greyPath: string }, unknown>('/patientApi/activity/hitGrey'),
  cloudOrganIndex: get<void, EditionHome>('/patientApi/cloud/organ/index'),
  getHotSearchKey: post<{ local: string }, { hotSearchKeyList?: HotKeyWord[] }>(
    '/patientApi/common/getHotSearchKey',
  ),
  getIndexQuickEntry: get<void, QuickEntries>('/patientApi/common/quick/entry'),
  indexData: get<void, HomeIndexData>('/patientApi/common/v3p1/index'),
  meetDoctorList: post<{ local: string; bigDataPageName: string }, { result?: unknown[] }>(
    '/patientApi/doctor/area/meet/doctor/list',
  ),
  getDoctorDetailList: get<void, StudioListDoctor[]>('/patientApi/famousDoctor/doctorDetailList'),
  getFamousDoctorList: get<void, StudioBannerDoctor[]>('/patientApi/famousDoctor/indexDoctorList'),
  getCommodity: get<{ doctorId: string; commodityId: string }, { commodity?: SharedCommodity }>(
    '/patientApi/guidance/order/getCommodity',
  ),
  getVideoServiceInfo: get('/patientApi/video/consult/getVideoServiceInfo'),
  clickGuidance: get<{ guidanceId: string }, unknown>('/patientApi/youzan/mall/clickGuidance'),
  getLatestUnpaidOrder: get<void, MallEntrance>('/patientApi/youzan/mall/getIndexEntrance'),
}
