import { get, post } from '../endpoint'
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

/** During the festival of herbal pastes a consultation by text costs less. No coupon goes with that. */
export const pasteFestivalApi = {
  getCommodity: get<{ doctorId: string; disease: string }, FestivalGoods | undefined>(
    '/bff/youzan/getCommodity',
  ),
  /** code 140021: the patient's orders say more, 40019: the festival is over */
  pasteConsultJudge2024: get<PasteConsultationRequest, PasteConsultation>(
    '/patientApi/activity/pasteConsultJudge2024',
  ),
  /** code 140022: the doctor doesn't take part */
  gaofangjie2024: get<PasteReservationRequest, PasteReservation>('/patientApi/activity/pasteReservePage2024'),
  gaofangjieFinishReserve2024: get<Omit<PasteReservationRequest, 'fromReminder'>, PasteReserveSuccess>(
    '/patientApi/activity/pasteReserveSuccessPage2024',
  ),
  canBuyPasteInquiry: get<CanBuyRequest, unknown>('/patientApi/buyInquiry/canBuyPasteInquiry'),
  getActivityBuyConsultPageInfo: get<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getActivityBuyConsultPageInfo',
  ),
  consultActivityPay: post<BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultActivityPay'),
}
