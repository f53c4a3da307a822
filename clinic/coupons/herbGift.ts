/*
 * Describes and hands out the coupon for medicine that a doctor gives. `herbGiftOf` tells the
 * terms of the offer, and `receiveHerbGift` writes the coupon into `state.coupons` under an id
 * made of source, doctor, person and last day. Later requests are checked against the beginning of
 * that id.
 */
import { codesOf } from '@/server/endpoint'
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import type { HerbGift, ReceivedCoupon } from '@/server/types/coupon'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { refuse, type State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { couponsOf } from './coupon.ts'

const { HAS_IT } = codesOf(couponCampaignsApi.getCoupon)

/** Doctors give a coupon for the medicine that they prescribe: to one patient, once, under this `ticketSource`, … */
export const THANKS = '38'
/** … and to everybody whom their patients know, once a week. */
export const FOR_RELATIVES = '39'

const PRICE = 30
const FLOOR = 300
const DAYS = 30
const WEEK = 7

const dayIn = (days: number) => formateDate(Date.now() + days * ONE_DAY_TIMESTAMP)

export const herbGiftOf = (state: State, doctorId = ''): HerbGift => ({
  doctorName: doctorOf(state, doctorId).name,
  limitDate: dayIn(WEEK),
  ticketLimitDay: DAYS,
  ticketPrice: String(PRICE),
  ticketLimitPrice: String(FLOOR),
  mpStatus: 0,
})

export function receiveHerbGift(
  state: State,
  account: Account,
  source: string,
  doctorId: string,
): ReceivedCoupon {
  // The last day completes the id, so that next week's coupon doesn't replace the former one.
  const kind = `${source}-${doctorId}-${account.personId}-`
  const former = couponsOf(state, account).filter(({ couponId }) => couponId.startsWith(kind))
  // The day of receipt follows from `until`: received on day 0 it ends on day 30, which is later
  // than today plus 23 up to day 6, so day 7 allows another. Used coupons count too.
  const counts = source === THANKS ? former : former.filter(({ until }) => until > dayIn(DAYS - WEEK))
  if (counts.length) refuse(HAS_IT, '您已领取过该优惠券')
  const until = dayIn(DAYS)
  const couponId = kind + until
  state.coupons[couponId] = {
    couponId,
    personId: account.personId,
    name: '中药券',
    couponType: 2,
    group: 'common',
    off: PRICE,
    floor: FLOOR,
    orderTypes: ['herbOrder'],
    doctorId,
    until,
  }
  return { expireTime: until }
}
