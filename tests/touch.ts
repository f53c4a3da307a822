import { setTimeout } from 'node:timers/promises'
import type { ElementHandle, Locator } from 'playwright-core'

interface Place {
  x: number
  y: number
}

/** Resolves with the touch that reaches the page, or with nothing as soon as another page covers what was found. */
const watchFor = (target: Element) =>
  new Promise<Place | undefined>(resolve => {
    const told = { capture: true, once: true, passive: true }
    document.addEventListener('pointerdown', ({ clientX: x, clientY: y }) => resolve({ x, y }), told)
    function look() {
      if (!target.isConnected || target.closest('[inert], section[aria-hidden]')) resolve(undefined)
      else requestAnimationFrame(look)
    }
    look()
  })

/** Resolves with whether the next tap counts, or the app takes it for a slip: what lies there has only just come. */
const isTaken = () =>
  new Promise<boolean>(resolve => {
    const told = { capture: true, once: true }
    let isTaken = false
    document.addEventListener('click', () => (isTaken = true), told)
    document.addEventListener('mouseup', () => window.setTimeout(() => resolve(isTaken)), told)
  })

/**
 * Taps what is found, and again where the first tap came too soon. When a page has come over it before the finger was
 * there, the patient looks anew. Yields the place.
 */
export async function touch(found: Locator): Promise<Place | undefined> {
  const element = (await found.elementHandle()) as ElementHandle<Element>
  const covered = new AbortController()
  const taken = element.evaluate(isTaken)
  const watching = element.evaluate(watchFor)
  // The page may be left with the tap.
  taken.catch(() => undefined)
  watching.then(
    place => place ?? covered.abort(),
    () => undefined,
  )
  try {
    await element.tap({ signal: covered.signal })
  } catch (error) {
    if (!covered.signal.aborted && !String(error).includes('not attached')) throw error
    return touch(found)
  }
  // What answers the touch itself hears of no click.
  const isOver = await Promise.race([taken, setTimeout(1000, true)]).catch(() => true)
  return isOver ? watching.catch(() => undefined) : touch(found)
}

/** A hand that means one tap and makes two, not quite at the same place. */
export async function touchTwice(found: Locator, pause: number): Promise<void> {
  const place = await touch(found)
  if (!place) throw new Error('The touch has not reached the page.')
  await setTimeout(pause)
  await found.page().touchscreen.tap(place.x + 6, place.y + 5)
}
