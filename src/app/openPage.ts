import { way } from '@/runtime/address'
import { getCurrentPages, navigateBack, openAbove, redirectTo, reLaunch } from '@/runtime/pages'
import type { Result } from '@/runtime/result'
import { getHomePageUrl } from './edition'

/** Opens a page above the present one, or in its place when the stack is full. Tabs are switched to. */
export const openPage = way(openLink)

/** Opens a page in place of the present one. */
export const replacePage = way(replaceLink)

/** Opens a page in place of all others. */
export const relaunch = way(relaunchLink)

/** Opens what an address from the clinic names. The app's own pages are opened by `openPage`. */
export function openLink(address: string): Promise<Result> {
  return openAbove(address)
}

/** The same in place of the present page, or of the `count` pages on top. */
export function replaceLink(address: string, count?: number): Promise<Result> {
  return redirectTo(address, count)
}

/** The same in place of all other pages. */
export function relaunchLink(address: string): Promise<Result> {
  return reLaunch(address)
}

/** Back to the page below. After a restart none lies there: then this one opens in place of the present one. */
export const navigateBackOr = way(next =>
  getCurrentPages().length > 1 ? navigateBack(1) : replaceLink(next),
)

/** The same for a page whose address names no other: then the home page opens. */
export function navigateBackOrReLaunch(): Promise<Result> {
  return getCurrentPages().length > 1 ? navigateBack(1) : relaunch(getHomePageUrl())
}
