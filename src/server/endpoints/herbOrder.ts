/*
 * Declares the calls around buying a prescription, from its prices and receiver to the payment and
 * the check that it arrived. Before payment most requests carry the prescription's `diagnosisId`;
 * `checkOrderPaid` and `applyAdvance` need an `orderId` instead. Apart from `applyAdvance`, the
 * same paths are declared in `herbPurchase.ts` under other names, so a changed path or type has to
 * be changed in both. The payment is a plain `post` here, so code 161003 has no name that callers
 * could use.
 */
import { get, post } from '../endpoint'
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
 * The prescription goes by the name `diagnosisId` in these requests. Where the clinic needs more,
 * the type is intersected: `apiGetAddressInfo` must send both `diagnosisId` and `addressId`.
 */
type OfPrescription = { diagnosisId: string }

/** The purchase of a treatment plan. */
export const herbOrderApi = {
  apiCanUseNewVersion: get<OfPrescription, { canUseNewVersion?: boolean; paidOrderId?: string }>(
    '/patientApi/v2/herb/canUseNewVersion',
  ),
  apiGetAddressInfo: post<OfPrescription & { addressId: string }, HerbReceiver | undefined>(
    '/patientApi/v2/herb/receiver',
  ),
  apiGetHerbData: post<BuyHerbQuery, BuyHerbData>('/patientApi/v2/herb/queryBuyHerbData'),
  apiGetPayList: get<void, { paymentTypes?: PaymentType[] }>('/patientApi/payment/paymentType'),
  /** code 161003: somebody else is paying for the prescription */
  apiHerbOrderPay: post<HerbOrderPayRequest, HerbOrderResult | undefined>(
    '/patientApi/v2/herb/batchHerbOrderPay',
  ),
  /** succeeds once the order is paid */
  checkOrderPaid: get<{ orderId: string; paymentOrderType: 2 }, unknown>(
    '/patientApi/payment/checkOrderPaid',
  ),
  /** posted with the order in the address */
  paySuccess: post<void, unknown>('/patientApi/v2/herb/paySuccess'),
  delPaySubmittedLock: post<OfPrescription, unknown>('/patientApi/v2/herb/delPaySubmittedLock'),
  applyAdvance: get<{ orderId: string }, { access: string }>('/patientApi/advance/applyAdvance'),
  apiHerbZhichi: get<OfPrescription, HerbServiceCard | undefined>('/patientApi/v2/herb/zhichi'),
  querySceneOfDoctorPatient: get<OfPrescription, DoctorPatientScene>(
    '/patientApi/v2/herb/querySceneOfDoctorPatient',
  ),
  sendAdjustDiagnosisMsg: post<{ topicId: string }, unknown>('/patientApi/v2/herb/sendAdjustDiagnosisMsg'),
  apiClaimDiagnosis: post<OfPrescription, unknown>('/patientApi/buyHerb/claimDiagnosis'),
  /** refused where the insurance can't pay */
  checkExistsValidOrder: get<OfPrescription, unknown>(
    '/patientApi/medicineInsurance/jzmz/checkExistsValidOrder',
  ),
  autoSetAddressCoordinate: post<{ addressId: string }, unknown>(
    '/patientApi/address/autoSetAddressCoordinate',
  ),
}
