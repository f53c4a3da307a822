import { endpoint } from '../endpoint'
import type { BuyPageInfo, BuyPageOrder } from '../types/buyPage'
import type { ConsultPayResult, ConsultPriceRequest } from '../types/consult'

/** Purchases during an activity, personal settings of a doctor, posters. */
export const activityLinkApi = {
  getActivityBuyConsultPageInfo: endpoint<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getActivityBuyConsultPageInfo',
  ),
  consultActivityPay: endpoint<BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultActivityPay'),
  /** posted as a form */
  getDoctorPersonalSetting: endpoint<{ sourceId: string }, { hidePublicEntry: boolean }>(
    '/patientApi/doctor/getDoctorPersonalSetting',
  ),
  mpCouponNavigator: '/patientApi/weCom/mpCouponNavigator',
  getPoster: '/patientApi/weCom/poster',
}
