import { reactive } from 'vue'
import { topPage, type NavigationBarState } from './pages'
import type { Result } from './result'
import type { TabItem } from './route'

interface TabState extends TabItem {
  badge: string
}

/** What the frame draws below the tab pages. Any page may change it. */
export const tabBar = reactive({
  items: [] as TabState[],
  color: '',
  selectedColor: '',
  visible: true,
})

export function defineTabBar(options: {
  items: readonly TabItem[]
  color: string
  selectedColor: string
}): void {
  tabBar.items = options.items.map(item => ({ ...item, badge: '' }))
  tabBar.color = options.color
  tabBar.selectedColor = options.selectedColor
}

/** Changes the bar of the page on top; what is missing or empty stays. A title of one blank is a title. */
export function setNavigationBar(change: Partial<NavigationBarState>, page = topPage()): void {
  const known = Object.entries(change).filter(([, value]) => value != null && value !== '')
  if (page) Object.assign(page.bar, Object.fromEntries(known))
}

function change(index: number, values: Partial<TabState>): void {
  const item = tabBar.items[index]
  if (item) Object.assign(item, values)
}

export const setTabBarBadge = (index: number, text: string | number): void =>
  change(index, { badge: String(text) })
export const removeTabBarBadge = (index: number): void => change(index, { badge: '' })
export const setTabBarItem = (index: number, item: Partial<Omit<TabItem, 'path'>>): void =>
  change(index, item)

export function setTabBarStyle(style: { color?: string; selectedColor?: string }): void {
  Object.assign(tabBar, style)
}

/** Completes also where no tab bar is in sight. */
export function showTabBar(): Promise<Result> {
  tabBar.visible = true
  return Promise.resolve({ errMsg: 'showTabBar:ok' })
}

export function hideTabBar(): Promise<Result> {
  tabBar.visible = false
  return Promise.resolve({ errMsg: 'hideTabBar:ok' })
}
