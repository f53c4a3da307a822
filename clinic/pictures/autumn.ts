/*
 * Draws campaign pictures as SVG strings: a coupon, a sheet of text and an offer in two steps. The
 * title carries the content: two functions split it at "·", the third looks its lines up in a
 * table by title. Each then joins its shapes in painting order, ground first, because in SVG what
 * comes later covers what came before.
 */
import { gradient, svg, text } from './svg.ts'

const ink = '#74200f'

/** A coupon: "¥100·满1000元可用·膏方抵扣券". */
export function ticket(title: string, width = 600, height = 170): string {
  // Parts that the title lacks become empty strings, so "¥100" alone still gives a coupon; a
  // fourth part would be dropped.
  const [amount, condition = '', name = ''] = title.split('·')
  return svg(
    width,
    height,
    [
      gradient('g', '#c23c22', '#9c2c17'),
      `<path fill="#fff" stroke="#f3c9a0" stroke-width="3" d="M20 3h560q17 0 17 17v48a17 17 0 0 0 0 34v48q0 17-17 17H20q-17 0-17-17v-48a17 17 0 0 0 0-34V20Q3 3 20 3z"/>`,
      `<path fill="url(#g)" d="M20 3h190v164H20q-17 0-17-17v-48a17 17 0 0 0 0-34V20Q3 3 20 3z"/>`,
      text(amount, 110, 108, { size: 60, weight: 700, colour: '#fff4dd', anchor: 'middle' }),
      text(name, 240, 76, { size: 36, weight: 700, colour: ink }),
      text(condition, 240, 126, { size: 30, colour: '#7a5a45' }),
    ].join(''),
  )
}

/** What a campaign's sheets say, by their title. */
const sheets: Partial<Record<string, string[]>> = {
  怎样预订: [
    '一、选择定金，在线支付',
    '二、医生为您辨证，开具膏方',
    '三、购药时自动抵扣，定金翻倍使用',
    '四、药房熬制，配送到家',
  ],
  活动规则: [
    '每位用户只能预订一次，定金不支持退款',
    '抵扣金额仅限购买膏方时使用',
    '抵扣券在“我的-优惠券”中查看',
    '是否适合服用膏方，以医生诊断为准',
  ],
  活动说明: [
    '先付定金，购买膏方时可抵更多费用。',
    '预订后由医生与您沟通，了解体质与病情，',
    '再为您开具专属膏方。',
    '如不适合服用膏方，请听从医生建议。',
  ],
  认识膏方: [
    '膏方由中药饮片反复煎煮、浓缩收膏而成，',
    '一人一方，重在调养。',
    '适合体虚易倦、久病恢复及慢性病稳定期的人。',
    '感冒发热时请先治病，暂不服膏。',
  ],
}

/** A sheet of paper with one of these texts. */
export function notice(title: string, width = 702, height = 400): string {
  // A title without an entry gives a sheet with its heading only. Baselines start at 152 and go
  // down by 62, so the fourth line stands at 338 of 400 and a fifth would fall on the lower edge.
  const lines = sheets[title] ?? []
  return svg(
    width,
    height,
    [
      `<rect width="${width}" height="${height}" rx="24" fill="#fffaf0"/>`,
      `<path d="M${width / 2 - 150} 62h-70M${width / 2 + 150} 62h70" stroke="#d9a558" stroke-width="3" stroke-linecap="round"/>`,
      text(title, width / 2, 76, { size: 42, weight: 700, colour: ink, anchor: 'middle' }),
      ...lines.map((line, row) => text(line, 36, 152 + row * 62, { size: 31, colour: '#5d4334' })),
    ].join(''),
  )
}

/** An offer in two steps, one leading to the other: "付定金·抵更多". */
export function offer(title: string, width = 702, height = 130): string {
  const [first, second = ''] = title.split('·')
  const middle = width / 2
  const word = (words: string, x: number, colour: string) =>
    text(words, x, height / 2 + 16, { size: 44, weight: 700, colour, anchor: 'middle' })
  // At width 702 both words are centred 155.5 from the arrow's middle at 351: 175.5 + 20 is 195.5,
  // and 526.5 - 20 is 506.5.
  return svg(
    width,
    height,
    [
      gradient('g', '#fdeccc', '#fbe0b0', 'x2="1" y2="0"'),
      `<rect width="${width}" height="${height}" rx="24" fill="url(#g)"/>`,
      word(first, middle / 2 + 20, ink),
      word(second, middle * 1.5 - 20, '#b5381d'),
      `<path d="M${middle - 30} ${height / 2}h60m-18-16 18 16-18 16" fill="none" stroke="#d08a3c" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`,
    ].join(''),
  )
}
