import { couponCampaignsApi } from './endpoints/couponCampaigns'
import { http } from './http'
import { refusal } from './reply'
import { sendsAgain } from './sendsOnce'
import type { CouponClaim, CouponReceipt } from './types/coupon'

/** The patient has received it by then, and the clinic says no more of it. */
function received(reason: unknown): object | undefined {
  const { name } = refusal(reason, couponCampaignsApi.save618Coupon)
  if (name === 'HAS_IT' || name === 'HAS_STUDIO_COUPON') return {}
}

/** Claims what a link, a scanned code or a conversation offers: a coupon is given once. */
export const claimCoupon = sendsAgain(
  (claim: CouponClaim) => http.post(couponCampaignsApi.getCoupon, claim),
  received,
)

/** Receives what a doctor gives, or one coupon of a campaign. */
export const receiveGift = sendsAgain(
  (receipt: CouponReceipt) => http.get(couponCampaignsApi.save618Coupon, receipt),
  received,
)
