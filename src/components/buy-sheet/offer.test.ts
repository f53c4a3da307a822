/*
 * Checks how the clinic's price answers become an Offer, for text, phone and video, with and
 * without a coupon to show.
 */
import { expect, it } from 'vitest'
import type { BuyConsultPageInfo, VideoOrderBuyInfo } from '@/server/types/consult'
import { consultOffer, videoOffer } from './offer'

/**
 * Text has a coupon in state 3, 80 less 20 makes 60, and reads -￥20. Phone is in state 2 without
 * an id, so it asks the patient to choose and couponId becomes empty.
 */
const info: BuyConsultPageInfo = {
  doctorName: '陈静怡',
  doctorTitle: '主任医师',
  organName: '青禾国医馆',
  consultFee: 60,
  chargeOriginalOrderPrice: 80,
  chargeTicketStatus: 3,
  chargeTicketId: 'c1',
  chargeTicketPrice: 20,
  phoneFee: 120,
  chargePhoneOriginalOrderPrice: 120,
  chargePhoneTicketStatus: 2,
}
/**
 * Here 260 less 30 makes 230; dropping reduce sets the coupon state to 0, which hides the row.
 */
const price: VideoOrderBuyInfo = {
  needPay: 230,
  money: 260,
  newProcessNeedPay: 230,
  videoDuration: 15,
  reduce: { couponStatus: 3, couponId: 'c2', couponPrice: 30 },
}
const doctor = { ...info, doctorId: 'd1', doctorHeadUrl: '/head.png' }

it.each([
  [
    'text',
    consultOffer(info, 'charge', 'd1'),
    { finalPrice: 60, originalPrice: 80, discount: '-￥20', couponId: 'c1', showCoupon: true },
  ],
  [
    'text from a volunteer, whose coupon is sent but not shown',
    consultOffer({ ...info, consultVolunteer: true }, 'charge', 'd1'),
    { couponId: 'c1', volunteer: true, showCoupon: false },
  ],
  [
    'phone, with coupons to choose from',
    consultOffer(info, 'chargePhone', 'd1'),
    { finalPrice: 120, originalPrice: 120, discount: '点击 选券', couponId: '', showCoupon: true },
  ],
  [
    'video',
    videoOffer(doctor, price, 'd1'),
    { finalPrice: 230, originalPrice: 260, discount: '-￥30', couponId: 'c2', headerUrl: '/head.png' },
  ],
  [
    'video without coupons',
    videoOffer(doctor, { ...price, reduce: undefined }, 'd1'),
    { couponId: '', showCoupon: false },
  ],
])('prices a consultation by %s', (_, offer, expected) => {
  // Only the listed fields are compared, so each row names just what it is about.
  expect(offer).toMatchObject(expected)
})
