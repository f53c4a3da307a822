import { buildAddress, type Destination, type Query } from '@/runtime/address'
import { getCurrentPages, navigateBack, openAbove, redirectTo, reLaunch, switchTab } from '@/runtime/pages'
import type { Result } from '@/runtime/result'
import { getHomePageUrl } from './edition'
import { isTabAddress } from './tabs'

/** Opens a page above the present one, or in its place when the stack is full. Tabs are switched to. */
export const openPage = (page: Destination, query?: Query): Promise<Result> =>
  openLink(buildAddress(page, query))

/** Opens a page in place of the present one, or of the `count` pages on top. */
export const replacePage = (page: Destination, query?: Query, count?: number): Promise<Result> =>
  redirectTo(buildAddress(page, query), count)

/** Opens a page in place of all others. */
export const relaunch = (page: Destination, query?: Query): Promise<Result> =>
  reLaunch(buildAddress(page, query))

/** Opens what an address from the clinic names. The app's own pages are opened by `openPage`. */
export function openLink(address: string): Promise<Result> {
  return isTabAddress(address) ? switchTab(address) : openAbove(address)
}

/** The same in place of the present page. */
export const replaceLink = (address: string): Promise<Result> => redirectTo(address)

/** The same in place of all other pages. */
export const relaunchLink = (address: string): Promise<Result> => reLaunch(address)

/** A page that was opened by its address has nothing to return to but the home page. */
export function navigateBackOrReLaunch(): Promise<Result> {
  return getCurrentPages().length > 1 ? navigateBack() : relaunch(getHomePageUrl())
}
