import { provide, type InjectionKey, type Ref } from 'vue'

type Tell = (isNear: boolean) => void

/** A part of the list asks to be told when it comes near to what is in sight, or leaves. The result ends it. */
export const nearKey: InjectionKey<(element: Element, tell: Tell) => () => void> = Symbol('near')

/** in pixels, above and below what is in sight */
const MARGIN = 800

/** The place among elements, from the top down, of the first that reaches below a line. */
export function firstBelow(all: HTMLCollection, line: number): number {
  let from = 0
  for (let to = all.length; from < to;) {
    const middle = (from + to) >> 1
    if (all[middle].getBoundingClientRect().bottom > line) to = middle
    else from = middle + 1
  }
  return from
}

/** Knows which parts of a scrolling list are near. `look` tells them, before the frame is drawn. */
export function provideNear(box: Ref<HTMLElement | undefined>, parts: Ref<HTMLElement | undefined>) {
  const listeners = new Map<Element, Tell>()
  /** A part is drawn when it comes, if only to learn its height. */
  let near = new Set<Element>()

  provide(nearKey, (element, tell) => {
    listeners.set(element, tell)
    near.add(element)
    return () => {
      listeners.delete(element)
      near.delete(element)
    }
  })

  return function look(): void {
    if (!box.value?.clientHeight || !parts.value) return
    const { top, bottom } = box.value.getBoundingClientRect()
    const { children } = parts.value
    const present = new Set<Element>()
    for (let place = firstBelow(children, top - MARGIN); place < children.length; place++) {
      if (children[place].getBoundingClientRect().top > bottom + MARGIN) break
      present.add(children[place])
    }
    const former = near
    near = present
    for (const element of former) if (!present.has(element)) listeners.get(element)?.(false)
    for (const element of present) if (!former.has(element)) listeners.get(element)?.(true)
  }
}
