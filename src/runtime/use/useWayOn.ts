import { isAt, way } from '../address'
import { APOLOGY, showToast } from '../feedback'
import { usePage } from '../hooks'
import { getCurrentPages, navigateBack, openAbove, redirectTo, topPage } from '../pages'

/**
 * The way on from a page for work that takes its time, such as an order. Whoever has moved on by themselves meanwhile
 * stays where they are, and no other page is replaced.
 */
export function useWayOn() {
  const page = usePage()
  const isHere = () => topPage() === page

  /** The next page opens above this one. */
  const openNext = way(async next => {
    if (isHere()) await openAbove(next)
  })

  /** The next page takes the place of this one. When it can't be fetched, the next tap tries again. */
  const leaveFor = way(async next => {
    if (!isHere()) return
    await redirectTo(next).catch(() => showToast({ title: APOLOGY }))
  })

  /** The same, but back to the next page where it lies below already. */
  const returnTo = way(async next => {
    const pages = getCurrentPages()
    const place = pages.findLastIndex(page => isAt(page, next))
    if (place < 0) await leaveFor(next)
    else if (isHere()) await navigateBack(pages.length - 1 - place)
  })

  /** Back to the page below, which opens anew: what it shows no longer holds. Without one `next` takes this one's place. */
  const returnToFresh = way(async next => {
    const below = getCurrentPages().at(-2)
    if (!below) return leaveFor(next)
    if (!isHere()) return
    // Tabs look after themselves.
    await (below.isTab ? navigateBack() : redirectTo(below.fullPath, 2))
  })

  return { isHere, openNext, leaveFor, returnTo, returnToFresh }
}
