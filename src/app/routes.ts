/*
 * Keeps one table of pages and derives from it both the list of routes at run time and the types
 * of their queries at compile time. A page's path is its folder, a slash and its key, built once
 * as a value for the list and once as a type for the checker, so the two templates have to agree.
 * The list keeps the order of the table, which is why pages/index has to stay at the top. The two
 * maps at the end take routes as keys, so a renamed page has to be renamed there as well.
 */
import type { QueryOf, Route, RouteRecord } from '@/runtime/route'

/**
 * Merges the routes of this app into an interface that the runtime declares, so the runtime's
 * types can depend on the pages without importing the app. It has to be an interface, because a
 * type alias can't be merged, and it takes its members through extends because they are computed
 * from the table below. The body stays empty for that reason, and the lint rule against empty
 * interfaces is switched off for this one line. The import above makes this file a module; without
 * an import or export, the block would declare a new module instead of adding to the existing one.
 */
declare module '@/runtime/route' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Routes extends AppRoutes {}
}

/**
 * Black with an alpha of 0, so nothing of it is painted. Two tab pages with a bar of their own,
 * pages/index/index and pages/tabbar/videoChat, name it directly; other pages get it through
 * float. This constant and those after it are read while the table is being built, so they have to
 * stand above it, and each one above those that spread it: a const that is read before its line
 * has run throws, and the app would have no routes at all.
 */
const clear = 'rgba(0,0,0,0)'
/**
 * Part of brand, floatWhite and film, so a change here reaches the pages that spread any of these
 * three, besides two order pages that spread it next to a background of their own. Here and below,
 * "as const" keeps the exact text in the type. Without it, front would widen to string, and the
 * table's own "as const" could not bring the literal back, since it doesn't reach into objects
 * that are declared elsewhere and spread in.
 */
const whiteText = { front: '#ffffff' } as const
/**
 * Sets the two colours and leaves bar out, so these pages keep the default kind of title bar. For
 * example, pages/tabbar/personal ends up with tab true, its title, background '#C83C22' and front
 * '#ffffff'. Keys that are written after a spread win over those inside it, so a page that needs
 * another background has to name it behind "...brand", not in front of it.
 */
const brand = { background: '#C83C22', ...whiteText } as const
/**
 * Kept apart from the colours and kinds of bar because pages combine it freely: many have it
 * together with float, while the two pages that confirm an appointment spread it alone. A page
 * without it has no bounce key at all, which is different from true: the app's default then
 * decides.
 */
const firm = { bounce: false } as const
/**
 * Joins the kind of bar with a background that lets the page show through. Pages that write bar:
 * 'float' by themselves, such as pages/inquiry/chat, get no background from here, so the two
 * spellings are not interchangeable. Some entries, such as pages/active/studioList, use this very
 * object as their settings. That is harmless to the list of routes, which copies the keys into a
 * new record for each page, so a change to one record's own keys doesn't show in another.
 */
const float = { bar: 'float', background: clear } as const
/**
 * The same as float with a front colour added, for pages whose top is dark enough for white text.
 * An entry that is nothing but this object, such as pages/goldenJuJingRank/rankRule, becomes a
 * record with its path, bar 'float', background 'rgba(0,0,0,0)' and front '#ffffff'. It has no
 * title, so a page that needs one has to add it beside the spread, as pages/tabbar/health does.
 */
const floatWhite = { ...float, ...whiteText } as const
/**
 * For the two video pages. The bar is 'transparent' here, another value than the 'float' of the
 * constants above, and the background is solid black instead of clear. Scrolling is off as well as
 * bounce, so whatever such a page shows has to fit on the screen. pages/doctorDetail/video uses
 * the object as it is and therefore declares no query, while pages/doctorPackage/video spreads it
 * and adds one.
 */
const film = { bar: 'transparent', background: '#000000', ...whiteText, ...firm, scroll: false } as const

/**
 * The path is left out because it follows from the place in the table. An entry that wrote its own
 * would win over the computed one, since the list puts path first and spreads the settings after
 * it; the check at the end of the table rejects such a key. An entry may also be a mere string,
 * which stands for its title. An empty one adds nothing: pages/emptyPersonal/index becomes a
 * record with only its path, because spreading '' yields no keys.
 */
type PageSettings = Omit<RouteRecord, 'path'>

/** Every page of the app by folder: its title, or its settings where they differ from the app's defaults. */
const pages = {
  'pages/index': {
    index: {
      tab: true,
      bar: 'own',
      background: clear,
      query: 'trackId? isGuidance? doctorId? commodityId? guidanceId? entryType? sourceType? sct?',
    },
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
    index: { query: 'sourceType?' },
  },
  'pages/cloudOrgan': {
    index: { ...floatWhite, ...firm },
  },
  'pages/questionnaire': {
    index: { query: 'actQuestionBaseId trackId?' },
  },
  'pages/emptyPersonal': {
    index: '',
  },
  'pages/emptyPackage': {
    index: '',
  },
  'pages/personal': {
    couponList: { title: '我的优惠券', query: 'couponType? viewPage? ticketSource?' },
    couponNotAvailable: { title: '我的优惠券', query: 'ticketSource?' },
    getCoupon: { title: '领取优惠券', query: 'ticketSource? act?' },
    receiveCoupons: { bar: 'own', query: 'scene?' },
    about: { title: '关于青禾', query: 'cloudOrganId?' },
    patientInfo: {
      title: '患者资料',
      ...float,
      ...firm,
      query: 'patientId? doctorId? navigateTo? enterSource? entry_scene? effectiveText? trackId?',
    },
    certification: '平台资质证书',
    chooseCoupon: {
      title: '选择优惠券',
      query:
        'couponId? orderPrice? orderType? type? doctorId? act? activityId? ifVolunteer? meetId? diagnosisId? isHerbOrder? chosenDiagnosisCouponPairs?',
    },
    doctorList: { title: '我的医生', query: 'cloudOrganId?' },
    informedConsent: { title: '用户注册协议', query: 'source?' },
    myAppointment: '我的预约',
    purchaseOrder: { title: '购药订单', query: 'pageType? patientId? from?' },
    patientList: { title: '我的患者', query: 'enterSource? trackId?' },
    myMedicalRecord: '我的病历',
    perfectInformation: { title: '完善资料', query: 'doctorId? patientId? triage? from?' },
    updateInformation: { title: '修改手机号', query: 'phone? triage? from?' },
    inquiryDetail: {
      title: '我的问诊单',
      query: 'snapshotId? orderId? doctorId? patientId? source? trackId?',
    },
    mallOrder: '商品订单',
  },
  'pages/home/search': {
    search: {
      title: '找专家',
      ...float,
      ...firm,
      query:
        'keyword? departmentId? diseaseId? type? part? tag? fastFilterLabel? organId? onlyOrgan? annualCard? popupType? showDeptPopup? focus? replace? sensorType? from?',
    },
    department: { title: '找专家', ...float, query: 'type? filterLoc? refferArea? sensorType? from?' },
    free: { ...float, keyboardResizes: true },
  },
  'pages/home/list': {
    doctorGroup: { ...float, bottomDistance: 100 },
  },
  'pages/videoChat/detail': {
    buyService: float,
    videoCoupon: {
      title: '领取优惠券',
      query: 'doctorId doctorName? patientId? access? unionKey? shareSource?',
    },
  },
  'pages/videoChat/order': {
    status: {
      ...float,
      query: 'orderId doctorId? patientId? platform? hasRedirect? trackId? fromPage? addressId?',
    },
    confirm: { bar: 'float', query: 'reserveId doctorId?' },
  },
  'pages/meet': {
    meet: { title: '预约挂号', query: 'doctorId meetId? expectDay? fromShare? bigDataLastPath?' },
    detail: {
      title: '预约服务',
      query:
        'doctorId? meetId? appointKey? couponId? scene? fromShare? fromPage? bigDataLastPath? bigDataEnterType?',
    },
    coupon: { title: '线下工作室预约券', query: 'doctorId' },
    doctorList: '线下门诊',
    order: { title: '工作室待支付订单', query: 'orderId doctorId?' },
  },
  'pages/meet/externalService': {
    index: { title: '外治服务', query: 'doctorId' },
    detail: { title: '预约服务', query: 'serviceId? doctorId? scene? fromShare? bigDataLastPath?' },
  },
  'pages/inquiry': {
    patientInquiry: { title: '问诊详情', query: 'doctorId recordId?' },
    chat: {
      title: '聊天消息',
      bar: 'float',
      keyboardResizes: true,
      query:
        'doctorId? patientId? topicId? orderId? msgId? fromPage? jumpProfile? fromAiguidance? enterSource? tweet_location? tweet_tag? trackId?',
    },
    videoChat: {
      title: '时间沟通对话页',
      bar: 'float',
      keyboardResizes: true,
      query: 'orderId doctorId? patientId?',
    },
    fakeChat: { title: '协定方对话', query: 'doctorId? patientId? secretPrescId?' },
    fakeProcess: '协定方开方页',
    newTriage: { title: '对症找医生', keyboardResizes: true, query: 'areaType?' },
  },
  'pages/inquiry/quickOrder': {
    aiGuidance: {
      title: '病情信息',
      keyboardResizes: true,
      query: 'doctorId? bigDataTrackPath? bigDataEnterType?',
    },
    interrogationSummary: { title: '问诊小结', query: 'msgId orderId? topicId? doctorId?' },
    medicalRecord: { title: '个人病史', query: 'msgId orderId? topicId? doctorId? patientId? source?' },
    chatingList: { title: '进行中的对话', query: 'doctorId? bigDataTrackPath?' },
    choiceDoctor: { title: '选择医生', background: '#FFFBF8', query: 'doctorId?' },
    quickOrderChat: {
      title: ' ',
      bar: 'float',
      keyboardResizes: true,
      query: 'topicId? doctorId? patientId? orderId? fromAiguidance?',
    },
  },
  'pages/inquiry/step': {
    patientInfo: { title: '患者信息', query: 'doctorId? patientId? orderId? msgId?' },
    filledSheet: '查看问诊单',
    sheet: '问诊单',
    tonguePic: '舌照面照',
  },
  'pages/inquiry/message': {
    recordUpdate: { title: '更新病历', query: 'prescPictureId doctorId? patientId? msgId? entry? from?' },
    refondDetail: { title: '退款详情', query: 'msgId' },
    pennant: { title: '锦旗列表', query: 'orderId' },
    noticeList: '通知列表',
    audio: { title: '语音', query: 'msgId ticket? doctorId?' },
  },
  'pages/secret': {
    fakeChat: {
      title: '协定方对话',
      query:
        'secretPrescId? doctorId? patientId? msgId? scene? defNo? numberOfCopies? secretPrescSource? secretPrescBuySource? source? fromShare? enterSource? sensorEntry? bigDataTrackPath?',
    },
    fakeProcess: {
      title: '协定方开方页',
      query: 'diagnosisId doctorName? doctorId? patientId? numberOfCopies? source? secretPrescBuySource?',
    },
  },
  'pages/secret/step': {
    patientInfo: {
      title: '患者信息',
      query: 'doctorId? patientId? orderId? msgId? type? isVideoOrder? platform? entry? from? fromPage?',
    },
    filledSheet: { title: '查看问诊单', query: 'doctorId? patientId? inquiryId?' },
    sheet: {
      title: '问诊单',
      query:
        'doctorId? patientId? orderId? msgId? topicId? inquiryId? isVideoOrder? orderMode? source? from?',
    },
    tonguePic: {
      title: '舌照面照',
      query:
        'doctorId? patientId? orderId? msgId? topicId? isVideoOrder? orderMode? refilling? source? from?',
    },
  },
  'pages/doctorDetail': {
    newDoctorDetail: {
      ...float,
      query:
        'doctorId patientId? couponId? act? triage? triageMsgId? triageDoctorId? entryType? trackEntryType? enterSource? enterFrom? from? refferer? sct? trackId? newLastPath? bigDataLastPath? bigDataIndex?',
    },
    doctorPrescription: '协定方',
    buyVideoService: {
      title: '购买服务',
      ...float,
      ...firm,
      query: 'doctorId? couponId? scene? chatAB? isShare? shareSource? entryType?',
    },
    introduce: float,
    patientInquiryList: { title: '患友问诊列表', query: 'doctorId label?' },
    notice: '全部公告',
    patientEvaluate: '患者评价',
    patientEvaluateDetail: {
      title: '评价详情',
      query: 'orderId doctorId patientId? selfDoctor? status? entryType?',
    },
    patientEvaluateList: { title: '服务评价', bottomDistance: 90, query: 'doctorId patientId? act?' },
    noticeDetail: '公告详情',
    silk: { title: '送锦旗', ...brand, query: 'doctorId patientId? entryType?' },
    patientEducation: '患教文章',
    patientEduDetail: {
      title: '文章详情',
      query: 'id? doctorId? subjectId? scene? cloudOrganId? personType? fromShare? entryType? enterSource?',
    },
    buyService: {
      title: '购买服务',
      ...floatWhite,
      query: 'doctorId type? couponId? triageMsgId? triageDoctorId? trackEntryType? trackId?',
    },
    silkpay: { query: 'doctorId tipType patientId? doctorName? imgUrl? price? entryType?' },
    thumbs: {
      query: 'orderId? smsId? herbOrderId? topicId? doctorId? patientId? version? source? entryType?',
    },
    thumbsDetail: { query: 'orderId doctorId? patientId? topicId? source? entryType?' },
    replacePayment: {
      title: '好友代付款申请',
      ...brand,
      query: 'orderId? orderType? type? access? payPlatform? avatarUrl? nickName? time?',
    },
    newReplacePayment: {
      title: '好友代付款申请',
      ...brand,
      query: 'orderId? orderType? type? access? payPlatform? avatarUrl? nickName? time?',
    },
    payment: {
      title: '申请代付',
      query:
        'orderId? orderType? type? access? payPlatform? paySubject? avatarUrl? nickName? time? showBackBtn? sct?',
    },
    video: film,
    patientRecovery: {
      title: '患者康复记录',
      pullToRefresh: true,
      query: 'orderId doctorId patientId? selfDoctor? status? entryType?',
    },
    companyIntroduce: { ...float, ...firm },
  },
  'pages/doctorPackage': {
    companyIntroduce: { ...float, ...firm },
    doctorPrescription: { title: '协定方', query: 'doctorId' },
    notice: { title: '全部公告', query: 'doctorId entryType?' },
    noticeDetail: { title: '公告详情', query: 'id doctorId enterSource?' },
    introduce: { ...float, query: 'doctorId patientId? entryType? from? bigDataIndex?' },
    video: { ...film, query: 'channel? videoId? doctorId? subjectId? shareVideo? bigDataTrackPath?' },
    patientEducation: { title: '患教文章', query: 'doctorId enterSource?' },
    patientEvaluate: { title: '患者评价', query: 'doctorId entryType?' },
  },
  'pages/invoice/applyInvoice': {
    index: { title: '申请开票', query: 'orderId invoiceId? trackId?' },
  },
  'pages/invoice/preview': {
    index: { title: '查看发票', query: 'orderId invoiceId' },
  },
  'pages/order/medicine': {
    purchaseMedicinePay: { title: '支付', query: 'extraOrderId' },
    orderDetail: {
      bar: 'float',
      background: '#fff',
      ...whiteText,
      ...firm,
      query: 'orderId doctorId? videoOrderId? cloudOrganId? fromPage? enterSource? trackId?',
    },
    emptyAliPay: { title: '支付宝支付', bar: 'own' },
    indexOld: {
      title: '整体治疗方案',
      query:
        'diagnosisId? doctorId? couponId? shareKey? scene? numberOfCopies? videoOrderId? source? enterSource? fromPage? sensorSecretPrescId? sensorEntry? trackId?',
    },
    index: {
      title: '确认订单',
      query:
        'diagnosisId? doctorId? patientId? orderId? topicId? shareKey? scene? numberOfCopies? videoOrderId? orderType? source? enterSource? secretPrescBuySource? entry? fromPage? typeDes? statusDisplay? sensorSecretPrescId? sensorEntry? sct? trackId?',
    },
    treatmentDetail: { title: '治疗方案详情', query: 'diagnosisId diagnosisNumList?' },
    expired: { title: '整体治疗方案', query: 'msg?' },
    diagnosis: { title: '调理方案', query: 'diagnosisId' },
  },
  'pages/order/prescriptionReminder': {
    index: { bar: 'float', background: '#fff', ...whiteText, ...firm, query: 'orderId' },
  },
  'pages/order/jinZe': {
    index: { title: '患者信息', query: 'diagnosisId orderId? doctorId? personId?' },
    refund: { title: '授权退款', query: 'herbOrderId' },
  },
  'pages/order/prescription': {
    prescription: { title: '按方开药', ...brand, query: 'entry? act?' },
    prescOrder: { title: '按方开药', query: 'orderId entry?' },
    upload: { title: '上传处方', query: 'patientId? entry?' },
    example: '处方示例',
  },
  'pages/order/contactAssistant': {
    index: { query: 'pageKey? doctorId?' },
  },
  'pages/order/appointment': {
    appointmentInfo: {
      title: '预约信息',
      button: '分享',
      ...floatWhite,
      query:
        'doctorId patientId? dutyId? organIds? noDuty? fastLabel? expectDutyId? expectDay? cloudOrganId? triageMsgId? triageDoctorId? fromShare? msgSource? bigDataLastPath? trackId?',
    },
    appointmentConfirm: {
      title: '确认预约信息',
      ...firm,
      query:
        'doctorId dutyId appointKey patientId? cId? profileId? appointTime? appointNum? periodStr? limitType? officialOrgan? customerOrgan? fromShare?',
    },
    appointmentOrder: {
      title: '预约信息详情',
      query: 'orderId doctorId? registrationSheetId? cloudOrganId?',
    },
    appointmentMeetOrder: { title: '预约详情', ...float, ...firm, query: 'orderId? recordId? meetType?' },
  },
  'pages/order/insurance': {
    login: { query: 'reserveId platform?' },
  },
  'pages/organInfo': {
    rank: { ...floatWhite, query: 'rankId? pageType? department? refferArea?' },
    rankSubject: { ...floatWhite, query: 'rankId? pageType? department? refferArea?' },
    rankPopular: { ...floatWhite, query: 'rankKey?' },
    rankEfficacy: { ...floatWhite, query: 'rankKey?' },
  },
  'pages/service': {
    gospel: { title: '患者福音', query: 'doctorId? patientId?' },
    expressDetail: { title: '物流详情', query: 'orderId batchId?' },
  },
  'pages/service/afterService': {
    index: { title: '诊后病程管理', query: 'diagnosisId' },
    list: { title: '诊后病程管理', query: 'doctorId patientId' },
    useService: { title: '诊后病程管理', query: 'orderId' },
  },
  'pages/ask': {
    ask: { title: '向医生提问', query: 'doctorId patientId?' },
    buyAsk: { title: '购买服务', ...float, query: 'doctorId patientId?' },
  },
  'pages/address': {
    editAddress: {
      title: '编辑地址',
      query: 'addressId? diagnosisId? patientId? shareKey? addressInfo? addressJump? fromPage? sensorEntry?',
    },
    oldEditAddress: {
      title: '编辑地址',
      query: 'addressId? diagnosisId? userName? userPhone? address? city? areaId? addressJump?',
    },
    addressList: {
      title: '我的收货地址',
      query: 'addressId? diagnosisId? patientId? shareKey? orderId? batchId? fromPage?',
    },
    addressSearch: {
      title: '选择详细地址',
      bar: 'float',
      query: 'keyword? cityName? adcode? areaPathList? addressId? diagnosisId? patientId? fromPage?',
    },
  },
  'pages/common': {
    webView: { query: 'webView type? doctorId? enterSource?' },
    noResult: '无结果',
  },
  'pages/authPage': {
    index: { bar: 'own', query: 'scene? cloudOrganId?' },
    workWXCode: { bar: 'own', query: 'doctorId? state? talkPageType?' },
    midPage: { bar: 'own', query: 'mpId? qrBizType? tweet_location? tweet_tag? trackId?' },
    addFriend: { title: '添加好友', bar: 'own', query: 'state? talkPageType?' },
    workWXCodeApp: { title: '扫码关注', query: 'doctorId? state? talkPageType?' },
  },
  'pages/account': {
    index: '账号设置',
    freeze: '注销账号',
  },
  'pages/appointment': {
    confirm: {
      title: '确认挂号信息',
      ...firm,
      query:
        'doctorId dutyId appointKey patientId? cId? profileId? appointTime? appointNum? periodStr? limitType? officialOrgan? customerOrgan? fromShare?',
    },
    order: {
      title: '预约信息详情',
      query: 'orderId doctorId? registrationSheetId? cloudOrganId? enterSource?',
    },
    refundApply: { title: '退号申请', query: 'orderId doctorId' },
  },
  'pages/organ': {
    index: {
      title: '医院列表',
      ...float,
      ...firm,
      bottomDistance: 90,
      query: 'type? filterLoc? pageType? refferArea? sensorType? from?',
    },
    detail: { title: '医院详情', ...float, ...firm, query: 'organId keyword? selectArea? refferArea?' },
  },
  'pages/active': {
    gratitudeCoupon: {
      title: '感恩亲友券',
      query: 'scene? relationId? doctorId? patientId? ticketSource? unionKey? timeGroup?',
    },
    relativesCoupon: { title: '感恩亲友券', query: 'doctorId? ticketSource? scene?' },
    router: '活动页面',
    volunteer: { ...float, query: 'actId? act? bigdataActId? scene? lastPath?' },
    gaofang: { ...float, query: 'depId?' },
    gaofangjie2024: {
      ...float,
      query: 'doctorId? act? freeConsultation? fromReminder? scene? fromShare? sourceType?',
    },
    gaofangjieFinishReserve2024: {
      ...float,
      query: 'doctorId? patientId? status? act? freeConsultation? fromShare? sourceType?',
    },
    addWechat: { title: '添加分诊医生', query: 'bigdataActId?' },
    studioList: float,
    videoCoupon: { title: '领取体验券', query: 'scene?' },
    inquiryCoupon: { query: 'doctorId? patientId? batchId? access? unionKey? ticketSource?' },
    herbalActivity: { ...floatWhite, query: 'act? doctorId? fromUser? scene? transfer?' },
    wecomCoupon: { ...floatWhite, query: 'ticketSource? doctorId? trackId?' },
    inclusiveInquiry: {
      ...float,
      keyboardResizes: true,
      query: 'depId? act? areaId? areaEnterType? pageChannel? lastPath?',
    },
    cipherPrescription: {
      ...float,
      keyboardResizes: true,
      query: 'from? source? tweet_location? tweet_tag? trackId?',
    },
    cipherPrescription2: {
      title: '经典名方',
      ...float,
      keyboardResizes: true,
      query: 'from? source? tweet_location? tweet_tag? trackId?',
    },
    festivalPrescriptionDetail: {
      query: 'secretPrescId act? areaId? source? tweet_location? tweet_tag? trackId?',
    },
    festivalPrescriptionDetail2: {
      title: '经典名方',
      query: 'secretPrescId categoryId? source? tweet_location? tweet_tag? trackId?',
    },
    '25sanfu': {
      ...float,
      keyboardResizes: true,
      query:
        'doctorId? activityId? secretPrescId? groupBuyId? fromShare? scene? source? tweet_location? tweet_tag? trackId?',
    },
    sanFuTieReviewList2025: '评价列表',
  },
  'pages/ranks': {
    goodDoctorRank: { ...floatWhite, ...firm, query: 'rankId? source_terminal?' },
  },
  'pages/goodDoctorService': {
    index: { ...floatWhite, ...firm, query: 'productId? taoBaoOrderId? diseaseType? enterFrom?' },
    diseaseIndex: { ...floatWhite, ...firm, query: 'productId? taoBaoOrderId? diseaseType? enterFrom?' },
  },
  'pages/goldenJuJingRank': {
    index: {
      ...floatWhite,
      ...firm,
      query:
        'rankType? rankId? scene? source_terminal? fromSuggestion? output? enterType? entryType? newLastPath?',
    },
    beforeRank: { ...floatWhite, ...firm, query: 'rankType? rankId? fromSuggestion? newLastPath?' },
    beforeRank2023: { ...floatWhite, ...firm, query: 'rankType? rankId? fromSuggestion? newLastPath?' },
    rankRule: floatWhite,
    videoDescription: { ...floatWhite, ...firm },
    beforePublish: { ...floatWhite, ...firm, query: 'newLastPath?' },
  },
  'pages/tuicallkit': {
    inquiryCall: { ...floatWhite, urgent: true, query: 'orderId doctorId? patientId? from? smsTrackSource?' },
    reminder: {
      ...floatWhite,
      urgent: true,
      query: 'doctorId? orderId? patientId? doctorName? doctorHeadUrl? topicId?',
    },
  },
  'pages/health': {
    index: '',
    zone: { ...float, bottomDistance: 100, query: 'sectionId categoryId? from?' },
    search: { title: '搜索商品', ...float, ...firm, query: 'word? page? from?' },
  },
  'pages/health/gaofangActive': {
    index: { ...float, bottomDistance: 100, query: 'sourceType?' },
  },
  'pages/consult': {
    entry: { ...float, keyboardResizes: true, query: 'doctorId inquiryType? doctorName?' },
    patientInfo: {
      title: '问诊单',
      ...float,
      ...firm,
      query:
        'orderId? snapshotId? msgId? doctorId? patientId? inquiryType? sourceType? create? isOld? operationType? skipStep? sharingPath? startTime? claimed? hasRedirect? fromShare? trackId?',
    },
    completePatientInfo: {
      title: '就诊人信息',
      ...float,
      ...firm,
      query: 'orderId doctorId? patientId? snapshotId? type? skipStep? hasRedirect? trackId?',
    },
    consultProblem: {
      title: '问诊单',
      ...float,
      ...firm,
      query:
        'orderId? snapshotId? msgId? doctorId? operationType? skipStep? sharingPath? startTime? trackId?',
    },
    photos: {
      title: '问诊单',
      ...float,
      ...firm,
      keyboardResizes: true,
      query:
        'orderId? snapshotId? msgId? doctorId? operationType? skipStep? sharingPath? startTime? trackId?',
    },
    confirmPage: {
      title: '确认问诊资料',
      query:
        'orderId? snapshotId? msgId? doctorId? operationType? skipStep? sharingPath? startTime? trackId?',
    },
  },
} as const satisfies Record<string, Record<string, string | PageSettings>>

/**
 * Holds the exact keys and query texts, which the types below are computed from. The table is
 * checked with satisfies for this reason: an annotation as Record<string, ...> would check the
 * same shape but turn the keys and texts into plain string, and the names of routes and parameters
 * would be lost. A new page therefore needs its entry in the table and no second list of types.
 */
type Pages = typeof pages
/**
 * A union with one pair of route and settings for each page. Two mapped types follow the nesting
 * of the table, and each is then indexed with its own keys, which drops the object and leaves the
 * union of its values: first the pages of a folder, then all folders together. For pages/account
 * this gives ['pages/account/index', '账号设置'] and ['pages/account/freeze', '注销账号']. Keeping both
 * halves in one pair means that a route can't be matched with the settings of another page.
 */
type Row = {
  [Folder in keyof Pages]: {
    /**
     * Has to spell the route just as the list of routes does at run time, or the types would
     * accept paths that no record has. The intersection with string is needed because keyof of a
     * type that isn't fixed yet may also include numbers and symbols, and a symbol can't stand in
     * a template. Keys that are no identifiers work too: '25sanfu' is quoted in the table and
     * gives 'pages/active/25sanfu'. The labels route and settings are for the reader; the pair is
     * read by position below.
     */
    [Tail in keyof Pages[Folder] & string]: [route: `${Folder}/${Tail}`, settings: Pages[Folder][Tail]]
  }[keyof Pages[Folder] & string]
}[keyof Pages]
/**
 * Turns the pairs back into an object type, from the route to the query that its page takes. It
 * has to be an object with known keys, as an interface can't extend a bare union of this kind. An
 * entry's query text is thus the one place where its parameters are declared: a name that is added
 * to or removed from it changes what the checker accepts for that route, with nothing else to
 * update here.
 */
type AppRoutes = {
  /**
   * The "as" clause makes the first half of a pair the key; without it, a mapped type could only
   * run over keys, not over pairs. The condition is decided for one page at a time.
   * pages/meet/coupon has the query 'doctorId', so Text is exactly that literal and QueryOf gets
   * it, not string. pages/meet/doctorList is a mere title and pages/active/studioList has settings
   * without a query: both fall to Record<string, never>, which accepts an empty object but no
   * parameter with a value.
   */
  [Page in Row as Page[0]]: Page[1] extends { query: infer Text extends string }
    ? QueryOf<Text>
    : Record<string, never>
}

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
