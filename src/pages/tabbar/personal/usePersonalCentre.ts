import { ref, watch } from 'vue'
import { relaunch } from '@/app/openPage'
import { dropTicket, getTicket } from '@/app/ticket'
import { onShow, usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { personalCentreApi } from '@/server/endpoints/personalCentre'
import { versionsApi } from '@/server/endpoints/versions'
import { http } from '@/server/http'
import { LOGGED_OUT, refusal } from '@/server/reply'
import { useUnreadCount } from '@/server/unread'

/** What the patient has at the clinic, asked for at each show. Nothing of a former login stays in sight. */
export function usePersonalCentre() {
  const page = usePage()
  const { mainUnreadNum } = useUnreadCount()
  const isLogin = ref(false)
  const loginPopover = ref(false)
  const showUpdate = ref(false)

  const home = useRecord(() => http.get(personalCentreApi.getUserCenterInfo), {
    when: 'call',
    of: () => (isLogin.value ? 'me' : undefined),
  })

  // The clinic knows nobody by this login: what it showed goes, and the next tap asks for another one.
  watch(
    () => home.reason,
    reason => {
      const { name, code } = refusal(reason, personalCentreApi.getUserCenterInfo)
      if (code !== LOGGED_OUT && name !== 'NOBODY') return
      if (name === 'NOBODY') dropTicket()
      isLogin.value = false
      loginPopover.value = true
    },
  )

  async function checkVersion(): Promise<void> {
    const offer = await http.get(versionsApi.patchVersion, undefined, { silent: true }).catch(() => null)
    if (offer !== null) showUpdate.value = Boolean(offer?.needUpdate)
  }

  onShow(() => {
    const wasLoggedIn = isLogin.value
    isLogin.value = Boolean(getTicket())
    loginPopover.value = !isLogin.value
    if (isLogin.value) {
      void home.load()
      void mainUnreadNum()
      void checkVersion()
    } else if (wasLoggedIn) void relaunch(page.route)
  })

  function authorizedFn(): void {
    isLogin.value = true
    void home.load()
  }

  /** Whoever isn't logged in is asked to first. */
  function whenLoggedIn(open: () => unknown): void {
    if (getTicket()) open()
    else loginPopover.value = true
  }

  return { home, isLogin, loginPopover, showUpdate, authorizedFn, whenLoggedIn }
}
