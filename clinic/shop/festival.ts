import type { FestivalGoods, FestivalGoodsPage, FestivalShelf } from '@/server/types/mall'
import { pictureOf } from '../pictures/addresses.ts'
import { goodsNamed } from './goods.ts'

const fen = (yuan: number | string) => Math.round(Number(yuan) * 100)

function goodsOf(name: string, share = 1): FestivalGoods {
  const { id, title, image, price, virtualPrice, sold } = goodsNamed(name)
  return {
    commodityId: id,
    title,
    image,
    price: Math.round((fen(price) * share) / 10) * 10,
    yzVirtualPrice: share < 1 ? fen(price) : fen(virtualPrice || 0),
    sales: sold,
  }
}

// @force the festival's goods: pages/health/gaofangActive/index
const ribbon = (words: string) => pictureOf('ribbon', words)

const shelf = (title: string, desc: string, offer: string, ...names: string[]): FestivalShelf => ({
  title,
  desc,
  buyBtnText: '去购买',
  goodsList: names.map(name => ({ bannerImg: ribbon(offer), goodsInfo: goodsOf(name) })),
})

/** The goods of the festival of herbal pastes. */
export const festival: FestivalGoodsPage = {
  commonConfig: {
    title: '青禾膏方节',
    headImg: pictureOf(
      'assortment',
      '青禾膏方节,一人一方 古法慢熬,阿胶核桃膏,秋梨枇杷膏,桑葚红枣膏',
      750,
      746,
    ),
    footerImg: pictureOf('campaign', '名医开方，匠心成膏', 750, 240),
  },
  seckillCard: {
    background: '#ffe6d6',
    titleImg: pictureOf('heading', '限时秒杀'),
    desc: '每天上午10点，卖完为止',
    goodsInfo1: goodsOf('阿胶核桃膏', 0.7),
    bannerImg1: ribbon('膏方节特价'),
    background1: '#fff4ea',
    goodsInfo2: goodsOf('黄芪当归膏', 0.75),
    bannerImg2: ribbon('膏方节特价'),
    background2: '#f6f2e4',
  },
  gaofangGoodsCard: [
    shelf('气血双补', '面色不好、容易疲倦的人', '第二件半价', '当归阿胶膏', '桑葚红枣膏'),
    shelf('润肺止咳', '秋冬嗓子干、爱咳嗽的人', '满99减15', '秋梨枇杷膏', '橘红枇杷膏'),
    shelf('健脾养胃', '胃口不好、大便不成形的人', '满99减15', '茯苓山药膏', '龙眼莲子膏'),
    shelf('安神助眠', '睡得浅、心里烦的人', '名医推荐', '灵芝酸枣仁膏', '百合雪梨膏'),
  ],
}
