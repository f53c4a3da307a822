import { get, post, refusing } from '../endpoint'
import type { BuyPageInfo, BuyPageOrder } from '../types/buyPage'
import type { CanBuyRequest, ConsultPayResult, ConsultPriceRequest } from '../types/consult'
import type {
  FestivalGoods,
  PasteConsultation,
  PasteConsultationRequest,
  PasteReservation,
  PasteReservationRequest,
  PasteReserveSuccess,
} from '../types/pasteFestival'
import { saleRefusals } from './consultOrders'

/** During the festival of herbal pastes a consultation by text costs less. No coupon goes with that. */
export const pasteFestivalApi = {
  getCommodity: get<{ doctorId: string; disease: string }, FestivalGoods | undefined>(
    '/bff/youzan/getCommodity',
  ),
  pasteConsultJudge2024: refusing(
    get<PasteConsultationRequest, PasteConsultation>('/patientApi/activity/pasteConsultJudge2024'),
    {
      OVER: 40019,
      /** The patient's orders say more than a doctor. */
      ORDERS_SAY_MORE: 140021,
    },
  ),
  gaofangjie2024: refusing(
    get<PasteReservationRequest, PasteReservation>('/patientApi/activity/pasteReservePage2024'),
    {
      /** The doctor doesn't. */
      NOT_TAKING_PART: 140022,
    },
  ),
  /** Whoever hasn't bought any coupons has none of it. */
  gaofangjieFinishReserve2024: get<Omit<PasteReservationRequest, 'fromReminder'>, PasteReserveSuccess | null>(
    '/patientApi/activity/pasteReserveSuccessPage2024',
  ),
  canBuyPasteInquiry: refusing(get<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyPasteInquiry'), {
    ...saleRefusals,
    OVER: 40019,
  }),
  getActivityBuyConsultPageInfo: get<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getActivityBuyConsultPageInfo',
  ),
  consultActivityPay: refusing(
    post<BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultActivityPay'),
    { ...saleRefusals, OVER: 40019 },
  ),
}
