import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { trackOnce } from '@/analytics/pageStatus'
import { globalData } from '@/app/globalData'
import { checkPatchUpdate } from '@/app/updates'
import { hideTabBar, showTabBar } from '@/runtime/bars'
import { topPage } from '@/runtime/pages'
import { useLatest } from '@/runtime/use/useLatest'
import { configurationApi } from '@/server/endpoints/configuration'
import { versionsApi } from '@/server/endpoints/versions'
import { http } from '@/server/http'
import { compareVersion } from '@/utils/version'
import { acceptedVersion, hasAgreed } from '@/store/consent'

/** What opens by itself. Each holds back those behind it. */
const order = ['agreement', 'ranking', 'upgrade'] as const
type Notice = (typeof order)[number]

export type HomeDialogs = ReturnType<typeof useHomeDialogs>

/** Decides which dialog lies over the home page. `HomeDialogs` draws them. */
export function useHomeDialogs() {
  const due = reactive(new Set<Notice>())
  const current = computed(() => order.find(notice => due.has(notice)))
  const mark = (notice: Notice, isDue: boolean) => (isDue ? due.add(notice) : due.delete(notice))

  /** the terms that the patient is asked to agree to */
  const agreement = shallowRef({ updated: false, version: 1 })
  const newVersion = shallowRef({ changeLog: '', forceUpdate: false })
  /** opened by taps, whatever else is there */
  const isLoginOpen = ref(false)
  /** where the patient has begun a quick consultation that they wanted to begin here */
  const otherClient = ref('')

  // After the dialogs have changed: one that goes gives the tab bar back. On other tabs the patient needs it.
  watch(
    () => due.has('agreement') && topPage()?.route === 'pages/index/index',
    (isAsked, _, onCleanup) => {
      if (!isAsked) return
      void hideTabBar()
      onCleanup(showTabBar)
    },
    { flush: 'post' },
  )

  function askToAgree(): void {
    due.add('agreement')
    trackOnce('pageStatusIndexUserInfoShow')
  }

  let goOn = () => {}

  /** Completes when the patient has agreed to the terms. Where several calls wait, the latest goes on. */
  async function consent(): Promise<void> {
    if (hasAgreed()) return
    askToAgree()
    await new Promise<void>(resolve => (goOn = resolve))
  }

  function acceptAgreement(): void {
    due.delete('agreement')
    goOn()
  }

  /** Shows the clinic's newest terms to whoever hasn't agreed to them yet. */
  function offerAgreement(version = 0): void {
    if (version <= acceptedVersion()) return
    agreement.value = { updated: true, version }
    askToAgree()
  }

  const latest = useLatest()
  const silent = { silent: true }

  /** Asks what there is to announce. What the patient has closed returns with the answer. */
  async function loadNotices(): Promise<void> {
    try {
      const { popUpList } = (await latest(http.get(configurationApi.popUpTheScreen, undefined, silent))) ?? {}
      mark('ranking', popUpList?.some(({ popupType }) => popupType === 'Golden_JJ_2025') ?? false)
      const offer = await latest(http.get(versionsApi.checkNewVersion, undefined, silent))
      if (!offer) return
      newVersion.value = offer
      mark('upgrade', compareVersion(globalData.version, offer.version))
      await checkPatchUpdate(offer.patchVersion)
    } catch (error) {
      // The patient didn't ask: the next show does again. But a fault of the app's own must not be lost.
      if (error instanceof Error) reportError(error)
    }
  }

  return reactive({
    current,
    agreement,
    newVersion,
    isLoginOpen,
    otherClient,
    close: (notice: Notice) => mark(notice, false),
    consent,
    acceptAgreement,
    offerAgreement,
    loadNotices,
  })
}
