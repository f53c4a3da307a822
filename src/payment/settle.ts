import { showRefusal } from '@/server/reply'
import { payment, RESULT } from './provider'

/** Lets the patient pay what is due. Whether nothing is left to pay; if something is, they have seen why. */
export async function settle(payInfo: string | undefined, channel: string | null): Promise<boolean> {
  if (payInfo === '') return true
  try {
    return (await payment(payInfo ?? '', channel)) !== RESULT.CANCEL
  } catch (error) {
    // A credential that is missing or can't be read: the payment itself says nothing about it.
    showRefusal(error)
    return false
  }
}
