/*
 * Holds what the ranking page shows: the open board, a filter for each board, the search text and
 * the paged doctors that follow from them. `titles` supplies the `rankId` of each board and then
 * starts the doctors' list. After that `open`, `narrow` and `search` change the state first and
 * restart the list through `startOver`, because `load` reads board, filter and text only when it
 * runs.
 */
import { computed, reactive, ref, shallowRef } from 'vue'
import { globalData } from '@/app/globalData'
import { replaceImgUrl } from '@/app/webAddresses'
import type { ShelfChoice } from '@/components/ranking/shelf'
import { systemInfo } from '@/runtime/device'
import { scrollPage } from '@/runtime/layout'
import type { ShareCard } from '@/runtime/pages'
import type { Routes } from '@/runtime/route'
import { useBus } from '@/runtime/use/useBus'
import { usePagedList } from '@/runtime/use/usePagedList'
import { useRecord } from '@/runtime/use/useRecord'
import { goldenRankingApi } from '@/server/endpoints/goldenRanking'
import { http } from '@/server/http'
import type { RankDoctor } from '@/server/types/ranking'
import { boardFor, type BoardType } from '../boards'

/** What a board shows. Empty texts stand for no limit. */
interface Filter {
  rankId: string
  area: string
  department: string
  /** as the patient chose it; "不限" too */
  departmentName: string
}
const noFilter = (): Filter => ({ rankId: '', area: '', department: '', departmentName: '' })

/** This year's golden ranking. Each board keeps its own filters. */
export function useGoldenRanking(query: Routes['pages/goldenJuJingRank/index'], seen: () => void) {
  const board = ref(boardFor(query.rankType))
  const filters = reactive<Record<BoardType, Filter>>({ 3: noFilter(), 4: noFilter(), 5: noFilter() })
  // This is the open board's own object, not a copy, so a write to its fields stays with that
  // board when another is opened.
  const filter = computed(() => filters[board.value])
  /** what the patient searches the board for; missing while they don't */
  const text = ref<string>()
  const shareCard = shallowRef<Omit<ShareCard, 'path'>>({ title: '金橘井中医百强榜' })

  const doctors = usePagedList<RankDoctor>({
    size: 15,
    id: ({ doctorId }) => doctorId,
    async load(pageNum, pageSize) {
      // Somebody who has typed nothing yet has found nothing yet.
      if (text.value === '') return { rows: [], total: 0 }
      const { rankId, area, department } = filter.value
      // While nobody searches, `text` is undefined and goes out as an empty `query`.
      const asked = { rankId, area, department, query: text.value ?? '', pageNum, pageSize }
      const reply = await http.get(goldenRankingApi.goldenJJRankDoctors, {
        ...asked,
        fast: '',
        local: JSON.stringify(globalData.local),
        deviceId: systemInfo().deviceId,
        fromSuggestion: query.fromSuggestion ?? 'false',
      })
      const { pager, shareWechatText, shareImgUrl } = reply ?? {}
      // A reply without a share text leaves the former card in place.
      if (shareWechatText)
        shareCard.value = { title: shareWechatText, imageUrl: replaceImgUrl(shareImgUrl ?? '') }
      // Called once the first page has arrived, so a new board, filter or search calls it again,
      // while further pages, failed requests and an empty search box don't.
      if (pageNum === 1) seen()
      return { rows: pager?.result ?? [], total: pager?.totalNum ?? 0 }
    },
  })
  useBus('UPDATE_FAVORITE', ({ doctorId, status }) => {
    // Compared as strings, so that a numeric id and its text form still match.
    const doctor = doctors.rows.find(doctor => String(doctor.doctorId) === String(doctorId))
    if (doctor) doctor.collected = status === 1
  })

  const titles = useRecord(async () => {
    const reply = (await http.get(goldenRankingApi.goldenJJRankTitle, { timeGroup: '2025' })) ?? {}
    // Ids become strings here because `skill` compares them strictly with the `rankId` of a
    // filter.
    const all = (reply.rankTitleList ?? []).map(title => ({ ...title, labelId: String(title.labelId) }))
    // The first title of a type gives the board its default; a type without titles gets an empty
    // id.
    const idOf = (type: BoardType) => all.find(({ rankType }) => rankType === type)?.labelId ?? ''
    for (const type of [3, 4, 5] as const) filters[type].rankId = idOf(type)
    // Must follow the loop, which would overwrite it. With `rankType` 4 and `rankId` 12, board 4
    // opens on 12, while 3 and 5 keep their defaults.
    if (query.rankId) filters[boardFor(query.rankType)].rankId = query.rankId
    void doctors.restart()
    const departments = all
      .filter(({ rankType }) => rankType === 4)
      .map(({ labelId, labelName }): ShelfChoice => ({ id: labelId, label: labelName }))
    return { departments, searchHint: reply.searchDefaultStr ?? '' }
  })

  const choices = useRecord(rankId => http.get(goldenRankingApi.filters, { rankId }), {
    of: () => filter.value.rankId || undefined,
  })

  function startOver(): void {
    // Nothing is lost by skipping the restart: `titles` starts the list itself when it arrives,
    // with whatever state holds by then.
    void scrollPage({ duration: 0 })
    // Until the boards are known, their doctors can't be asked for.
    if (titles.data) void doctors.restart()
  }

  function open(type: BoardType): void {
    board.value = type
    startOver()
  }

  function narrow(change: Partial<Filter>): void {
    Object.assign(filter.value, change)
    startOver()
  }

  /** Searches the whole board; without a text the patient is done with it. */
  function search(words?: string): void {
    text.value = words
    // `rankId` stays, so the search keeps to the open board. Undefined or empty words leave the
    // filters alone.
    if (words) Object.assign(filter.value, { area: '', department: '', departmentName: '' })
    startOver()
  }

  /** The department whose own board is open. */
  const skill = computed(() => {
    const { rankId } = filter.value
    // Empty on boards 3 and 5, before the titles are there, and for a `rankId` that isn't among
    // the departments.
    return (board.value === 4 && titles.data?.departments.find(({ id }) => id === rankId)?.label) || ''
  })

  return reactive({
    board,
    filter,
    skill,
    text,
    titles,
    choices,
    doctors,
    shareCard,
    open,
    narrow,
    search,
  })
}
