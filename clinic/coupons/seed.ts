/*
 * Makes the coupons with which a seeded patient starts, keyed by id as the state keeps them. They
 * cover cases that `hindrance` and `discount` tell apart: amounts and shares, floors, limits, one
 * doctor, both groups, a used one and an expired one.
 */
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import { goodsNamed } from '../shop/goods.ts'
import type { Coupon } from './coupon.ts'

/** The coupons of the seeded patient. */
export function seedCoupons(): Record<string, Coupon> {
  // Dates count from the moment of the call, so that the coupons don't go stale; a negative
  // distance lies in the past and gives the expired one.
  const day = (distance: number) => formateDate(Date.now() + distance * ONE_DAY_TIMESTAMP)
  const consults = ['charge', 'chargePhone']
  // Spread first below, so a coupon's own `until` or `group` wins. `as const` keeps 'common' a
  // literal, which `Coupon` asks for in `group`.
  const common = { personId: '10001', group: 'common', floor: 0, until: day(30) } as const
  // The 12 days of c102 are within the 14 in which `validity` counts down, so its label says 13
  // days left, today included.
  const coupons: Coupon[] = [
    { ...common, couponId: 'c101', name: '新人问诊券', couponType: 1, off: 20, orderTypes: consults },
    {
      ...common,
      couponId: 'c102',
      name: '名医问诊9折券',
      couponType: 1,
      off: '10%',
      most: 30,
      orderTypes: [...consults, 'video'],
      until: day(12),
    },
    {
      ...common,
      couponId: 'c103',
      name: '专家问诊满减券',
      couponType: 1,
      off: 50,
      floor: 300,
      orderTypes: consults,
    },
    { ...common, couponId: 'c104', name: '视频问诊券', couponType: 5, off: 30, orderTypes: ['video'] },
    {
      ...common,
      couponId: 'c105',
      name: '陈静怡医生复诊券',
      couponType: 1,
      off: 15,
      orderTypes: consults,
      doctorId: 'd1',
    },
    {
      ...common,
      couponId: 'c201',
      name: '购药满减券',
      couponType: 2,
      off: 40,
      floor: 300,
      orderTypes: ['herbOrder'],
    },
    {
      ...common,
      couponId: 'c202',
      name: '购药95折券',
      couponType: 2,
      off: '5%',
      most: 50,
      orderTypes: ['herbOrder'],
    },
    {
      ...common,
      couponId: 'c203',
      name: '膏方节抵扣券',
      group: 'gaofang',
      couponType: 2,
      off: 100,
      floor: 500,
      orderTypes: ['herbOrder'],
      until: day(60),
    },
    {
      ...common,
      couponId: 'c301',
      name: '挂号立减券',
      couponType: 4,
      off: 10,
      orderTypes: ['appointment', 'meet'],
    },
    {
      ...common,
      couponId: 'c401',
      name: '养生馆优惠券',
      couponType: 3,
      off: 15,
      floor: 99,
      orderTypes: ['mall'],
      commodityId: goodsNamed('阿胶核桃膏').id,
    },
    {
      ...common,
      couponId: 'c901',
      name: '复诊关怀券',
      couponType: 1,
      off: 10,
      orderTypes: consults,
      used: true,
    },
    {
      ...common,
      couponId: 'c902',
      name: '春季调理券',
      couponType: 1,
      off: 10,
      orderTypes: consults,
      until: day(-20),
    },
  ]
  return Object.fromEntries(coupons.map(coupon => [coupon.couponId, coupon]))
}
