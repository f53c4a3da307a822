import { codesOf } from '@/server/endpoint'
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import type { Coupon } from './coupon.ts'

const { STUDIO_ENDED, HAS_STUDIO_COUPON, NO_STUDIO_COUPON_LEFT } = codesOf(couponCampaignsApi.save618Coupon)

/** Doctors give patients a coupon for their studio. */
export interface StudioGift {
  /** yuan */
  price: number
  left: number
  ended?: boolean
}

declare module '../clinic.ts' {
  interface State {
    /** by doctor; the others give the usual one */
    studioGifts: Record<string, StudioGift>
  }
}

/** The `ticketSource` under which the app asks for one. */
export const STUDIO_GIFT = '33'
const DAYS = 30

export const giftOf = (state: State, doctorId: string): StudioGift =>
  (state.studioGifts[doctorId] ??= { price: 50, left: 100 })

export const giftIdOf = ({ personId }: Account, doctorId: string) => `${STUDIO_GIFT}-${doctorId}-${personId}`

/** The last day of a coupon that is received now. */
export const lastDay = () => formateDate(Date.now() + DAYS * ONE_DAY_TIMESTAMP)

/** Why a person can't have it; nothing when they can. */
export function giftHindrance(state: State, account: Account, doctorId: string): number | undefined {
  const { ended, left } = giftOf(state, doctorId)
  if (ended) return STUDIO_ENDED
  if (state.coupons[giftIdOf(account, doctorId)]) return HAS_STUDIO_COUPON
  return left ? undefined : NO_STUDIO_COUPON_LEFT
}

export function receiveGift(state: State, account: Account, doctorId: string): Coupon {
  const hindrance = giftHindrance(state, account, doctorId)
  if (hindrance) refuse(hindrance, '预约券领取失败')
  const gift = giftOf(state, doctorId)
  gift.left--
  const couponId = giftIdOf(account, doctorId)
  return (state.coupons[couponId] = {
    couponId,
    personId: account.personId,
    name: '工作室预约券',
    couponType: 4,
    group: 'common',
    off: gift.price,
    floor: 0,
    orderTypes: ['meet'],
    doctorId,
    until: lastDay(),
  })
}
