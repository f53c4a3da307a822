import { get, post } from '../endpoint'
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

/** Consultations by text, phone and video: their prices, their sale, and where a paid one goes on. */
export const consultOrdersApi = {
  canBuyInquiry: get<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyInquiry'),
  getBuyConsultPageInfo: get<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getBuyConsultPageInfo',
  ),
  canBuyVideoOrder: get<{ doctorId: string; patientId: string }, unknown>(
    '/patientApi/consult/canBuyVideoOrder',
  ),
  consultPay: post<ConsultPayRequest | BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultPay'),
  videoPay: post<VideoPayRequest, ConsultPayResult>('/patientApi/consult/videoPay'),
  getDoctorInfo: get<{ doctorId: string; patientId?: string; entryType?: string }, IntroducedDoctor>(
    '/patientApi/doctor/getDoctorInfo',
  ),
  getJumpParamPostPayInquiry: get<{ orderId: string }, AfterPayment>(
    '/patientApi/patient/getJumpParamPostPayInquiry',
  ),
  getVideoOrderBuyInfo: get<VideoPriceRequest, VideoOrderBuyInfo>(
    '/patientApi/video/order/getVideoOrderBuyInfo',
  ),
}
