/** Labels that events carry in place of codes. A code without an entry has no label: the page sends its own text. */
type Labels = Readonly<Partial<Record<string, string>>>

/** Kinds of search word. */
export const SEARCH_TYPE = {
  ORIGIN: '原始词',
  HISTORY: '历史词',
  HOT: '热门词',
  INDEX: '首页搜索词条',
} as const

/** Where the patient began to choose a department, by the page's `sensorType`. */
export const CHOOSE_DEPARTMENT_ENTRY: Labels = {
  DEPARTMENT: '首页-按科室',
  DISEASE: '首页-按疾病',
  INQUIRY: '专家问诊',
  APPOINTMENT: '预约挂号',
  SELECTED_DOCTOR: '精选医生-全国',
}

/** Which list the patient filters by place, by the page's `sensorType`. */
export const CLICK_LOCATION_ENTRY: Labels = {
  INQUIRY: '专家问诊-全国筛选项',
  APPOINTMENT: '预约挂号-全国筛选项',
  SEARCH_BY_HOSPITAL: '按医院找专家-全国筛选项',
  SELECTED_DOCTOR: '精选医生-全国筛选项',
  GOLDEN_TANGERINE_WELL: '金橘井视频问诊-全国筛选项',
}

export const TABBAR = {
  INDEX: '首页',
  MESSAGE: '消息',
  VIDEO: '视频',
  HEALTH: '养生',
  MY: '我的',
} as const

/** Services by their numeric type and by their kind. */
export const SERVICE_TYPE: Labels = {
  1: '图文问诊',
  2: '提问',
  3: '预约挂号',
  4: '工作室预约',
  5: '视频问诊',
  video: '视频问诊',
  charge: '图文问诊',
  chargePhone: '电话问诊',
  appointment: '预约挂号',
  ask: '提问',
  meetAppointment: '工作室预约',
  meet: '工作室预约',
  secretPresc: '秘方订单',
}

/** Services by the type that a result of the doctor search carries. */
export const DOCTOR_SEARCH_SERVICE_TYPE: Labels = {
  1: '图文问诊',
  3: '预约挂号',
  4: '预约挂号',
  5: '视频问诊',
  6: '电话问诊',
}

/** The message that brought the patient, by the page's query `enterSource`. */
export const SENSOR_SOURCE_MESSAGE_TYPE: Labels = {
  0: '未知来源',
  1: '短信',
  2: '微信文本消息',
  3: '微信模版消息',
  4: '微信订阅消息',
  5: '微信分享',
  6: '支付宝站内信',
  7: '企业微信',
  8: '企微H5码',
}

/** The same in the mall. */
export const MALL_SEARCH_TYPE = {
  RECOMMENDED: '搜索推荐词',
  HOT: '搜索热词',
  HISTORY: '历史搜索',
  ORIGIN: '原始词',
} as const

export const MALL_CLICK_AREA = {
  HOME_GOOD: '首页商品',
  HOME_SUBJECT_GOOD: '商城专题商品',
  SEE_ORDER: '查看订单',
  /** followed by the name of the entry */
  NAV_NAME: '导航-',
  COUPON: '优惠券',
  DAY_SALE: '天天低价',
  HOT_RANK: '热选排行',
  NEW_ON_LINE: '新品上新',
  ALL_GOODS: '所有商品',
} as const

export const CHAT_SERVICE_AB: Labels = { DEFAULT: '线上', VERSION_A: '实验A', VERSION_B: '实验B' }

/** Where a marketing page was opened from, by its query `source` or `from`. */
export const MARKETING_REFFER: Labels = {
  shopTab: '专题入口',
  dialog: '商城首页弹窗',
  tweet: '推文',
  search: '搜索推荐词',
  marketingPage: '支付宝新营销页',
  share: '分享',
  homeQuickEntry: '首页快速入口',
  module1: '模块一商品',
  module2: '模块二商品',
  module3: '模块三商品',
  homeBanner: '首页banner',
  homeHealthClub: '首页养生馆',
  classical: '经典名方',
  recommenCombinations: '搭配推荐',
}

/** The same for the seasonal plaster pages, which have further entries. */
export const SANFUTIE_REFFER: Labels = {
  ...MARKETING_REFFER,
  mall: '商城',
  detailsPage: '医生详情页',
  marketingSMS: '营销短信',
  articleBook: '患教文章点击预订',
  weChatNews: '企微消息',
  accountNews: '公众号消息',
  shareSMS: '分享短信',
  pageBubble: '对话页气泡',
  miniProgramCard: '微信小程序卡片',
  doctorPoster: '医生分享海报',
  recommendedCombinations: '搭配推荐',
  distribution1: '预留分销渠道1',
  distribution2: '预留分销渠道2',
  distribution3: '预留分销渠道3',
  distribution4: '预留分销渠道4',
  distribution5: '预留分销渠道5',
  distribution6: '预留分销渠道6',
}
