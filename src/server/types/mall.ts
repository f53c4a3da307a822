import type { ListReply } from './doctorProfile'

/** Goods of the mall. They are sold in an outside shop, unless they lead to a page of this app. */
export interface MallGoods {
  /** the shop's name for them */
  id: string
  title: string
  /** a picture */
  image: string
  /** yuan */
  price: string
  /** a few words after the price */
  priceSuffix?: string
  /** the former price; empty when there is none */
  virtualPrice?: string
  /** how many were sold, with commas */
  sales?: string
  /** empty when hardly anybody asks for them */
  heat?: string
  /** pictures of the shop's campaigns */
  yzActivity?: string[]
  /** pictures of the mall's own */
  activityLabels?: string[]
  commodityLabels?: GoodsLabel[]
  jumpUrl?: string
  /** 1: a tap opens `jumpUrl` in the app */
  jumpType?: number
  yzDetailUrl?: string
}

export interface GoodsLabel {
  text: string
  color: string
}

/** Goods of an offer that lasts for a while. */
export interface OfferedGoods extends MallGoods {
  /** a finer picture */
  polishPic?: string
  /** yuan, while the offer lasts */
  yzActivityPrice?: string
}

/** The boxes of goods on the mall's first page, by `categoryId`. */
export const GOODS_BOX = { lowPrice: '1001', hot: '1002', fresh: '1003', gifts: '1004' } as const

/** A box of goods with its look. */
export interface GoodsBox {
  /** its title, as a picture */
  titlePic?: string
  /** a small picture beside the title */
  label?: string
  subtitle?: { fontColor: string; content: string }
  bottomPic?: { color: string; url: string }
  /** behind each of its goods */
  commodityBottomPic?: string
  /** until the offer ends: whole seconds */
  countDownSeconds?: string
  /** the mall hides it for now */
  invisible?: boolean
  items?: OfferedGoods[]
}

/** A topic on the mall's first page. */
export interface MallSection {
  sectionId: string
  sectionName: string
  sectionPicUrl: string
  categoryId: string
  /** 2: `sectionJumpUrl` is opened in place of the topic's own page */
  sectionType?: number
  sectionJumpUrl?: string
}

/** A picture that lies over the mall once a day. */
export interface MallPopup {
  name: string
  picUrl: string
  jumpUrl: string
}

/** What the mall's first page begins with. */
export interface MallHome {
  pageBaseColor?: string
  /** the head of a partner's edition */
  headPicList?: { picUrl: string }[]
  sectionList?: MallSection[]
  /** nothing is delivered for now */
  showAnnouncement?: boolean
  popupPicList?: MallPopup[]
  personId?: string
}

export interface MallCategory {
  id: string
  name: string
}

export interface MallCategories {
  /** a number or the same as text */
  defaultId?: string | number
  categories?: MallCategory[]
}

export type GoodsPage = ListReply<MallGoods>

/** A word that patients may want to search for. */
export interface MallWord {
  keyword: string
  /** 1: the word has a page of its own */
  itemType?: number
  pageUrl?: string
}

/** For whom words to search for are meant, by `type`. */
export const WORDS_FOR = { bar: 1, searchPage: 2 } as const

/** A topic of the mall. */
export interface TopicZone {
  sectionName?: string
  pageBaseColor?: string
  headPicUrl?: string
  /** stand above all others */
  topCommodityList?: MallGoods[]
  totalNum?: number
}

export interface GoodsFound {
  commodityList?: MallGoods[]
  /** 1: `resultPageUrl` answers the search better than a list */
  resultType?: number
  resultPageUrl?: string
}

/** Goods of the festival of herbal pastes. */
export interface FestivalGoods {
  commodityId: string
  title: string
  image: string
  /** fen */
  price: number
  /** fen, the former price */
  yzVirtualPrice?: number
  /** how many people recommend them */
  sales?: number | string
}

/** Two goods for which patients have to be quick. */
interface FlashSale {
  /** a colour */
  background: string
  titleImg: string
  desc: string
  goodsInfo1?: FestivalGoods
  bannerImg1?: string
  /** the colour behind the goods */
  background1?: string
  goodsInfo2?: FestivalGoods
  bannerImg2?: string
  background2?: string
}

export interface FestivalShelf {
  title: string
  desc: string
  buyBtnText: string
  goodsList: { bannerImg?: string; goodsInfo: FestivalGoods }[]
}

export interface FestivalGoodsPage {
  commonConfig?: { title?: string; headImg?: string; footerImg?: string }
  seckillCard?: FlashSale | null
  gaofangGoodsCard?: FestivalShelf[]
}
