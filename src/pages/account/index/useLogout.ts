import { ref } from 'vue'
import { getHomePageUrl } from '@/app/edition'
import { relaunch } from '@/app/openPage'
import { oauthLogout } from '@/runtime/accounts'
import { showToast } from '@/runtime/feedback'
import { navigateBack } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { useMask } from '@/runtime/use/useMask'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { accountsApi } from '@/server/endpoints/accounts'
import { http } from '@/server/http'
import { leaveAccount } from '../leaveAccount'

export function useLogout() {
  const { isHere } = useWayOn()
  const { during } = useMask(20_000)
  /** The patient is asked whether they mean it. */
  const alert = ref(false)

  const { submit: logoutFn } = useSubmit(async () => {
    const userType = storage.get('userType')
    try {
      await during(http.post(accountsApi.logout, undefined, { silent: true }))
    } catch {
      return showToast({ title: '退出失败，请稍后再试' })
    }
    alert.value = false
    // Apple keeps a login of its own.
    if (userType === 'apple') void oauthLogout(userType)
    leaveAccount()
    // Pages that the patient has gone to meanwhile show what is theirs.
    await (isHere() ? navigateBack() : relaunch(getHomePageUrl()))
  })

  return { alert, logoutFn }
}
