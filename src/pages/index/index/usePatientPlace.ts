import { ref } from 'vue'
import { trackOnce } from '@/analytics/pageStatus'
import { globalData } from '@/app/globalData'
import { getLocationFn } from '@/app/location'
import { showModal } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { whenAtRest } from '@/runtime/idle'
import { storage } from '@/runtime/storage'
import { homeApi } from '@/server/endpoints/home'
import { http } from '@/server/http'
import type { HotKeyWord } from '@/server/types/home'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** an Android patient has been told why the app asks for the position */
    xiaoMiModel: boolean
  }
}

/** Where the patient is, and what people search for there. */
export function usePatientPlace() {
  const page = usePage()
  /** JSON text, as the clinic's lists take it */
  const local = ref('{}')
  const hotWords = ref<HotKeyWord[]>([])
  let answer: Promise<void> | undefined

  /** Asks once in the page's life. Completes with the patient's answer, whatever it is. */
  const judgeLocation = (): Promise<void> => (answer ??= ask())

  async function ask(): Promise<void> {
    if (!(await mayAsk())) return
    await getLocation()
    void whenAtRest().then(loadHotWords)
  }

  /** An Android patient hears the reason before the phone asks; iOS gives it itself. */
  async function mayAsk(): Promise<boolean> {
    if (globalData.isIos || storage.get('xiaoMiModel')) return true
    storage.set('xiaoMiModel', true)
    const { confirm } = await showModal(page, {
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
    const reply = await http.post(homeApi.getHotSearchKey, { local: local.value }).catch(() => undefined)
    if (reply?.hotSearchKeyList) hotWords.value = reply.hotSearchKeyList
  }

  return { local, hotWords, judgeLocation }
}
