import * as vue from 'vue'

/**
 * What templates draw with, in place of Vue itself: an entry of a list that can't be shown is left out and reported, and the
 * others stay.
 */
export * from 'vue'

type Draw = (...entry: unknown[]) => vue.VNode

/** `memory` is that of `v-memo`, of which the types of Vue don't tell. */
export function renderList(entries: unknown, draw: Draw, ...memory: unknown[]): vue.VNode[] {
  // It closes the blocks that a failing entry leaves open. With `_d` Vue wouldn't see what changes in the list.
  const drawClosed = Object.assign(vue.withCtx(draw), { _d: false })
  const drawOrNot: Draw = (...entry) => {
    try {
      return drawClosed(...entry)
    } catch (error) {
      reportError(error)
      return vue.createCommentVNode()
    }
  }
  return Reflect.apply(vue.renderList, undefined, [entries, drawOrNot, ...memory])
}
