/*
 * Draws the pictures of the summer activities: the pond and the gift as heads, the packet of
 * plasters, and the card of advice. Where a picture needs several texts, they come in one string
 * parted by "·", and the first part is the title. The lotus and the floating leaf are shared
 * pieces; summer wraps the pond in an svg element, while bounty sets its lotuses on rays of its
 * own. Pieces are painted in the order of their list, so that order matters.
 */
import { dice } from './dice.ts'
import { glyph, type Glyph } from './glyphs.ts'
import { gradient, place, svg, text } from './svg.ts'

/** A lotus on 100 by 100: its petals stand on the lower edge. */
const lotus = [
  '<g stroke="#e8798f" stroke-width="1.6" stroke-linejoin="round">',
  '<path fill="#ffc2cd" d="M50 96C14 92 2 66 4 46c22 4 42 22 46 50zM50 96c36-4 48-30 46-50-22 4-42 22-46 50z"/>',
  '<path fill="#ffd9df" d="M50 96C22 80 20 46 28 26c18 14 26 42 22 70zM50 96c28-16 30-50 22-70-18 14-26 42-22 70z"/>',
  '<path fill="#fff0f2" d="M50 96c-18-22-16-56 0-78 16 22 18 56 0 78z"/></g>',
].join('')

/** A leaf that floats on a pond. */
const pad = (x: number, y: number, radius: number, colour: string) =>
  `<path fill="${colour}" d="M${x} ${y}l${radius * 0.95} ${-radius * 0.1}a${radius} ${radius * 0.34} 0 1 1 ${-radius * 0.35} ${-radius * 0.16}z"/>`

/** A pond in the morning sun, wide enough for words above it. */
function pond(width: number, height: number): string {
  // Twelve rays, 30 degrees apart, drawn around 0, 0 and moved into the sky together with the
  // disc. They reach from 112 to 140, which leaves a gap around the disc's radius of 88. Number 3
  // points straight down, since y grows downwards.
  const rays = Array.from({ length: 12 }, (_, at) => {
    const turn = (at * Math.PI) / 6
    const [x, y] = [Math.cos(turn), Math.sin(turn)]
    return `M${x * 112} ${y * 112}L${x * 140} ${y * 140}`
  })
  const shore = height * 0.7
  // The water comes after the hills and hides their feet, then leaves and flowers lie upon it. The
  // petals end at 96 of 100, so the small lotus, at 0.74 with a size of 0.13, stands at about
  // 0.865 of the height, right by the leaf at 0.86. Sun and leaves have radii in pixels and don't
  // shrink with the picture.
  return [
    gradient('sky', '#ffe9b0', '#fff8e4'),
    gradient('water', '#a9dcc3', '#5fb594'),
    `<path fill="url(#sky)" d="M0 0h${width}v${height}H0z"/>`,
    `<g transform="translate(${width * 0.83} ${height * 0.24})"><circle r="88" fill="#ffb64a"/><path d="${rays.join('')}" stroke="#ffc66e" stroke-width="11" stroke-linecap="round"/></g>`,
    `<path fill="#cfe8c6" d="M0 ${height * 0.62}Q${width * 0.3} ${height * 0.5} ${width * 0.62} ${height * 0.63}T${width} ${height * 0.58}V${height}H0z"/>`,
    `<path fill="url(#water)" d="M0 ${shore}Q${width / 2} ${shore - 26} ${width} ${shore}V${height}H0z"/>`,
    pad(90, height * 0.86, 110, '#3d9373'),
    pad(width * 0.42, height * 0.95, 130, '#348466'),
    pad(width * 0.9, height * 0.84, 96, '#3d9373'),
    place(lotus, width * 0.68, height * 0.68, height * 0.2),
    place(lotus, width * 0.16, height * 0.74, height * 0.13),
  ].join('')
}

/** The head of a summer activity: "title·what it is". A low one has room for its words alone. */
export function summer(words: string, width = 750, height = 640): string {
  // Without a dot the note is empty, and the text below the title is drawn with no letters.
  const [title, note = ''] = words.split('·')
  // Keeps the title clear of the sun. At a width of 750 it gets at most 420 and ends at 468, while
  // the rays begin near 477. Three characters would allow 140 and get 112; five get 84.
  const size = Math.min(112, (width * 0.56) / title.length)
  return svg(
    width,
    height,
    [
      pond(width, height),
      text(title, 48, height * 0.4, { size, weight: 700, colour: '#17543f' }),
      text(note, 52, height * 0.4 + 62, { size: 36, weight: 500, colour: '#2b6450' }),
    ].join(''),
  )
}

/** The same for a gift: "title·what it is", dark enough for white letters in the bar above. It ends in the page's colour. */
export function bounty(words: string, ground: string, width = 750, height = 560): string {
  const [title, note = ''] = words.split('·')
  const middle = width / 2
  // Nine wedges fan out over the upper half, 20 degrees apart and 0.08 radians to either side of
  // their middle. The half step makes the fan symmetrical: number 4 points straight up.
  const rays = Array.from({ length: 9 }, (_, at) => {
    const turn = Math.PI + ((at + 0.5) * Math.PI) / 9
    // The wedges are as long as the picture is wide, so at the usual size their ends lie outside
    // it and are cut off.
    const edge = (angle: number) =>
      `${middle + Math.cos(angle) * width} ${height * 0.8 + Math.sin(angle) * width}`
    return `M${middle} ${height * 0.8}L${edge(turn - 0.08)}L${edge(turn + 0.08)}z`
  })
  // The curve in the page's colour comes last and covers the foot of the gift. At height 560 its
  // crest is at 476, while the gift's box reaches down to 486.8.
  return svg(
    width,
    height,
    [
      gradient('g', '#b83a1f', '#ef7f4f'),
      // It ends behind the ground, so that none of it shows at the lower edge.
      `<path fill="url(#g)" d="M0 0h${width}v${height * 0.94}H0z"/><path fill="#fff" opacity=".08" d="${rays.join('')}"/>`,
      text(title, middle, height * 0.35, { size: 84, weight: 700, colour: '#fff4dd', anchor: 'middle' }),
      text(note, middle, height * 0.35 + 62, { size: 36, weight: 500, colour: '#fff4dd', anchor: 'middle' }),
      place(lotus, middle - 250, height * 0.64, 130),
      place(glyph('gift', 'gold', 4), middle - 80, height * 0.53, 190),
      place(lotus, middle + 130, height * 0.66, 110),
      `<path fill="${ground}" d="M0 ${height * 0.9}Q${middle} ${height * 0.8} ${width} ${height * 0.9}V${height}H0z"/>`,
    ].join(''),
  )
}

/**
 * The pale ground and the strong colour of the packet's band. They are picked as a pair, so the
 * two match.
 */
const tints = [
  ['#e9f6ee', '#4f9d78'],
  ['#fff3dc', '#d9963f'],
  ['#eaf4fb', '#5b8fc0'],
  ['#fdeef0', '#d9788b'],
] as const

/** A packet of plasters, with one that lies before it. */
export function plaster(name: string): string {
  const [ground, deep] = dice(name).pick(tints)
  // The band already carries these three characters, so just the rest goes below: '儿童三伏贴' leaves
  // '儿童'. A name with nothing else leaves that line blank.
  const kind = name.replace('三伏贴', '')
  return svg(
    300,
    300,
    [
      `<path fill="${ground}" d="M0 0h300v300H0z"/>`,
      `<rect x="62" y="40" width="176" height="196" rx="14" fill="#fff"/><path fill="${deep}" d="M62 54a14 14 0 0 1 14-14h148a14 14 0 0 1 14 14v48H62z"/>`,
      text('三伏贴', 150, 84, { size: 36, weight: 700, colour: '#fff', anchor: 'middle' }),
      text(kind, 150, 146, { size: 34, weight: 700, colour: '#3d3a36', anchor: 'middle' }),
      `<rect x="128" y="170" width="132" height="96" rx="26" fill="#f2d9b8" stroke="#dcb98d" stroke-width="3"/><circle cx="194" cy="218" r="28" fill="#6d4a2d"/>`,
      '<g fill="#dcb98d"><circle cx="146" cy="190" r="3"/><circle cx="146" cy="246" r="3"/><circle cx="242" cy="190" r="3"/><circle cx="242" cy="246" r="3"/></g>',
    ].join(''),
  )
}

/**
 * The first row that fits wins: '怎么问医生' gets the doctor, not the check. With no match, advice
 * falls back to a leaf.
 */
const signs: [words: RegExp, glyph: Glyph][] = [
  [/医生|问/, 'doctor'],
  [/步|怎么/, 'check'],
  [/朋友|适合/, 'family'],
]

/** What to know about an activity, in large letters: "title·line·line". */
export function advice(words: string, width = 750, height = 430): string {
  const [title, ...lines] = words.split('·')
  const sign = signs.find(([fitting]) => fitting.test(title))?.[1] ?? 'leaf'
  // Lines stand 74 apart from 208 on: 208, 282, 356. Three fit the usual card, which ends at 410;
  // more of them need a greater height, as the letters don't shrink.
  return svg(
    width,
    height,
    [
      `<path fill="#eef7f0" d="M0 0h${width}v${height}H0z"/><rect x="24" y="20" width="${width - 48}" height="${height - 40}" rx="28" fill="#fff"/>`,
      `<g opacity=".35">${place(glyph(sign, 'green', 5), width - 172, 40, 110)}</g>`,
      text(title, 64, 104, { size: 44, weight: 700, colour: '#17543f' }),
      '<rect x="64" y="126" width="72" height="8" rx="4" fill="#ffb64a"/>',
      ...lines.map((line, row) => {
        // The dot sits 12 above the baseline, near the middle of the letters.
        const y = 208 + row * 74
        return `<circle cx="78" cy="${y - 12}" r="8" fill="#4f9d78"/>${text(line, 104, y, { size: 36 })}`
      }),
    ].join(''),
  )
}
