import { get, post, refusing, withData } from '../endpoint'
import type { BuyPageInfo, BuyPageOrder } from '../types/buyPage'
import type {
  AfterPayment,
  CanBuyRequest,
  ConsultPayRequest,
  ConsultPayResult,
  ConsultPriceRequest,
  IntroducedDoctor,
  VideoOrderBuyInfo,
  VideoPayRequest,
  VideoPriceRequest,
} from '../types/consult'

/** What keeps a patient from buying a consultation. */
export const saleRefusals = {
  NOT_SOLD: 40001,
  /** The same is under way: with the topic of its conversation. */
  UNDER_WAY: withData<string>(40039),
  VIDEO_UNDER_WAY: withData<{ ongoingOrderId?: string }>(40040),
  /** Somebody of the account is being treated: with their id as a patient. */
  OTHER_UNDER_WAY: withData<string>(140001),
  /** An order waits for what the patient has to tell. */
  INTAKE_DUE: 140009,
  /** The patient has booked something else. */
  BOOKED: 130019,
  /** The clinic can't reach the patient. */
  NO_PHONE: 140032,
  PRICE_CHANGED: 40006,
  COUPON_GONE: 11022,
}

/** Consultations by text, phone and video: their prices, their sale, and where a paid one goes on. */
export const consultOrdersApi = {
  canBuyInquiry: refusing(get<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyInquiry'), saleRefusals),
  getBuyConsultPageInfo: get<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getBuyConsultPageInfo',
  ),
  canBuyVideoOrder: refusing(
    get<{ doctorId: string; patientId: string }, unknown>('/patientApi/consult/canBuyVideoOrder'),
    saleRefusals,
  ),
  consultPay: refusing(
    post<ConsultPayRequest | BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultPay'),
    saleRefusals,
  ),
  videoPay: refusing(post<VideoPayRequest, ConsultPayResult>('/patientApi/consult/videoPay'), saleRefusals),
  getDoctorInfo: get<{ doctorId: string; patientId?: string; entryType?: string }, IntroducedDoctor>(
    '/patientApi/doctor/getDoctorInfo',
  ),
  getJumpParamPostPayInquiry: get<{ orderId: string }, AfterPayment>(
    '/patientApi/patient/getJumpParamPostPayInquiry',
  ),
  getVideoOrderBuyInfo: refusing(
    get<VideoPriceRequest, VideoOrderBuyInfo>('/patientApi/video/order/getVideoOrderBuyInfo'),
    {
      /** The clinic wants to say something first. */
      NOTICE: 140005,
    },
  ),
}
