/*
 * Binds server paths to typed calls, so that a caller gives a request object and knows the shape
 * of the reply. The types vanish at run time: nothing in the table checks a reply against them.
 * Entries share no state and don't call one another, so callers carry values along, such as the
 * `diagnosisId` that `submitInformation` returns and `cancelSecretPrescDiagnosis` takes. Some
 * paths, `consultPay` for one, stand in `consultOrdersApi` too, wrapped there in `refusing`; here
 * they are plain, and refusal codes appear only in comments. A changed path or request type must
 * be changed in both tables.
 */
import { get, post } from '../endpoint'
import type { SecretPrescChatPage, SecretPrescQuestion, SecretPrescSubmit } from '../types/agreedPurchase'
import type { Article, ArticlePictures, ArticleQuestion, ArticleRow } from '../types/article'
import type { AssistantCode, Jump } from '../types/landing'
import type { BuyPageInfo, BuyPageOrder } from '../types/buyPage'
import type {
  AfterPayment,
  CanBuyRequest,
  ConsultPayRequest,
  ConsultPayResult,
  ConsultPriceRequest,
  IntroducedDoctor,
} from '../types/consult'
import type { FlowPath } from '../types/chatPage'
import type {
  AgreedPrescription,
  CommentLabel,
  DoctorArticle,
  DoctorBrief,
  DoctorComment,
  DoctorCommentDetail,
  DoctorDuty,
  DoctorInfo,
  DoctorNotice,
  DoctorServiceData,
  DoctorTip,
  HerbFieldActivity,
  ListReply,
  ReviewSummary,
  ServiceTab,
  ThankfulLetter,
  TipOffer,
  TipOrderRequest,
} from '../types/doctorProfile'
import type { DoctorRelation, DoctorServices } from '../types/doctorRelation'
import type { StudioListDoctor } from '../types/home'
import type { InquiryPreview, InquiryRequest } from '../types/inquiry'
import type { ReserveOrderRequest, ReserveOrderResult } from '../types/order'
import type { Feedback } from '../types/patientStep'
import type { RecoveryRecord, RecoveryRequest } from '../types/recovery'
import type { FeedbackSubmission, GivenReview, ReviewStatus, ReviewSubmission } from '../types/review'
import type {
  AdvancePayment,
  AdvancePaymentReply,
  AdvanceQuestion,
  PayAdvanceInfo,
} from '../types/payAdvance'
import type {
  CommentPage,
  FeedQuestion,
  ShortVideoComment,
  ShortVideoInfo,
  ShortVideoItem,
} from '../types/shortVideo'
import type { VideoDuty, VideoDutyRequest } from '../types/videoDuty'
import type { StudioOrder } from '../types/visit'

/**
 * Asks for one page of a doctor's comments. Both `getListDoctorComments` and its v2 counterpart
 * `getCommentList` take this shape and answer with `ListReply<DoctorComment>`, so a field that
 * becomes required here is required of the callers of both. The two label calls differ more:
 * `getListDoctorCommentLabels` answers with a `CommentLabel[]`, `getNewListDoctorCommentLabels`
 * with a `ReviewSummary`, so switching a page from one version to the other means reading its
 * labels differently, while the query can stay. The interface isn't exported; other modules pass
 * an object with matching fields and needn't name the type.
 */
interface CommentQuery {
  /**
   * Required, and text only. `pdRelation` and `doctorServiceTypes` in the same table also accept a
   * number, so an id that suits them may not fit here: 123 is rejected by the compiler, '123'
   * passes. Convert it before building the query, and don't widen this field without checking both
   * comment calls. The label calls take the same id, and labels and comments have to be asked for
   * with one and the same value, or the page would filter one doctor's comments by the labels of
   * another. Nothing here ties the two requests together, so the caller has to.
   */
  doctorId: string
  /** empty for all */
  labelName?: string
  /**
   * Comments are fetched by page number, unlike the entries that continue from a mark:
   * `listArticlesAndVideos` hands back a `sortScore` for the next request, and
   * `getVideoCommentList` takes a `selectOffset`. The caller therefore keeps the count itself and
   * raises it by one for each further page. When `labelName` or `doctorId` changes, the count has
   * to start over, because page 3 of one selection says nothing about page 3 of another. The type
   * is a plain number, so neither a fraction nor a negative value is stopped by the compiler.
   */
  pageNo: number
  /**
   * Keep it the same for a whole run of pages, since a page number has a meaning only together
   * with a size. Take pages counted from 1: page 1 with a size of 10 covers rows 1 to 10, but page
   * 2 with a size of 20 covers rows 21 to 40, and rows 11 to 20 would never be shown. A new size
   * therefore calls for a fresh start at the first page. It has no default here; `getTipHistory`
   * and `getDoctorSecretPrescList`, by contrast, let callers leave out both paging fields.
   */
  pageSize: number
  /**
   * May be left out, as in `getCommonDoctorInfo` and `getDoctorInfo`, whereas `collectDoctor` and
   * `getV2ServiceEntryStatus` insist on it. Of the two label calls only
   * `getListDoctorCommentLabels` accepts it; `getNewListDoctorCommentLabels` asks for the doctor
   * alone, so a page that uses the v2 pair can send it with the comments but not with the labels.
   * It is an open string instead of a list of permitted values, which means that a misspelt one
   * compiles without complaint. Pass on the value that the page already has, and don't type a new
   * one by hand.
   */
  entryType?: string
}

/** A doctor's profile, services and contents, the purchase of a consultation, evaluations, agreed prescriptions. */
export const doctorConsultApi = {
  previewInquiry: get<InquiryRequest, InquiryPreview>('/inquiryApi/inquiry/previewInquiry'),
  selectFlowPath: post<{ doctorId: string; patientId: string }, FlowPath>(
    '/inquiryApi/inquiry/selectFlowPath',
  ),
  submitPatientInquiry: post<InquiryRequest, unknown>('/inquiryApi/inquiry/submitPatientInquiry'),
  herbOrderPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>(
    '/patientApi/buyHerb/herbOrderPayAdvance',
  ),
  appointmentAddQuotasReminder: post('/patientApi/buyInquiry/appointmentAddQuotasReminder'),
  consultProcess: get<{ doctorId: string; orderType: string }, { hasHistorySnapshot?: boolean }>(
    '/patientApi/buyInquiry/consultProcess',
  ),
  canBuyInquiry: get<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyInquiry'),
  canBuyPasteInquiry: get<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyPasteInquiry'),
  getBuyConsultPageInfo: get<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getBuyConsultPageInfo',
  ),
  canBuyVideoOrder: get<{ doctorId: string; patientId: string }, unknown>(
    '/patientApi/consult/canBuyVideoOrder',
  ),
  chatOrderPayAdvanceInfo: get<{ orderId: string }, PayAdvanceInfo>(
    '/patientApi/consult/chatOrderPayAdvanceInfo',
  ),
  consultPay: post<ConsultPayRequest | BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultPay'),
  consultPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>(
    '/patientApi/consult/consultPayAdvance',
  ),
  /** code 40030: the price has changed, 40033: the studio is given up, 40034: the time is taken */
  meetPay: post<StudioOrder, ConsultPayResult>('/patientApi/consult/meetPay'),
  tipPay: post<TipOrderRequest, ConsultPayResult>('/patientApi/consult/tipPay'),
  tipPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>('/patientApi/consult/tipPayAdvance'),
  getArticleContent: get<ArticleQuestion, Article>('/patientApi/doctor/articleContent'),
  /** whether the doctor sells consultations (1) or questions (3) right now */
  autumnMoonCanBuyChargeOrQuestion: get<{ doctorId: string; type: 1 | 3 }, unknown>(
    '/patientApi/doctor/autumnMoonCanBuyChargeOrQuestion',
  ),
  getCommonDoctorInfo: get<{ doctorId: string; entryType?: string }, DoctorBrief>(
    '/patientApi/doctor/getCommonDoctorInfo',
  ),
  getDoctorInfo: get<{ doctorId: string; patientId?: string; entryType?: string }, IntroducedDoctor>(
    '/patientApi/doctor/getDoctorInfo',
  ),
  getNewDoctorDutyInfo: get<{ doctorId: string }, DoctorDuty>('/patientApi/doctor/getNewDoctorDutyInfo'),
  getV2ServiceEntryStatus: get<
    { doctorId: string; entryType: string; act: string },
    { entryServices?: ServiceTab[] }
  >('/patientApi/doctor/getV2ServiceEntryStatus'),
  listArticle: get<{ doctorId: string; pageNo: number; pageSize: number }, ListReply<ArticleRow>>(
    '/patientApi/doctor/listArticle',
  ),
  listArticlesAndVideos: get<
    { doctorId: string; pageSize: number; sortScore: number | string },
    { result?: DoctorArticle[]; sortScore?: number | string; totalCount: number; hasNext: boolean }
  >('/patientApi/doctor/listArticlesAndVideos'),
  getListDoctorCommentLabels: get<{ doctorId: string; entryType?: string }, CommentLabel[]>(
    '/patientApi/doctor/listDoctorCommentLabels',
  ),
  getListDoctorComments: get<CommentQuery, ListReply<DoctorComment>>('/patientApi/doctor/listDoctorComments'),
  listThankfulLetter: get<
    { doctorId: string; pageNo: number; pageSize: number; commentId: string },
    ListReply<ThankfulLetter>
  >('/patientApi/doctor/listThankfulLetter'),
  /** the newest first */
  patientRecoveryDetail: get<RecoveryRequest, RecoveryRecord[] | undefined>(
    '/patientApi/doctor/patientRecoveryDetail',
  ),
  getNoticeDetail: get<{ noticeId: string; doctorId: string }, DoctorNotice>(
    '/patientApi/doctorNotice/getNoticeDetail',
  ),
  listDoctorNotice: get<
    { doctorId: string; pageNo: number; pageSize: number; type?: number; entryType?: string },
    ListReply<DoctorNotice>
  >('/patientApi/doctorNotice/listDoctorNotice'),
  getTipHistory: get<{ doctorId: string; pageNo?: number; pageSize?: number }, ListReply<DoctorTip>>(
    '/patientApi/doctorTip/tipHistory',
  ),
  getTipList: get<{ width: number; height: number }, TipOffer[]>('/patientApi/doctorTip/tipList'),
  getDoctorDetailList: get<void, StudioListDoctor[]>('/patientApi/famousDoctor/doctorDetailList'),
  herbOrderPayAdvanceInfo: get<AdvanceQuestion, PayAdvanceInfo>(
    '/patientApi/herbOrder/herbOrderPayAdvanceInfo',
  ),
  getInsuranceInfoByPatientId: get('/patientApi/insurance/getInsuranceInfoByPatientId'),
  getJumpParamPostPayInquiry: get<{ orderId: string }, AfterPayment>(
    '/patientApi/patient/getJumpParamPostPayInquiry',
  ),
  /** the order that may be praised; empty when there is none */
  checkNeedEvaluate: get<{ smsId: string; source?: 'inquery'; entryType?: string }, string>(
    '/patientApi/patientCenter/checkNeedEvaluate',
  ),
  /** code 140016: there is a review already */
  commitComment: post<ReviewSubmission, unknown>('/patientApi/patientCenter/commitComment'),
  getCommentInfo: get<{ orderId: string; patientId: string }, GivenReview>(
    '/patientApi/patientCenter/getCommentInfo',
  ),
  /** code 140016: there is a review already */
  getCommentStatus: get<
    { orderId: string; herbOrderId: string; patientId: string; entryType?: string },
    ReviewStatus
  >('/patientApi/patientCenter/getCommentStatus'),
  /** code 140015: the questions are answered already */
  getFeedBackContent: get<{ smsId: string; patientId: string; entryType?: string }, Feedback>(
    '/patientApi/patientCenter/getFeedBackContent',
  ),
  submitFeedback: post<FeedbackSubmission, unknown>('/patientApi/patientCenter/submitFeedback'),
  qrAuthPage: post<Record<string, string>, Jump | undefined>('/patientApi/qrAuthPage/jump'),
  followUpPayAdvance: post<AdvancePayment, AdvancePaymentReply | undefined>(
    '/patientApi/question/followUpPayAdvance',
  ),
  reserveToOrder: post<ReserveOrderRequest, ReserveOrderResult>('/patientApi/reserve/reserveToOrder'),
  collectDoctor: post<{ doctorId: string; target: 0 | 1; entryType: string }, number>(
    '/patientApi/search/doctor/focus',
  ),
  cancelSecretPrescDiagnosis: get<{ diagnosisId: string }, unknown>(
    '/patientApi/secretPresc/cancelSecretPrescDiagnosis',
  ),
  /** code 150011: not for sale */
  chatPageInfo: get<SecretPrescQuestion, SecretPrescChatPage>('/patientApi/secretPresc/chatPageInfo'),
  getDoctorSecretPrescList: get<
    { doctorId: string; pageNo?: number; pageSize?: number },
    ListReply<AgreedPrescription>
  >('/patientApi/secretPresc/getDoctorSecretPrescList'),
  /** code 150009: it has changed, 150010: the doctor wants to be asked */
  submitInformation: post<SecretPrescSubmit, { diagnosisId: string }>('/patientApi/secretPresc/submit'),
  pdRelation: get<{ doctorId: number | string }, DoctorRelation>(
    '/patientApi/sensorsData/analytics/pdRelation',
  ),
  doctorServiceTypes: get<{ doctorId: number | string }, DoctorServices>(
    '/patientApi/sensorsData/analytics/doctorServiceType',
  ),
  getVideoShareImgUrl: get<{ videoId: string }, { videoTitle?: string; wxSharePic?: string }>(
    '/patientApi/shortVideo/getShareImgUrl',
  ),
  getVideoCommentList: get<{ videoId: string; pageSize: number; selectOffset: string }, CommentPage>(
    '/patientApi/shortVideo/getVideoCommentList',
  ),
  getVideoDetailList: get<FeedQuestion, { result?: ShortVideoItem[]; totalNum: number }>(
    '/patientApi/shortVideo/getVideoDetailList',
  ),
  getVideoInfoById: get<{ doctorId: string; videoId: string }, ShortVideoInfo>(
    '/patientApi/shortVideo/getVideoInfoById',
  ),
  likeVideo: get<{ videoId: string; status: 0 | 1 }, unknown>('/patientApi/shortVideo/likeVideo'),
  likeVideoComment: get<
    { videoId: string; commentId: string; status: 0 | 1 },
    Pick<ShortVideoComment, 'commentLikeCount' | 'commentLikeCountStr'>
  >('/patientApi/shortVideo/likeVideoComment'),
  /** type 1: played, 2: shared */
  recordVideo: get<{ doctorId: string; videoId: string; type: 1 | 2; subjectId: string }, unknown>(
    '/patientApi/shortVideo/recordVideo',
  ),
  submitVideoComment: post<
    { videoId: string; parentCommentId: string; commentContent: string },
    ShortVideoComment
  >('/patientApi/shortVideo/submitVideoComment'),
  /** in milliseconds */
  updateVideoDuration: post<
    { videoId: string; current: number; loadDuration: number; playDuration: number },
    unknown
  >('/patientApi/shortVideo/updateVideoDuration'),
  getShareImgUrl: get<{ articleId: string; doctorId: string; articleType: 0 | 1 }, ArticlePictures>(
    '/patientApi/subject/getShareImgUrl',
  ),
  /** what a scanned code of an article stands for */
  getQrInfoByScene: get<{ scene: string }, { doctorId?: string; articleId?: string }>(
    '/patientApi/subject/getQrInfoByScene',
  ),
  /** code 111029: the doctor has blocked the patient */
  getIfDefriendByDoctorId: get<{ doctorId: string }, unknown>(
    '/patientApi/userCenter/getIfDefriendByDoctorId',
  ),
  getSubscribeTemplateIdList: get('/patientApi/userCenter/getSubscribeTemplateIdList'),
  jumpToWhere: get('/patientApi/userCenter/jumpToWhere'),
  getNewDoctorInfo: get<{ doctorId: string; patientId?: string }, DoctorInfo>(
    '/patientApi/v2/doctor/doctorInfo',
  ),
  getNewCommentDetail: get<{ doctorId: string; orderId: string }, DoctorCommentDetail>(
    '/patientApi/v2/doctor/getCommentDetail',
  ),
  getDoctorServiceEntryList: get<{ doctorId: string; act: string }, DoctorServiceData>(
    '/patientApi/v2/doctor/getDoctorServiceEntryList',
  ),
  doctorHerbActivities: get<{ doctorId: string }, { pharmacyFarmingActivity?: HerbFieldActivity }>(
    '/patientApi/v2/doctor/listDoctorActivities',
  ),
  getNewListDoctorCommentLabels: get<{ doctorId: string }, ReviewSummary>(
    '/patientApi/v2/doctor/listDoctorCommentLabels',
  ),
  getCommentList: get<CommentQuery, ListReply<DoctorComment>>('/patientApi/v2/doctor/listDoctorComments'),
  getVideoDuty: get<VideoDutyRequest, VideoDuty>('/patientApi/video/order/getVideoDuty'),
  /** posted with its parameters in the address */
  doctorWorkWXQr: post<void, AssistantCode>('/patientApi/weCom/weComQr'),
}
