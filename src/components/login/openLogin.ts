import { h } from 'vue'
import { replaceLink } from '@/app/openPage'
import { getTicket } from '@/app/ticket'
import { hideLoading, showLoading, showToast } from '@/runtime/feedback'
import { fetchCode, lateComponent } from '@/runtime/lateComponent'
import { run, topPage, type Page } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { accountsApi } from '@/server/endpoints/accounts'
import { http } from '@/server/http'
import { retryAsync } from '@/utils/retry'

const load = () => import('./LoginPopover.vue')
const LoginPopover = lateComponent(load)

export const fetchLogin = () => fetchCode(load)

export interface LoginOptions {
  /** The page is of no use without a login: whoever wants none leaves it. */
  isNeeded?: boolean
}

/**
 * Lays the app's login over the page that needs it, for as long as it is open. What the patient has typed stays there:
 * they tap again afterwards.
 */
export function openLogin(page: Page, { isNeeded }: LoginOptions = {}): void {
  const { sheet } = page
  if (getTicket() || sheet.value || topPage() !== page || page.settings.urgent) return
  const former = storage.get('personId')
  const close = () => void (sheet.value = undefined)
  const welcome = async () => {
    if (page.isTab || (await isNobodyElse(former))) run(page, 'login')
    else beginAnew(page)
  }
  sheet.value = () =>
    h(LoginPopover, {
      visible: true,
      closeBtn: !isNeeded,
      'onUpdate:visible': close,
      onAuthorized: welcome,
    })
}

/** Whether the page may keep what it holds for whoever has logged in. Without an answer nobody can know. */
async function isNobodyElse(former: string): Promise<boolean> {
  if (!former) return true
  showLoading({ mask: true })
  const ask = () => http.get(accountsApi.getMainUserInfo, undefined, { silent: true })
  const person = await retryAsync(ask, 3).catch(() => undefined)
  hideLoading()
  return person?.personId === former
}

/** What the former person typed must not be saved as somebody else's. */
function beginAnew(page: Page): void {
  const reopen = () => {
    void replaceLink(page.fullPath)
    showToast({ title: '已重新登录，页面已更新', duration: 3000 })
  }
  if (topPage() === page) reopen()
  else page.hooks.show.add(reopen)
}
