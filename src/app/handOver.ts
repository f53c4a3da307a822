import { showToast } from '@/runtime/feedback'
import { phoneChangesHands } from '@/runtime/person'
import { closeBelow, getCurrentPages, switchTab, topPage } from '@/runtime/pages'
import type { Result } from '@/runtime/result'
import { storage } from '@/runtime/storage'
import { getCloudOrganId, getHomePageUrl, setCloudOrganId } from './edition'
import { relaunch, replaceLink } from './openPage'
import { isForEverybody } from './queryOwners'
import { dropTicket, getTicket } from './ticket'

/** Nothing on the phone remembers the person any more. */
export function leaveAccount(): void {
  if (getTicket()) dropTicket()
  storage.clear()
  phoneChangesHands()
}

/** Closes all pages: back to the tab at the bottom, or home where there is none. */
export function closePages(): Promise<Result> {
  const [lowest] = getCurrentPages()
  return lowest?.isTab ? switchTab(lowest.fullPath) : relaunch(getHomePageUrl())
}

/** Somebody else logs in: what was the former person's goes, and of their pages only the one in front is left. */
export function makeRoom(): void {
  const edition = getCloudOrganId()
  leaveAccount()
  if (edition) setCloudOrganId(edition)
  void closeBelow()
}

/**
 * The page in front begins anew for whoever has logged in. One whose address names an order, a patient or the like of the
 * former person is closed. False: it is a tab or a call, and looks after itself.
 */
export function beginAnew(): boolean {
  const page = topPage()
  if (!page || page.isTab || page.settings.urgent) return false
  if (isForEverybody(page.route, page.query)) {
    void replaceLink(page.fullPath)
    showToast({ title: '已重新登录，页面已更新', duration: 3000 })
  } else {
    void closePages()
    showToast({ title: '已重新登录，之前的页面已关闭', duration: 3000 })
  }
  return true
}
