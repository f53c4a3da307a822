import { isAt, way } from '../address'
import { APOLOGY, showToast } from '../feedback'
import { usePage } from '../hooks'
import { getCurrentPages, isStillOn, moveFrom, navigateBack, openAbove, redirectTo, topPage } from '../pages'

/**
 * The way on from a page for work that takes its time, such as an order. Whoever has moved on by themselves meanwhile
 * stays where they are, and no other page is replaced. Whoever was called away by a doctor goes on when they are back.
 */
export function useWayOn() {
  const page = usePage()

  /** For what follows on the page itself: false once the patient has left it. While a call covers the page, this waits. */
  const isHere = () => isStillOn(page)

  /** The next page opens above this one. */
  const openNext = way(async next => {
    if (await isHere()) await moveFrom(page, () => openAbove(next))
  })

  /** The next page takes the place of this one. When it can't be fetched, the next tap tries again. */
  const leaveFor = way(async next => {
    if (!(await isHere())) return
    await moveFrom(page, () => redirectTo(next)).catch(() => {
      if (topPage() === page) showToast({ title: APOLOGY })
    })
  })

  /** The same, but back to the next page where it lies below already. */
  const returnTo = way(async next => {
    if (!(await isHere())) return
    const pages = getCurrentPages()
    const place = pages.findLastIndex(page => isAt(page, next))
    if (place < 0) await leaveFor(next)
    else await moveFrom(page, () => navigateBack(pages.length - 1 - place))
  })

  /** Back to the page below, which opens anew: what it shows no longer holds. Without one `next` takes this one's place. */
  const returnToFresh = way(async next => {
    if (!(await isHere())) return
    const below = getCurrentPages().at(-2)
    if (!below) return leaveFor(next)
    // Tabs look after themselves.
    await moveFrom(page, () => (below.isTab ? navigateBack(1) : redirectTo(below.fullPath, 2)))
  })

  return { isHere, openNext, leaveFor, returnTo, returnToFresh }
}
