/*
 * Mounts the coupon drawer on two groups of coupons, taps its buttons by their text, and checks
 * what is posted to the clinic and what is handed to onChange. http.post is replaced before each
 * test, so the replies are set here.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import { feedback } from '@/runtime/feedback'
import { http } from '@/server/http'
import type { CouponGroup, CouponRecord } from '@/server/types/coupon'
import CouponDrawer from './CouponDrawer.vue'

/**
 * Status 2 makes the unusable coupon of these tests; d is the one that has it.
 */
const coupon = (couponId: string, couponStatus: 1 | 2 = 1): CouponRecord => ({
  couponId,
  couponName: `券${couponId}`,
  couponType: 2,
  deductType: 0,
  couponPrice: 40,
  couponPriceText: '',
  couponPriceTextFull: '',
  couponFullAmountsLabel: '',
  discountLimitLabel: '',
  couponUseRangeLabel: '仅限#购药#使用',
  couponTimeRangeLabel: '',
  couponStatus,
  couponNotUseReason: '',
  doctorId: '',
})
const fullCouponList: CouponGroup[] = [
  { groupCouponType: 'common', groupCouponName: '优惠券', couponList: [coupon('a'), coupon('b')] },
  { groupCouponType: 'gaofang', groupCouponName: '膏方抵扣券', couponList: [coupon('c'), coupon('d', 2)] },
]

const post = vi.fn()
const change = vi.fn()

function open(couponIds: string[]) {
  document.body.replaceChildren(document.createElement('div'))
  const props = { fullCouponList, couponIds, orderType: 'herbOrder', onChange: change }
  createApp(() => h(CouponDrawer, props)).mount(document.body.children[0])
}

/**
 * Clicks the first button whose text contains the given one; without a match nothing happens. The
 * turns afterwards let the mocked reply and the redrawing settle before anything is checked.
 */
async function tap(text: string) {
  const buttons = [...document.querySelectorAll('button')]
  buttons.find(({ textContent }) => textContent?.includes(text))?.click()
  for (let turn = 0; turn < 5; turn++) await nextTick()
}

beforeEach(() => {
  vi.spyOn(http, 'post').mockImplementation(post.mockReset().mockResolvedValue(null))
  change.mockReset()
})

// In the second row b replaces a, because both are in the common group, while c stays as the
// choice of the other group.
it.each<[string, string[], string[], string[]]>([
  ['keeps what the order has, in the order of the groups', ['c', 'a'], [], ['a', 'c']],
  ['takes one coupon of each group', ['a', 'c'], ['券b'], ['b', 'c']],
  ['gives a chosen coupon back', ['a', 'c'], ['券c'], ['a']],
  ['leaves an unusable one alone', ['d'], ['券d'], ['d']],
])('%s', async (_, couponIds, taps, chosen) => {
  open(couponIds)
  for (const name of taps) await tap(name)
  await tap('确认')
  expect(post.mock.calls[0][1]).toEqual({ couponIds: chosen, orderType: 'herbOrder', diagnosisId: '' })
  expect(change).toHaveBeenCalledWith({ couponIds: chosen })
})

it('asks the clinic only about chosen coupons, and stays open when it refuses', async () => {
  // The refusal is for one call only; later posts would succeed again.
  post.mockRejectedValueOnce({ data: { code: 130001, message: '优惠券已失效' } })
  open(['a'])
  await tap('确认')
  expect(feedback.toast?.title).toBe('优惠券已失效')
  expect(change).not.toHaveBeenCalled()

  await tap('券a')
  await tap('确认')
  expect(change).toHaveBeenCalledWith({ couponIds: [] })
  // The second confirmation has no coupons left, so it reaches onChange without another post: the
  // single call is the refused one.
  expect(post).toHaveBeenCalledOnce()
})
