import { ref, shallowRef } from 'vue'
import { trackOnce } from '@/analytics/pageStatus'
import { globalData } from '@/app/globalData'
import { network } from '@/app/startUp'
import { useLatest } from '@/runtime/use/useLatest'
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { HomeIndexData } from '@/server/types/home'

/** What the home page begins with. All else waits for it. */
export function useHomeData() {
  const home = shallowRef<HomeIndexData>()
  /** why there is nothing to see */
  const trouble = ref<'offline' | 'failed'>()
  const latest = useLatest()

  /** Says whether it came. Where the page has come into view once more meanwhile, only the later call answers. */
  async function loadHome(): Promise<boolean> {
    if (!globalData.isConnected) {
      trouble.value = 'offline'
      await latest(network.reached)
    }
    trouble.value = undefined
    trackOnce('pageStatusIndexFirstCall')
    try {
      const header = globalData.isIos ? undefined : { oaid: globalData.oaid }
      home.value = await latest(http.get(homeSearchApi.famousDoctornfo, undefined, { header }))
    } catch (reason) {
      showRefusal(reason)
      trouble.value = 'failed'
      return false
    }
    // The page goes on without this answer.
    await latest(http.get(videoConsultApi.getVideoServiceInfoApi).catch(() => undefined))
    return true
  }

  return { home, trouble, loadHome }
}
