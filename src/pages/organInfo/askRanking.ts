/*
 * Sends the page number as both pageNo and pageNum; an empty reply becomes no rows and a total of
 * 0.
 */
import { hereText } from '@/app/location'
import { hospitalsApi } from '@/server/endpoints/hospitals'
import { http } from '@/server/http'

/** One page of a ranking of hospitals. */
export async function askRanking(rankId: string, page: number, pageSize: number) {
  const asked = { rankId, pageNo: page, pageNum: page, pageSize, local: await hereText() }
  const { result = [], totalNum = 0, rankType } = (await http.post(hospitalsApi.rankDataById, asked)) ?? {}
  return { rows: result, total: totalNum, rankType }
}
