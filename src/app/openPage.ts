import { getCurrentPages, navigateBack, navigateTo, redirectTo, reLaunch, switchTab } from '@/runtime/pages'
import type { Result } from '@/runtime/result'
import { getHomePageUrl } from './edition'
import { isTabAddress } from './tabs'

/** Opens whatever page an address names, also when the stack is full: it then takes the place of the one on top. */
export function openPage(url: string): Promise<Result> {
  if (isTabAddress(url)) return switchTab(url)
  return getCurrentPages().length > 9 ? redirectTo(url) : navigateTo(url)
}

/** A page that was opened by its address has nothing to return to but the home page. */
export function navigateBackOrReLaunch(): Promise<Result> {
  return getCurrentPages().length > 1 ? navigateBack() : reLaunch(getHomePageUrl())
}
