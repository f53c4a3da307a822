import { onScopeDispose } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { onLoginHere, onShow, usePage } from '@/runtime/hooks'
import { whenAtRest } from '@/runtime/idle'
import { fetchLogin, openLogin, type LoginOptions } from './openLogin'

/**
 * For taps that need to know the patient: they begin with `if (!requireLogin()) return`. Whoever isn't logged in is asked
 * to, and taps again afterwards. `goOn` asks the clinic anew for what the page shows, also after a login that had ended.
 */
export function useLogin(goOn?: () => unknown, options?: LoginOptions): () => boolean {
  const page = usePage()
  if (goOn) onLoginHere(() => void goOn())
  // The tap shall not have to wait for it.
  if (!getTicket()) void whenAtRest().then(fetchLogin)
  return () => {
    openLogin(page, options)
    return getTicket() !== ''
  }
}

/** For a page that is of no use without a login: it asks for one, also when the login ends meanwhile, and then goes on. */
export function useNeededLogin(goOn: () => unknown): void {
  const requireLogin = useLogin(goOn)
  onShow(requireLogin)
  onScopeDispose(onTicketDropped(requireLogin))
}
