import type { GoodsLabel, MallGoods } from '@/server/types/mall'
import type { State } from '../clinic.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'
import { shelves, type Shelf } from './shelves.ts'

declare module '../clinic.ts' {
  interface State {
    /** ids of goods that the shop has no more */
    // @force goods are off sale: {"soldOut": ["<id>"]}
    soldOut: string[]
  }
}

export interface Goods extends MallGoods {
  name: string
  shelf: Shelf
  /** how many were sold */
  sold: number
}

export const shelfNames = Object.keys(shelves) as Shelf[]

/** How much is in a package, where the name doesn't say it. */
const contents: Partial<Record<Shelf, string[]>> = {
  滋补膏方: ['280g', '15g×14条', '300g'],
  养生茶饮: ['5g×20包', '8g×15包', '120g'],
  足浴泡脚: ['30g×15包', '20包'],
  药食同源: ['250g', '200g', '500g'],
  节气礼盒: ['含手提袋'],
}

const praises: Partial<Record<Shelf, string[]>> = {
  滋补膏方: ['古法慢熬', '名医验方', '无蔗糖'],
  养生茶饮: ['独立小包', '一泡即饮', '原料可见'],
  足浴泡脚: ['暖身助眠', '驱寒祛湿'],
  药食同源: ['道地产区', '当季新货'],
}

const labels: (GoodsLabel & { only?: Shelf[] })[] = [
  { text: '名医推荐', color: '#b5401f' },
  { text: '包邮', color: '#2f7a55' },
  { text: '药食同源', color: '#2f7a55', only: ['滋补膏方', '养生茶饮', '药食同源'] },
  { text: '回头客多', color: '#8a5f24' },
  { text: '7天无理由', color: '#4a6a8a' },
]

function goodsFrom(line: string, shelf: Shelf, at: number): Goods {
  const [name, price] = line.trim().split(' ')
  const luck = dice(name)
  const sold = Math.round(40 * 1.09 ** luck.between(0, 80))
  const few = [praises[shelf], contents[shelf]].flatMap(words => (words ? [luck.pick(words)] : []))
  return {
    id: `s${shelfNames.indexOf(shelf) + 1}${String(at + 1).padStart(2, '0')}`,
    name,
    shelf,
    sold,
    title: [name, ...few].join(' '),
    image: pictureOf('goods', name),
    price,
    virtualPrice: luck.chance(0.6) ? String(Math.ceil(Number(price) * luck.between(1.15, 1.6))) : '',
    sales: sold.toLocaleString('en-US'),
    heat: sold > 500 ? String(Math.min(99, 60 + Math.round(sold / 900))) : '',
    yzActivity: luck.chance(0.15) ? [pictureOf('badge', luck.pick(['满减', '秒杀', '第二件半价']))] : [],
    activityLabels: shelf === '滋补膏方' && luck.chance(0.4) ? [pictureOf('badge', '膏方节')] : [],
    commodityLabels: labels
      .filter(({ only }) => luck.chance(0.35) && (!only || only.includes(shelf)))
      .slice(0, 2)
      .map(({ text, color }) => ({ text, color })),
  }
}

const all = shelfNames.flatMap(shelf =>
  shelves[shelf].split(',').map((line, at) => goodsFrom(line, shelf, at)),
)
const byName = new Map(all.map(goods => [goods.name, goods]))

/** Goods that somebody at the clinic speaks of. */
export function goodsNamed(name: string): Goods {
  const goods = byName.get(name)
  if (!goods) throw new Error(`The shop has no ${name}`)
  return goods
}

export const isSoldOut = ({ soldOut }: State, id = '') => soldOut.includes(id)

/** What can be bought, of some shelves or of all. */
export const onSale = (state: State, from: readonly Shelf[] = shelfNames): Goods[] =>
  all.filter(({ id, shelf }) => from.includes(shelf) && !isSoldOut(state, id))

export const mostSoldFirst = (goods: Goods[]): Goods[] => [...goods].sort((a, b) => b.sold - a.sold)

/** What patients say when they look for something. */
const everydayWords: [words: RegExp, goods: RegExp][] = [
  [/痛经|经痛|经期/, /暖宫|红糖|玫瑰|四物/],
  [/感冒|着凉|鼻塞/, /生姜|紫苏|薄荷/],
  [/便秘|便干|排便/, /决明子.*茶|芝麻|蜂蜜|核桃/],
  [/足浴|泡脚/, /足浴|泡脚/],
  [/眠|睡/, /安神|酸枣仁|百合|薰衣草|枕|眼罩/],
  [/湿/, /薏米|茯苓|赤小豆|芡实|艾/],
  [/上火|嗓|咽/, /菊花|金银花|胖大海|罗汉果|雪梨/],
  [/咳|痰/, /枇杷|秋梨|雪梨|陈皮|橘红/],
  [/胃|消化|积食/, /山楂|陈皮|山药|茯苓/],
  [/气血|补血|月经|姨妈/, /当归|阿胶|红枣|桂圆|红糖|暖宫/],
  [/颈|肩|腰|膝|背|疼|痛/, /颈|肩|腰|膝|活络|刮痧|拔罐|捶背/],
  [/怕冷|手脚冰|宫寒/, /生姜|艾|足浴|暖/],
  [/爸|妈|老人|长辈|送礼/, /礼盒/],
]

/** Those that bear the words come first, then those that help. */
export function findGoods(state: State, words: string): Goods[] {
  const wanted = words.trim().split(/\s+/)
  const goods = onSale(state)
  const named = goods.filter(({ title, shelf }) =>
    wanted.every(word => `${title}${shelf}`.toLowerCase().includes(word.toLowerCase())),
  )
  const meant = everydayWords.find(([said]) => said.test(words))
  const fitting = meant ? mostSoldFirst(goods.filter(({ name }) => meant[1].test(name))) : []
  return [...new Set([...named, ...fitting])]
}

/** What doctors advise most, and what others buy. */
export const advisedGoods = (state: State): Goods[] =>
  [
    ...['酸枣仁百合茶', '玫瑰足浴包', '阿胶核桃膏', '茯苓山药糕', '艾草颈椎贴'].map(goodsNamed),
    ...mostSoldFirst(onSale(state)).slice(0, 5),
  ].filter(({ id }, at, list) => !isSoldOut(state, id) && list.findIndex(other => other.id === id) === at)
