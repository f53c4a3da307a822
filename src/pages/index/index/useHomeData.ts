import { ref } from 'vue'
import { trackOnce } from '@/analytics/pageStatus'
import { globalData } from '@/app/globalData'
import { network } from '@/app/startUp'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { homeApi } from '@/server/endpoints/home'
import { http } from '@/server/http'
import { askHome } from './ahead'

/** What the home page begins with. All else waits for it. */
export function useHomeData() {
  /** The phone has no network yet: the page goes on when it comes. */
  const isWaiting = ref(false)

  const quickEntries = useRecord(async () => (await http.get(homeApi.getIndexQuickEntry))?.items1 ?? [], {
    when: 'call',
  })
  const page = usePage()

  const home = useRecord(
    async () => {
      isWaiting.value = !globalData.isConnected
      if (isWaiting.value) await network.reached
      isWaiting.value = false
      trackOnce('pageStatusIndexFirstCall')
      void quickEntries.load()
      const data = await askHome(page)
      // Here it leaves before the first answer is drawn. Nobody waits for its own.
      void http.get(homeApi.getVideoServiceInfo).catch(() => undefined)
      return data
    },
    { when: 'call' },
  )

  /** Says whether it came. Where the page has come into view once more meanwhile, only the later call answers. */
  async function loadHome(): Promise<boolean> {
    return Boolean(await home.load()) && !home.loading
  }

  return { home, quickEntries, isWaiting, loadHome }
}
