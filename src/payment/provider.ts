import type { Result } from '@/runtime/result'

export const RESULT = { FAILURE: 'fail', CANCEL: 'cancel', SUCCESS: 'success' } as const

/**
 * Lets the patient pay. A record means paid, "cancel" that the patient thought better of it, a rejection that nothing
 * was paid. Every channel but "alipay" is paid with WeChat Pay.
 */
export function payment(payInfo: string, channel: string | null): Promise<Result | typeof RESULT.CANCEL> {
  throw new Error(`Not there yet: ${payInfo.length} ${channel}`)
}
