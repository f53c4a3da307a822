/*
 * Finds doctors by words and filters, and supplies what surrounds the search: suggestions,
 * history, rankings, the department and disease trees, and the filter choices. A search turns the
 * request into tests for `findDoctors`, cuts one page from the result and marks the matching
 * words. Only the first page also brings hospitals, a ranking and a page to jump to, and only it
 * records the words. The history routes find that record through the same `seeker` key.
 */
import { searchApi } from '@/server/endpoints/search'
import type { FastFilterLabel, SearchQuery, SearchReply } from '@/server/types/doctor'
import type { FoundHospitals, GoldenRanking, PopularCity, SearchNotes } from '@/server/types/search'
import { markWords } from '@/utils/text'
import { area, type State, type Visit } from '../clinic.ts'
import { listItem, skillOf } from '../doctors/cards.ts'
import {
  departmentFor,
  departmentNames,
  departmentTree,
  diseaseTree,
  fieldNames,
  fieldOf,
} from '../doctors/departments.ts'
import { honours, hospitalOf, portrait, type Doctor } from '../doctors/doctor.ts'
import { foundHospital, isNamed, strongIn } from '../doctors/hospitals.ts'
import { labelTests, type Place, labels } from '../doctors/labels.ts'
import { goldenDoctors } from '../doctors/rankings.ts'
import {
  chosen,
  conditions,
  findDoctors,
  livesIn,
  matches,
  pageOf,
  placeOf,
  treats,
  type Test,
} from '../doctors/search.ts'
import type { Hospital } from '../doctors/seed/hospitals.ts'
import { nameFor, spelt, vocabulary, hotWords, pageFor } from '../doctors/words.ts'
import { pictureOf } from '../pictures/addresses.ts'

/**
 * Merged into the `State` of the clinic, so the history lives beside the other areas' data and is
 * typed wherever `State` is used.
 */
declare module '../clinic.ts' {
  interface State {
    /** what was searched for, the latest first, by `personId`, or by the installed app of somebody unknown */
    searches: Record<string, string[]>
  }
}

const MOST_KEPT = 12
const MOST_SUGGESTED = 10
/** how many of a ranking a search shows */
const FEW = 5

/** The activity whose doctors answer for nothing. */
const VOLUNTEERS = 85
/**
 * A label id like the others, but it is offered only while it is already selected; the
 * `annualCard` flag of a request is what switches it on.
 */
const ANNUAL_CARD = '41'

/**
 * A filter that the request leaves out must let everybody pass. The hospital test does so without
 * an `organId`, and the activity test does so for any activity but `VOLUNTEERS`, where `charge`
 * has to be exactly 0; a doctor without that price fails.
 */
const testsOf = (query: SearchQuery, ids: string[], here: Place): Test[] => [
  treats(query.disease),
  livesIn(query.area),
  chosen(conditions.title, query.title),
  chosen(conditions.priceType, query.priceType),
  chosen(conditions.serviceType, query.serviceType),
  chosen(conditions.onlineDoctor, query.onlineDoctor),
  ({ organId }) => !query.organId || organId === query.organId,
  ({ prices }) => query.activityNum !== VOLUNTEERS || prices.charge === 0,
  ...labelTests(ids, here),
]

/** Some labels are only offered to those for whom they mean something. */
const offeredLabels = (ids: string[], { province }: Place): FastFilterLabel[] =>
  ['7', '22', '32', '31', '10', '9', ANNUAL_CARD]
    .filter(id => ids.includes(id) || (id !== ANNUAL_CARD && (id !== '31' || province)))
    .map(id => ({ id, label: labels[id].label, ifSelect: ids.includes(id) }))

/** Hospitals that a patient's words name, or those that are strong in the department that they name. */
function hospitalsFor(state: State, text: string): FoundHospitals | undefined {
  // Hospitals named outright win, and the department is tried only when there are none. The `type`
  // tells the client which of the two kinds of list it has received.
  const named = Object.values(state.hospitals).filter(hospital => isNamed(hospital, text))
  if (named.length) return { type: 1, organs: named.map(hospital => foundHospital(state, hospital)) }

  const department = nameFor(text)
  // Words that name neither a department nor a field give undefined, so the reply has no hospital
  // list.
  if (![...departmentNames, ...fieldNames].includes(department)) return
  return {
    type: 2,
    importantDepartmentDesc: `${department}实力强的医院`,
    organs: strongIn(state, department)
      .slice(0, FEW)
      .map(hospital => foundHospital(state, hospital)),
  }
}

/** The golden ranking of the department that the patient's words name. */
function rankingFor(text: string): GoldenRanking | undefined {
  const field = departmentFor(nameFor(text))
  if (!field) return
  const rankName = `金橘井${field.department}百强榜`
  return { rankId: field.departmentId, rankType: 4, rankName, rankUrl: pictureOf('banner', rankName) }
}

/** How patients find a doctor: by words, departments, diseases, regions and conditions. */
export default area(clinic => {
  // The numeric key becomes the string `10001`, so a lookup by a string `personId` finds it.
  clinic.seed('searches', () => ({ 10001: ['失眠', '颈椎病'] }))

  clinic.post(searchApi.doctorList, ({ body, state, visitor, header }): SearchReply => {
    const { query: text = '', pageNo, annualCard } = body
    const here = placeOf(body.local)
    // The annual card replaces the chosen labels instead of joining them.
    const ids = annualCard ? [ANNUAL_CARD] : (body.fastFilterLabel ?? [])
    const doctors = findDoctors(state, {
      text,
      department: body.office,
      disease: body.disease,
      tests: testsOf(body, ids, here),
      here,
    })
    const page = pageOf(doctors, body)
    const result = page.result.map(doctor => ({
      ...listItem(state, doctor),
      description: markWords(skillOf(doctor), matches(doctor, text)),
    }))
    // The offered labels depend on the request: `31` needs a known province unless it is already
    // selected, and a selected label stays on offer so that it can be switched off.
    const reply = { ...page, result, fastFilterLabels: offeredLabels(ids, here) }
    // Later pages stop here, so scrolling on neither moves the words to the front of the history
    // again nor repeats the extras.
    if (pageNo > 1) return reply

    // The history keeps the words as typed, while the hospitals and the ranking below are looked
    // up with the result of `spelt`.
    if (text) keepSearch(state, seeker({ visitor, header }), text)
    return {
      ...reply,
      organRank: hospitalsFor(state, spelt(text)),
      goldenJJRank: rankingFor(spelt(text)),
      jump: pageFor(text),
    }
  })

  clinic.get(searchApi.suggestion, ({ query, state }) => {
    const text = spelt(query.query ?? '')
    const names = Object.values(state.doctors).map(({ name }) => name)
    // The check on `text` matters because every string includes the empty one. Words with an
    // earlier match come first: for 椎, 椎间盘 at 0 precedes 颈椎病 at 1. Ties keep the order of the
    // sources: vocabulary, honours, names. The cut to `MOST_SUGGESTED` comes before the hits are
    // counted, so at most ten searches run.
    const found = [...vocabulary, ...honours, ...names]
      .filter(word => text && word.includes(text))
      .sort((a, b) => a.indexOf(text) - b.indexOf(text))
    const organ = Object.values(state.hospitals).find(hospital => isNamed(hospital, text))
    return {
      suggestions: found.slice(0, MOST_SUGGESTED).map(word => ({
        query: markWords(word, [text]),
        hit: findDoctors(state, { text: word }).length,
      })),
      matchedOrgan: Boolean(organ),
      organ: organ && foundHospital(state, organ),
      rankInfo: { rankId: /榜|百强|金橘/.test(text) ? 'g3' : '' },
    }
  })

  clinic.get(searchApi.getHistory, visit => ({
    historyList: visit.state.searches[seeker(visit)] ?? [],
    popular: hotWords,
  }))

  clinic.get(searchApi.getClear, visit => {
    // Removes the entry altogether; reading the history and keeping the next search both treat a
    // missing entry as an empty list.
    delete visit.state.searches[seeker(visit)]
  })

  clinic.post(searchApi.getNotes, ({ state }): SearchNotes => {
    const ranked = (doctor: Doctor) => ({
      doctorId: doctor.doctorId,
      doctorName: doctor.name,
      doctorHeadUrl: portrait(doctor),
      departmentName: doctor.fields[0],
      doctorTitle: doctor.title,
      organAllName: hospitalOf(state, doctor).name,
    })
    const doctors = Object.values(state.doctors)
    // Numbers the hospitals from 1 in the order they arrive and doesn't sort, so any ranking has
    // to be done by the caller.
    const top = (hospitals: Hospital[]) =>
      hospitals.slice(0, FEW).map(({ organId, name }, at) => ({ idx: at + 1, organId, organName: name }))
    const departments = departmentTree.map(({ it }) => it).slice(0, 5)
    return {
      goldenJJDoctors: goldenDoctors(doctors, 3).slice(0, 5).map(ranked),
      goldenJJDepts: departments.map(({ depId, depLabel, depImg = '' }) => ({
        rankId: depId,
        departmentName: depLabel,
        ranPic: depImg,
      })),
      goldenJJYoungDoctors: goldenDoctors(doctors, 5).slice(0, 5).map(ranked),
      rankChineseMedicineHospitals: top(Object.values(state.hospitals)),
      officeMasters: ['脾胃病科', '月经病科'].map(office => ({
        office,
        rankId: fieldOf(office).id,
        organs: top(strongIn(state, office)),
      })),
    }
  })

  // The trees never change while the clinic runs.
  const version = '1'
  // The trees are sent with this same constant, so a client that compares versions finds them
  // equal.
  clinic.get(searchApi.getDataVersion, () => ({ c3p1_departments: version, c3p1_diseases: version }))
  clinic.get(searchApi.getDepartments, () => ({ departments: departmentTree, version }))
  clinic.get(searchApi.getDiseases, () => ({ departments: diseaseTree, version }))

  clinic.get(searchApi.getPopularCity, ({ state }) => {
    // Keyed by city, so several hospitals in one city give a single entry. It keeps the place of
    // the first hospital and takes the region ids of the last; the reply holds the first nine
    // cities.
    const cities = new Map<string, PopularCity>()
    for (const { city, region } of Object.values(state.hospitals)) {
      cities.set(city, { areaName: city, areaId: region[1], parentId: region[0] })
    }
    return { areas: [...cities.values()].slice(0, 9) }
  })

  // Passes on only `id` and `label`. The lists are the ones that `testsOf` filters with, so a
  // choice offered here is one that the search looks up.
  const offered = (choices: { id: number; label: string }[]) =>
    choices.map(({ id, label }) => ({ id, label }))
  clinic.get(searchApi.filterItems, () => ({
    doctorTitleItems: offered(conditions.title),
    doctorServicePriceItems: offered(conditions.priceType),
    doctorServiceTypeItems: offered(conditions.serviceType),
    doctorOnlineItems: offered(conditions.onlineDoctor),
  }))

  clinic.get(searchApi.weComTip, () => ({ show: true, doctorId: '' }))
})

/** Somebody unknown is known by the installed app. */
const seeker = ({ visitor, header }: Pick<Visit<unknown, unknown>, 'visitor' | 'header'>): string =>
  visitor?.personId ?? header('uniqueuid')

function keepSearch(state: State, who: string, text: string): void {
  // Taking the word out before putting it in front avoids duplicates: searching 颈椎病 with 失眠, 颈椎病
  // stored gives 颈椎病, 失眠. A thirteenth word pushes out the oldest.
  const others = (state.searches[who] ?? []).filter(word => word !== text)
  state.searches[who] = [text, ...others].slice(0, MOST_KEPT)
}
