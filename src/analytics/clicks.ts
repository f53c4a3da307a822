import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { reportApi, type ClickRecord } from '@/server/endpoints/reports'
import { http } from '@/server/http'
import { setBigData } from '@/server/tracking/marks'
import { throttle } from '@/utils/timing'

/** Counts a visit or a tap under its project id. */
export const simplePvClick = (projectId: string): void =>
  void http.get(reportApi.simplePvClick, { projectId })

/** Counts a visit or a tap with just the fields given. */
export const commonPvClickOptimize = (record: ClickRecord): void =>
  void http.post(reportApi.commonPvClick, record)

/** Under which name the clinic keeps what a visit or a tap was about. */
const valueNames: Partial<Record<string, string>> = {
  indexPageFindBySkillWithSkill: 'skill',
  indexPageDoctorListFindBySkillWithSkill: 'skill',
  SearchPageFindBySkillWithSkill: 'skill',
  SearchPageFindByDiseaseWithDisease: 'skill',
  findDoctorBySkillPageMenuClickWithSkill: 'skill',
  findDoctorBySkillPageSubMenuClickWithSkill: 'skill',
  indexPageFindByDiseaseWithDisease: 'disease',
  findDoctorByDiseasePageMenuClick: 'disease',
  findDoctorByDiseasePageSubMenuClick: 'disease',
  indexPageDoctorListClick: 'index',
  indexPageDoctorListConsultClick: 'index',
  indexPageDoctorListAppointmentClick: 'index',
  doctorListPageDoctorListClick: 'index',
  doctorListPageDoctorListAppointmentClick: 'index',
  doctorListPageDoctorListConsultClick: 'index',
  doctorListPageAccess: 'bigDataTrackPath',
  doctorDetailPageAccess: 'bigDataTrackPath',
}

/**
 * Counts a visit or a tap and what it was about. `extra` is the department of a doctor on the home page, or the name of
 * a condition that the patient chose in the search.
 */
export function commonPvClick(projectId: string, value?: string | number, extra?: string): void {
  const name = projectId === 'doctorListPageAccessSelect' ? extra : valueNames[projectId]
  commonPvClickOptimize({
    projectId,
    ...(name && { [name]: value }),
    ...(projectId === 'indexPageDoctorListClick' && { skill: extra }),
  })
}

/** The same with every usual field, empty where none is given. */
export const commonPvClickFn = (fields: ClickRecord): void =>
  commonPvClickOptimize({
    skill: '',
    disease: '',
    bigDataEnterType: '',
    bigDataTrackPath: '',
    title: '',
    price: '',
    index: 0,
    targetId: '',
    bigdataActId: '',
    city: '',
    ...fields,
  })

/** What the tapped element, or one around it, says under the attribute; up to the element that listens. */
function markOf(event: Event, attribute: string): string {
  const { target, currentTarget } = event
  const marked = target instanceof Element ? target.closest(`[${attribute}]`) : null
  const inside = marked && currentTarget instanceof Element && currentTarget.contains(marked)
  return (inside && marked.getAttribute(attribute)) || ''
}

/**
 * Notes where the patient comes from, for the requests of the page that the tap opens. Listens on an element around
 * those that bear a tracking id: `<section @click.stop="eventTrackingClick"><a data-big-data="…">`.
 */
export const eventTrackingClick = throttle((event: Event) => setBigData(markOf(event, 'data-big-data')), 800)

/** Counts taps on elements inside that bear a `data-type`. */
export const trackingClickFn = throttle((event: Event) => {
  const type = markOf(event, 'data-type')
  if (type === '3') trackListTap(type)
  else if (type) trackHomeTap(type)
}, 800)

/** Counts taps on the doctor search. The first one after coming from the home page counts there. */
export function searchTracking(fromHome: boolean): (event: Event) => void {
  return throttle((event: Event) => {
    const type = markOf(event, 'data-type')
    if (fromHome) trackHomeTap(21)
    else if (type && type !== '3') trackListTap(type)
    fromHome = false
  }, 800)
}

/** What is tapped or seen on the home page. */
export const indexConversion = { showDoctorList: '12', switchTab: '17' } as const

export const trackHomeTap = (type: number | string): void =>
  void http.get(homeSearchApi.wechatIndexClick, { type })

export const trackListTap = (type: number | string): void => void http.get(reportApi.listDataTrack, { type })

let readyAt = 0

/** A page begins to load its main content. */
export function setReadyTimestamp(): void {
  readyAt = Date.now()
}

/** The content is drawn. */
export const reportPageDrawn = (extra: object = {}): void =>
  void http.get(homeSearchApi.pageCompleted, { cost: Date.now() - readyAt, ...extra })
