import * as vue from 'vue'

/**
 * What templates draw with, in place of Vue itself: an entry of a list that can't be shown is left out and reported, and the
 * others stay.
 */
export * from 'vue'

/** How many blocks of the templates have begun and not ended. An entry that fails leaves its own open. */
let open = 0

export const openBlock: typeof vue.openBlock = (...given) => {
  open++
  vue.openBlock(...given)
}

export const createElementBlock: typeof vue.createElementBlock = (...given) => {
  open--
  return vue.createElementBlock(...given)
}

export const createBlock: typeof vue.createBlock = (...given) => {
  open--
  return vue.createBlock(...given)
}

/** A slot that fails ends its blocks itself. */
export const renderSlot: typeof vue.renderSlot = (...given) => {
  const before = open
  try {
    return vue.renderSlot(...given)
  } catch (error) {
    open = before
    throw error
  }
}

type Draw = (...entry: unknown[]) => vue.VNode

function orNothing(draw: Draw): Draw {
  return (...entry) => {
    const before = open
    try {
      return draw(...entry)
    } catch (error) {
      reportError(error)
      let nothing = vue.createCommentVNode()
      while (open > before) nothing = createBlock(vue.Comment)
      return nothing
    }
  }
}

/** `memory` is that of `v-memo`, of which the types of Vue don't tell. */
export const renderList = (entries: unknown, draw: Draw, ...memory: unknown[]): vue.VNode[] =>
  Reflect.apply(vue.renderList, undefined, [entries, orNothing(draw), ...memory])
