import { h } from 'vue'
import { getTicket } from '@/app/ticket'
import { fetchCode, lateComponent } from '@/runtime/lateComponent'
import { run, topPage, type Page } from '@/runtime/pages'

const load = () => import('./LoginPopover.vue')
const LoginPopover = lateComponent(load)

export const fetchLogin = () => fetchCode(load)

export interface LoginOptions {
  /** The page is of no use without a login: whoever wants none leaves it. */
  isNeeded?: boolean
}

/**
 * Lays the app's login over the page that needs it, for as long as it is open. What the patient has typed stays there:
 * they tap again afterwards. For somebody else the page begins anew.
 */
export function openLogin(page: Page, { isNeeded }: LoginOptions = {}): void {
  const { sheet } = page
  if (getTicket() || sheet.value || topPage() !== page || page.settings.urgent) return
  const close = () => void (sheet.value = undefined)
  sheet.value = () =>
    h(LoginPopover, {
      visible: true,
      closeBtn: !isNeeded,
      'onUpdate:visible': close,
      onAuthorized: () => run(page, 'login'),
    })
}
