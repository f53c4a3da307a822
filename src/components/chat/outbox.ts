import { onNetworkStatusChange } from '@/runtime/network'
import { whileTheirs } from '@/runtime/person'
import { fail } from '@/runtime/result'
import { refusal } from '@/server/reply'

/** in milliseconds: how long a message waits before the clinic is asked whether it has it, and gets it again */
const PAUSES = [2_000, 5_000, 15_000, 30_000]
/** A line that comes and goes brings many chances, and shortens none of it. */
const LONGEST = PAUSES.reduce((sum, pause) => sum + pause)

interface Delivery {
  /** One try. What it does after a wait of its own goes through `whileTheirs`. */
  send: () => Promise<unknown>
  /** Whether the clinic has it, though its answer was lost. Rejects while nobody knows. */
  hasArrived: () => Promise<boolean>
}

/**
 * Yields what brings messages to the clinic one after the other, also on a bad line: each is sent again until the clinic
 * has it or refuses it, or it has waited too long. When somebody else logs in, what still waits never leaves, and its
 * promise never ends.
 */
export function createOutbox(): (delivery: Delivery) => Promise<void> {
  let last: Promise<unknown> = Promise.resolve()
  return delivery => {
    const own = whileTheirs(last).then(() => bring(delivery))
    last = own.catch(() => undefined)
    return own
  }
}

async function bring({ send, hasArrived }: Delivery): Promise<void> {
  const end = Date.now() + LONGEST
  for (let tries = 0; ; tries++) {
    try {
      if (tries && (await whileTheirs(hasArrived().catch(nobodyKnows)))) return
      await whileTheirs(send())
      return
    } catch (reason) {
      // Refused, given up, or a fault that no better line mends.
      if (refusal(reason).code || reason instanceof Error || Date.now() >= end) throw reason
    }
    await whileTheirs(nextChance(Math.min(PAUSES[tries] ?? LONGEST, end - Date.now())))
  }
}

/** Whoever refuses to say whether a message is there hasn't refused the message. Until they say it, it isn't sent twice. */
const nobodyKnows = () => Promise.reject(fail('bring', 'no answer'))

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
