import { get, post } from '../endpoint'
import type {
  CampaignCoupon,
  CouponClaim,
  CouponReceipt,
  FamilyCoupon,
  HerbGift,
  ReceivedCoupon,
} from '../types/coupon'
import type { ReceivableCoupon } from '../types/singlePurchase'

/** Everybody may claim the coupons of a campaign once. */
export const couponCampaignsApi = {
  doctorRightFriendTicketPage: get<
    Omit<CouponReceipt, 'ticketSource' | 'sourceId'> & { doctorId: string },
    HerbGift
  >('/patientApi/activity/doctorRightFriendTicketPage'),
  /** the texts of a campaign, as JSON */
  getActivityInfo: get<{ act: string }, string>('/patientApi/activity/getActivityInfo'),
  relativesVIPCoupon: get<{ doctorId: string }, HerbGift>('/patientApi/activity/vipDoctorFriendTicketPage'),
  campaignCoupons: get<
    { ticketSource: string; act: string },
    { actName?: string; couponVOList?: CampaignCoupon[] }
  >('/patientApi/activityCoupon/couponList'),
  familyCouponReceivePage: get<CouponClaim, FamilyCoupon>('/patientApi/coupon/familyCouponReceivePage'),
  getCouponInfo: get<{ ticketSource: string }, ReceivableCoupon[] | undefined>(
    '/patientApi/coupon/getCouponInfo',
  ),
  getCoupon: post<CouponClaim, ReceivedCoupon>('/patientApi/coupon/receive'),
  save618Coupon: get<CouponReceipt, ReceivedCoupon>('/patientApi/coupon/save618Coupon'),
}
