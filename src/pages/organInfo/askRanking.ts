import { hereText } from '@/app/location'
import { organDutyApi } from '@/server/endpoints/organDuty'
import { http } from '@/server/http'

/** One page of a ranking of hospitals. */
export async function askRanking(rankId: string, page: number, pageSize: number) {
  const asked = { rankId, pageNo: page, pageNum: page, pageSize, local: await hereText() }
  const { result = [], totalNum = 0, rankType } = (await http.post(organDutyApi.rankDataById, asked)) ?? {}
  return { rows: result, total: totalNum, rankType }
}
