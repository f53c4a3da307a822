import { ref } from 'vue'
import { getTicket } from '@/app/ticket'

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
