import { h } from 'vue'
import { globalData } from '@/app/globalData'
import { replaceLink } from '@/app/openPage'
import { getTicket } from '@/app/ticket'
import { hideLoading, showLoading, showToast } from '@/runtime/feedback'
import { fetchCode, lateComponent } from '@/runtime/lateComponent'
import { run, topPage, type Page } from '@/runtime/pages'
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { http } from '@/server/http'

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
  const close = () => void (sheet.value = undefined)
  const welcome = async () => {
    if (page.isTab || (await isSamePerson())) run(page, 'login')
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

/** Whether the page may keep what it holds. Without an answer nobody can know. */
async function isSamePerson(): Promise<boolean> {
  const { formerPersonId } = globalData
  if (!formerPersonId) return true
  showLoading({ mask: true })
  const person = await http
    .get(homeSearchApi.getMainUserInfo, undefined, { silent: true })
    .catch(() => undefined)
  hideLoading()
  return person?.personId === formerPersonId
}

/** What the former person typed must not be saved as somebody else's. */
function beginAnew(page: Page): void {
  const reopen = () => {
    void replaceLink(page.fullPath)
    showToast({ title: '已切换账号，页面已更新', duration: 3000 })
  }
  if (topPage() === page) reopen()
  else page.hooks.show.add(reopen)
}
