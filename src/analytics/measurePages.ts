import { globalData } from '@/app/globalData'
import { pageName } from '@/app/pageNames'
import { onAppHide } from '@/runtime/application'
import { getCurrentPages, watchPages, type Page } from '@/runtime/pages'
import { useBreadcrumbStore } from '@/store/breadcrumb'
import { apiAnalyticsMsgEntry } from './arrival'
import { trackOnce } from './pageStatus'
import { addPageTime, RENDER, sendPageTimes, STAY } from './pageTimes'
import { SCENE } from './scenes'
import { SENSOR_EVENT, trackUnlessFromMessage } from './sensor'

interface Visit {
  /** name of the page that it was opened from */
  referrer: string
  loadedAt: number
  shownAt: number
}

const visits = new WeakMap<Page, Visit>()

/** Keeps the patient's trail through the pages, and measures how long each took to draw and stayed in sight. */
export function measurePages(): void {
  watchPages({ open, load, show, ready, hide: leave, unload: leave })
  onAppHide(sendPageTimes)
}

/** What a page asks the clinic while it is set up already tells the way to it. */
function open(): void {
  const routes = getCurrentPages().map(({ route }) => route.replace(/^pages\//, ''))
  useBreadcrumbStore().breadcrumbs = routes.reverse()
}

function load(page: Page): void {
  const referrer = pageName(getCurrentPages().at(-2)?.route ?? '')
  visits.set(page, { referrer, loadedAt: Date.now(), shownAt: 0 })
  apiAnalyticsMsgEntry(page)
  trackOnce('pageStatusPageOnLoad', { url: pageName(page.route) })
}

function show(page: Page): void {
  const visit = visits.get(page)
  if (visit) visit.shownAt = Date.now()
  trackOnce('pageStatusPageOnShow', { url: pageName(page.route) })
}

function ready(page: Page): void {
  const visit = visits.get(page)
  if (visit) addPageTime({ type: RENDER, url: pageName(page.route), duration: Date.now() - visit.loadedAt })
}

function leave(page: Page): void {
  const visit = visits.get(page)
  if (!visit?.shownAt) return
  const url = pageName(page.route)
  const duration = Date.now() - visit.shownAt
  trackUnlessFromMessage(SENSOR_EVENT.VIEW_CORE_PAGE, {
    fix_version: '1.0',
    stay_time: Math.round(duration / 1000),
    view_core_page_url: url,
    view_core_page_referrer: visit.referrer,
    channel_source: SCENE[globalData.bigDataEnterType || 0],
  })
  addPageTime({ type: STAY, url, duration })
}
