/*
 * Checks the price and the status that consultPrice gives for a list price, the coupons on offer
 * and the patient's choice among them.
 */
import { expect, it } from 'vitest'
import { NO_COUPON } from '@/server/types/coupon'
import type { Coupon } from '../coupons/coupon.ts'
import { consultPrice } from './consultPrice.ts'

const coupon = (couponId: string, facts: Pick<Coupon, 'off'> & Partial<Coupon>): Coupon => ({
  couponId,
  personId: '1',
  name: '问诊券',
  couponType: 1,
  group: 'common',
  floor: 0,
  orderTypes: ['charge'],
  until: '2999-12-31',
  ...facts,
})
const two = [coupon('ten', { off: 10 }), coupon('quarter', { off: '25%' })]

// Of 80 yuan, "ten" leaves 70 and "quarter" 60, so "quarter" is proposed. Status 1 means that no
// coupon is usable, 2 that a usable one isn't taken, 3 that one is applied. A free consultation
// returns before coupons are looked at, hence 0 despite two.
it.each([
  ['there are no coupons', 80, undefined, [], 80, 0],
  ['none counts here', 80, undefined, [coupon('c', { off: 10, floor: 100 })], 80, 1],
  ['the patient wants none', 80, NO_COUPON, two, 80, 2],
  ['the clinic proposes the one that saves most', 80, undefined, two, 60, 3],
  ['the patient chose another', 80, 'ten', two, 70, 3],
  ['the doctor works for free', 0, undefined, two, 0, 0],
])('prices a consultation when %s', (_, listPrice, couponId, coupons, price, status) => {
  const order = { orderType: 'charge', doctorId: 'd1', couponId }
  expect(consultPrice(listPrice, order, coupons)).toMatchObject({ price, status })
})
