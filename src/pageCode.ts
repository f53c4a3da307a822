import type { Component } from 'vue'
import { preloadRules } from '@/app/routes'
import HomePage from '@/pages/index/index.vue'
import { afterFirstScreen, whenIdle } from '@/runtime/idle'
import type { Route } from '@/runtime/route'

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

/** Fetches the folders that the patient is likely to open next, once the line is idle. */
export async function preloadFrom(route: Route): Promise<void> {
  const folders = preloadRules[route]
  if (!folders) return
  await afterFirstScreen()
  await whenIdle()
  for (const [path, load] of Object.entries(pages)) {
    // A page that can't be fetched now is fetched when it is opened.
    if (folders.some(folder => path.startsWith(`./${folder}/`))) await load().catch(() => undefined)
  }
}
