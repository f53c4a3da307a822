import { reactive, ref, shallowRef } from 'vue'
import { getLocationFn } from '@/app/location'
import { allDoctors, type FilterSelection } from '@/components/doctor-filter/filterSelection'
import { scrollPage } from '@/runtime/layout'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { usePagedList, type ListPage } from '@/runtime/use/usePagedList'
import { searchApi } from '@/server/endpoints/search'
import { http } from '@/server/http'
import type { DoctorListItem, FastFilterLabel, SearchQuery, SearchReply } from '@/server/types/doctor'
import { useBreadcrumbStore } from '@/store/breadcrumb'
import { aboutSearch, fromChannel } from './aboutSearch'
import { chosenIds, namesPlace, tapped } from './fastLabels'
import type { SearchLaunch } from './launch'

/**
 * The doctors that fit a patient's words, filters and labels. Each change of these starts the list over, once. Some words
 * mean a page, not a doctor: `open` gets its address.
 */
export function useDoctorSearch(launch: SearchLaunch, open: (address: string) => void) {
  const text = ref(launch.text)
  const selection = ref(launch.selection)
  /** what the clinic offers to limit this search by, and which of it holds */
  const labels = ref<FastFilterLabel[]>([])
  const chosenLabels = ref(launch.labels)
  /** what else fits the search: cards above the doctors show it */
  const findings = shallowRef<Pick<SearchReply, 'organRank' | 'goldenJJRank'>>({})
  /** how many searches the clinic has answered */
  const answers = ref(0)
  const list = usePagedList({ load, id: ({ doctorId }) => doctorId })

  const latest = useLatest()
  const mask = useMask(20_000)
  const breadcrumb = useBreadcrumbStore()
  let { hospital, annualCard } = launch
  let loadedPage = 0

  function query(pageNo: number, pageSize: number): SearchQuery {
    const { departmentId, diseaseId, area, doctorTitle, priceType, serviceType, onlineDoctor } =
      selection.value
    return {
      ...aboutSearch(text.value),
      office: departmentId,
      disease: diseaseId,
      area,
      pageNo,
      pageSize,
      title: doctorTitle,
      priceType,
      fastFilterLabel: chosenLabels.value,
      part: launch.part,
      ...hospital,
      annualCard: annualCard ? 1 : 0,
      serviceType,
      onlineDoctor,
    }
  }

  async function load(pageNo: number, pageSize: number): Promise<ListPage<DoctorListItem>> {
    // A hospital's own list ends when a page that has come is asked for anew.
    if (pageNo === loadedPage) hospital = { organId: '', onlyOrgan: '' }
    if (pageNo === 1) {
      keepFindings({})
      if (launch.isNearby) await getLocationFn()
    }
    const asked = query(pageNo, pageSize)
    const answer = latest(http.post(searchApi.doctorList, asked, fromChannel()))
    const reply = (await answer.finally(mask.uncover)) ?? {}
    loadedPage = pageNo

    if (pageNo === 1) {
      keepFindings(reply)
      answers.value++
    }
    if (asked.query) breadcrumb.userQuery = true
    if (reply.fastFilterLabels) labels.value = reply.fastFilterLabels
    if (annualCard) {
      annualCard = false
      // The clinic has chosen the label that goes with the card.
      const [chosen] = chosenIds(labels.value)
      if (chosen) chosenLabels.value = [chosen]
    }
    if (reply.jump) open(reply.jump)
    return { rows: reply.result ?? [], total: reply.totalNum }
  }

  /** A ranking stays until another search brings one. */
  function keepFindings(reply: Partial<SearchReply>): void {
    const { organRank, goldenJJRank = findings.value.goldenJJRank } = reply
    findings.value = { organRank, goldenJJRank }
  }

  function startOver(): void {
    void scrollPage({ duration: 0 })
    void list.restart()
  }

  /** Without an id, no label holds any more. */
  function choose(id?: string): void {
    labels.value = tapped(labels.value, id)
    chosenLabels.value = chosenIds(labels.value)
  }

  /** Searches for new words among all doctors. */
  function search(words: string): void {
    text.value = words
    selection.value = allDoctors
    choose()
    mask.cover('加载中')
    startOver()
  }

  function filter(next: FilterSelection): void {
    if (JSON.stringify(next) === JSON.stringify(selection.value)) return
    selection.value = next
    if (next.area && namesPlace(chosenLabels.value)) choose()
    startOver()
  }

  function tapLabel(id: string): void {
    // The tap was meant for the former doctors.
    if (list.loading && !list.rows.length) return
    choose(id)
    if (namesPlace(chosenLabels.value)) selection.value = { ...selection.value, area: '', areaName: '' }
    mask.cover('加载中')
    startOver()
  }

  return reactive({
    text,
    selection,
    labels,
    chosenLabels,
    findings,
    answers,
    list,
    search,
    filter,
    tapLabel,
  })
}

export type DoctorSearch = ReturnType<typeof useDoctorSearch>
