import { nextTick } from 'vue'
import { drawnPages, topPage } from './pages'
import { fail, quiet, type Result } from './result'

/** As the theme has it: on a wide screen the app stands in a column. */
const widestFrame = 480

/** Width of the app's frame in pixels. */
export const frameWidth = (): number => Math.min(window.innerWidth, widestFrame)

/** A length for inline styles, in 750ths of the frame's width. Style sheets write `12rpx`. */
export const rpx = (length: number): string => `calc(${length} * var(--rpx))`

export const rpxToPx = (length: number): number => (length * frameWidth()) / 750

/** Resolves when what was just changed has been drawn. */
export const nextRender = (): Promise<void> => nextTick()

/** The page on top, unless the caller says where to look: pages below may hold the same names. */
const ground = (within?: Element): ParentNode => within ?? topPage()?.scroller ?? document

/** Scrolls a row until the element in it stands in the middle, with its neighbours in sight. */
export function showInRow(element: Element): void {
  const row = element.parentElement
  if (!row) return
  const [{ left, width }, frame] = [element, row].map(each => each.getBoundingClientRect())
  row.scrollBy({ left: left + width / 2 - frame.left - frame.width / 2, behavior: 'smooth' })
}

export interface Margins {
  /** pixels by which the screen counts as larger (or, below 0, as smaller) on that side */
  top?: number
  right?: number
  bottom?: number
  left?: number
}

/** Tells each time the element comes into view or leaves it. The result ends it. */
export function observe(
  target: string | Element,
  { within, top = 0, right = 0, bottom = 0, left = 0 }: Margins & { within?: Element },
  tell: (visible: boolean) => void,
): () => void {
  let stop: (() => void) | undefined
  let ended = false
  void nextRender().then(() => {
    const element = typeof target === 'string' ? ground(within).querySelector(target) : target
    if (!element || ended) return
    const page = drawnPages().find(page => page.scroller?.contains(element))
    let visible = false
    const update = (isInView: boolean) => {
      if (isInView !== visible) tell((visible = isInView))
    }
    const observer = new IntersectionObserver(
      entries => update(page?.shown !== false && entries.at(-1)?.isIntersecting === true),
      // Margins count only against the area that scrolls.
      { root: page?.scroller, rootMargin: `${top}px ${right}px ${bottom}px ${left}px` },
    )
    /** What another page covers is out of the patient's sight, and costs the page above no time. */
    const rest = () => {
      observer.disconnect()
      update(false)
    }
    const watch = () => observer.observe(element)
    if (page?.shown !== false) watch()
    page?.hooks.show.add(watch)
    page?.hooks.hide.add(rest)
    stop = () => {
      observer.disconnect()
      page?.hooks.show.delete(watch)
      page?.hooks.hide.delete(rest)
    }
  })
  return () => {
    ended = true
    stop?.()
  }
}

/** Scrolls the page on top to a place, or to an element and its `scroll-margin-top`, and completes after the arrival. */
export function scrollPage(to: { top?: number; selector?: string; duration?: number }): Promise<Result> {
  return quiet(scroll(to))
}

async function scroll({
  top = 0,
  selector,
  duration = 300,
}: Parameters<typeof scrollPage>[0]): Promise<Result> {
  await nextRender()
  const scroller = topPage()?.scroller
  if (!scroller) throw fail('pageScrollTo', 'there is no page')
  const from = scroller.scrollTop
  let goal = top
  if (selector !== undefined) {
    const element = scroller.querySelector(selector)
    if (!element) throw fail('pageScrollTo', `"${selector}" is not there`)
    const margin = parseFloat(getComputedStyle(element).scrollMarginTop) || 0
    goal = from + element.getBoundingClientRect().top - scroller.getBoundingClientRect().top - margin
  }
  goal = Math.max(0, Math.min(goal, scroller.scrollHeight - scroller.clientHeight))
  const start = performance.now()
  // Nothing is drawn in the background: there the page arrives at once.
  for (let part = 0; part < 1 && !document.hidden && goal !== from;) {
    await new Promise(requestAnimationFrame)
    part = Math.min(1, (performance.now() - start) / duration)
    scroller.scrollTop = from + (goal - from) * (1 - (1 - part) ** 3)
  }
  scroller.scrollTop = goal
  return { errMsg: 'pageScrollTo:ok' }
}
