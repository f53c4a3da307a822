import { setTimeout } from 'node:timers/promises'
import type { ElementHandle, Locator, Page } from 'playwright-core'

interface Place {
  x: number
  y: number
}

/** Where and when each phone was touched last. */
const touches = new WeakMap<Page, Place & { at: number }>()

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

/** A calm hand looks at what has come before it taps the same place again: the app takes a sooner tap for a slip. */
async function look(page: Page, element: ElementHandle): Promise<void> {
  const former = touches.get(page)
  if (!former || Date.now() > former.at + 650) return
  await element.scrollIntoViewIfNeeded()
  // A page that still scrolls may bring it to that place.
  await element.waitForElementState('stable')
  const box = await element.boundingBox()
  if (!box) return
  const distance = Math.hypot(box.x + box.width / 2 - former.x, box.y + box.height / 2 - former.y)
  if (distance < 60) await setTimeout(former.at + 650 - Date.now())
}

/** Taps what is found. When a page has come over it before the finger was there, the patient looks anew. */
export async function touch(found: Locator): Promise<void> {
  const page = found.page()
  const element = (await found.elementHandle()) as ElementHandle<Element>
  const covered = new AbortController()
  const watching = element.evaluate(watchFor).then(place => {
    if (place) touches.set(page, { ...place, at: Date.now() })
    else covered.abort()
  })
  // The page may be left with the tap.
  watching.catch(() => undefined)
  try {
    await look(page, element)
    await element.tap({ signal: covered.signal })
  } catch (error) {
    if (!covered.signal.aborted && !String(error).includes('not attached')) throw error
    await touch(found)
  }
}

/** A hand that means one tap and makes two, not quite at the same place. */
export async function touchTwice(found: Locator, pause: number): Promise<void> {
  await touch(found)
  const page = found.page()
  const place = touches.get(page)
  if (!place) throw new Error('The touch has not reached the page.')
  await setTimeout(pause)
  await page.touchscreen.tap(place.x + 6, place.y + 5)
  touches.set(page, { ...place, at: Date.now() })
}
