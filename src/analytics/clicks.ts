import { type ClickRecord, reportsApi } from '@/server/endpoints/reports'
import { http } from '@/server/http'
import { setBigData } from '@/server/tracking/marks'
import { throttle } from '@/utils/timing'

/** Counts a hit, which is a visit or a tap, under its project id. */
export const countHit = (projectId: string): void => void http.get(reportsApi.simplePvClick, { projectId })

/** Counts a hit with just the fields given. */
export const countHitWith = (record: ClickRecord): void => void http.post(reportsApi.commonPvClick, record)

/** Under which name the clinic keeps what a hit was about. */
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
 * Counts a hit and what it was about. `extra` is the department of a doctor on the home page, or the name of
 * a condition that the patient chose in the search.
 */
export function countHitAbout(projectId: string, value?: string | number, extra?: string): void {
  const name = projectId === 'doctorListPageAccessSelect' ? extra : valueNames[projectId]
  countHitWith({
    projectId,
    ...(name && { [name]: value }),
    ...(projectId === 'indexPageDoctorListClick' && { skill: extra }),
  })
}

/** Counts a hit with every usual field, empty where none is given. */
export const countHitInFull = (fields: ClickRecord): void =>
  countHitWith({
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
 * those that bear a tracking id: `<section @click.stop="noteTapOrigin"><a data-big-data="…">`.
 */
export const noteTapOrigin = throttle((event: Event) => setBigData(markOf(event, 'data-big-data')), 800)

/** Counts taps on elements inside that bear a `data-type`. */
export const countMarkedTap = throttle((event: Event) => {
  const type = markOf(event, 'data-type')
  if (type === '3') countListTap(type)
  else if (type) countHomeTap(type)
}, 800)

/** Counts taps on the doctor search. The first one after coming from the home page counts there. */
export function searchTapCounter(fromHome: boolean): (event: Event) => void {
  return throttle((event: Event) => {
    const type = markOf(event, 'data-type')
    if (fromHome) countHomeTap(21)
    else if (type && type !== '3') countListTap(type)
    fromHome = false
  }, 800)
}

/** What is tapped or seen on the home page. */
export const indexConversion = { showDoctorList: '12', switchTab: '17' } as const

export const countHomeTap = (type: number | string): void =>
  void http.get(reportsApi.wechatIndexClick, { type })

export const countListTap = (type: number | string): void => void http.get(reportsApi.listDataTrack, { type })

let readyAt = 0

/** A page begins to load its main content. */
export function setReadyTimestamp(): void {
  readyAt = Date.now()
}

/** The content is drawn. */
export const reportPageDrawn = (extra: object = {}): void =>
  void http.get(reportsApi.pageCompleted, { cost: Date.now() - readyAt, ...extra })
