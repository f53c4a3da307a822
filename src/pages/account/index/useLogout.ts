/*
 * Ends the login at the clinic first and on the phone only after that. logoutFn posts the logout
 * under a mask, closes the question, then leaves the account and closes the pages; whoever shows
 * the question sets alert to true.
 */
import { ref } from 'vue'
import { closePages, leaveAccount } from '@/app/handOver'
import { oauthLogout } from '@/runtime/accounts'
import { showToast } from '@/runtime/feedback'
import { storage } from '@/runtime/storage'
import { useMask } from '@/runtime/use/useMask'
import { useSubmit } from '@/runtime/use/useSubmit'
import { accountsApi } from '@/server/endpoints/accounts'
import { http } from '@/server/http'
import { LOGGED_OUT, refusal } from '@/server/reply'

export function useLogout() {
  const { during } = useMask(20_000)
  /** The patient is asked whether they mean it. */
  const alert = ref(false)

  const { submit: logoutFn } = useSubmit(async () => {
    const userType = storage.get('userType')
    try {
      await during(http.post(accountsApi.logout, undefined, { silent: true }))
    } catch (reason) {
      // LOGGED_OUT counts as success, since there is no login left to end. After any other failure
      // the question stays open and the account stays as it was.
      if (refusal(reason).code !== LOGGED_OUT) return showToast({ title: '退出失败，请稍后再试' })
    }
    alert.value = false
    // Apple keeps a login of its own.
    if (userType === 'apple') void oauthLogout(userType)
    leaveAccount()
    await closePages()
  })

  return { alert, logoutFn }
}
