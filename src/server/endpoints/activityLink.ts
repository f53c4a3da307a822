import { endpoint } from '../endpoint'

/** Purchases during an activity, personal settings of a doctor, posters. */
export const activityLinkApi = {
  getActivityBuyConsultPageInfo: '/patientApi/buyInquiry/getActivityBuyConsultPageInfo',
  consultActivityPay: '/patientApi/consult/consultActivityPay',
  /** posted as a form */
  getDoctorPersonalSetting: endpoint<{ sourceId: string }, { hidePublicEntry: boolean }>(
    '/patientApi/doctor/getDoctorPersonalSetting',
  ),
  mpCouponNavigator: '/patientApi/weCom/mpCouponNavigator',
  getPoster: '/patientApi/weCom/poster',
}
