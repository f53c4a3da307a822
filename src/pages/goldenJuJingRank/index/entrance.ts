/*
 * Translates the opener's query into the label under which events record where a patient came
 * from. Both functions test the special openers first and then look `newLastPath` up in their own
 * table; `listArea` settles the doctor list for both by the route of the page below.
 */
import type { Routes } from '@/runtime/route'
import type { BoardType } from '../boards'

const areas: Partial<Record<string, string>> = {
  indexHeader: '首页-金橘井',
  searchPageSuggestion: '找专家-suggestion召回',
  workroomDoctorList: '医生工作室-医生金橘井标签',
  doctorDetail: '医生详情页-金橘井标签',
  indexDialog: '开屏弹窗-金橘井',
  publicity: '首页运营位-金橘井',
  showy1: '首页金刚区-全国百强',
  showy2: '首页金刚区-科室百强',
  doctorShare: '患者进入金橘井榜单页（医生分享）',
  patientShare: '患者进入金橘井榜单页（患者分享）',
}

const formerAreas: Partial<Record<string, string>> = {
  indexHeader: '首页-金橘井',
  searchPageSuggestion: '找专家-suggestion召回',
  buyVideoServicePage: '视频问诊医生标签-金橘景',
  workroomDoctorList: '医生工作室-医生金橘井标签',
  doctorListHeader: '列表页入口召回',
  doctorDetail: '医生详情页金橘井标签',
}

const listArea = (routeBelow: string) =>
  routeBelow.includes('pages/index/index') ? '精选医生金橘井标签' : '找专家医生列表卡片标签'

/** The same for the rankings of former years, which have names of their own. */
export function formerEntranceOf(
  { newLastPath = '', rankId }: Routes['pages/goldenJuJingRank/beforeRank'],
  routeBelow = '',
): string {
  if (newLastPath === 'searchPage') return rankId ? '找专家-科室百强' : '找专家-综合百强'
  return newLastPath === 'doctorList' ? listArea(routeBelow) : (formerAreas[newLastPath] ?? '')
}

/** How events call the way by which a patient came to the golden ranking. */
export function entranceOf(
  { newLastPath = '', rankId, source_terminal = '' }: Routes['pages/goldenJuJingRank/index'],
  board: BoardType,
  routeBelow = '',
): string {
  // With a `rankId` the patient came for one department's board, without it for the general one.
  if (newLastPath === 'searchPage') return rankId ? '搜索页-科室百强' : '搜索页-全国百强'
  // Boards 4 and 5 both end in 科室百强 here.
  if (newLastPath === 'doctorListHeader') return `医生列表banner-${board === 3 ? '全国' : '科室'}百强`
  if (newLastPath === 'doctorList') return listArea(routeBelow)
  // The first run of digits names the channel: `channel12` gives 预留宣发渠道12. Without digits, or for
  // an unknown opener, `source_terminal` is the label.
  const channel = newLastPath.includes('channel') && /\d+/.exec(newLastPath)?.[0]
  return areas[newLastPath] ?? (channel ? `预留宣发渠道${channel}` : source_terminal)
}
