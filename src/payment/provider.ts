import { requestPayment } from '@/runtime/accounts'
import { installed } from '@/runtime/device'
import { showToast } from '@/runtime/feedback'
import type { Result } from '@/runtime/result'
import type { PayInfo } from '@/server/types/payment'

export const RESULT = { CANCEL: 'cancel', FAILURE: 'fail', PAID: 'paid' } as const

/** The order as WeChat Pay or Alipay wants it. Throws when `payInfo` holds no credential for the channel. */
function orderFor(channel: 'wxpay' | 'alipay', payInfo: string): string | Record<string, string> {
  const { credential }: PayInfo = JSON.parse(payInfo)
  if (channel === 'alipay') {
    if (!credential.alipay) throw new Error('The order has no credential for Alipay.')
    return credential.alipay.orderInfo
  }
  const wx = credential.wx
  if (!wx) throw new Error('The order has no credential for WeChat Pay.')
  return {
    appid: wx.appId,
    noncestr: wx.nonceStr,
    package: wx.packageValue,
    partnerid: wx.partnerId,
    prepayid: wx.prepayId,
    timestamp: wx.timeStamp,
    sign: wx.sign,
  }
}

/**
 * Lets the patient pay. A record means paid, "cancel" that nothing happened and the page stays, "paid" that
 * somebody has paid it before, a rejection that the payment failed. Every channel but "alipay" goes to WeChat Pay.
 */
export async function payment(
  payInfo: string,
  channel: string | null,
): Promise<Result | typeof RESULT.CANCEL | typeof RESULT.PAID> {
  const provider = channel === 'alipay' ? 'alipay' : 'wxpay'
  const orderInfo = orderFor(provider, payInfo)
  if (provider === 'alipay' && !installed({ android: 'com.eg.android.AlipayGphone', ios: 'alipay://' })) {
    showToast({ title: '请先下载并登录支付宝' })
    return RESULT.CANCEL
  }

  try {
    const paid = await requestPayment({ provider, orderInfo })
    showToast({ title: '支付成功' })
    return paid
  } catch (error) {
    const reason = reasonOf(error)
    if (reason.includes('cancel')) {
      showToast({ title: '支付取消' })
      return RESULT.CANCEL
    }
    if (reason.includes('paid')) {
      showToast({ title: '订单已支付' })
      return RESULT.PAID
    }
    showToast({ title: '支付失败' })
    throw RESULT.FAILURE
  }
}

const reasonOf = (error: unknown): string =>
  typeof error === 'object' && error !== null && 'errMsg' in error ? String(error.errMsg) : ''
