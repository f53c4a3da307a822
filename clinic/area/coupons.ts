/*
 * Serves a patient's wallet of coupons and the choice of coupons while paying. The wallet lists
 * sort coupons by whether they are used or expired; the lists for a purchase start from the
 * coupons offered for its order type and group them for that order. Before payment, check looks up
 * each chosen coupon and refuses with the reason that hinders it.
 */
import { couponsApi } from '@/server/endpoints/coupons'
import { area, refuse, type State } from '../clinic.ts'
import {
  couponOf,
  couponRecord,
  couponsOf,
  hindrance,
  inGroups,
  isExpired,
  offeredFor,
  orderNames,
  type Coupon,
} from '../coupons/coupon.ts'
import { seedCoupons } from '../coupons/seed.ts'
import type { Account } from '../people/accounts.ts'

/** Only what an order is for can say so. */
const isPaste = ({ prescriptions }: State, id = ''): boolean | undefined =>
  prescriptions[id] && prescriptions[id].madeAs === 'paste'

/** A patient's wallet of coupons. */
export default area(clinic => {
  clinic.seed('coupons', seedCoupons)

  clinic.get(couponsApi.getMyCouponListV2, ({ account, state }) =>
    inGroups(couponsOf(state, account).filter(coupon => !coupon.used && !isExpired(coupon))),
  )

  clinic.get(couponsApi.getHistoryCouponList, ({ account, query, state }) =>
    couponsOf(state, account)
      .filter(coupon => (query.historyType === '1' ? coupon.used : !coupon.used && isExpired(coupon)))
      .map(coupon => couponRecord(coupon)),
  )

  clinic.get(couponsApi.getCouponLabelById, ({ account, query, state }) => {
    const coupon = couponOf(state, account, query.couponId ?? '') ?? refuse(40020, '优惠券不存在')
    const orders = coupon.orderTypes.map(type => orderNames[type] ?? type).join('、')
    return { popWindowText: `该优惠券可用于${orders}，下单时自动抵扣，快去找名医吧。` }
  })

  // The patient has seen the message about a coupon: nothing here waits for that.
  clinic.get(couponsApi.clickTicketMessage, () => null)

  clinic.post(couponsApi.buyGetCouponListV2, ({ account, body, state }) => {
    const { orderType, doctorId, orderPrice, couponId } = body
    // A price that is missing, not a number or 0 becomes undefined here, so the order counts as
    // one without a known price.
    const order = { orderType, doctorId, price: Number(orderPrice) || undefined }
    // The groups are flattened into a single list. The coupon chosen earlier stays selected only
    // while its status is 1, so one that no longer fits this order loses its mark.
    const result = inGroups(offeredFor(state, account, orderType), order)
      .flatMap(({ couponList = [] }) => couponList)
      .map(coupon => ({
        ...coupon,
        ifSelect: coupon.couponStatus === 1 && coupon.couponId === couponId,
      }))
    return { result }
  })

  clinic.post(couponsApi.buyGetCouponListV3, ({ account, body, state }) => {
    const { orderType, doctorId, orderPrice } = body
    // Unlike in the list above, a price of 0 is kept as 0 here. isPaste stays undefined if the
    // prescription isn't known, which is different from false.
    const price = orderPrice === undefined ? undefined : Number(orderPrice)
    const order = { orderType, doctorId, price, isPaste: isPaste(state, body.diagnosisId) }
    return inGroups(offeredFor(state, account, orderType), order)
  })

  const check = (account: Account, id: string, orderType: string, diagnosisId?: string): Coupon => {
    const coupon = couponOf(clinic.state, account, id) ?? refuse(40020, '优惠券不存在，请重新选择')
    const reason = hindrance(coupon, { orderType, isPaste: isPaste(clinic.state, diagnosisId) })
    return reason ? refuse(40021, `${coupon.name}：${reason}`) : coupon
  }

  clinic.get(couponsApi.checkCouponStatus, ({ account, query }) => {
    check(account, query.couponId ?? '', query.orderType ?? '', query.diagnosisId)
  })

  clinic.post(couponsApi.checkCouponStatusV2, ({ account, body }) => {
    // The first coupon that fails refuses the whole choice.
    const chosen = body.couponIds.map(id => check(account, id, body.orderType, body.diagnosisId))
    // Two chosen coupons of the group common make a set of size 1, less than 2, and are refused.
    // The same id sent twice fails in the same way.
    if (new Set(chosen.map(({ group }) => group)).size < chosen.length) refuse(40022, '每类优惠券限用1张')
  })
})
