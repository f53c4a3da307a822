/*
 * Runs `discount` and `hindrance` on variants of one valid coupon, so that a case names just the
 * facts it depends on.
 */
import { expect, it } from 'vitest'
import { discount, hindrance, type Coupon } from './coupon.ts'

const coupon: Coupon = {
  couponId: 'c1',
  personId: '1',
  name: '问诊券',
  couponType: 1,
  group: 'common',
  off: 20,
  floor: 0,
  orderTypes: ['charge'],
  until: '2999-12-31',
}

// Worked out: 10% of 99.99 is 9.999, rounded to 10; 10% of 500 is 50, which `most` cuts to 30.
it.each<[string, Partial<Coupon>, number, number]>([
  ['an amount', {}, 80, 20],
  ['never more than the price', {}, 15, 15],
  ['nothing below its floor', { floor: 100 }, 99.9, 0],
  ['a share, to the cent', { off: '10%' }, 99.99, 10],
  ['a share up to its limit', { off: '10%', most: 30 }, 500, 30],
])('takes off %s', (_, facts, price, off) => {
  expect(discount({ ...coupon, ...facts }, price)).toBe(off)
})

it.each<[Partial<Coupon>, string | undefined]>([
  [{}, undefined],
  [{ used: true }, '优惠券已使用'],
  [{ until: '2020-01-01' }, '优惠券已过期'],
  [{ orderTypes: ['video'] }, '不适用于图文问诊订单'],
  [{ doctorId: 'd2' }, '仅限指定医生使用'],
  [{ floor: 100 }, '订单未满100元'],
  [{ group: 'gaofang' }, '仅限购买膏方使用'],
])('says of a coupon with %o: %s', (facts, reason) => {
  // `isPaste` must be given as false, since `hindrance` takes an unknown one for no hindrance.
  const order = { orderType: 'charge', doctorId: 'd1', price: 80, isPaste: false }
  expect(hindrance({ ...coupon, ...facts }, order)).toBe(reason)
})
