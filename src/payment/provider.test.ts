/*
 * Checks how `payment` translates the credential for each payment app and turns the app's answer
 * into a record, a word or a rejection, each with its toast. `requestPayment` and `installed` are
 * mocks that start each test as a phone that has the app and pays. `feedback` is the real object,
 * so its toast is cleared there as well.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { requestPayment } from '@/runtime/accounts'
import { installed } from '@/runtime/device'
import { feedback } from '@/runtime/feedback'
import { payment } from './provider'
import { settle } from './settle'

vi.mock('@/runtime/accounts')
vi.mock('@/runtime/device')

const payInfo = JSON.stringify({
  credential: {
    wx: {
      appId: 'a',
      nonceStr: 'n',
      packageValue: 'Sign=WXPay',
      partnerId: 'p',
      prepayId: 'pre',
      timeStamp: '1',
      sign: 's',
    },
    alipay: { orderInfo: 'total=1&sign=x' },
  },
})
const paid = { errMsg: 'requestPayment:ok' }

beforeEach(() => {
  vi.mocked(requestPayment).mockReset().mockResolvedValue(paid)
  vi.mocked(installed).mockReset().mockReturnValue(true)
  feedback.toast = undefined
})

it.each(['wx', 'jin_ze', null])('pays through WeChat Pay: channel %s', async channel => {
  expect(await payment(payInfo, channel)).toBe(paid)
  expect(requestPayment).toHaveBeenCalledWith({
    provider: 'wxpay',
    orderInfo: {
      appid: 'a',
      noncestr: 'n',
      package: 'Sign=WXPay',
      partnerid: 'p',
      prepayid: 'pre',
      timestamp: '1',
      sign: 's',
    },
  })
  expect(feedback.toast?.title).toBe('支付成功')
})

it('hands Alipay its order as it is, or says that the app is missing', async () => {
  expect(await payment(payInfo, 'alipay')).toBe(paid)
  expect(requestPayment).toHaveBeenCalledWith({ provider: 'alipay', orderInfo: 'total=1&sign=x' })

  vi.mocked(installed).mockReturnValue(false)
  expect(await payment(payInfo, 'alipay')).toBe('cancel')
  expect(feedback.toast?.title).toBe('请先下载并登录支付宝')
  // Still the one call from above: a missing app is noticed before `requestPayment`.
  expect(requestPayment).toHaveBeenCalledTimes(1)
})

it('tells a change of mind, and what is paid already, from a failure', async () => {
  vi.mocked(requestPayment).mockRejectedValue({ errMsg: 'requestPayment:fail cancel' })
  expect(await payment(payInfo, 'wx')).toBe('cancel')
  expect(feedback.toast?.title).toBe('支付取消')

  vi.mocked(requestPayment).mockRejectedValue({ errMsg: 'requestPayment:fail paid' })
  expect(await payment(payInfo, 'wx')).toBe('paid')
  expect(feedback.toast?.title).toBe('订单已支付')

  // Neither "cancel" nor "paid" occurs in this text, so the bare string "fail" is thrown, not an
  // Error.
  vi.mocked(requestPayment).mockRejectedValue({ errMsg: 'requestPayment:fail error' })
  await expect(payment(payInfo, 'wx')).rejects.toBe('fail')
  expect(feedback.toast?.title).toBe('支付失败')
})

// The first text isn't JSON, "{}" has no `credential` to read `wx` from, and the last has one for
// Alipay only. Each throws in `orderFor`, ahead of the `try`, hence no toast.
it.each(['订单已失效', '{}', '{"credential":{"alipay":{"orderInfo":"x"}}}'])(
  'starts no payment without a credential: %s',
  async text => {
    await expect(payment(text, 'wx')).rejects.toThrow()
    expect(requestPayment).not.toHaveBeenCalled()
    expect(feedback.toast).toBeUndefined()
  },
)

// `payment` throws here without a toast, so the words come from `settle`, which hands the error to
// `showRefusal`.
it('tells the patient when the order can not be paid', async () => {
  vi.stubGlobal('reportError', vi.fn())
  expect(await settle('{}', 'wx')).toBe('fail')
  expect(feedback.toast?.title).toBe('请求失败,请稍后再试')
})
