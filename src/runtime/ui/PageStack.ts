import { defineComponent, h, setTransitionHooks, type TransitionHooks } from 'vue'
import { drawnPages, getCurrentPages, motion } from '../pages'
import PageView from './PageView.vue'
import TabBar from './TabBar.vue'

const slide: KeyframeAnimationOptions = { duration: 280, easing: 'cubic-bezier(0.32, 0.72, 0, 1)' }
const still = matchMedia('(prefers-reduced-motion: reduce)')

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
    ;(element as HTMLElement).style.zIndex = '1'
    ;(element as HTMLElement).animate({ transform: ['none', 'translateX(100%)'] }, slide).onfinish = remove
  },
  clone: () => transition,
}

/** All living pages: tabs, the bar that belongs to them, and what lies above. */
export default defineComponent({
  name: 'PageStack',
  setup: () => () => {
    const open = getCurrentPages()
    const top = open.at(-1)
    const pages = drawnPages().map(page => {
      const view = h(PageView, { key: page.id, page, top: page === top, open: open.includes(page) })
      setTransitionHooks(view, transition)
      return view
    })
    const tabs = pages.filter(view => view.props?.page.isTab)
    const others = pages.filter(view => !view.props?.page.isTab)
    const bar = open[0]?.isTab ? [h(TabBar, { key: 'tabs', current: open[0] })] : []
    return [...tabs, ...bar, ...others]
  },
})
