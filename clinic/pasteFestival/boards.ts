/*
 * Holds the words of the festival's boards as plain data, in the order in which their tabs appear.
 * The page turns each entry into two pictures of its tab and one of the board, so a changed word
 * here changes what is asked of the pictures.
 */
import type { Glyph } from '../pictures/glyphs.ts'

/** What a board of the festival tells: points with a sign each, questions with their answers, the coupons, or a film. */
export interface Board {
  /** on the board's tab */
  tab: string
  title: string
  points?: [sign: Glyph, title: string, text: string][]
  questions?: [question: string, answer: string][]
  hasCoupons?: boolean
  /**
   * The page gives such a board another type and adds the address and position of the film.
   */
  hasFilm?: boolean
}

/**
 * The place in this list becomes the board's `index` on the page, so moving an entry renumbers
 * those after it.
 */
export const boards: Board[] = [
  {
    tab: '认识膏方',
    title: '一罐膏方，暖一个冬天',
    points: [
      ['doctor', '一人一方', '医生先问诊，再按您的体质和旧病开方，不是人人一样的补品。'],
      ['leaf', '道地药材', '二三十味药材互相配合，来源和批次都可以查到。'],
      ['flame', '古法慢熬', '浸泡、煎煮、浓缩、收膏，前后要用两天。'],
      ['bowl', '温水一勺', '早晚各一勺，温水化开就能喝，不用自己煎药。'],
    ],
  },
  {
    tab: '适合谁',
    title: '这些时候，可以问问膏方',
    points: [
      ['moon', '睡不踏实', '入睡难、多梦易醒，白天提不起精神。'],
      ['flame', '怕冷乏力', '手脚冰凉，爬两层楼就累。'],
      ['stomach', '脾胃虚弱', '吃一点就胀，大便不成形。'],
      ['lungs', '容易感冒', '换季就咳嗽、鼻塞，总不断根。'],
      ['heart', '久病体虚', '手术后、产后、大病初愈，想慢慢养回来。'],
    ],
  },
  {
    tab: '券包权益',
    title: '一次预订，四张抵扣券',
    hasCoupons: true,
    points: [
      ['gift', '先订券包', '付款后四张券马上放进“我的-优惠券”。'],
      ['chat', '再找医生', '向预订的医生问诊，由医生判断您适不适合吃膏方。'],
      ['wallet', '购药抵扣', '按医生的处方购买膏方时，每单可用一张抵扣券。'],
    ],
  },
  { tab: '医生讲解', title: '入冬前，先听医生说两句', hasFilm: true },
  {
    tab: '常见问题',
    title: '大家都在问',
    questions: [
      ['感冒了能吃膏方吗？', '先把感冒治好。发热、腹泻的时候也请先停一停。'],
      ['有糖尿病可以吃吗？', '可以请医生开无糖的膏方，问诊时请告诉医生您的血糖。'],
      ['膏方怎么保存？', '放冰箱冷藏，用干净干燥的勺子取，开封后一个月内吃完。'],
      ['券没用完怎么办？', '四张券都没用过，可以在有效期内申请退款。'],
    ],
  },
]
