import { parseAddress } from '@/runtime/address'
import { removeTabBarBadge, setTabBarStyle } from '@/runtime/bars'
import type { TabItem } from '@/runtime/route'
import { tabIcons, type TabIconName } from './tabIcons'

export const tabColor = '#736A68'
export const selectedTabColor = '#C83C22'

function tab(path: string, text: string, name: TabIconName, visible = true): TabItem {
  return {
    path,
    text,
    icon: tabIcons[name],
    visible,
  }
}

/** The app addresses its tabs by their place in this list. The mall shows only where it can be opened. */
export const tabs: readonly TabItem[] = [
  tab('pages/index/index', '首页', 'home'),
  tab('pages/tabbar/message', '消息', 'message'),
  tab('pages/tabbar/videoChat', '视频诊室', 'video'),
  tab('pages/tabbar/health', '养生', 'health', false),
  tab('pages/tabbar/personal', '我的', 'user'),
]

/** Places in this list. */
export const MESSAGE_TAB = 1
export const VIDEO_TAB = 2
export const MALL_TAB = 3

/** Whether an address leads to a tab, which is switched to and never opened above other pages. */
export function isTabAddress(url: string): boolean {
  const { route } = parseAddress(url)
  return tabs.some(({ path }) => path === route)
}

/** Days of mourning: the tab bar loses its colours, and one tab its red mark. */
export function setThemGreyTabbar({
  hideIndex,
  selectedColor,
}: {
  hideIndex: number
  selectedColor: string
}): void {
  setTabBarStyle({ color: tabColor, selectedColor })
  removeTabBarBadge(hideIndex)
}
