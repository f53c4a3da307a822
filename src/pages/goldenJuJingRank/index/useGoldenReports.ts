/*
 * Sends the events of the ranking page, with names taken from `boards` for the board that the
 * caller passes. The query and the page below are read once, when the page sets this up, so views
 * and counts keep naming the same opener however often the board changes.
 */
import { countHitInFull } from '@/analytics/clicks'
import { SENSOR_EVENT, trackBannerTap, sensorTrack } from '@/analytics/sensor'
import { getCurrentPages } from '@/runtime/pages'
import type { Routes } from '@/runtime/route'
import type { ClickRecord } from '@/server/endpoints/reports'
import { boards, type BoardType } from '../boards'
import { entranceOf } from './entrance'

const banners: Partial<Record<string, [button: string, name: string]>> = {
  '/pages/goldenJuJingRank/rankRule': ['评审规则banner', '金橘井-评审规则'],
  '/pages/goldenJuJingRank/videoDescription': ['榜单介绍banner', '金橘井-榜单介绍'],
}

/** What the clinic hears of a patient who reads the golden ranking. */
export function useGoldenReports(query: Routes['pages/goldenJuJingRank/index']) {
  // Undefined when no page lies below; `entranceOf` then takes an empty route.
  const below = getCurrentPages().at(-2)?.route
  const bigDataTrackPath = query.newLastPath ?? ''

  // `more` is spread first, so it can't replace the project or the path.
  const count = (projectId: string, more: Omit<ClickRecord, 'projectId'> = {}) =>
    countHitInFull({ ...more, projectId, bigDataTrackPath })

  const countTap = (board: BoardType, button: string) =>
    sensorTrack('click_golendoctor_list', {
      golendoctor_list_category: boards[board].category,
      click_golendoctor_list_button: button,
    })

  return {
    count,
    countTap,
    countView: (board: BoardType) =>
      sensorTrack(SENSOR_EVENT.VIEW_GOLENDOCTOR_LIST, {
        view_golendoctor_list_area: entranceOf(query, board, below),
      }),
    countFilter: (board: BoardType, sub_department_name: string, area: string) =>
      sensorTrack(SENSOR_EVENT.CHOOSE_DEPARTMENT, {
        entrance_click: boards[board].listName,
        sub_department_name,
        disease_name: '',
        area,
        title_level: '',
        price: '',
        filter_label: '',
      }),
    // One tap sends three reports: the count, the banner event and the button event. The address
    // must match a key of `banners` with its leading slash; an unknown one is still reported, with
    // empty names.
    countBanner(board: BoardType, address: string) {
      const [button, banner_name] = banners[address] ?? ['', '']
      count('goldenJJRankPageBannerClick')
      trackBannerTap({
        banner_name,
        jump_url: address.replace(/^\//, ''),
        golendoctor_list_category: boards[board].category,
      })
      countTap(board, button)
    },
  }
}
