import type { PageAddress } from '@/runtime/address'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { showRefusal } from '@/server/reply'

/** The page that follows, if any. */
export type Way = PageAddress | undefined | void

/**
 * What a tap on a card does. It may ask the clinic first: a second tap waits, and whoever has left the conversation
 * meanwhile is taken nowhere.
 */
export function useCardTap<Values extends unknown[]>(work: (...values: Values) => Way | Promise<Way>) {
  const { openNext } = useWayOn()

  const { submit } = useSubmit(async (...values: Values) => {
    const page = await work(...values)
    if (page) await openNext(page)
  })

  return (...values: Values): void => void submit(...values).catch(showRefusal)
}
