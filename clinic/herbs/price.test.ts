/*
 * Checks through priceOf which coupons are taken off a prescription, by the sum that is saved.
 */
import { expect, it } from 'vitest'
import type { HerbChoice } from '@/server/types/buyHerb'
import type { Coupon } from '../coupons/coupon.ts'
import { recipeFor, type MadeAs } from './prescription.ts'
import { priceOf } from './price.ts'

const coupon = (couponId: string, group: Coupon['group'], off: number): Coupon => ({
  ...{ couponId, group, off, personId: '1', name: couponId, couponType: 2, floor: 0 },
  ...{ orderTypes: ['herbOrder'], until: '2999-12-31' },
})
/**
 * Two coupons in each group show that one of them is left out: a paste saves 9 + 30 = 39, or 5 +
 * 20 = 25 when the smaller ones are ticked.
 */
const coupons = [
  coupon('common5', 'common', 5),
  coupon('common9', 'common', 9),
  coupon('paste20', 'gaofang', 20),
  coupon('paste30', 'gaofang', 30),
]

it.each<[string, MadeAs, Partial<HerbChoice>, number]>([
  ['the best of each group for a paste', 'paste', {}, 39],
  ['those that the patient has ticked', 'paste', { ticketIds: ['common5', 'paste20'] }, 25],
  ['none for whoever wants none', 'paste', { noNeedCoupon: true }, 0],
  ['no coupon for pastes for anything else', 'decocted', {}, 9],
])('counts %s', (_, madeAs, choice, saved) => {
  const issued = { diagnosisId: '', planId: '', doctorId: '', patientId: '', createdAt: 0 }
  const prescription = { ...recipeFor({ madeAs }), ...issued, madeAs }
  // The thickeners alone bring a paste to 480 yuan, so the cap at the medicine's price doesn't
  // distort the sums expected for it.
  expect(priceOf({ prescription, choice, areaId: '', hasPlace: false, coupons }).saved).toBe(saved)
})
