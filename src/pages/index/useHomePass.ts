import { ref, shallowRef } from 'vue'
import { simplePvClick } from '@/analytics/clicks'
import { trackOnce } from '@/analytics/pageStatus'
import { globalData } from '@/app/globalData'
import { getLocationFn } from '@/app/location'
import { network } from '@/app/startUp'
import { getTicket } from '@/app/ticket'
import { showModal } from '@/runtime/feedback'
import { storage } from '@/runtime/storage'
import { useLatest } from '@/runtime/use/useLatest'
import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import { http } from '@/server/http'
import type { HomeIndexData, HotKeyWord } from '@/server/types/home'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** an Android patient has been told why the app asks for the position */
    xiaoMiModel: boolean
  }
}

/**
 * Loads the home page, anew each time it comes into view: first what it begins with, then all the rest together.
 * `showDoctors` is called when the patient's place is known or refused.
 */
export function useHomePass(showDoctors: () => void) {
  const home = shallowRef<HomeIndexData>()
  const hotWords = ref<HotKeyWord[]>([])
  /** the patient's place as JSON text, as the clinic's lists take it */
  const local = ref('{}')
  /** why there is nothing to see */
  const trouble = ref<'offline' | 'failed'>()

  const latest = useLatest()
  let askedForPlace = false

  async function getHomeData(): Promise<void> {
    if (!globalData.isConnected) {
      trouble.value = 'offline'
      await latest(network.reached)
    }
    trouble.value = undefined
    trackOnce('pageStatusIndexFirstCall')
    try {
      const header = globalData.isIos ? undefined : { oaid: globalData.oaid }
      home.value = await latest(http.get(homeSearchApi.famousDoctornfo, undefined, { header }))
    } catch {
      trouble.value = 'failed'
      return
    }
    // The doctors come also without this answer.
    await latest(http.get(videoConsultApi.getVideoServiceInfoApi).catch(() => undefined))
    void judgeLocation()
  }

  /** Asks for the place once in the page's life; the doctors follow, whatever the answer. */
  async function judgeLocation(): Promise<void> {
    if (!askedForPlace) {
      askedForPlace = true
      if (await mayAskForPlace()) {
        await getLocation()
        void loadHotWords()
      }
    }
    showDoctors()
    void countClinicDoctors()
  }

  /** An Android patient hears the reason before the phone asks; iOS gives it itself. */
  async function mayAskForPlace(): Promise<boolean> {
    if (globalData.isIos || storage.get('xiaoMiModel')) return true
    storage.set('xiaoMiModel', true)
    const { confirm } = await showModal({
      content: '青禾需要获取您的位置，以便根据您的位置查找附近的中医医院及医生',
    })
    if (!confirm) storage.set('LOCATION_ACCESS_STATUS', 0)
    return confirm
  }

  async function getLocation(): Promise<void> {
    trackOnce('pageStatusIndexSetLocation')
    trackOnce('pageStatusIndexSetLocationPeriod', {
      startProjectId: 'pageStatusIndexOnShow',
      endProjectId: 'pageStatusIndexSetLocation',
    })
    local.value = JSON.stringify((await getLocationFn()).local)
    trackOnce(local.value === '{}' ? 'pageStatusIndexLocationReject' : 'pageStatusIndexLocationAgree')
  }

  async function loadHotWords(): Promise<void> {
    const reply = await http
      .post(homeSearchApi.getHotSearchKey, { local: local.value })
      .catch(() => undefined)
    if (reply?.hotSearchKeyList) hotWords.value = reply.hotSearchKeyList
  }

  /** The clinic counts how many patients have doctors around whom they can visit. */
  async function countClinicDoctors(): Promise<void> {
    const around = { local: local.value, bigDataPageName: 'index' }
    const reply = await http.post(homeSearchApi.meetDoctorList, around).catch(() => undefined)
    if (reply?.result && getTicket()) simplePvClick('indexWorkRoomBannerExist')
  }

  return { home, hotWords, local, trouble, getHomeData }
}
