import { get, post, refusing, withData } from '../endpoint'
import type {
  BuyHerbBaseInfo,
  BuyHerbFee,
  BuyHerbOrder,
  BuyHerbPayRequest,
  ConfirmReply,
  ConfirmRequest,
  ExpressVO,
  HerbChooseInfo,
  HerbRefusalData,
  PurchaseChoice,
} from '../types/singlePurchase'

const forHerbs = withData<HerbRefusalData>

/** Why a prescription, or a drug form of it, can't be had: the page offers what else the patient can do. */
const herbRefusals = {
  HERBS_MISSING: forHerbs(50003),
  NO_PHARMACY: forHerbs(50004),
  FORM_OUT_OF_REACH: forHerbs(50005),
  PHARMACY_GONE: forHerbs(50006),
  SETTING_UNKNOWN: forHerbs(50007),
  // the same of the patient's address
  ADDITIONS_MISSING: forHerbs(150003),
  NO_PHARMACY_THERE: forHerbs(150004),
  OUT_OF_REACH: forHerbs(150005),
  PHARMACY_GONE_THERE: forHerbs(150006),
  SETTING_UNKNOWN_THERE: forHerbs(150007),
  ANOTHER_PHARMACY: forHerbs(170001),
  /** The return visit that was to be paid along can't be had any more. */
  VISIT_TAKEN: forHerbs(130018),
}
const prescriptionRefusals = {
  ...herbRefusals,
  /** Somebody has paid what a shared link led to. */
  PAID_FOR: forHerbs(160011),
  NOT_YOURS: forHerbs(160012),
}
export type HerbRefusalName = keyof typeof prescriptionRefusals

/** The purchase of one prescription on the older page. What the app wishes for is priced here. */
export const singlePurchaseApi = {
  buyHerbBaseInfo: refusing(
    get<Partial<PurchaseChoice>, BuyHerbBaseInfo>('/patientApi/buyHerb/baseInfo'),
    prescriptionRefusals,
  ),
  buyHerbConfirm: post<ConfirmRequest, ConfirmReply | undefined>('/patientApi/buyHerb/confirm'),
  buyHerbFee: refusing(
    post<PurchaseChoice, BuyHerbFee | undefined>('/patientApi/buyHerb/fee'),
    prescriptionRefusals,
  ),
  herbChoose: refusing(
    get<PurchaseChoice, HerbChooseInfo>('/patientApi/buyHerb/herbChoose'),
    prescriptionRefusals,
  ),
  herbOrderPay: refusing(
    post<BuyHerbPayRequest, BuyHerbOrder | undefined>('/patientApi/buyHerb/herbOrderPay'),
    herbRefusals,
  ),
  expressList: get<
    { pharmacyId: string; selectedCompany: string; areaId?: string; diagnosisId: string },
    { expressVOS?: ExpressVO[] } | undefined
  >('/patientApi/buyHerb/moreExpressList'),
  shareDiagnosis: post<
    { shareKey: string; timestamp: number; diagnosisId: string },
    { shareImageUrl?: string } | undefined
  >('/patientApi/buyHerb/shareDiagnosis'),
}
