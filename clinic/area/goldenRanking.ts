/*
 * Serves the golden ranking: its boards for a year, the doctors on a board, the filters that fit
 * them, and what is shown before and around publication. boardsOf hands out the ids and doctorsOn
 * reads them back, so the two must agree on how a year is written into an id. The list and its
 * filters both start from doctorsOn, which works the boards out from the doctors in the shared
 * state on each request. Whether the ranking is out is a flag in that state.
 */
import { goldenRankingApi } from '@/server/endpoints/goldenRanking'
import type { GoldenBoard } from '@/server/types/ranking'
import { area, refuse, type State } from '../clinic.ts'
import { departmentTree } from '../doctors/departments.ts'
import { hospitalOf, type Doctor } from '../doctors/doctor.ts'
import { introductionFilm } from '../doctors/films.ts'
import { rankDoctor } from '../doctors/rankedDoctor.ts'
import { departmentOf, goldenDoctors } from '../doctors/rankings.ts'
import { findDoctors, pageOf } from '../doctors/search.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'

declare module '../clinic.ts' {
  interface State {
    // @force the ranking isn't out yet: {"goldenRanking": {"published": false}}, then pages/goldenJuJingRank/beforePublish, where printed material leads
    goldenRanking: { published: boolean }
  }
}

/**
 * Boards of this year have ids without a year, and it is assumed wherever a request or an id names
 * none.
 */
const PRESENT = '2025'
const departments = departmentTree.map(({ it }) => it)

/** The boards of a year. Those of earlier years have the year behind their id. */
function boardsOf(year: string): GoldenBoard[] {
  // For '2024' the board 'g3' becomes 'g3-2024', while for the present year it stays 'g3'. The
  // board 'g5' is listed for the present year only.
  const id = (board: string) => (year === PRESENT ? board : `${board}-${year}`)
  return [
    { rankType: 3, labelId: id('g3'), labelName: '全国百强' },
    ...departments.map(({ depId, depLabel }) => ({ rankType: 4, labelId: id(depId), labelName: depLabel })),
    ...(year === PRESENT ? [{ rankType: 5, labelId: 'g5', labelName: '杰出青年' }] : []),
  ]
}

/** In earlier years the eldest were in it. */
function formerDoctors(all: Doctor[], year: string, department?: string): Doctor[] {
  // The year goes into the dice, and the draw comes after the other filters, so only doctors who
  // passed those are drawn for. Each of them has a chance of 0.8 to stay.
  const luck = dice(`golden ${year}`)
  return all
    .filter(({ title, age }) => title === '主任医师' && age > 50)
    .filter(doctor => !department || departmentOf(doctor) === department)
    .filter(() => luck.chance(0.8))
}

function doctorsOn(state: State, rankId: string): Doctor[] {
  // Splits at the hyphen: 'g3-2024' gives board 'g3' and year '2024', 'g3' alone gives the present
  // year. Since 'g3' is no department, its earlier years aren't narrowed to one.
  const [board, year = PRESENT] = rankId.split('-')
  const all = Object.values(state.doctors)
  const department = departments.find(({ depId }) => depId === board)?.depLabel
  if (year !== PRESENT) return formerDoctors(all, year, department)
  if (department) return goldenDoctors(all, 4, department)
  if (board === 'g5') return goldenDoctors(all, 5)
  // For the present year, what is neither a department nor 'g5' nor 'g3' ends in the refusal, an
  // empty id too.
  return board === 'g3' ? goldenDoctors(all, 3) : refuse(40002, '榜单不存在或已下线')
}

/** The golden ranking: of the whole country, of each department, of young doctors. */
export default area(clinic => {
  clinic.seed('goldenRanking', () => ({ published: true }))

  clinic.get(goldenRankingApi.goldenJJRankTitle, ({ query }) => ({
    rankTitleList: boardsOf(query.timeGroup ?? PRESENT),
    searchDefaultStr: '搜索上榜医生、医院、疾病',
  }))

  clinic.get(goldenRankingApi.goldenJJRankDoctors, ({ query, state, visitor }) => {
    const { rankId = '', area: province = '', department = '', query: text = '' } = query
    // Stays an empty text without a search, which lets everyone through below. The set compares by
    // identity, so findDoctors has to return the very objects held in state.doctors.
    const found = text && new Set(findDoctors(state, { text }))
    const name = departments.find(({ depId }) => depId === department)?.depLabel
    const doctors = doctorsOn(state, rankId)
      .filter(doctor => !province || hospitalOf(state, doctor).province === province)
      .filter(doctor => !name || departmentOf(doctor) === name)
      .filter(doctor => !found || found.has(doctor))
    // Pages are cut after filtering, so the totals fit the filters, and rankDoctor runs only for
    // the doctors on the page.
    const { result, ...page } = pageOf(doctors, { pageNo: query.pageNum, pageSize: query.pageSize ?? 15 })
    return {
      pager: { ...page, result: result.map(doctor => rankDoctor(state, doctor, visitor)) },
      shareImgUrl: pictureOf('banner', '金橘井中医百强榜'),
      shareWechatText: '金橘井中医百强榜，找到您身边的名医',
    }
  })

  clinic.get(goldenRankingApi.filters, ({ query, state }) => {
    const doctors = doctorsOn(state, query.rankId ?? '')
    // Only departments and provinces found on this board are offered, so no single filter leads to
    // an empty list. Departments keep the order of the tree, provinces the order in which they
    // first appear.
    const names = new Set(doctors.map(departmentOf))
    return {
      areaFilterList: [...new Set(doctors.map(doctor => hospitalOf(state, doctor).province))],
      departmentFilterList: departments
        .filter(({ depLabel }) => names.has(depLabel))
        .map(({ depId, depLabel }) => ({ depId, depLabel })),
    }
  })

  clinic.get(goldenRankingApi.goldenJJRankIsPublished, ({ state }) => ({
    publishedStatus: state.goldenRanking.published ? 1 : 0,
  }))
  clinic.get(goldenRankingApi.goldenJJRankPrePublish, () => ({
    imageUrl: pictureOf('announcement', '金橘井中医百强榜', 750, 1334),
  }))
  clinic.get(goldenRankingApi.goldenJJRankVideoIntroduction, () => ({
    videoUrl: introductionFilm,
    poster: pictureOf('cover', '金橘井中医百强榜', 750, 422),
  }))
})
