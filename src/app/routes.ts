import type { Route, RouteRecord, WindowSettings } from '@/runtime/route'

declare module '@/runtime/route' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Routes extends Record<AppRoute, unknown> {}
}

const clear = 'rgba(0,0,0,0)'
const whiteText = { front: '#ffffff' } as const
const brand = { background: '#C83C22', ...whiteText } as const
const firm = { bounce: false } as const
const float = { bar: 'float', background: clear } as const
const floatWhite = { ...float, ...whiteText } as const
const film = { bar: 'transparent', background: '#000000', ...whiteText, ...firm, scroll: false } as const

type PageSettings = WindowSettings & { tab?: true; urgent?: true }

/** Every page of the app by folder: its title, or its settings where they differ from the app's defaults. */
const pages = {
  'pages/index': {
    index: { tab: true, bar: 'own', background: clear },
  },
  'pages/tabbar': {
    health: { tab: true, title: '青禾养生商城', ...floatWhite, ...firm },
    personal: { tab: true, title: '我的', ...brand },
    cloudOrganPersonal: { title: '我的', ...brand },
    message: { tab: true, title: '我的对话' },
    cloudOrganMessage: '我的对话',
    videoChat: { tab: true, bar: 'own', background: clear, ...firm },
  },
  'pages/jump': {
    index: '',
  },
  'pages/cloudOrgan': {
    index: { ...floatWhite, ...firm },
  },
  'pages/questionnaire': {
    index: '',
  },
  'pages/emptyPersonal': {
    index: '',
  },
  'pages/emptyPackage': {
    index: '',
  },
  'pages/personal': {
    couponList: '我的优惠券',
    couponNotAvailable: '我的优惠券',
    getCoupon: '领取优惠券',
    receiveCoupons: { bar: 'own' },
    about: '关于青禾',
    patientInfo: { title: '患者资料', ...float, ...firm },
    certification: '平台资质证书',
    chooseCoupon: '选择优惠券',
    doctorList: '我的医生',
    informedConsent: '用户注册协议',
    myAppointment: '我的预约',
    purchaseOrder: '购药订单',
    patientList: '我的患者',
    myMedicalRecord: '我的病历',
    perfectInformation: '完善资料',
    updateInformation: '修改手机号',
    inquiryDetail: '我的问诊单',
    mallOrder: '商品订单',
  },
  'pages/home/search': {
    search: { title: '找专家', ...float, ...firm },
    department: { title: '找专家', ...float },
    free: { ...float, keyboardResizes: true },
  },
  'pages/home/list': {
    doctorGroup: { ...float, bottomDistance: 100 },
  },
  'pages/videoChat/detail': {
    buyService: float,
    videoCoupon: '领取优惠券',
  },
  'pages/videoChat/order': {
    status: float,
    confirm: { bar: 'float' },
  },
  'pages/meet': {
    meet: '预约挂号',
    detail: '预约服务',
    coupon: '线下工作室预约券',
    doctorList: '线下门诊',
    order: '工作室待支付订单',
  },
  'pages/meet/externalService': {
    index: '外治服务',
    detail: '预约服务',
  },
  'pages/inquiry': {
    patientInquiry: '问诊详情',
    chat: { title: '聊天消息', bar: 'float', keyboardResizes: true },
    videoChat: { title: '时间沟通对话页', bar: 'float', keyboardResizes: true },
    fakeChat: '协定方对话',
    fakeProcess: '协定方开方页',
    newTriage: { title: '对症找医生', keyboardResizes: true },
  },
  'pages/inquiry/quickOrder': {
    aiGuidance: { title: '病情信息', keyboardResizes: true },
    interrogationSummary: '问诊小结',
    medicalRecord: '个人病史',
    chatingList: '进行中的对话',
    choiceDoctor: { title: '选择医生', background: '#FFFBF8' },
    quickOrderChat: { title: ' ', bar: 'float', keyboardResizes: true },
  },
  'pages/inquiry/step': {
    patientInfo: '患者信息',
    filledSheet: '查看问诊单',
    sheet: '问诊单',
    tonguePic: '舌照面照',
  },
  'pages/inquiry/message': {
    recordUpdate: '更新病历',
    refondDetail: '退款详情',
    pennant: '锦旗列表',
    noticeList: '通知列表',
    audio: '语音',
  },
  'pages/secret': {
    fakeChat: '协定方对话',
    fakeProcess: '协定方开方页',
  },
  'pages/secret/step': {
    patientInfo: '患者信息',
    filledSheet: '查看问诊单',
    sheet: '问诊单',
    tonguePic: '舌照面照',
  },
  'pages/doctorDetail': {
    newDoctorDetail: float,
    doctorPrescription: '协定方',
    buyVideoService: { title: '购买服务', ...float, ...firm },
    introduce: float,
    patientInquiryList: '患友问诊列表',
    notice: '全部公告',
    patientEvaluate: '患者评价',
    patientEvaluateDetail: '评价详情',
    patientEvaluateList: { title: '服务评价', bottomDistance: 90 },
    noticeDetail: '公告详情',
    silk: { title: '送锦旗', ...brand },
    patientEducation: '患教文章',
    patientEduDetail: '文章详情',
    buyService: { title: '购买服务', ...floatWhite },
    silkpay: '',
    thumbs: '',
    thumbsDetail: '',
    replacePayment: { title: '好友代付款申请', ...brand },
    newReplacePayment: { title: '好友代付款申请', ...brand },
    payment: '申请代付',
    video: film,
    patientRecovery: { title: '患者康复记录', pullToRefresh: true },
    companyIntroduce: { ...float, ...firm },
  },
  'pages/doctorPackage': {
    companyIntroduce: { ...float, ...firm },
    doctorPrescription: '协定方',
    notice: '全部公告',
    noticeDetail: '公告详情',
    introduce: float,
    video: film,
    patientEducation: '患教文章',
    patientEvaluate: '患者评价',
  },
  'pages/invoice/applyInvoice': {
    index: '申请开票',
  },
  'pages/invoice/preview': {
    index: '查看发票',
  },
  'pages/order/medicine': {
    purchaseMedicinePay: '支付',
    orderDetail: { bar: 'float', background: '#fff', ...whiteText, ...firm },
    emptyAliPay: { title: '支付宝支付', bar: 'own' },
    indexOld: '整体治疗方案',
    index: '确认订单',
    treatmentDetail: '治疗方案详情',
    expired: '整体治疗方案',
    diagnosis: '调理方案',
  },
  'pages/order/prescriptionReminder': {
    index: { bar: 'float', background: '#fff', ...whiteText, ...firm },
  },
  'pages/order/jinZe': {
    index: '患者信息',
    refund: '授权退款',
  },
  'pages/order/prescription': {
    prescription: { title: '按方开药', ...brand },
    prescOrder: '按方开药',
    upload: '上传处方',
    example: '处方示例',
  },
  'pages/order/contactAssistant': {
    index: '',
  },
  'pages/order/appointment': {
    appointmentInfo: { title: '预约信息', button: '分享', ...floatWhite },
    appointmentConfirm: { title: '确认预约信息', ...firm },
    appointmentOrder: '预约信息详情',
    appointmentMeetOrder: { title: '预约详情', ...float, ...firm },
  },
  'pages/order/insurance': {
    login: '',
  },
  'pages/organInfo': {
    rank: floatWhite,
    rankSubject: floatWhite,
    rankPopular: floatWhite,
    rankEfficacy: floatWhite,
  },
  'pages/service': {
    gospel: '患者福音',
    expressDetail: '物流详情',
  },
  'pages/service/afterService': {
    index: '诊后病程管理',
    list: '诊后病程管理',
    useService: '诊后病程管理',
  },
  'pages/ask': {
    ask: '向医生提问',
    buyAsk: { title: '购买服务', ...float },
  },
  'pages/address': {
    editAddress: '编辑地址',
    oldEditAddress: '编辑地址',
    addressList: '我的收货地址',
    addressSearch: { title: '选择详细地址', bar: 'float' },
  },
  'pages/common': {
    webView: '',
    noResult: '无结果',
  },
  'pages/authPage': {
    index: { bar: 'own' },
    workWXCode: { bar: 'own' },
    midPage: { bar: 'own' },
    addFriend: { title: '添加好友', bar: 'own' },
    workWXCodeApp: '扫码关注',
  },
  'pages/account': {
    index: '账号设置',
    freeze: '注销账号',
  },
  'pages/appointment': {
    confirm: { title: '确认挂号信息', ...firm },
    order: '预约信息详情',
    refundApply: '退号申请',
  },
  'pages/organ': {
    index: { title: '医院列表', ...float, ...firm, bottomDistance: 90 },
    detail: { title: '医院详情', ...float, ...firm },
  },
  'pages/active': {
    gratitudeCoupon: '感恩亲友券',
    relativesCoupon: '感恩亲友券',
    router: '活动页面',
    volunteer: float,
    gaofang: float,
    gaofangjie2024: float,
    gaofangjieFinishReserve2024: float,
    addWechat: '添加分诊医生',
    studioList: float,
    videoCoupon: '领取体验券',
    inquiryCoupon: '',
    herbalActivity: floatWhite,
    wecomCoupon: floatWhite,
    inclusiveInquiry: { ...float, keyboardResizes: true },
    cipherPrescription: { ...float, keyboardResizes: true },
    cipherPrescription2: { title: '经典名方', ...float, keyboardResizes: true },
    festivalPrescriptionDetail: '',
    festivalPrescriptionDetail2: '经典名方',
    '25sanfu': { ...float, keyboardResizes: true },
    sanFuTieReviewList2025: '评价列表',
  },
  'pages/ranks': {
    goodDoctorRank: { ...floatWhite, ...firm },
  },
  'pages/goodDoctorService': {
    index: { ...floatWhite, ...firm },
    diseaseIndex: { ...floatWhite, ...firm },
  },
  'pages/goldenJuJingRank': {
    index: { ...floatWhite, ...firm },
    beforeRank: { ...floatWhite, ...firm },
    beforeRank2023: { ...floatWhite, ...firm },
    rankRule: floatWhite,
    videoDescription: { ...floatWhite, ...firm },
    beforePublish: { ...floatWhite, ...firm },
  },
  'pages/tuicallkit': {
    inquiryCall: { ...floatWhite, urgent: true },
    reminder: { ...floatWhite, urgent: true },
  },
  'pages/health': {
    index: '',
    zone: { ...float, bottomDistance: 100 },
    search: { title: '搜索商品', ...float, ...firm },
  },
  'pages/health/gaofangActive': {
    index: { ...float, bottomDistance: 100 },
  },
  'pages/consult': {
    entry: { ...float, keyboardResizes: true },
    patientInfo: { title: '问诊单', ...float, ...firm },
    completePatientInfo: { title: '就诊人信息', ...float, ...firm },
    consultProblem: { title: '问诊单', ...float, ...firm },
    photos: { title: '问诊单', ...float, ...firm, keyboardResizes: true },
    confirmPage: '确认问诊资料',
  },
} satisfies Record<string, Record<string, string | PageSettings>>

type Pages = typeof pages
type AppRoute = { [Folder in keyof Pages]: `${Folder}/${keyof Pages[Folder] & string}` }[keyof Pages]

/** The entry page comes first. */
export const routes: readonly RouteRecord[] = Object.entries(pages).flatMap(([folder, tails]) =>
  Object.entries<string | PageSettings>(tails).map(([tail, settings]) => ({
    path: `${folder}/${tail}`,
    ...(typeof settings === 'string' ? settings && { title: settings } : settings),
  })),
)

/** From the page on the left, most patients go on to the one on the right: it is made ready before the tap. */
export const nextPages: Readonly<Partial<Record<Route, Route>>> = {
  'pages/index/index': 'pages/doctorDetail/newDoctorDetail',
  'pages/active/gaofang': 'pages/doctorDetail/newDoctorDetail',
  'pages/tabbar/message': 'pages/inquiry/chat',
  'pages/videoChat/order/status': 'pages/inquiry/chat',
  'pages/inquiry/chat': 'pages/order/medicine/index',
}

/** When the page on the left opens, the folders on the right are loaded in advance. */
export const preloadRules: Readonly<Partial<Record<Route, readonly string[]>>> = {
  'pages/index/index': ['pages/doctorDetail', 'pages/home', 'pages/doctorPackage'],
  'pages/active/gaofang': ['pages/doctorDetail'],
  'pages/tabbar/message': ['pages/inquiry', 'pages/tuicallkit'],
  'pages/videoChat/order/status': ['pages/inquiry', 'pages/address'],
  'pages/tabbar/videoChat': ['pages/tuicallkit'],
  'pages/tabbar/health': ['pages/health'],
  'pages/tabbar/personal': ['pages/inquiry', 'pages/consult'],
}
