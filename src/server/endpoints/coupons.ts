import { get, post } from '../endpoint'
import type {
  CouponCheck,
  CouponGroup,
  CouponListRequest,
  CouponRecord,
  OrderCouponsRequest,
} from '../types/coupon'

/** A patient's wallet of coupons. */
export const couponsApi = {
  buyGetCouponListV2: post<OrderCouponsRequest, { result?: CouponRecord[] }>(
    '/patientApi/coupon/buyGetCouponListV2',
  ),
  buyGetCouponListV3: post<CouponListRequest, CouponGroup[]>('/patientApi/coupon/buyGetCouponListV3'),
  checkCouponStatus: get<{ couponId: string; orderType: string; diagnosisId?: string }, unknown>(
    '/patientApi/coupon/checkCouponStatus',
  ),
  checkCouponStatusV2: post<CouponCheck, unknown>('/patientApi/coupon/checkCouponStatusV2'),
  clickTicketMessage: get<void, null>('/patientApi/coupon/clickTicketMessage'),
  getCouponLabelById: get<{ couponId: string }, { popWindowText: string }>(
    '/patientApi/userCenter/getCouponLabelById',
  ),
  /** "1": the used ones, "2": the expired ones */
  getHistoryCouponList: get<{ historyType: '1' | '2' }, CouponRecord[]>(
    '/patientApi/userCenter/getHistoryCouponList',
  ),
  getMyCouponListV2: get<void, CouponGroup[]>('/patientApi/userCenter/getMyCouponListV2'),
}
