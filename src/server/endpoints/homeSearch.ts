import { endpoint } from '../endpoint'
import type {
  AskingDevice,
  MainUserInfo,
  PackageInfo,
  PatientRights,
  TabJump,
  UnreadCounts,
  UserConfiguration,
  VersionInfo,
  VideoCallInfo,
} from '../types/application'
import type { SearchQuery, SearchReply, ServiceEntryStatus } from '../types/doctor'
import type { HomeIndexData, HotKeyWord, MallEntrance, MyDoctorItem, QuickEntries } from '../types/home'
import type { InsuranceQuestion } from '../types/insurance'
import type { PlacementReply, PlacementRequest } from '../types/placement'
import type { FilterItem, FilterItems, PopularCity, SearchHistory, SuggestionReply } from '../types/search'

/** Home page, doctor search, common configuration, activities and coupons, versions. */
export const homeSearchApi = {
  getActivityInfo: '/patientApi/activity/getActivityInfo',
  getQuestionNaire: '/patientApi/activity/getActivityServiceQuestionnaire',
  entryGrey: '/patientApi/activity/hitGrey',
  listPatientDoctorActivity: endpoint<void, PatientRights>('/patientApi/activity/listPatientActivityRight'),
  submitQuestionNaire: '/patientApi/activity/submitActivityServiceQuestionnaire',
  minorCall: '/patientApi/bigData/minorCall',
  mvpDoctorClick: '/patientApi/bigData/mvpDoctorAppointmentServiceClick',
  pageCompleted: endpoint<object, unknown>('/patientApi/bigData/pageCompleted'),
  shareSubject: '/patientApi/bigData/shareSubject',
  specialAreaButtonClick: endpoint<{ bigDataTrackPath: string; specialAreaType: string }, unknown>(
    '/patientApi/bigData/specialAreaButtonClick',
  ),
  wechatIndexClick: endpoint<{ type: number | string }, unknown>('/patientApi/bigData/wechatIndexClick'),
  checkMeetAvailable: '/patientApi/buyInquiry/checkMeetAvailable',
  meetBuyPageInfo: '/patientApi/buyInquiry/meetBuyPageInfo',
  getWaitAnswerCall: endpoint<void, Partial<VideoCallInfo> | null>(
    '/patientApi/call/video/getWaitAnswerCall',
  ),
  mainUnreadNum: endpoint<void, UnreadCounts>('/patientApi/chat/mainUnreadNum'),
  getHotSearchKey: endpoint<{ local: string }, { hotSearchKeyList?: HotKeyWord[] }>(
    '/patientApi/common/getHotSearchKey',
  ),
  getPlacementConfig: endpoint<PlacementRequest, PlacementReply | null>(
    '/patientApi/common/getPlacementConfig',
  ),
  popUpTheScreen: endpoint<void, { popUpList?: { popupType: string }[] }>(
    '/patientApi/common/popUpTheScreen',
  ),
  getIndexQuickEntry: endpoint<void, QuickEntries>('/patientApi/common/quick/entry'),
  famousDoctornfo: endpoint<void, HomeIndexData>('/patientApi/common/v3p1/index'),
  getCouponInfo: '/patientApi/coupon/getCouponInfo',
  save618Coupon: '/patientApi/coupon/save618Coupon',
  meetDoctorList: endpoint<{ local: string; bigDataPageName: string }, { result?: unknown[] }>(
    '/patientApi/doctor/area/meet/doctor/list',
  ),
  getServiceEntryStatus: endpoint<{ doctorId: number | string; entryType?: string }, ServiceEntryStatus>(
    '/patientApi/doctor/getServiceEntryStatus',
  ),
  getCommodityApi: '/patientApi/guidance/order/getCommodity',
  /** posted as a form */
  checkInsuranceNumber: endpoint<InsuranceQuestion, object | null>(
    '/patientApi/insurance/checkInsuranceNumber',
  ),
  getMeetDoctorInfoByDoctor: '/patientApi/meet/getMeetDoctorInfoByDoctor',
  popMeetTime: '/patientApi/meet/popMeetTime',
  getMainUserInfo: endpoint<void, MainUserInfo>('/patientApi/patientCenter/userInfo'),
  getDoctorfocus: '/patientApi/search/doctor/focus',
  mine: endpoint<{ pageNo: number; pageSize: number }, { result?: MyDoctorItem[] }>(
    '/patientApi/search/doctor/mine',
  ),
  priceFilterList: endpoint<void, { priceFilterList?: FilterItem[] }>(
    '/patientApi/search/doctor/priceFilterList',
  ),
  getHistory: endpoint<void, SearchHistory>('/patientApi/search/history'),
  getClear: endpoint<void, unknown>('/patientApi/search/history/clear'),
  checkNewVersionURL: endpoint<void, VersionInfo>('/patientApi/userCenter/checkNewVersion'),
  patchVersionURL: endpoint<void, PackageInfo>('/patientApi/userCenter/checkNewVersionV2'),
  getUserConfiguration: endpoint<AskingDevice | void, UserConfiguration>(
    '/patientApi/userCenter/getUserConfiguration',
  ),
  getUserTabJumpTo: endpoint<void, TabJump>('/patientApi/userCenter/getUserTabJumpTo'),
  getPopularCity: endpoint<void, { areas?: PopularCity[] }>('/patientApi/v2/search/city/popular'),
  doctorList: endpoint<SearchQuery, SearchReply>('/patientApi/v2/search/doctor/list'),
  filterItems: endpoint<void, FilterItems>('/patientApi/v2/search/filterItems'),
  rankEffect: '/patientApi/v2/search/list/effect',
  effectDisease: '/patientApi/v2/search/list/effect/disease',
  rankPopular: '/patientApi/v2/search/list/popular',
  popularDisease: '/patientApi/v2/search/list/popular/disease',
  suggestion: endpoint<{ query: string; videoPage: number }, SuggestionReply>(
    '/patientApi/v2/search/suggestion',
  ),
  getCommodityCard: '/patientApi/youzan/mall/getCommodityCard',
  getLatestUnpaidOrder: endpoint<void, MallEntrance>('/patientApi/youzan/mall/getIndexEntrance'),
}
