/*
 * Checks what id a choice of coupon yields, and which listeners on the bus hear of it.
 */
import { expect, it, vi } from 'vitest'
import { bus } from '@/runtime/bus'
import type { CouponRecord } from '@/server/types/coupon'
import { announce, couponIdOf } from './choice'

/**
 * Status 1 marks a coupon that could have been chosen. Only if there is one does choosing none
 * count as a refusal.
 */
const coupon = (couponId: string, couponStatus: 1 | 2) => ({ couponId, couponStatus }) as CouponRecord
const usable = coupon('a', 1)

it.each([
  ['the chosen coupon', [usable], usable, 'a'],
  ['that the patient wants none', [coupon('b', 2), usable], undefined, 'qhmd_no_need_coupon_id'],
  ['nothing when there was none to choose', [coupon('b', 2)], undefined, ''],
])('tells %s', (_, coupons, chosen, id) => {
  expect(couponIdOf(coupons, chosen)).toBe(id)
})

it('answers a medicine order apart from the other pages', () => {
  const [medicine, others] = [vi.fn(), vi.fn()]
  bus.on('SELECTED_TICKET', medicine)
  bus.on('back_event', others)
  announce({ isHerbOrder: 'true', diagnosisId: '7', orderType: 'herbOrder' }, 'a')
  // The query still carries the coupon chosen before; the new id has to replace it in what is
  // sent.
  announce({ doctorId: 'd1', type: '2', couponId: 'former' }, 'a')
  expect(medicine.mock.calls).toEqual([[{ diagnosisId: '7', orderType: 'herbOrder', ticketId: 'a' }]])
  expect(others.mock.calls).toEqual([[{ doctorId: 'd1', type: '2', couponId: 'a' }]])
})
