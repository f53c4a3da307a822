/** What the analytics call a page, by folder. */
const names: Record<string, Record<string, string>> = {
  'pages/index': {
    index: '首页',
  },
  'pages/tabbar': {
    message: '消息',
    videoChat: '视频问诊列表页',
    personal: '我的',
    health: '青禾医馆商城',
  },
  'pages/personal': {
    couponList: '我的优惠券',
    chooseCoupon: '选择优惠券',
    doctorList: '我的医生',
    myAppointment: '我的预约',
    purchaseOrder: '购药订单',
    patientList: '我的患者',
    patientInfo: '患者资料',
    myMedicalRecord: '我的病例',
    perfectInformation: '完善资料',
    updateInformation: '修改手机号',
    inquiryDetail: '问诊单',
    about: '关于青禾',
  },
  'pages/home/search': {
    search: '医生列表页',
    department: '找专家（科室,疾病选择）',
  },
  'pages/videoChat/detail': {
    buyService: '视频问诊购买页',
    videoCoupon: '视频领取优惠券',
  },
  'pages/videoChat/order': {
    status: '视频问诊详情页',
  },
  'pages/meet': {
    meet: '预约挂号（工作室）',
    detail: '预约服务（工作室）',
    coupon: '线下工作室预约券',
    doctorList: '线下门诊',
    order: '工作室待支付订单',
  },
  'pages/meet/externalService': {
    index: '外治服务全部页',
    detail: '外治服务购买页',
  },
  'pages/inquiry': {
    chat: '对话页',
    videoChat: '时间沟通对话页',
    newTriage: '对症找医生',
    patientInquiry: '问诊详情页',
  },
  'pages/inquiry/quickOrder': {
    aiGuidance: '病情信息',
    interrogationSummary: '问诊小结',
    medicalRecord: '个人病史',
    chatingList: '进行中的对话',
    choiceDoctor: '选择医生',
    quickOrderChat: '极速问诊对话',
  },
  'pages/inquiry/message': {
    recordUpdate: '更新病例',
    refondDetail: '退款详情',
    pennant: '锦旗列表',
    noticeList: '通知列表',
    audio: '语音',
  },
  'pages/secret': {
    fakeChat: '协定方假对话页',
  },
  'pages/secret/step': {
    patientInfo: '患者信息',
    filledSheet: '查看问诊单',
    sheet: '问诊单',
    tonguePic: '舌照面照',
  },
  'pages/doctorDetail': {
    newDoctorDetail: '医生详情页',
    patientEvaluateDetail: '评价详情页',
    silk: '送锦旗',
    patientEduDetail: '患教文章详情页',
    buyService: '购买服务',
    silkpay: '锦旗支付',
    thumbs: '评价',
    thumbsDetail: '评价详情',
    replacePayment: '好友代付申请',
    payment: '申请代付',
    patientRecovery: '康复记录页',
    patientEvaluateList: '患友评价列表页',
    buyVideoService: '视频问诊购买页',
  },
  'pages/doctorPackage': {
    doctorPrescription: '协定方',
    introduce: '医生介绍页',
    notice: '全部公告',
    patientEvaluate: '患者评价',
    noticeDetail: '公告详情',
    patientEducation: '患教文章',
    video: '医生视频播放',
    companyIntroduce: '青禾中医介绍页',
  },
  'pages/order/medicine': {
    purchaseMedicinePay: '支付',
    orderDetail: '订单详情',
    emptyAliPay: '支付宝支付',
    index: '整体治疗方案',
    diagnosis: '调理方案',
  },
  'pages/order/prescription': {
    prescription: '按方开药',
    prescOrder: '按方开药订单详情',
    upload: '上传处方',
    example: '处方示例',
  },
  'pages/order/appointment': {
    appointmentInfo: '预约信息',
    appointmentConfirm: '确认预约信息',
    appointmentOrder: '预约信息详情',
    appointmentMeetOrder: '工作室预约详情',
  },
  'pages/order/prescriptionReminder': {
    index: '医嘱提醒页',
  },
  'pages/organInfo': {
    rank: '全国医院榜单',
    rankSubject: '专科医院榜',
    rankPopular: '人气医生榜',
    rankEfficacy: '疗效好评榜',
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
    buyAsk: '提问购买服务',
  },
  'pages/address': {
    editAddress: '编辑收货地址',
    addressList: '地址列表',
    oldEditAddress: '编辑地址',
    addressSearch: '选择地址',
  },
  'pages/common': {
    noResult: '无结果',
  },
  'pages/appointment': {
    confirm: '确认挂号信息',
    order: '预约信息详情',
    refundApply: '退号申请',
  },
  'pages/organ': {
    index: '医院列表',
    detail: '医院详情',
  },
  'pages/active': {
    gratitudeCoupon: '感恩优惠券',
    volunteer: '视频义诊',
    gaofang: '青禾全民膏方节',
    gaofangjie2024: '膏方预订页',
    gaofangjieFinishReserve2024: '青禾全民膏方节完成预定2024',
    videoCoupon: '视频领取体验券',
    sanFuTieReviewList2025: '三伏贴评价列表2025',
    studioList: '名院名医 面诊预约',
    inclusiveInquiry: '普惠问诊',
    wecomCoupon: '专属购药礼金',
    relativesCoupon: '感恩亲友券',
    inquiryCoupon: '亲友问诊券',
  },
  'pages/goldenJuJingRank': {
    index: '金橘井榜单页',
    rankRule: '金橘井-评审规则',
    videoDescription: '金橘井-榜单介绍',
    beforePublish: '金橘井中医百强榜',
  },
  'pages/tuicallkit': {
    inquiryCall: '对话页视频',
    reminder: '视频呼叫',
  },
  'pages/consult': {
    entry: '病情资料选择页',
    patientInfo: '问诊单页-病情信息',
    consultProblem: '问诊单页-问诊问题',
    completePatientInfo: '补填就诊人资料页',
    photos: '问诊单-诊疗照片',
    confirmPage: '确认问诊资料',
  },
  'pages/questionnaire': {
    index: '医生活动用户调研页',
  },
}

/**
 * Flattens the two levels into one lookup by full route, once when the module loads: folder
 * 'pages/tabbar' and tail 'message' become the key 'pages/tabbar/message' with the name 消息. The
 * slash is put in here, so folders are written without one at either end. A folder may be the
 * beginning of another, as 'pages/inquiry' is of 'pages/inquiry/message', since tails hold no
 * slash and the joined keys stay distinct. Names are not unique: three pages under
 * 'pages/service/afterService' share 诊后病程管理, so a name can't be turned back into its route.
 */
const ROUTE_MAPPING = new Map(
  Object.entries(names).flatMap(([folder, tails]) =>
    Object.entries(tails).map(([tail, name]) => [`${folder}/${tail}`, name]),
  ),
)

/** The analytics' name of a route (without a leading slash), or the route itself. */
export function pageName(route: string): string {
  // The match is exact: 'pages/home/search/search' gives 医生列表页, but the same route with a leading
  // slash or a query after it finds nothing and comes back unchanged. A page that is added without
  // an entry in `names` therefore raises no error, and its raw route is what the caller gets. The
  // same holds for an empty route, which stays empty. Because the lookup is a Map, a text such as
  // 'constructor' has no inherited value to hit and also returns as it came. `??` falls back only
  // where no entry exists, so an entry with an empty name would be returned as empty.
  return ROUTE_MAPPING.get(route) ?? route
}
