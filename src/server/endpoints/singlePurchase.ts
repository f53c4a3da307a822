import { get, post } from '../endpoint'
import type {
  BuyHerbBaseInfo,
  BuyHerbFee,
  BuyHerbOrder,
  BuyHerbPayRequest,
  ConfirmReply,
  ConfirmRequest,
  ExpressVO,
  HerbChooseInfo,
  PurchaseChoice,
} from '../types/singlePurchase'

/** The purchase of one prescription on the older page. What the app wishes for is priced here. */
export const singlePurchaseApi = {
  buyHerbBaseInfo: get<Partial<PurchaseChoice>, BuyHerbBaseInfo>('/patientApi/buyHerb/baseInfo'),
  buyHerbConfirm: post<ConfirmRequest, ConfirmReply | undefined>('/patientApi/buyHerb/confirm'),
  buyHerbFee: post<PurchaseChoice, BuyHerbFee | undefined>('/patientApi/buyHerb/fee'),
  herbChoose: get<PurchaseChoice, HerbChooseInfo>('/patientApi/buyHerb/herbChoose'),
  herbOrderPay: post<BuyHerbPayRequest, BuyHerbOrder | undefined>('/patientApi/buyHerb/herbOrderPay'),
  expressList: get<
    { pharmacyId: string; selectedCompany: string; areaId?: string; diagnosisId: string },
    { expressVOS?: ExpressVO[] } | undefined
  >('/patientApi/buyHerb/moreExpressList'),
  shareDiagnosis: post<
    { shareKey: string; timestamp: number; diagnosisId: string },
    { shareImageUrl?: string } | undefined
  >('/patientApi/buyHerb/shareDiagnosis'),
}
