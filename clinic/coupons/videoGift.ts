import { codesOf } from '@/server/endpoint'
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { lastDay } from './studioGift.ts'

const { HAS_IT } = codesOf(couponCampaignsApi.save618Coupon)

/** Doctors give patients a coupon for a consultation by video. The `ticketSource` under which the app asks for one. */
export const VIDEO_GIFT = '37'
const PRICE = 50

/** The app writes the doctor's name for the mark. */
export const videoGiftTexts = {
  noReceiveDesc: `${PRICE}元视频问诊券，与##doctorName##医生面对面沟通`,
  receivedDesc: `##doctorName##医生送您的${PRICE}元视频问诊券已放入卡包`,
}

export function receiveVideoGift(state: State, { personId }: Account, doctorId: string): void {
  const couponId = `${VIDEO_GIFT}-${doctorId}-${personId}`
  if (state.coupons[couponId]) refuse(HAS_IT, '您已领取过该优惠券')
  state.coupons[couponId] = {
    couponId,
    personId,
    name: '视频问诊券',
    couponType: 1,
    group: 'common',
    off: PRICE,
    floor: 0,
    orderTypes: ['video'],
    doctorId,
    until: lastDay(),
  }
}
