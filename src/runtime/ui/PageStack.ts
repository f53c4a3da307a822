import { defineComponent, h, setTransitionHooks, type TransitionHooks } from 'vue'
import { hideKeyboard } from '../keyboard'
import { drawnPages, getCurrentPages, motion } from '../pages'
import PageView from './PageView.vue'
import TabBar from './TabBar.vue'

const slide: KeyframeAnimationOptions = { duration: 280, easing: 'cubic-bezier(0.32, 0.72, 0, 1)' }
const still = matchMedia('(prefers-reduced-motion: reduce)')

/** Catches the taps of a hurried patient on a page that is on its way out. */
function shield(): HTMLElement {
  const element = document.createElement('div')
  element.style.cssText = 'position: absolute; inset: 0; z-index: 9999'
  return element
}

/**
 * A page slides in over the one below and out again. The leaving page's component ends at once, only its picture stays
 * until the slide is over, so none of its timers or listeners outlives it.
 */
const transition: TransitionHooks = {
  mode: 'default',
  persisted: false,
  beforeEnter() {},
  enter(element) {
    if (motion.current !== 'push' || still.matches) return
    ;(element as HTMLElement).animate({ transform: ['translateX(100%)', 'none'] }, slide)
  },
  leave(element, remove) {
    if (motion.current !== 'pop' || still.matches) return remove()
    const page = element as HTMLElement
    page.style.zIndex = '1'
    // Nobody writes into a picture.
    page.ariaHidden = 'true'
    hideKeyboard()
    page.append(shield())
    page.animate({ transform: ['none', 'translateX(100%)'] }, slide).onfinish = remove
  },
  clone: () => transition,
}

/** All living pages: tabs, the bar that belongs to them, and what lies above. */
export default defineComponent({
  name: 'PageStack',
  setup: () => () => {
    const open = getCurrentPages()
    const views = drawnPages().map(page => {
      const depth = open.includes(page) ? open.length - 1 - open.indexOf(page) : Infinity
      const view = h(PageView, { key: page.id, page, depth })
      setTransitionHooks(view, transition)
      return view
    })
    const tabs = views.filter(view => view.props?.page.isTab)
    const others = views.filter(view => !view.props?.page.isTab)
    const bar = open[0]?.isTab ? [h(TabBar, { key: 'tabs', current: open[0] })] : []
    // While a page slides in, no tap reaches those below it. Every page brings a cover of its own: one for all would
    // change places with the page below, which loses its scroll when it is moved.
    const key = `cover ${open.at(-1)?.id ?? ''}`
    const cover = others.length ? [h('div', { key, style: 'position: absolute; inset: 0' })] : []
    return [...tabs, ...bar, ...others.slice(0, -1), ...cover, ...others.slice(-1)]
  },
})
