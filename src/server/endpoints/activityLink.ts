import { form, get, post } from '../endpoint'
import type { FriendPoster } from '../types/landing'
import type { BuyPageInfo, BuyPageOrder } from '../types/buyPage'
import type { ConsultPayResult, ConsultPriceRequest } from '../types/consult'

/** Purchases during an activity, personal settings of a doctor, posters. */
export const activityLinkApi = {
  getActivityBuyConsultPageInfo: get<ConsultPriceRequest, BuyPageInfo>(
    '/patientApi/buyInquiry/getActivityBuyConsultPageInfo',
  ),
  consultActivityPay: post<BuyPageOrder, ConsultPayResult>('/patientApi/consult/consultActivityPay'),
  getDoctorPersonalSetting: form<{ sourceId: string }, { hidePublicEntry: boolean }>(
    '/patientApi/doctor/getDoctorPersonalSetting',
  ),
  mpCouponNavigator: get<{ mpId: string }, { pageUrl?: string }>('/patientApi/weCom/mpCouponNavigator'),
  getPoster: get<{ state: string; talkPageType?: string }, FriendPoster>('/patientApi/weCom/poster'),
}
