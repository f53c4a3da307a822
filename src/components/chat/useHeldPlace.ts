import type { Ref } from 'vue'
import { firstBelow } from './near'

/** Whoever is this close to the end, in pixels, reads the end. */
const NEAR = 60

/** Keeps the row that is being read where it is when others come, go or grow; at the end it follows the end. */
export function useHeldPlace(box: Ref<HTMLElement | undefined>, rows: Ref<HTMLElement | undefined>) {
  let isAtEnd = true
  /** the first row in sight, how far below the upper edge it begins, and at which scroll that was */
  let place: { row: Element; distance: number; scrollTop: number } | undefined
  /** of all rows, and of what is in sight of them */
  let size = ''

  const sizeOf = ({ scrollHeight, clientHeight }: HTMLElement) => `${scrollHeight}/${clientHeight}`
  const distanceOf = (row: Element, { top }: DOMRect) => row.getBoundingClientRect().top - top

  function remember(): void {
    const { value: element } = box
    if (!element) return
    const { scrollTop, scrollHeight, clientHeight } = element
    size = sizeOf(element)
    isAtEnd = scrollHeight - clientHeight - scrollTop < NEAR
    const row = isAtEnd ? undefined : firstInSight(element)
    place = row && { row, distance: distanceOf(row, element.getBoundingClientRect()), scrollTop }
  }

  /** Rows lie in blocks. */
  function firstInSight(element: HTMLElement): Element | undefined {
    const { top } = element.getBoundingClientRect()
    const { children: blocks } = rows.value ?? {}
    const { children } = blocks?.[firstBelow(blocks, top)] ?? {}
    return children?.[firstBelow(children, top)]
  }

  /** After each change of size, before it is drawn. */
  function hold(): void {
    const { value: element } = box
    // A page that nobody sees has no size.
    if (!element?.clientHeight) return
    if (isAtEnd || !place?.row.isConnected) {
      if (isAtEnd) element.scrollTop = element.scrollHeight
      remember()
      return
    }
    const distance = place.distance - (element.scrollTop - place.scrollTop)
    element.scrollTop += distanceOf(place.row, element.getBoundingClientRect()) - distance
    // Where the row should be, not where the browser's rounding put it: many small errors would become a large one.
    place = { row: place.row, distance, scrollTop: element.scrollTop }
    size = sizeOf(element)
  }

  /** The patient scrolls, perhaps while rows or page have changed and nobody has put the place back yet. */
  function scrolled(): void {
    const { value: element } = box
    if (!element) return
    if (sizeOf(element) !== size) hold()
    else if (element.scrollTop !== place?.scrollTop) remember()
  }

  function toEnd(): void {
    isAtEnd = true
    hold()
  }

  return { hold, scrolled, toEnd }
}
