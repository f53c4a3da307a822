import { get } from '../endpoint'
import type { WeComCoupon } from '../types/coupon'

/** Coupons for whoever follows the clinic at WeCom. */
export const weComCouponApi = {
  getWeComCouponActivityPage: get<{ ticketSource: string }, WeComCoupon | undefined>(
    '/patientApi/activity/getWeComCouponActivityPage',
  ),
  /** whether the patient has to name a phone number first */
  needAuthorizePhone: get<void, boolean>('/patientApi/userCenter/needAuthorizePhone'),
}
