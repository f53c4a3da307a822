import { get, post, refusing } from '../endpoint'
import type {
  CampaignCoupon,
  CouponClaim,
  CouponReceipt,
  FamilyCoupon,
  HerbGift,
  ReceivedCoupon,
} from '../types/coupon'
import type { ReceivableCoupon } from '../types/singlePurchase'

/** Why a doctor's coupon isn't to be had: the clinic says it in words. */
const giftRefusals = { HAS_IT: 111020, NOT_TO_BE_HAD: 111022, NO_MORE: 111024 }
const giftPageRefusals = { ENDED: 121009 }

/** Everybody may claim the coupons of a campaign once. */
export const couponCampaignsApi = {
  doctorRightFriendTicketPage: refusing(
    get<Omit<CouponReceipt, 'ticketSource' | 'sourceId'> & { doctorId: string }, HerbGift>(
      '/patientApi/activity/doctorRightFriendTicketPage',
    ),
    giftPageRefusals,
  ),
  /** the texts of a campaign, as JSON */
  getActivityInfo: get<{ act: string }, string>('/patientApi/activity/getActivityInfo'),
  relativesVIPCoupon: refusing(
    get<{ doctorId: string }, HerbGift>('/patientApi/activity/vipDoctorFriendTicketPage'),
    giftPageRefusals,
  ),
  campaignCoupons: get<
    { ticketSource: string; act: string },
    { actName?: string; couponVOList?: CampaignCoupon[] }
  >('/patientApi/activityCoupon/couponList'),
  familyCouponReceivePage: get<CouponClaim, FamilyCoupon>('/patientApi/coupon/familyCouponReceivePage'),
  getCouponInfo: get<{ ticketSource: string }, ReceivableCoupon[] | undefined>(
    '/patientApi/coupon/getCouponInfo',
  ),
  getCoupon: refusing(post<CouponClaim, ReceivedCoupon>('/patientApi/coupon/receive'), giftRefusals),
  save618Coupon: refusing(get<CouponReceipt, ReceivedCoupon>('/patientApi/coupon/save618Coupon'), {
    ...giftRefusals,
    // coupons for a studio
    STUDIO_ENDED: 40019,
    HAS_STUDIO_COUPON: 40020,
    NO_STUDIO_COUPON_LEFT: 40023,
  }),
}
