import { settings } from './settings'

/** The clinic's web pages, with pictures below `/static/images/`. */
export const SERVER_URL = `${settings.staticHost}/vidozeravuro`
/** The same pages on the second host: links without a host of their own, such as a notice's, are read under it. */
export const LINK_BASE_URL = `${settings.secondStaticHost}/vidozeravuro`
/** Pictures of the interface. */
export const IMAGE_BASE_URL = `${settings.staticHost}/tieshan/file/getFile/sepic/fe_static/image`

/** The clinic's own internet hospital, to which its own doctors belong. */
export const OWN_HOSPITAL = '澄明中医互联网医院'

/** Calls that sell something tell the clinic which app store the app came from. Paths follow "/patientApi/". */
export const BUY_API_LIST: readonly string[] = [
  'buyHerb/herbOrderPay',
  'question/followUpPay',
  'consult/consultPay',
  'consult/meetPay',
  'consult/videoPay',
  'duty/appointmentPay',
  'meetTreat/meetTreatPay',
  'quickConsult/quickConsultOrder',
  'secretPresc/submit',
  'triageCenter/ai/sendChatMsg',
  'question/submitQuestionAndFace',
]

/** Calls that tell the clinic through which pages the patient came. */
export const BREADCRUMB_GET_API_LIST: readonly string[] = [
  'video/order/getVideoOrderBuyInfo',
  'buyInquiry/getBuyConsultPageInfo',
  'duty/appointmentPayPage',
  'question/buyingQuestionInfo',
  'doctor/getDoctorInfo',
  'buyInquiry/meetBuyPageInfo',
  'bigData/commonPvClick',
]
export const BREADCRUMB_POST_API_LIST: readonly string[] = [
  'consult/consultPay',
  'consult/meetPay',
  'consult/videoPay',
  'duty/appointmentPay',
  'patientPrescription/genPrescriptionOrder',
  'question/followUpPay',
  'secretPresc/submit',
  'quickConsult/quickConsultOrder',
  'bigData/commonPvClick',
]

/** `enterFrom` of a patient who comes from the pharmacy in Kunming. */
export const KUN_MING = 'didirerArareviz'

/** Hospital types that are tabs of their own in the filter. */
export const COMMON_FILTER_IDS: readonly string[] = ['10']

/** Where a hospital's page was opened from (`refferArea`). */
export const GO_HOSPITAL_AREA = {
  newDoctorDetail: '医生主页',
  search: '搜索医院的召回',
  suggetion: '搜索suggetion',
  hospitalCard: '搜索医院的召回',
  doctorList: '医院列表',
  polyclinic: '全国医院榜-综合医院(百强榜)',
  TCMhospital: '全国医院榜-中医医院',
  rankSubject: '专科榜',
} as const

/** Where a hospital ranking was opened from (`refferArea`). */
export const GO_HOSPITAL_LIST_AREA = {
  doctorDetail: '医生主页卡片',
  hospitalDetail: '医院详情页',
  doctorListBanner: '医院列表banner',
  hospitalCard: '召回卡片',
  homePageTop100: '首页-全国百强医院榜',
  homePageTCM: '首页-中医院专科影响力榜',
  searchRecommend: '搜索推荐榜单',
  doctorCard: '列表页医生卡片',
  hospitalListCard: '列表页医院卡片',
  searchBanner: '召回banner',
} as const

/** Where the address form was opened from. */
export const PRE_PAGE = {
  addAdressList: '地址列表页增加地址',
  editAdressList: '地址列表页编辑地址',
  medicalAddAddress: '购药页增加地址',
  medicalEditAddress: '去支付-修改地址',
} as const
