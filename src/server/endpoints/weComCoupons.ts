import { form, get, refusing } from '../endpoint'
import type { WeComCoupon } from '../types/coupon'

/** Coupons that activities give away: to followers at WeCom, and to try a consultation by video. */
export const weComCouponsApi = {
  getWeComCouponActivityPage: get<{ ticketSource: string }, WeComCoupon | undefined>(
    '/patientApi/activity/getWeComCouponActivityPage',
  ),
  /** whether the patient has to name a phone number first */
  needAuthorizePhone: get<void, boolean>('/patientApi/userCenter/needAuthorizePhone'),
  /** gives the account the phone number that the patient has at WeChat */
  updateWxPhone: refusing(
    form<{ code: string; reconfirm: true | '' }, unknown>('/patientApi/userCenter/updateWxPhone'),
    {
      /** The number belongs to another account. */
      IN_USE: 110016,
    },
  ),
}
