import { endpoint } from '../endpoint'
import type { BuyPageInfo, BuyPageOrder } from '../types/buyPage'
import type {
  AfterPayment,
  CanBuyRequest,
  ConsultPayRequest,
  ConsultPayResult,
  ConsultPriceRequest,
  VideoDoctor,
} from '../types/consult'
import type {
  AgreedPrescription,
  DoctorArticle,
  DoctorComment,
  DoctorDuty,
  DoctorInfo,
  DoctorNotice,
  DoctorServiceData,
  DoctorTip,
  HerbFieldActivity,
  ListReply,
  ReviewSummary,
  ThankfulLetter,
} from '../types/doctorProfile'
import type { DoctorRelation, DoctorServices } from '../types/doctorRelation'
import type { StudioListDoctor } from '../types/home'
import type { ReserveOrderRequest, ReserveOrderResult } from '../types/order'
import type { VideoDuty, VideoDutyRequest } from '../types/videoDuty'

/** A doctor's profile, services and contents, the purchase of a consultation, evaluations, agreed prescriptions. */
export const doctorConsultApi = {
  previewInquiry: '/inquiryApi/inquiry/previewInquiry',
  selectFlowPath: '/inquiryApi/inquiry/selectFlowPath',
  submitPatientInquiry: '/inquiryApi/inquiry/submitPatientInquiry',
  herbOrderPayAdvance: '/patientApi/buyHerb/herbOrderPayAdvance',
  appointmentAddQuotasReminder: '/patientApi/buyInquiry/appointmentAddQuotasReminder',
  canBuyInquiry: endpoint<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyInquiry'),
  canBuyPasteInquiry: endpoint<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyPasteInquiry'),
  getBuyConsultPageInfo: endpoint<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getBuyConsultPageInfo',
  ),
  canBuyVideoOrder: endpoint<{ doctorId: string; patientId: string }, unknown>(
    '/patientApi/consult/canBuyVideoOrder',
  ),
  chatOrderPayAdvanceInfo: '/patientApi/consult/chatOrderPayAdvanceInfo',
  consultPay: endpoint<ConsultPayRequest | BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultPay'),
  consultPayAdvance: '/patientApi/consult/consultPayAdvance',
  meetPay: '/patientApi/consult/meetPay',
  tipPay: '/patientApi/consult/tipPay',
  tipPayAdvance: '/patientApi/consult/tipPayAdvance',
  getArticleContent: '/patientApi/doctor/articleContent',
  autumnMoonCanBuyChargeOrQuestion: '/patientApi/doctor/autumnMoonCanBuyChargeOrQuestion',
  getCommonDoctorInfo: '/patientApi/doctor/getCommonDoctorInfo',
  getDoctorInfo: endpoint<{ doctorId: string }, VideoDoctor>('/patientApi/doctor/getDoctorInfo'),
  getNewDoctorDutyInfo: endpoint<{ doctorId: string }, DoctorDuty>('/patientApi/doctor/getNewDoctorDutyInfo'),
  getServiceEntryStatus: '/patientApi/doctor/getServiceEntryStatus',
  getV2ServiceEntryStatus: '/patientApi/doctor/getV2ServiceEntryStatus',
  listArticle: '/patientApi/doctor/listArticle',
  listArticlesAndVideos: endpoint<
    { doctorId: string; pageSize: number; sortScore: number | string },
    { result?: DoctorArticle[]; sortScore?: number | string; totalCount: number; hasNext: boolean }
  >('/patientApi/doctor/listArticlesAndVideos'),
  getListDoctorCommentLabels: '/patientApi/doctor/listDoctorCommentLabels',
  getListDoctorComments: '/patientApi/doctor/listDoctorComments',
  listThankfulLetter: endpoint<
    { doctorId: string; pageNo: number; pageSize: number; commentId: string },
    ListReply<ThankfulLetter>
  >('/patientApi/doctor/listThankfulLetter'),
  patientRecoveryDetail: '/patientApi/doctor/patientRecoveryDetail',
  getNoticeDetail: '/patientApi/doctorNotice/getNoticeDetail',
  listDoctorNotice: endpoint<
    { doctorId: string; pageNo: number; pageSize: number; type: number; entryType: string },
    ListReply<DoctorNotice>
  >('/patientApi/doctorNotice/listDoctorNotice'),
  getTipHistory: endpoint<{ doctorId: string; pageNo?: number; pageSize?: number }, ListReply<DoctorTip>>(
    '/patientApi/doctorTip/tipHistory',
  ),
  getTipList: '/patientApi/doctorTip/tipList',
  getDoctorDetailList: endpoint<void, StudioListDoctor[]>('/patientApi/famousDoctor/doctorDetailList'),
  herbOrderPayAdvanceInfo: '/patientApi/herbOrder/herbOrderPayAdvanceInfo',
  getInsuranceInfoByPatientId: '/patientApi/insurance/getInsuranceInfoByPatientId',
  getJumpParamPostPayInquiry: endpoint<{ orderId: string }, AfterPayment>(
    '/patientApi/patient/getJumpParamPostPayInquiry',
  ),
  checkNeedEvaluate: '/patientApi/patientCenter/checkNeedEvaluate',
  commitComment: '/patientApi/patientCenter/commitComment',
  getCommentInfo: '/patientApi/patientCenter/getCommentInfo',
  getCommentStatus: '/patientApi/patientCenter/getCommentStatus',
  getFeedBackContent: '/patientApi/patientCenter/getFeedBackContent',
  submitFeedback: '/patientApi/patientCenter/submitFeedback',
  qrAuthPage: '/patientApi/qrAuthPage/jump',
  followUpPayAdvance: '/patientApi/question/followUpPayAdvance',
  reserveToOrder: endpoint<ReserveOrderRequest, ReserveOrderResult>('/patientApi/reserve/reserveToOrder'),
  collectDoctor: endpoint<{ doctorId: string; target: 0 | 1; entryType: string }, number>(
    '/patientApi/search/doctor/focus',
  ),
  cancelSecretPrescDiagnosis: '/patientApi/secretPresc/cancelSecretPrescDiagnosis',
  chatPageInfo: '/patientApi/secretPresc/chatPageInfo',
  getDoctorSecretPrescList: endpoint<
    { doctorId: string; pageNo?: number; pageSize?: number },
    ListReply<AgreedPrescription>
  >('/patientApi/secretPresc/getDoctorSecretPrescList'),
  submitInformation: '/patientApi/secretPresc/submit',
  pdRelation: endpoint<{ doctorId: number | string }, DoctorRelation>(
    '/patientApi/sensorsData/analytics/pdRelation',
  ),
  doctorServiceTypes: endpoint<{ doctorId: number | string }, DoctorServices>(
    '/patientApi/sensorsData/analytics/doctorServiceType',
  ),
  getVideoShareImgUrl: '/patientApi/shortVideo/getShareImgUrl',
  getVideoCommentList: '/patientApi/shortVideo/getVideoCommentList',
  getVideoDetailList: '/patientApi/shortVideo/getVideoDetailList',
  getVideoInfoById: '/patientApi/shortVideo/getVideoInfoById',
  likeVideo: '/patientApi/shortVideo/likeVideo',
  likeVideoComment: '/patientApi/shortVideo/likeVideoComment',
  recordVideo: '/patientApi/shortVideo/recordVideo',
  submitVideoComment: '/patientApi/shortVideo/submitVideoComment',
  updateVideoDuration: '/patientApi/shortVideo/updateVideoDuration',
  getShareImgUrl: '/patientApi/subject/getShareImgUrl',
  getIfDefriendByDoctorId: '/patientApi/userCenter/getIfDefriendByDoctorId',
  getSubscribeTemplateIdList: '/patientApi/userCenter/getSubscribeTemplateIdList',
  jumpToWhere: '/patientApi/userCenter/jumpToWhere',
  getNewDoctorInfo: endpoint<{ doctorId: string; patientId?: string }, DoctorInfo>(
    '/patientApi/v2/doctor/doctorInfo',
  ),
  getNewCommentDetail: '/patientApi/v2/doctor/getCommentDetail',
  getDoctorServiceEntryList: endpoint<{ doctorId: string; act: string }, DoctorServiceData>(
    '/patientApi/v2/doctor/getDoctorServiceEntryList',
  ),
  doctorHerbActivities: endpoint<{ doctorId: string }, { pharmacyFarmingActivity?: HerbFieldActivity }>(
    '/patientApi/v2/doctor/listDoctorActivities',
  ),
  getNewListDoctorCommentLabels: endpoint<{ doctorId: string }, ReviewSummary>(
    '/patientApi/v2/doctor/listDoctorCommentLabels',
  ),
  getCommentList: endpoint<
    {
      doctorId: string
      labelName?: string
      pageNo: number
      pageSize: number
      entryType?: string
    },
    ListReply<DoctorComment>
  >('/patientApi/v2/doctor/listDoctorComments'),
  getVideoDuty: endpoint<VideoDutyRequest, VideoDuty>('/patientApi/video/order/getVideoDuty'),
  /** posted with its parameters in the address */
  doctorWorkWXQr: '/patientApi/weCom/weComQr',
}
