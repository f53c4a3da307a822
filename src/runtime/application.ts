import { parseAddress, type Address } from './address'
import { stopHastyTaps } from './hastyTaps'
import { shownAddress, tieToBrowserHistory } from './history'
import { standInForInert } from './inert'
import { standInForPictures } from './missingPictures'
import { reLaunch, run, topPage } from './pages'
import { Signal } from './signal'
import { phone } from './phone/phone'
import { watchTaps } from './taps'

export interface LaunchOptions {
  path: string
  query: Address['query']
}

export interface ApplicationHooks {
  /** Runs to its first wait before the first show. */
  onLaunch: (options: LaunchOptions) => Promise<void> | void
  onShow: (options: LaunchOptions) => void
  onHide: () => void
  onError: (error: unknown) => void
}

const shown = new Signal<[LaunchOptions]>()
const hidden = new Signal<[]>()
let visible = false
/** The link by which the app was last opened: a plain return to the foreground repeats it. */
let link: LaunchOptions = { path: '', query: {} }

export const launchOptions = (): LaunchOptions => link

export const onAppShow = (listener: (options: LaunchOptions) => void) => shown.on(listener)
export const onAppHide = (listener: () => void) => hidden.on(listener)

/** The app comes to the foreground, through a link when there is a query. */
function showApplication(query?: Record<string, string>): void {
  if (visible) return
  visible = true
  if (query) link = { ...link, query }
  shown.emit(link)
  const page = topPage()
  if (page && !page.shown) run(page, 'show')
}

function hideApplication(): void {
  if (!visible) return
  visible = false
  const page = topPage()
  if (page?.shown) run(page, 'hide')
  hidden.emit()
}

/** Launches the app on the page that the address bar names, or on the entry page. */
export async function startApplication(entry: string, hooks: ApplicationHooks): Promise<void> {
  window.addEventListener('error', event => hooks.onError(event.error))
  window.addEventListener('unhandledrejection', event => hooks.onError(event.reason))
  onAppShow(hooks.onShow)
  onAppHide(hooks.onHide)
  stopHastyTaps()
  watchTaps()
  standInForPictures()
  standInForInert()

  const address = shownAddress() || entry
  const { route, query } = parseAddress(address)
  link = { path: route, query }
  // The launch goes on by itself: no page waits for it.
  void Promise.resolve(hooks.onLaunch(link)).catch(hooks.onError)
  showApplication()

  tieToBrowserHistory()
  document.addEventListener('visibilitychange', () =>
    document.hidden ? hideApplication() : showApplication(),
  )
  phone().onVisibility((visible, query) => (visible ? showApplication(query) : hideApplication()))
  await reLaunch(address).catch(() => reLaunch(entry))
}
