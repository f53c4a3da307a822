/*
 * Translates the state of the doctor search into analytics events. An answered first page is
 * reported by a watcher, and the rest when the screen calls one of the returned functions. Filter
 * names are looked up at the moment of an event, with default words while a record hasn't loaded,
 * whereas the referrer is settled once at setup. `countFilter` has to run before the new selection
 * is applied, because it compares that with the one in `doctors`.
 */
import { computed, ref, watch } from 'vue'
import { countHitAbout, countHit } from '@/analytics/clicks'
import { CHOOSE_DEPARTMENT, CLICK_LOCATION, CLICK_SEARCH_RESULT, VIEW_DOCTOR_LIST } from '@/analytics/events'
import { CHOOSE_DEPARTMENT_ENTRY, CLICK_LOCATION_ENTRY, SEARCH_TYPE } from '@/analytics/labels'
import { sensorTrack, type Properties } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { globalData } from '@/app/globalData'
import { getRouteInfo } from '@/app/routeInfo'
import { countDoctorTap } from '@/components/doctor-card/countDoctorTap'
import { servicesInEvents } from '@/components/doctor-card/servicesInEvents'
import { conditionText, type ConditionGroup } from '@/components/doctor-filter/conditions'
import {
  findNode,
  hasConditions,
  type FilterName,
  type FilterSelection,
} from '@/components/doctor-filter/filterSelection'
import { usePage } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import type { ClinicRecord } from '@/runtime/use/useRecord'
import type { DoctorListItem } from '@/server/types/doctor'
import type { DepartmentNode } from '@/store/search'
import type { SearchLaunch } from './launch'
import type { DoctorSearch } from './useDoctorSearch'

/**
 * A tab without an entry here isn't counted by `countTab`.
 */
const tabClicks: Partial<Record<FilterName, string>> = {
  department: 'doctorListPageSearchBySkill',
  disease: 'doctorListPageSearchByDisease',
  region: 'doctorListPageSearchByArea',
}

/**
 * A keyword must equal one of these exactly: '国医大师' gives the referrer '首页-国医大师', but '国医大师 针灸'
 * doesn't match.
 */
const honours = ['国医大师', '岐黄学者', '全国名中医', '名医传承专家', '省级名中医', '国务院特殊津贴']

/** Where the patient was before: what they tapped there, or what the page is called. */
function referrerOf(query: Routes['pages/home/search/search']): string {
  const tapped = sensorUtilFactory.getPreClickArea()
  if (tapped) return tapped
  const { sensorType = '', keyword = '' } = query
  // A listed `sensorType` takes precedence, and the keyword isn't looked at then.
  const entry = ['SELECTED_DOCTOR', 'INQUIRY', 'APPOINTMENT'].includes(sensorType)
    ? CHOOSE_DEPARTMENT_ENTRY[sensorType]
    : honours.find(honour => honour === keyword)
  if (entry) return `首页-${entry}`
  const { zh_referrer, referrer } = getRouteInfo()
  return zh_referrer || referrer
}

/**
 * These records may still be without data when an event is sent; the lookups then work on empty
 * lists.
 */
interface Names {
  departments: ClinicRecord<readonly DepartmentNode[]>
  diseases: ClinicRecord<readonly DepartmentNode[]>
  conditions: ClinicRecord<ConditionGroup[]>
}

/** Tells the clinic and its analytics what patients search for, how they narrow it, and whom they choose. */
export function useSearchReports(doctors: DoctorSearch, launch: SearchLaunch, names: Names) {
  const { query } = usePage('pages/home/search/search')
  // Read once, so later taps on this page don't change the referrer of its list events.
  const referrer = referrerOf(query)
  const keywordType = ref<string>(SEARCH_TYPE.ORIGIN)

  // Only the first chosen label is reported. It is '' until the clinic's reply has brought the
  // labels, even if the launch already chose one.
  const label = computed(() => doctors.labels.find(({ id }) => id === doctors.chosenLabels[0])?.label ?? '')
  // Gives '' for no id and undefined for an unknown one; `filtersOf` replaces both with the tab's
  // default words.
  const nameOf = (tree: ClinicRecord<readonly DepartmentNode[]>, id: string) =>
    id && findNode(tree.data ?? [], id)?.name
  const conditionOf = (selection: FilterSelection, name: ConditionGroup['name']) =>
    conditionText(names.conditions.data ?? [], name, selection[name])

  /** How the filters stand, in the words of their tabs. */
  const filtersOf = (selection: FilterSelection): Properties => ({
    sub_department_name: nameOf(names.departments, selection.departmentId) || '按科室找',
    disease_name: nameOf(names.diseases, selection.diseaseId) || '按疾病找',
    area: selection.areaName || '全国',
    title_level: conditionOf(selection, 'doctorTitle'),
    price: conditionOf(selection, 'priceType'),
    filter_label: label.value,
  })

  // `if_screen` looks at the selection alone: department '12' makes it true, a chosen label by
  // itself doesn't.
  const list = (): Properties => {
    const { selection, text } = doctors
    const { departmentId, diseaseId, area } = selection
    return {
      ...filtersOf(selection),
      view_doctor_list_referrer: referrer,
      if_search: Boolean(text),
      keyword: text,
      keyword_type: keywordType.value,
      if_screen: Boolean(departmentId || diseaseId || area) || hasConditions(selection),
    }
  }

  // Follows the count of answers, so a repeated search with the same result is reported too. The
  // callback runs after `load` has taken over the labels of the reply, which `filter_label` needs.
  watch(
    () => doctors.answers,
    () => sensorTrack(VIEW_DOCTOR_LIST, list()),
  )

  // At most one access is counted, and words come before a department or disease. The raw query is
  // read here, so a department of '-1' counts as well.
  if (launch.text) countHitAbout('doctorListPageAccess', 'indexPageFamousDoctor')
  else if (query.departmentId) countHitAbout('doctorListPageAccess', 'indexPageFindByDoctor')
  else if (query.diseaseId) countHitAbout('doctorListPageAccess', 'indexPageFindByDisease')

  /** For words that are searched for from now on. */
  const setKeywordType = (type: string) => (keywordType.value = type)

  function countTab(tab: FilterName): void {
    const click = tabClicks[tab]
    if (click) countHit(click)
  }

  /** Also for a tap on a label, which leaves the filters as they are. */
  function countFilter(selection: FilterSelection = doctors.selection): void {
    // For a tap on a label both sides are the same selection, so no change of place is sent. Going
    // from no region to 北京 reports '全国' first and '北京' last.
    if (selection.area !== doctors.selection.area) {
      sensorTrack(CLICK_LOCATION, {
        scene_name: CLICK_LOCATION_ENTRY[query.sensorType ?? ''] ?? '',
        change_frist_location: doctors.selection.areaName || '全国',
        change_last_location: selection.areaName || '全国',
      })
    }
    sensorTrack(CHOOSE_DEPARTMENT, {
      ...filtersOf(selection),
      entrance_click: CHOOSE_DEPARTMENT_ENTRY[query.sensorType ?? ''] ?? '',
      doc_consult: selection.serviceType ? conditionOf(selection, 'serviceType') : '',
      doc_online_state: selection.onlineDoctor ? '在线问诊' : '不限',
    })
  }

  function countSight(doctor: DoctorListItem, place: number): void {
    sensorTrack('search_selected_doctor_sort_exposure', {
      ...list(),
      ...(!doctors.text && { keyword_type: '' }),
      doctor_id: doctor.doctorId,
      search_selected_doctor_sort: place,
      doctor_recommend_score_exposure: doctor.doctorScore,
      ...servicesInEvents(doctor),
    })
  }

  function countDoctor({ doctorId }: DoctorListItem, place: number): void {
    sensorUtilFactory.setPre('找医生列表页医生卡片', { selected_doctor_sort: place })
    sensorTrack(CLICK_SEARCH_RESULT, {
      keyword: doctors.text,
      keyword_type: keywordType.value,
      result_number: doctors.list.total,
      tab_name: label.value,
      doctorId,
    })
  }

  /** A tap anywhere on a doctor's card. */
  function countChoice(doctor: DoctorListItem): void {
    const { departmentId, diseaseId, area, doctorTitle, priceType } = doctors.selection
    // Empty ids and an empty list of labels become undefined, while `title` and `priceType` are
    // passed on as they stand.
    const filters = {
      office: departmentId || undefined,
      disease: diseaseId || undefined,
      area: area || undefined,
      title: doctorTitle,
      priceType,
      fastFilterLabel: doctors.chosenLabels.length ? doctors.chosenLabels : undefined,
    }
    const local = JSON.stringify(globalData.local)
    countDoctorTap(doctor, { page: '找专家列表页', local, query: doctors.text, filters })
  }

  return { setKeywordType, countTab, countFilter, countSight, countDoctor, countChoice }
}

export type SearchReports = ReturnType<typeof useSearchReports>
