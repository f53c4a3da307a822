/*
 * Loads the rankings, then the doctors of the open one page by page. `rankId` and `city` are
 * shared state that the page loader reads for each request, so they must be set before the list
 * restarts. The first restart follows the loading of the rankings, later ones come from `open` and
 * `choose`.
 */
import { computed, reactive, ref } from 'vue'
import { hereText } from '@/app/location'
import { scrollPage } from '@/runtime/layout'
import { usePagedList } from '@/runtime/use/usePagedList'
import { useRecord } from '@/runtime/use/useRecord'
import { rankingsApi } from '@/server/endpoints/rankings'
import { http } from '@/server/http'
import type { GoodDoctor } from '@/server/types/ranking'

/** The rankings of good doctors, and who is in the open one, in all cities or in one. */
export function useGoodDoctors(wantedId = '') {
  const rankId = ref('')
  const city = ref('')

  const doctors = usePagedList<GoodDoctor>({
    size: 15,
    id: ({ doctorId }) => doctorId,
    async load(pageNum, pageSize) {
      const local = await hereText()
      const asked = { rankId: rankId.value, area: city.value, pageNum, pageSize, local }
      const { pager } = (await http.post(rankingsApi.doctors, asked)) ?? {}
      // A reply without a pager counts as an empty page with a total of 0.
      return { rows: pager?.result ?? [], total: pager?.totalNum ?? 0 }
    },
  })

  function open(id: string): Promise<void> {
    rankId.value = id
    // Another ranking starts without a city; `choose` also does the restart, so a second one here
    // would be superfluous.
    return choose('')
  }

  function choose(area: string): Promise<void> {
    city.value = area
    void scrollPage({ duration: 0 })
    return doctors.restart()
  }

  const rankings = useRecord(async () => {
    const { doctorRankList = [], updateText } = (await http.post(rankingsApi.ranks, { rankType: 12 })) ?? {}
    // Without rankings `rankId` stays as it is and no doctors are asked for.
    if (!doctorRankList.length) return
    const ranks = doctorRankList.map(({ rankId, rankName }) => ({ id: String(rankId), label: rankName }))
    // Ids were turned into strings above so that they can equal `wantedId`. If that is '' or not
    // in the list, the first ranking opens.
    rankId.value = (ranks.find(({ id }) => id === wantedId) ?? ranks[0]).id
    void doctors.restart()
    return { ranks, updateText }
  })

  const info = useRecord(rankId => http.post(rankingsApi.info, { rankId }), {
    of: () => rankId.value || undefined,
  })

  return reactive({
    rankings,
    rankId,
    name: computed(() => rankings.data?.ranks.find(({ id }) => id === rankId.value)?.label ?? ''),
    city,
    info,
    doctors,
    open,
    choose,
  })
}
