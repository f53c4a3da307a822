import { watch, type Ref } from 'vue'
import { globalData } from '@/app/globalData'
import type { FilterSelection } from '@/components/doctor-filter/filterSelection'
import { useLatest } from '@/runtime/use/useLatest'
import { usePagedList, type PagedList } from '@/runtime/use/usePagedList'
import { searchApi } from '@/server/endpoints/search'
import { http } from '@/server/http'
import type { DoctorListItem } from '@/server/types/doctor'

/** The activity whose doctors take no money, and what its consultations cost in the search's own terms. */
const activity = { activityNum: 85, priceType: 14 }

const ENOUGH = 20
const MOST_CALLS = 3

/** The doctors who consult for free. Pages may be short: up to three follow each other, until there is enough to read. */
export function useFreeDoctors(selection: Ref<FilterSelection>): PagedList<DoctorListItem> {
  const latest = useLatest()
  /** how many doctors each page of the present round brought */
  let round: number[] = []

  const list = usePagedList<DoctorListItem>({
    size: ENOUGH,
    id: ({ doctorId }) => doctorId,
    async load(pageNo, pageSize) {
      if (pageNo === 1) round = []
      const { departmentId, diseaseId, area, doctorTitle } = selection.value
      const local = Object.keys(globalData.local).length ? JSON.stringify(globalData.local) : ''
      const { result = [], hasNextPage } =
        (await latest(
          http.post(searchApi.doctorList, {
            ...activity,
            office: departmentId,
            disease: diseaseId,
            area,
            title: doctorTitle,
            pageNo,
            pageSize,
            local,
          }),
        )) ?? {}
      round.push(result.length)
      return { rows: result, hasNext: hasNextPage }
    },
  })

  watch(
    () => list.loading,
    isLoading => {
      if (isLoading) return
      const before = round.slice(0, -1).reduce((sum, count) => sum + count, 0)
      if (!list.failed && !list.finished && round.length < MOST_CALLS && before < ENOUGH) void list.loadMore()
      else round = []
    },
    { flush: 'sync' },
  )

  void list.loadMore()
  return list
}
