import { form, get, post } from '../endpoint'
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
import type { CareAnswers, CareQuestionnaire } from '../types/careQuestionnaire'
import type { CouponReceipt, ReceivedCoupon } from '../types/coupon'
import type { SearchQuery, SearchReply, ServiceEntryStatus } from '../types/doctor'
import type {
  EditionHome,
  HomeIndexData,
  HotKeyWord,
  MallEntrance,
  MyDoctorItem,
  QuickEntries,
  SharedCommodity,
} from '../types/home'
import type { InsuranceQuestion } from '../types/insurance'
import type { PlacementReply, PlacementRequest } from '../types/placement'
import type { DoctorRankingReply, DoctorRankingRequest } from '../types/ranking'
import type { FilterItem, FilterItems, PopularCity, SearchHistory, SuggestionReply } from '../types/search'
import type { ReceivableCoupon } from '../types/singlePurchase'
import type {
  StudioPageInfo,
  StudioPageRequest,
  VisitPlaces,
  VisitSlotRequest,
  VisitSlots,
} from '../types/visit'

/** Home page, doctor search, common configuration, activities and coupons, versions. */
export const homeSearchApi = {
  /** the texts of a campaign, as JSON */
  getActivityInfo: get<{ act: string }, string>('/patientApi/activity/getActivityInfo'),
  getQuestionNaire: get<{ actQuestionBaseId: string }, CareQuestionnaire>(
    '/patientApi/activity/getActivityServiceQuestionnaire',
  ),
  /** counts who is offered an entry that not everybody gets */
  entryGrey: get<{ greyVersion: string; greyPath: string }, unknown>('/patientApi/activity/hitGrey'),
  listPatientDoctorActivity: get<void, PatientRights>('/patientApi/activity/listPatientActivityRight'),
  submitQuestionNaire: post<CareAnswers, unknown>('/patientApi/activity/submitActivityServiceQuestionnaire'),
  minorCall: post('/patientApi/bigData/minorCall'),
  mvpDoctorClick: get<{ doctorType?: number | string; bigDataTrackPath: string }, unknown>(
    '/patientApi/bigData/mvpDoctorAppointmentServiceClick',
  ),
  pageCompleted: get<object, unknown>('/patientApi/bigData/pageCompleted'),
  shareSubject: get<{ type: number; subjectId: string }, unknown>('/patientApi/bigData/shareSubject'),
  specialAreaButtonClick: get<{ bigDataTrackPath: string; specialAreaType: string }, unknown>(
    '/patientApi/bigData/specialAreaButtonClick',
  ),
  wechatIndexClick: get<{ type: number | string }, unknown>('/patientApi/bigData/wechatIndexClick'),
  /** code 10011: no times are left */
  checkMeetAvailable: get<{ meetId: string; fromShare: string }, unknown>(
    '/patientApi/buyInquiry/checkMeetAvailable',
  ),
  /** code 40033: the studio is given up */
  meetBuyPageInfo: get<StudioPageRequest, StudioPageInfo>('/patientApi/buyInquiry/meetBuyPageInfo'),
  cloudOrganIndex: get<void, EditionHome>('/patientApi/cloud/organ/index'),
  /** whether the account still lacks a phone number */
  accountPhoneCheck: get<void, { needPhone?: boolean }>('/patientApi/v3/user/accountPhoneCheck'),
  getWaitAnswerCall: get<void, Partial<VideoCallInfo> | null>('/patientApi/call/video/getWaitAnswerCall'),
  mainUnreadNum: get<void, UnreadCounts>('/patientApi/chat/mainUnreadNum'),
  getHotSearchKey: post<{ local: string }, { hotSearchKeyList?: HotKeyWord[] }>(
    '/patientApi/common/getHotSearchKey',
  ),
  getPlacementConfig: post<PlacementRequest, PlacementReply | null>('/patientApi/common/getPlacementConfig'),
  popUpTheScreen: get<void, { popUpList?: { popupType: string }[] }>('/patientApi/common/popUpTheScreen'),
  getIndexQuickEntry: get<void, QuickEntries>('/patientApi/common/quick/entry'),
  famousDoctornfo: get<void, HomeIndexData>('/patientApi/common/v3p1/index'),
  getCouponInfo: get<{ ticketSource: string }, ReceivableCoupon[] | undefined>(
    '/patientApi/coupon/getCouponInfo',
  ),
  save618Coupon: get<CouponReceipt, ReceivedCoupon>('/patientApi/coupon/save618Coupon'),
  meetDoctorList: post<{ local: string; bigDataPageName: string }, { result?: unknown[] }>(
    '/patientApi/doctor/area/meet/doctor/list',
  ),
  getServiceEntryStatus: get<{ doctorId: number | string; entryType?: string }, ServiceEntryStatus>(
    '/patientApi/doctor/getServiceEntryStatus',
  ),
  getCommodityApi: get<{ doctorId: string; commodityId: string }, { commodity?: SharedCommodity }>(
    '/patientApi/guidance/order/getCommodity',
  ),
  checkInsuranceNumber: form<InsuranceQuestion, object | null>('/patientApi/insurance/checkInsuranceNumber'),
  getMeetDoctorInfoByDoctor: get<{ meetVersion: 1; doctorId: string; fromShare: string }, VisitPlaces>(
    '/patientApi/meet/getMeetDoctorInfoByDoctor',
  ),
  popMeetTime: get<VisitSlotRequest, VisitSlots>('/patientApi/meet/popMeetTime'),
  getMainUserInfo: get<void, MainUserInfo>('/patientApi/patientCenter/userInfo'),
  getDoctorfocus: post('/patientApi/search/doctor/focus'),
  mine: post<{ pageNo: number; pageSize: number }, { result?: MyDoctorItem[] }>(
    '/patientApi/search/doctor/mine',
  ),
  priceFilterList: get<void, { priceFilterList?: FilterItem[] }>('/patientApi/search/doctor/priceFilterList'),
  getHistory: get<void, SearchHistory>('/patientApi/search/history'),
  getClear: get<void, unknown>('/patientApi/search/history/clear'),
  checkNewVersionURL: get<void, VersionInfo>('/patientApi/userCenter/checkNewVersion'),
  patchVersionURL: get<void, PackageInfo>('/patientApi/userCenter/checkNewVersionV2'),
  getUserConfiguration: get<AskingDevice | void, UserConfiguration>(
    '/patientApi/userCenter/getUserConfiguration',
  ),
  getUserTabJumpTo: get<void, TabJump>('/patientApi/userCenter/getUserTabJumpTo'),
  getPopularCity: get<void, { areas?: PopularCity[] }>('/patientApi/v2/search/city/popular'),
  doctorList: post<SearchQuery, SearchReply>('/patientApi/v2/search/doctor/list'),
  filterItems: get<void, FilterItems>('/patientApi/v2/search/filterItems'),
  rankEffect: post<DoctorRankingRequest & { disease: string }, DoctorRankingReply>(
    '/patientApi/v2/search/list/effect',
  ),
  effectDisease: get<{ rankKey: string }, { disease?: string[] } | null>(
    '/patientApi/v2/search/list/effect/disease',
  ),
  rankPopular: post<DoctorRankingRequest & { office: string }, DoctorRankingReply>(
    '/patientApi/v2/search/list/popular',
  ),
  popularDisease: get<void, { more?: string[] } | null>('/patientApi/v2/search/list/popular/disease'),
  suggestion: get<{ query: string; videoPage: number }, SuggestionReply>('/patientApi/v2/search/suggestion'),
  getLatestUnpaidOrder: get<void, MallEntrance>('/patientApi/youzan/mall/getIndexEntrance'),
}
