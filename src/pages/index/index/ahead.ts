import { globalData } from '@/app/globalData'
import { network } from '@/app/startUp'
import { ahead } from '@/runtime/ahead'
import { homeApi } from '@/server/endpoints/home'
import { http } from '@/server/http'

/** What the home page begins with. Without a network it is asked for when that comes. */
export const askHome = ahead('pages/index/index', async () => {
  if (!globalData.isConnected) await network.reached
  const header = globalData.isIos ? undefined : { oaid: globalData.oaid }
  return http.get(homeApi.indexData, undefined, { header })
})
