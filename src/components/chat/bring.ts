import { onNetworkStatusChange } from '@/runtime/network'
import { refusal } from '@/server/reply'

/** in milliseconds: how long a message waits before the clinic is asked whether it has it, and gets it again */
const PAUSES = [2_000, 5_000, 15_000, 30_000]
/** A line that comes and goes brings many chances, and shortens none of it. */
const LONGEST = PAUSES.reduce((sum, pause) => sum + pause)

/**
 * Brings a message to the clinic, also on a bad line: it is sent again until the clinic has it or refuses it, or it has
 * waited too long. Where only the answer was lost, `hasArrived` says so.
 */
export async function bring(send: () => Promise<unknown>, hasArrived: () => Promise<boolean>): Promise<void> {
  const end = Date.now() + LONGEST
  for (let tries = 0; ; tries++) {
    try {
      await send()
      return
    } catch (reason) {
      // Refused, or given up.
      if (refusal(reason).code || Date.now() >= end) throw reason
    }
    await nextChance(Math.min(PAUSES[tries] ?? LONGEST, end - Date.now()))
    if (await hasArrived()) return
  }
}

/** After the pause, or as soon as the phone has a network again. */
const nextChance = (wait: number) =>
  new Promise<void>(resolve => {
    const endWatch = onNetworkStatusChange(({ isConnected }) => isConnected && goOn())
    const timer = setTimeout(goOn, wait)
    function goOn(): void {
      clearTimeout(timer)
      endWatch()
      resolve()
    }
  })
