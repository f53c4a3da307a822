/*
 * Serves the mall's home page, its boxes of goods, the shelves, the topics, the search and the
 * question whether goods can still be bought. Goods on sale are read from the shared state and
 * then filtered, sorted or sampled for the place where they are shown. Requests change just the
 * search history: a signed-in visitor's word is put into it, and the search then either points to
 * a page or returns a list.
 */
import { codesOf } from '@/server/endpoint'
import { mallApi } from '@/server/endpoints/mall'
import {
  GOODS_BOX,
  WORDS_FOR,
  type GoodsBox,
  type MallGoods,
  type MallHome,
  type MallWord,
} from '@/server/types/mall'
import { area, refuse, type State } from '../clinic.ts'
import { pageOf } from '../doctors/search.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { festival } from '../shop/festival.ts'
import { findGoods, goodsNamed, isSoldOut, mostSoldFirst, onSale, shelfNames } from '../shop/goods.ts'
import { festivalPage, headOf, topicDoors, topicPage, topics } from '../shop/topics.ts'

const { OFF_SALE } = codesOf(mallApi.linkUrl)

declare module '../clinic.ts' {
  interface State {
    /** what people have searched the mall for, by `personId`, the latest first */
    mallSearches: Record<string, string[]>
  }
}

/** An offer lasts for four hours. */
const OFFER_SECONDS = 4 * 3600
const IN_A_BOX = 10

const hotWords = ['阿胶', '枸杞', '泡脚', '助眠', '祛湿', '艾灸', '燕窝', '礼盒']

/** Words that a page answers better than a list. */
const pageOfWord: Record<string, string> = {
  膏方节: festivalPage,
  ...Object.fromEntries(topics.map(topic => [topic.name, topicPage(topic, 'search')])),
}

const barWords: MallWord[] = [
  { keyword: '酸枣仁百合茶', itemType: 0, pageUrl: '' },
  { keyword: '冬令进补', itemType: 1, pageUrl: pageOfWord.冬令进补 },
  { keyword: '艾草足浴', itemType: 0, pageUrl: '' },
]

const box = (title: string, line: string, colour: string, items: GoodsBox['items']): GoodsBox => ({
  titlePic: pictureOf('heading', title),
  label: pictureOf('badge', '精选'),
  subtitle: { fontColor: '#8a5f24', content: line },
  bottomPic: { color: colour, url: '' },
  invisible: false,
  items,
})

/** Low prices for some of the goods, other ones in each offer. */
function lowPrice(state: State): GoodsBox {
  const now = Math.floor(Date.now() / 1000)
  const cheap = onSale(state).filter(({ price }) => Number(price) < 60)
  // The window's number stays the same for four hours, so repeated requests make the same choice
  // while the cheap goods don't change. In window 3 first is 30; among 20 cheap goods that picks
  // positions 10, 17, 4 and so on.
  const first = Math.floor(now / OFFER_SECONDS) * IN_A_BOX
  // Steps of 7 spread the choice over the list. Ten different goods come out when there are at
  // least ten and their number isn't a multiple of 7.
  const items = Array.from({ length: IN_A_BOX }, (_, at) => cheap[(first + at * 7) % cheap.length])
  // The label given after the spread replaces the one that box sets. Goods at 50 show 35.0 as the
  // price of the offer beside 50 as virtualPrice, and 4400 seconds into a window the countdown
  // says 10000.
  return {
    ...box(
      '天天低价',
      '',
      '#fff0e8',
      items.map(goods => ({
        ...goods,
        yzActivityPrice: (Number(goods.price) * 0.7).toFixed(1),
        virtualPrice: goods.price,
      })),
    ),
    label: pictureOf('badge', '限时'),
    commodityBottomPic: pictureOf('ground', '天天低价', 220, 300),
    countDownSeconds: String(OFFER_SECONDS - (now % OFFER_SECONDS)),
  }
}

/** The latest goods, and with them the way to a topic. */
function fresh(state: State): GoodsBox {
  const [winter] = topics
  // Takes positions 5, 18, 31 and so on, a fixed sample that changes only with the goods on sale.
  // The door then goes in second place, so the box can hold one more than IN_A_BOX.
  const [first, ...others] = onSale(state)
    .filter((_, at) => at % 13 === 5)
    .slice(0, IN_A_BOX)
  const { id, image } = goodsNamed(winter.best[0])
  // Looks like goods but leads to the topic: the picture is that of the topic's first best goods,
  // the price the lowest among its goods on sale.
  const door: MallGoods = {
    id,
    image,
    title: `${winter.name}专区`,
    price: String(Math.min(...onSale(state, winter.from).map(({ price }) => Number(price)))),
    priceSuffix: '起',
    jumpType: 1,
    jumpUrl: topicPage(winter),
  }
  return box('新品上新', '每周三上新', '#f1f6ee', [first, door, ...others])
}

const boxes: Partial<Record<string, (state: State) => GoodsBox>> = {
  [GOODS_BOX.lowPrice]: lowPrice,
  [GOODS_BOX.hot]: state =>
    box('热选排行', '近30天销量', '#fdf3e3', mostSoldFirst(onSale(state)).slice(0, IN_A_BOX)),
  [GOODS_BOX.fresh]: fresh,
  [GOODS_BOX.gifts]: state =>
    box('送礼优选', '附贺卡和手提袋', '#fdeeea', onSale(state, ['节气礼盒']).slice(0, IN_A_BOX)),
}

const home = (personId?: string): MallHome => ({
  pageBaseColor: '#F8F9FB',
  sectionList: topicDoors,
  showAnnouncement: false,
  popupPicList: [
    { name: '冬令进补', picUrl: headOf(topics[0], 600, 760), jumpUrl: topicPage(topics[0], 'dialog') },
  ],
  personId,
})

const topicOf = (id?: string) => topics.find(topic => topic.id === id) ?? refuse(130001, '专区已结束')

/** The health mall. Its goods are sold in an outside shop. */
export default area(clinic => {
  clinic.seed('soldOut', () => [goodsNamed('艾草足浴包').id])
  clinic.seed('mallSearches', () => ({ 10001: ['红枣', '决明子枕'] }))

  clinic.get(mallApi.homePage, ({ visitor }) => home(visitor?.personId))
  clinic.get(mallApi.cedarHomePage, ({ visitor }) => ({
    ...home(visitor?.personId),
    sectionList: [],
    popupPicList: [],
    headPicList: [
      {
        picUrl: pictureOf(
          'assortment',
          '青禾养生馆,甄选好物 安心调养,宁夏枸杞,阿胶核桃膏,菊花枸杞茶',
          750,
          560,
        ),
      },
    ],
  }))

  // A category without a box gives an empty object instead of a refusal.
  clinic.get(mallApi.getCommodityCard, ({ query, state }) => boxes[query.categoryId ?? '']?.(state) ?? {})
  clinic.get(mallApi.getCommonCategories, () => ({
    defaultId: 2,
    categories: shelfNames.map((name, at) => ({ id: String(at + 1), name })),
  }))
  // Ids are positions counted from 1, as getCommonCategories hands them out, so '3' means
  // shelfNames[2].
  clinic.get(mallApi.getCommodityPage, ({ query, state }) =>
    pageOf(onSale(state, [shelfNames[Number(query.categoryId) - 1]]), query),
  )
  clinic.get(mallApi.cedarGetCommodityPage, ({ query, state }) => pageOf(mostSoldFirst(onSale(state)), query))

  clinic.get(mallApi.sectionPage, ({ query, state }) => {
    const topic = topicOf(query.sectionId)
    return {
      sectionName: topic.name,
      pageBaseColor: topic.colour,
      headPicUrl: headOf(topic),
      topCommodityList: topic.best.map(goodsNamed).filter(({ id }) => !isSoldOut(state, id)),
      totalNum: onSale(state, topic.from).length,
    }
  })
  clinic.get(mallApi.getSectionCommodityList, ({ query, state }) => {
    const { best, from } = topicOf(query.sectionId)
    // The best goods have their own place in the answer of sectionPage, so they are left out here
    // to keep them from showing twice.
    return pageOf(
      onSale(state, from).filter(({ name }) => !best.includes(name)),
      query,
    )
  })

  clinic.get(mallApi.getSearchKeywordSetting, ({ query }) =>
    Number(query.type) === WORDS_FOR.bar ? barWords : hotWords.map(keyword => ({ keyword })),
  )
  clinic.get(mallApi.searchHistory, ({ state, visitor }) => state.mallSearches[visitor?.personId ?? ''])
  clinic.get(mallApi.cleanSearchHistory, ({ account, state }) => {
    delete state.mallSearches[account.personId]
  })
  clinic.post(mallApi.searchCommodity, ({ body: { searchWord }, state, visitor }) => {
    if (visitor) {
      // With 红枣 and 决明子枕 kept, a search for 决明子枕 moves it to the front instead of adding it twice;
      // beyond 20 words the oldest fall away.
      const former = state.mallSearches[visitor.personId] ?? []
      state.mallSearches[visitor.personId] = [
        searchWord,
        ...former.filter(word => word !== searchWord),
      ].slice(0, 20)
    }
    const resultPageUrl = pageOfWord[searchWord]
    return resultPageUrl
      ? { resultType: 1, resultPageUrl }
      : { resultType: 0, commodityList: findGoods(state, searchWord) }
  })

  clinic.get(mallApi.getMultiCommodities, () => festival)

  // Whoever goes to the shop is asked about first, so that they don't find nothing there.
  clinic.get(mallApi.linkUrl, ({ query, state }) => {
    // Goods that aren't sold out get an answer without content. The code is read from the
    // endpoint's own definition, so that both sides agree on it.
    if (isSoldOut(state, query.commodityId)) refuse(OFF_SALE, '商品已下架')
  })
})
