import type { ElementHandle, Locator } from 'playwright-core'

/** Resolves with the touch that reaches the page, or with no as soon as another page covers what was found. */
const isReached = (target: Element) =>
  new Promise<boolean>(resolve => {
    document.addEventListener('touchstart', () => resolve(true), { capture: true, once: true, passive: true })
    function look() {
      if (!target.isConnected || target.closest('[inert], section[aria-hidden]')) resolve(false)
      else requestAnimationFrame(look)
    }
    look()
  })

/** Taps what is found. When a page has come over it before the finger was there, the patient looks anew. */
export async function touch(found: Locator): Promise<void> {
  const element = (await found.elementHandle()) as ElementHandle<Element>
  const covered = new AbortController()
  const watching = element.evaluate(isReached).then(reached => reached || covered.abort())
  // The page may be left with the tap.
  watching.catch(() => undefined)
  try {
    await element.tap({ signal: covered.signal })
  } catch (error) {
    if (!covered.signal.aborted && !String(error).includes('not attached')) throw error
    await touch(found)
  }
}
