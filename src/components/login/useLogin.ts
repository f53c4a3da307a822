import { onScopeDispose, ref } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { onShow, usePage } from '@/runtime/hooks'
import { openLogin } from './openLogin'

/**
 * For taps that need to know the patient. The page places `<LoginPopover v-model:visible="isLoginOpen" />`, and the tap
 * begins with `if (!requireLogin()) return`.
 */
export function useLogin() {
  const isLoginOpen = ref(false)

  /** Whether the patient is logged in. Whoever isn't is asked to, and taps again afterwards. */
  function requireLogin(): boolean {
    const isLoggedIn = getTicket() !== ''
    if (!isLoggedIn) isLoginOpen.value = true
    return isLoggedIn
  }

  return { isLoginOpen, requireLogin }
}

/** For a page that is of no use without a login: it asks for one, also when the login ends meanwhile, and then goes on. */
export function useNeededLogin(goOn: () => unknown): void {
  const page = usePage()
  const ask = () => openLogin(page, goOn)
  onShow(ask)
  onScopeDispose(onTicketDropped(ask))
}
