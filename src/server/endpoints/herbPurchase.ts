/*
 * Declares the calls for buying what was prescribed, with the refusal of a payment spelled out.
 * `herbOrderPay` wraps its `post` in `refusing`, which ties the name `PAID_BY_OTHERS` to code
 * 161003, so callers needn't repeat the number. Its answer may still be undefined, which is a case
 * apart from that refusal. `checkOrderPaid` takes the `orderId`, no longer the prescription, and
 * its answer is typed unknown: success itself is the message, not the content.
 */
import { get, post, refusing } from '../endpoint'
import type {
  BuyHerbData,
  BuyHerbQuery,
  DoctorPatientScene,
  HerbOrderPayRequest,
  HerbOrderResult,
  HerbReceiver,
  HerbServiceCard,
  PaymentType,
} from '../types/buyHerb'

/**
 * Shared by the calls that know only the prescription, such as `claimDiagnosis` and
 * `delPaySubmittedLock`. `getHerbData` and `herbOrderPay` have request types of their own, so a
 * field added here doesn't reach them.
 */
type OfPrescription = { diagnosisId: string }

/** The purchase of what doctors have prescribed: prices, orders, payments. */
export const herbPurchaseApi = {
  autoSetAddressCoordinate: post<{ addressId: string }, unknown>(
    '/patientApi/address/autoSetAddressCoordinate',
  ),
  claimDiagnosis: post<OfPrescription, unknown>('/patientApi/buyHerb/claimDiagnosis'),
  /** refused where the insurance can't pay */
  checkExistsValidOrder: get<OfPrescription, unknown>(
    '/patientApi/medicineInsurance/jzmz/checkExistsValidOrder',
  ),
  /** succeeds once the order is paid */
  checkOrderPaid: get<{ orderId: string; paymentOrderType: 2 }, unknown>(
    '/patientApi/payment/checkOrderPaid',
  ),
  getPayList: get<void, { paymentTypes?: PaymentType[] }>('/patientApi/payment/paymentType'),
  herbOrderPay: refusing(
    post<HerbOrderPayRequest, HerbOrderResult | undefined>('/patientApi/v2/herb/batchHerbOrderPay'),
    {
      /** Somebody else is paying for the prescription. */
      PAID_BY_OTHERS: 161003,
    },
  ),
  canUseNewVersion: get<OfPrescription, { canUseNewVersion?: boolean; paidOrderId?: string }>(
    '/patientApi/v2/herb/canUseNewVersion',
  ),
  delPaySubmittedLock: post<OfPrescription, unknown>('/patientApi/v2/herb/delPaySubmittedLock'),
  /** posted with the order in the address */
  paySuccess: post<void, unknown>('/patientApi/v2/herb/paySuccess'),
  getHerbData: post<BuyHerbQuery, BuyHerbData>('/patientApi/v2/herb/queryBuyHerbData'),
  querySceneOfDoctorPatient: get<OfPrescription, DoctorPatientScene>(
    '/patientApi/v2/herb/querySceneOfDoctorPatient',
  ),
  getAddressInfo: post<OfPrescription & { addressId: string }, HerbReceiver | undefined>(
    '/patientApi/v2/herb/receiver',
  ),
  sendAdjustDiagnosisMsg: post<{ topicId: string }, unknown>('/patientApi/v2/herb/sendAdjustDiagnosisMsg'),
  herbZhichi: get<OfPrescription, HerbServiceCard | undefined>('/patientApi/v2/herb/zhichi'),
}
