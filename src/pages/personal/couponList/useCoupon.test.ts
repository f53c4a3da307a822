/*
 * Follows a coupon from its use to where the patient ends up: a page, the mall, a notice or an
 * offer of services. Navigation and requests are mocked, so each test queues the replies it needs
 * and reads the outcome from the calls and the returned refs.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { toGoods } from '@/app/miniProgram'
import { openPage } from '@/app/openPage'
import { buildAddress } from '@/runtime/address'
import { http } from '@/server/http'
import type { CouponRecord } from '@/server/types/coupon'
import { useCoupon } from './useCoupon'

vi.mock('@/app/miniProgram')
vi.mock('@/app/openPage')
vi.mock('@/server/http')
vi.mock('@/analytics/sensor')
// These are plain functions, not mocks, so the reset before each test leaves them working.
vi.mock('@/runtime/use/useWayOn', () => ({ useWayOn: () => ({ isHere: () => true }) }))

/**
 * Turns the recorded calls into addresses, so that a page and its query are compared as one text.
 */
const opened = () => vi.mocked(openPage).mock.calls.map(([page, query]) => buildAddress(page, query))

beforeEach(() => {
  // Also drops replies that were set for an earlier test, not just the recorded calls.
  vi.resetAllMocks()
})

it.each([
  ['a doctor’s consultation', 1, 'd1', '/pages/doctorDetail/newDoctorDetail?entryType=11&doctorId=d1'],
  ['a doctor’s video', 5, 'd1', '/pages/doctorDetail/buyVideoService?doctorId=d1&couponId=c1'],
  ['any doctor’s video', 5, '', '/pages/tabbar/videoChat'],
])('leads from a coupon for %s to its page', async (_, couponType, doctorId, page) => {
  await useCoupon().use({ couponId: 'c1', couponType, doctorId } as CouponRecord, 'common')
  expect(opened()).toEqual([page])
})

it('opens the mall, or says what a coupon for every doctor is good for', async () => {
  const { use, notice } = useCoupon()
  await use({ couponType: 3, doctorId: '', commodityId: 'g1' } as CouponRecord, 'common')
  expect(toGoods).toHaveBeenCalledWith('g1')
  vi.mocked(http.get).mockResolvedValue({ popWindowText: '可用于图文问诊' })
  await use({ couponType: 1, doctorId: '' } as CouponRecord, 'common')
  expect(notice.value).toBe('可用于图文问诊')
  expect(openPage).not.toHaveBeenCalled()
})

it.each([
  [
    'the doctor who treats the patient',
    { jumpToChatPage: true },
    ['/pages/inquiry/chat?doctorId=d9&patientId=p1'],
  ],
  ['one whose services they choose from', { jumpToChatPage: false }, []],
])('leads from a festival coupon, whatever its type, to %s', async (_, judgement, pages) => {
  // The replies are used up in order: first the judgement about the doctor, then whether services
  // are shown.
  vi.mocked(http.get).mockResolvedValueOnce({ ...judgement, doctorId: 'd9', patientId: 'p1' })
  vi.mocked(http.get).mockResolvedValueOnce({ showService: true })
  const { use, offer } = useCoupon()
  await use({ couponType: 3, doctorId: '' } as CouponRecord, 'gaofang')
  expect(opened()).toEqual(pages)
  // Going to the chat leaves no doctor on offer; otherwise no page opens and d9 is offered.
  expect(offer.value?.doctorId).toBe(pages.length ? undefined : 'd9')
})
