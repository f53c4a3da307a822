import type { Component } from 'vue'
import { preloadRules } from '@/app/routes'
import HomePage from '@/pages/index/index.vue'

/** Pages begin with a small letter or a digit, what stands beside them with a capital one. */
const pages = import.meta.glob<{ default: Component }>([
  './pages/**/[a-z0-9]*.vue',
  '!./pages/index/index.vue',
])

export async function loadPage(route: string): Promise<Component> {
  // Nearly every start shows the home page: its code comes along with the app's own.
  if (route === 'pages/index/index') return HomePage
  const load = pages[`./pages/${route.replace(/^pages\//, '')}.vue`]
  const page = await (load ?? (() => import('@/components/coming-soon/ComingSoon.vue')))()
  return page.default
}

/** By then a page has asked for its own data and drawn it. */
const headStart = 2000

/** Fetches the folders that the patient is likely to open next, once the line is idle. */
export function preloadFrom(route: string): void {
  const folders = preloadRules[route]
  if (!folders) return
  const idle = window.requestIdleCallback ?? ((work: () => void) => setTimeout(work, 1000))
  const fetchPages = async () => {
    for (const [path, load] of Object.entries(pages)) {
      // A page that can't be fetched now is fetched when it is opened.
      if (folders.some(folder => path.startsWith(`./${folder}/`))) await load().catch(() => undefined)
    }
  }
  setTimeout(() => idle(fetchPages), headStart)
}
