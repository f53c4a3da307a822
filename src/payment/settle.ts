import { onAppShow } from '@/runtime/application'
import { showRefusal } from '@/server/reply'
import { pause } from '@/utils/timing'
import { payment, RESULT } from './provider'

/**
 * "paid": somebody has paid it before. "cancel": the patient changed their mind. "fail": nobody knows for sure that
 * nothing was paid.
 */
export type Outcome = 'success' | (typeof RESULT)[keyof typeof RESULT]

/** Lets the patient pay what is due. Whoever hasn't paid has seen why. */
export async function settle(payInfo: string | undefined, channel: string | null): Promise<Outcome> {
  if (payInfo === '') return 'success'
  try {
    const result = await payment(payInfo ?? '', channel)
    return typeof result === 'string' ? result : 'success'
  } catch (error) {
    // A credential that is missing or can't be read: the payment itself says nothing about it.
    showRefusal(error)
    return RESULT.FAILURE
  }
}

/** The patient is back from the payment app, and a moment later it still hasn't answered. */
export const silence = (): Promise<'silence'> =>
  new Promise(resolve => {
    const stop = onAppShow(() => {
      stop()
      void pause(3000).then(() => resolve('silence'))
    })
  })
