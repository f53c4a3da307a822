import { buildAddress } from '@/runtime/address'
import type { MallSection } from '@/server/types/mall'
import { pictureOf } from '../pictures/addresses.ts'
import type { Shelf } from './shelves.ts'

/** What the mall has put together for an occasion. */
export interface Topic {
  id: string
  name: string
  /** what its head says under the name */
  line: string
  colour: string
  from: Shelf[]
  /** names of the goods that stand above all others; they are in its pictures, too */
  best: string[]
}

// @force a topic of the mall: pages/health/zone?sectionId=winter
export const topics: Topic[] = [
  {
    id: 'winter',
    name: '冬令进补',
    line: '三九补一冬，来年无病痛',
    colour: '#fdf1e0',
    from: ['滋补膏方', '名贵滋补'],
    best: ['阿胶核桃膏', '长白山人参', '黄芪当归膏'],
  },
  {
    id: 'sleep',
    name: '睡个好觉',
    line: '晚安，从一杯茶开始',
    colour: '#f3f0f8',
    from: ['安神助眠', '足浴泡脚'],
    best: ['薰衣草香囊', '决明子枕', '薰衣草足浴包'],
  },
  {
    id: 'f99471d876a6b26956866d035ed1b552',
    name: '节气送礼',
    line: '把健康送给惦记的人',
    colour: '#fdeee8',
    from: ['节气礼盒'],
    best: ['冬至阿胶滋补礼盒', '新春人参礼盒', '探望长辈灵芝礼盒'],
  },
  {
    id: 'tea',
    name: '每日一茶',
    line: '对症选茶，喝得明白',
    colour: '#f0f6ec',
    from: ['养生茶饮', '药食同源'],
    best: ['酸枣仁百合茶', '玫瑰红枣茶', '菊花枸杞茶'],
  },
]

/** The page of a topic; `from` says what led there. */
export const topicPage = ({ id }: Topic, from?: 'dialog' | 'search'): string =>
  buildAddress('/pages/health/zone', { sectionId: id, categoryId: `c-${id}`, ...(from && { from }) })

export const festivalPage = buildAddress('/pages/health/gaofangActive/index', { sourceType: 12 })

const door = ({ id, name, best }: Topic): MallSection => ({
  sectionId: id,
  sectionName: name,
  sectionPicUrl: pictureOf('topic', best[0]),
  categoryId: `c-${id}`,
  sectionType: 1,
})

/** The row of topics at the mall's top, and with them the festival of herbal pastes. */
export const topicDoors: MallSection[] = [
  ...topics.map(door),
  {
    sectionId: 'festival',
    sectionName: '膏方节',
    sectionPicUrl: pictureOf('topic', '秋梨枇杷膏'),
    categoryId: '',
    sectionType: 2,
    sectionJumpUrl: festivalPage,
  },
]

export const headOf = ({ name, line, best }: Topic, width = 750, height = 746): string =>
  pictureOf('assortment', [name, line.replace('，', ' '), ...best].join(','), width, height)
