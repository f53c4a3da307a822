import { QUICK_ENTRY_CLICK } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { openPage } from '@/app/openPage'
import { getRouteInfo } from '@/app/routeInfo'
import { useWayOn } from '@/runtime/use/useWayOn'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { http } from '@/server/http'

interface QuickOrder {
  doctorId?: string
  bigDataTrackPath?: string
}

/** Clients in which a patient may have begun a quick consultation. */
const clients: Partial<Record<number, string>> = { 0: '青禾中医微信小程序', 1: '青禾中医App' }

/** The way from a page into the quick consultation, or back into the one under way. */
export function useOnQuickOrder() {
  const { isHere } = useWayOn()

  /** Names the client in which the patient has to go on; nothing opens then. */
  return async ({ doctorId = '', bigDataTrackPath = '' }: QuickOrder = {}): Promise<string> => {
    const status = await http
      .get(quickOrdersApi.homePageBtnStatus, { bigDataTrackPath })
      .catch(() => undefined)
    if (!status || !(await isHere())) return ''
    const client = clients[status.multiFlag ?? -1]
    if (client && !status.consultingOrder) return client

    sensorTrack(QUICK_ENTRY_CLICK, {
      jump_url: 'pages/inquiry/quickOrder/aiGuidance',
      quickentry_name: '快速入口-快速问诊',
      quickentry_click_url: getRouteInfo().url,
    })
    const name = status.consultingOrder ? 'chatingList' : 'aiGuidance'
    void openPage(`pages/inquiry/quickOrder/${name}`, { doctorId, bigDataTrackPath })
    return ''
  }
}
