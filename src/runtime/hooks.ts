import { inject, onBeforeMount, onMounted, onScopeDispose, type InjectionKey } from 'vue'
import type { Page, PageHooks } from './pages'
import type { Route, Routes } from './route'

export const pageKey: InjectionKey<Page> = Symbol('page')

/**
 * The page that the component stands in. Whoever reads the query names the route, or each route that the component may
 * stand in:
 *
 *     const { orderId, trackId } = usePage('pages/order/detail').query
 */
export function usePage(): Page<Record<never, string>>
export function usePage<Its extends Route>(...routes: Its[]): Page<Routes[Its]>
export function usePage(...routes: Route[]): Page {
  const page = inject(pageKey)
  if (!page)
    throw new Error('There is no page here: call this in the setup of a page or of a component inside one.')
  if (routes.length && !routes.includes(page.route))
    throw new Error(`This belongs to ${routes.join(', ')}, and not to ${page.route}.`)
  return page
}

function listen<Name extends keyof PageHooks>(name: Name) {
  return (hook: PageHooks[Name]): void => {
    const page = usePage()
    page.hooks[name].add(hook)
    // A page hears of its own unload before its scope ends.
    onScopeDispose(() => page.hooks[name].delete(hook))
  }
}

const listenLoad = listen('load')
const listenShow = listen('show')
const listenReady = listen('ready')

/** Runs once, before the first drawing. */
export function onLoad(hook: PageHooks['load']): void {
  const page = usePage()
  if (page.phase === 'new') listenLoad(hook)
  else onBeforeMount(hook)
}

/** Runs each time the page comes into view; in a component that joins a visible page, also as soon as it is there. */
export function onShow(hook: PageHooks['show']): void {
  listenShow(hook)
  if (usePage().shown) onBeforeMount(hook)
}

/** Runs once, after the first drawing. */
export function onReady(hook: PageHooks['ready']): void {
  if (usePage().phase === 'ready') onMounted(hook)
  else listenReady(hook)
}

/** Runs when another page or app covers the page. It keeps its state and scroll, timers go on. */
export const onHide = listen('hide')
export const onUnload = listen('unload')
export const onPageScroll = listen('pageScroll')
export const onPullDownRefresh = listen('pullDownRefresh')
/** Runs when the tab of this very page is tapped, also while it is open. */
export const onTabItemTap = listen('tabItemTap')
export const onTitleButtonTap = listen('titleButtonTap')
export const onBackPress = listen('backPress')
export const onLoginHere = listen('login')
export const onShareAppMessage = listen('shareAppMessage')
