import { computed, reactive, ref, shallowRef, watch, type Ref } from 'vue'
import { globalData } from '@/app/globalData'
import { hideLoading, showLoading } from '@/runtime/feedback'
import { onHide, onShow, usePage } from '@/runtime/hooks'
import { usePagedList } from '@/runtime/use/usePagedList'
import type { ClinicRecord } from '@/runtime/use/useRecord'
import { searchApi } from '@/server/endpoints/search'
import { http } from '@/server/http'
import type { DoctorListItem } from '@/server/types/doctor'
import type { FindByItem, HomeIndexData } from '@/server/types/home'

/** The search has the others. */
const MOST_DOCTORS = 50

const anyDepartment: FindByItem = { depId: '-1', depLabel: '不限' }
const moreDepartments: FindByItem = { depId: '', depLabel: '更多' }

export type SelectedDoctors = ReturnType<typeof useSelectedDoctors>

/** The doctors at the end of the home page, by department. They stay when the page comes into view again. */
export function useSelectedDoctors(home: ClinicRecord<HomeIndexData>, local: Ref<string>) {
  const departments = shallowRef<FindByItem[]>([])
  const depId = ref(anyDepartment.depId)
  const depLabel = computed(
    () => departments.value.find(item => item.depId === depId.value)?.depLabel ?? anyDepartment.depLabel,
  )
  /** tells the clinic's counts the first sight of the list from what the patient asked for */
  let bigDataPageName = 'useless'

  watch(
    () => home.data,
    reply => {
      const items = reply?.department?.items ?? []
      if (items.length || !departments.value.length) {
        departments.value = [anyDepartment, ...items, moreDepartments]
      }
    },
  )

  const list = usePagedList<DoctorListItem>({
    id: ({ doctorId }) => doctorId,
    async load(pageNo, pageSize) {
      const query = { pageNo, pageSize, local: local.value, office: depId.value, bigDataPageName }
      bigDataPageName = 'useless'
      const header = { channel: String(globalData.platformChannel) }
      const { result = [], totalNum = 0 } = (await http.post(searchApi.doctorList, query, { header })) ?? {}
      const hasNext = result.length > 0 && pageNo * pageSize < Math.min(totalNum, MOST_DOCTORS)
      return { rows: result, total: totalNum, hasNext }
    },
  })

  /** whether the first doctors have come, or why not is known */
  const isAnswered = computed(() => list.rows.length > 0 || list.finished || list.failed)

  /** Loads the first doctors, unless they are there. */
  function show(): void {
    if (list.rows.length || list.loading) return
    bigDataPageName = 'index'
    void list.refresh()
  }

  const page = usePage()
  /** another department was tapped, and its doctors are on their way */
  let isChanging = false
  const sayWait = () => isChanging && showLoading({ title: '加载中' })
  // The note is the app's: it must not lie over the pages that the patient opens meanwhile.
  onShow(sayWait)
  onHide(() => isChanging && hideLoading())

  async function choose(department: string): Promise<void> {
    depId.value = department
    isChanging = true
    sayWait()
    await list.refresh()
    // Another department was tapped meanwhile.
    if (list.loading) return
    if (page.shown) hideLoading()
    isChanging = false
    // Those who are still in sight belong to the former one.
    if (list.failed) list.rows = []
  }

  return reactive({ departments, depId, depLabel, list, isAnswered, show, choose })
}
