/*
 * Draws the clinic's still pictures as strings of SVG. A title runs through the table of subjects,
 * which settles a glyph and a tone, while hills, colours and houses vary by dice made from the
 * title or name. The pieces are then joined into one string, and their order is the order of
 * painting, so whatever comes later covers what came before. The exported landscape returns bare
 * elements and defines a gradient called g, so a picture built on it must not define a second g.
 * The other exported functions return a whole svg element.
 */
import { dice } from './dice.ts'
import { emblem, glyph, type Glyph } from './glyphs.ts'
import { bust } from './portrait.ts'
import { colours, gradient, place, svg, text, tones, type Tone } from './svg.ts'

/**
 * Two colours for the ground from top to bottom, and a deep one for hills, sprigs and edges. The
 * Record type demands a row for every Tone. Grey has one although neither the subjects nor a
 * random pick from tones leads to it, so it serves callers who ask for it by name.
 */
const washes: Record<Tone, [from: string, to: string, deep: string]> = {
  brand: ['#fff4ef', '#ffd9cd', '#ffbfae'],
  green: ['#f3faf4', '#d3e9d9', '#afd5bd'],
  gold: ['#fdf7ea', '#f3e0bb', '#e6c88f'],
  blue: ['#f1f7fc', '#cfe1f1', '#abc9e3'],
  plum: ['#f8f3fa', '#e3d3e9', '#cdb4d6'],
  grey: ['#f8f6f5', '#ebe7e5', '#dcd6d3'],
}

/** A sprig whose leaves grow in pairs, as a quiet ornament. */
function sprig(colour: string): string {
  // Four pairs, from the foot of the stem upwards. Both minus signs and sizes are written straight
  // into the path, so the size must stay above zero: it runs 22, 19, 16, 13, and a negative one
  // would give "--" and break the path.
  const leaves = [0, 1, 2, 3]
    .map(step => {
      const y = 78 - step * 18
      const size = 22 - step * 3
      // Each leaf is two curves, out to the tip and back to the stem. The right one starts 6
      // higher than the left, so the pair is slightly staggered: at step 0 the left tip lies at
      // 22, 56 and the right one at 78, 50.
      return `<path d="M50 ${y}q-${size}-2-${size + 6}-${size}q${size}-2 ${size + 6} ${size}M50 ${y - 6}q${size}-2 ${size + 6}-${size}q-${size}-2-${size + 6} ${size}"/>`
    })
    .join('')
  return `<g fill="${colour}">${leaves}</g><path d="M50 98V12" stroke="${colour}" stroke-width="2.4" stroke-linecap="round"/>`
}

/** A calm ground with hills and a sprig, for anything that has no picture of its own. */
export function landscape(width: number, height: number, tone: Tone, seed = ''): string {
  // The seed is a string, so this joins and doesn't add: an empty seed at 686 by 92 gives "68692".
  // The size is thus part of the seed, and one title in two sizes has two different seeds.
  const luck = dice(seed + width + height)
  const [from, to, deep] = washes[tone]
  // A hill starts at the share "top" of the height on the left and ends half a sway higher on the
  // right, then closes along the lower edge. With height 460, top 0.72 and sway 0.1 it runs from
  // 331.2 to 308.2. A negative sway turns the slope round, which lets the two hills cross.
  const hill = (top: number, sway: number) =>
    `M0 ${height * top}C${width * 0.3} ${height * (top - sway)} ${width * 0.55} ${height * (top + sway)} ${width} ${height * (top - sway / 2)}V${height}H0z`
  // Half the shorter side, so that the sprig fits into flat strips as well as tall posters. At 690
  // by 460 it is 230, and the stem ends at 441.6, just above the lower edge.
  const size = Math.min(width, height) * 0.5
  const sun = luck.between(0.15, 0.35)
  // Sun on the left, sprig on the right: their ranges, 15 to 35 and 68 to 80 percent of the width,
  // don't meet. There is no svg element around the pieces, because callers lay more on top before
  // they wrap them.
  return [
    gradient('g', from, to),
    `<path fill="url(#g)" d="M0 0h${width}v${height}H0z"/>`,
    `<circle cx="${width * sun}" cy="${height * 0.32}" r="${size * 0.3}" fill="#fff" opacity=".6"/>`,
    `<path fill="${deep}" opacity=".35" d="${hill(0.72, luck.between(0.06, 0.14))}"/>`,
    `<path fill="${deep}" opacity=".45" d="${hill(0.86, -luck.between(0.04, 0.1))}"/>`,
    `<g opacity=".55">${place(sprig(deep), width * luck.between(0.68, 0.8) - size / 2, height - size * 1.06, size)}</g>`,
  ].join('')
}

/** The wash behind a page's head; it ends where the page's own ground begins. */
export function pageTop(width: number, height: number, tone: Tone = 'brand'): string {
  const [, to, deep] = washes[tone]
  // The sprig's box starts 0.9 of its size from the right edge, so a tenth of it is cut off there.
  const size = height * 0.9
  return svg(
    width,
    height,
    `${gradient('g', deep, '#f6f5f4')}${gradient('h', to, '#fff')}<path fill="url(#g)" d="M0 0h${width}v${height}H0z"/><g opacity=".3">${place(sprig('#fff'), width - size * 0.9, height * 0.05, size)}</g>`,
  )
}

/** A calm strip on which an offer stands. */
export const ground = (title: string, width = 686, height = 92): string =>
  svg(width, height, landscape(width, height, 'gold', title))

/** Evening over the hills, behind the head of a famous doctor's studio: dark enough for white letters. */
export function evening(_name: string, width = 750, height = 480): string {
  // Unlike the hill of landscape, this one ends a full sway higher on the right. At height 480 the
  // far hill goes from 230.4 up to 182.4, and the near one, with its negative sway, falls from
  // 297.6 to 336.
  const hill = (top: number, sway: number, colour: string) =>
    `<path fill="${colour}" d="M0 ${height * top}C${width * 0.28} ${height * (top - sway)} ${width * 0.6} ${height * (top + sway)} ${width} ${height * (top - sway)}V${height}H0z"/>`
  // The near hill comes after the far one and hides its lower part; the sprig is laid over both.
  return svg(
    width,
    height,
    [
      gradient('g', '#4b3226', '#a97a4e'),
      `<path fill="url(#g)" d="M0 0h${width}v${height}H0z"/>`,
      `<circle cx="${width * 0.74}" cy="${height * 0.3}" r="${height * 0.13}" fill="#f3d6a2" opacity=".55"/>`,
      hill(0.48, 0.1, '#8d6444'),
      hill(0.62, -0.08, '#7a5338'),
      `<g opacity=".3">${place(sprig('#f3d6a2'), width * 0.06, height * 0.12, height * 0.42)}</g>`,
    ].join(''),
  )
}

/** The head of an activity's page with its title, dark enough for white letters in the bar above. */
export function masthead(title: string, width = 750, height = 420): string {
  // Reckons one full square per character, so the title stays within 84 percent of the width: at
  // 750, ten characters would allow 63 and get the limit of 60, fourteen get 45. An empty title
  // divides by zero, and the limit catches that too.
  const size = Math.min(60, (width * 0.84) / title.length)
  return svg(
    width,
    height,
    [
      gradient('g', '#8e2715', '#d9653c'),
      `<path fill="url(#g)" d="M0 0h${width}v${height}H0z"/>`,
      `<circle cx="${width * 0.86}" cy="${height * 0.3}" r="${height * 0.34}" fill="#f3d6a2" opacity=".2"/>`,
      `<g opacity=".35">${place(sprig('#f3d6a2'), width * 0.76, height * 0.3, height * 0.5)}</g>`,
      text(title, width * 0.06, height * 0.66, { size, weight: 700, colour: '#fff4dd' }),
      text('青禾中医 · 名医在身边', width * 0.06, height * 0.8, { size: 28, colour: '#fbe3c0' }),
    ].join(''),
  )
}

/** What an article, a video or a lecture is about, by the first fitting word of its title. */
const subjects: [words: RegExp, glyph: Glyph, tone: Tone][] = [
  [/妇|女|孕|(?<!神)经|乳|宫/, 'woman', 'brand'],
  [/(?<!哪)儿|小孩|宝宝|婴|童/, 'child', 'gold'],
  [/皮|痘|疹|湿|癣|斑/, 'skin', 'blue'],
  [/脾|胃|肠|消化|腹|食/, 'stomach', 'gold'],
  [/咳|肺|呼吸|喘|鼻|感冒|发热/, 'lungs', 'green'],
  [/心|血压|血管|胸/, 'heart', 'brand'],
  [/肾|泌尿|男/, 'kidney', 'plum'],
  [/失眠|睡|神志|焦虑|抑郁/, 'moon', 'plum'],
  [/(?<!骨)头|脑|(?<!骨)神经|眩/, 'head', 'blue'],
  [/骨|关节|风湿|痛/, 'bone', 'gold'],
  [/颈|腰|脊|推拿/, 'spine', 'green'],
  [/眼|目/, 'eye', 'blue'],
  [/耳|喉|咽/, 'ear', 'gold'],
  [/针|灸|艾/, 'needle', 'plum'],
  [/肝|胆|茶|春|夏/, 'leaf', 'green'],
  [/肿|瘤|癌|结节/, 'medal', 'plum'],
  [/老|养生|保健/, 'gourd', 'gold'],
  [/代煎/, 'bowl', 'brand'],
  [/饮片/, 'mortar', 'green'],
  [/颗粒|丸剂/, 'pill', 'gold'],
  [/速运|闪送|EMS/, 'truck', 'blue'],
  [/膏|汤|药|方/, 'bowl', 'brand'],
  [/视频|直播/, 'video', 'blue'],
  [/电话/, 'phone', 'green'],
  [/预约|挂号|门诊/, 'calendar', 'gold'],
  [/医院|医馆|工作室/, 'hospital', 'green'],
  [/名医|专家|医生|大夫/, 'doctor', 'brand'],
  [/问诊|咨询|提问/, 'chat', 'brand'],
  [/榜/, 'medal', 'gold'],
  [/全部|更多/, 'more', 'plum'],
]

/**
 * The order of the rows decides, not the place of a word in the title: '头痛失眠' gets the moon,
 * because the row with 失眠 stands before the one with 头. A new row therefore belongs above every
 * broader one that would catch its titles. The lookbehinds keep words apart: 经 in '月经' leads to
 * the woman, but in '神经' it is passed over and the head is found further down.
 */
function subjectOf(title: string): { name: Glyph; tone: Tone } {
  const found = subjects.find(([words]) => words.test(title))
  // Dice serve just the titles that no row fits; they choose a neutral glyph and one of the five
  // tones without grey.
  const luck = dice(title)
  return found
    ? { name: found[1], tone: found[2] }
    : { name: luck.pick(['sprout', 'leaf', 'gourd', 'mortar', 'bowl'] as const), tone: luck.pick(tones) }
}

/** The round sign of a department, a disease or an entrance. */
export function sign(title: string): string {
  const { name, tone } = subjectOf(title)
  return svg(100, 100, emblem(name, tone))
}

/** The picture of an article, a video or a product. */
export function cover(title: string, width = 690, height = 460): string {
  // Uses the same lookup as sign, so a title that fits a row has the same glyph and tone in both.
  const { name, tone } = subjectOf(title)
  // The white disc has a radius of 0.72 of this size, a little more than half the diagonal of the
  // glyph's square, so the square's corners stay on white. At 690 by 460 the radius is 165.6 and
  // the corners lie 162.6 from the middle.
  const size = Math.min(width, height) * 0.5
  const [x, y] = [(width - size) / 2, (height - size) / 2]
  return svg(
    width,
    height,
    `${landscape(width, height, tone, title)}<circle cx="${width / 2}" cy="${height / 2}" r="${size * 0.72}" fill="#fff" opacity=".75"/>${place(glyph(name, tone, 4), x, y, size)}`,
  )
}

/** A poster for what is still to come, with its title. */
export function announcement(title: string, width = 750, height = 1334): string {
  const middle = width / 2
  // Here y is a share of the height, while the helper of the same name in campaign takes pixels.
  const line = (words: string, y: number, size: number) =>
    text(words, middle, height * y, { size, weight: 700, anchor: 'middle', colour: '#6d4212' })
  // The emblem is 240 wide and starts 120 left of the middle, which centres it. At height 1334 it
  // ends near 560, and the title's baseline follows at about 694.
  return svg(
    width,
    height,
    [
      landscape(width, height, 'gold', title),
      place(emblem('medal', 'gold'), middle - 120, height * 0.24, 240),
      line(title, 0.52, 60),
      line('即将发布，敬请期待', 0.58, 36),
    ].join(''),
  )
}

/** What a campaign offers, in large letters; a tall one also says what the clinic promises. */
export function campaign(title: string, width = 750, height = 480): string {
  // The smallest of three limits: 40 percent of the height, 80 percent of the width shared among
  // the characters, and 96. Eight characters at 750 by 480 give 192, 75 and 96, so 75 is taken.
  // With an empty title the second is infinite and the other two decide.
  const size = Math.min(height * 0.4, (width * 0.8) / title.length, 96)
  const line = (words: string, y: number, size: number) =>
    text(words, width / 2, y, { size, weight: 700, anchor: 'middle', colour: '#6d4212' })
  // Both bounds must be exceeded; a width of exactly 700 doesn't count. A head is gold whatever
  // its title says, and a smaller picture takes the tone of its subject.
  const isHead = width > 700 && height > 400
  // A baseline 0.35 of the letter size below the middle makes the letters look centred on it. At
  // size 75 and height 480 the title sits at 266.25 and the promise below it at 322.5.
  const drawing = [
    landscape(width, height, isHead ? 'gold' : subjectOf(title).tone, title),
    line(title, height * 0.5 + size * 0.35, size),
    ...(isHead ? [line('名医验方，药房精制', height * 0.5 + size * 1.1, 32)] : []),
  ]
  return svg(width, height, drawing.join(''))
}

/** An invitation with its title, and a doctor who makes it. A small one needs large letters, and no button. */
export function banner(title: string, width = 686, height = 200): string {
  const { tone } = subjectOf(title)
  const [, , deep] = washes[tone]
  // Tall is tested before small wherever both play a part, so a narrow but tall banner is laid out
  // as a tall one; it merely loses its button.
  const isSmall = width < 400
  const isTall = height > width * 0.6
  // The share of the height depends on the shape, and 56 percent of the width caps it so that the
  // title leaves room for the doctor. Ten characters at 686 by 200 would get 40 by height but 38.4
  // by width, and take the latter.
  const size = Math.min(height * (isTall ? 0.12 : isSmall ? 0.27 : 0.2), (width * 0.56) / title.length)
  const doctor = bust({ name: title, sex: dice(title).pick(['female', 'male']), age: 45, role: 'doctor' })
  // Centre x, centre y and radius of the pale disc behind the doctor. At 686 by 200 that is 546,
  // 124 and 112; in a tall banner the disc moves to the middle, under the title.
  const light = isTall
    ? [width / 2, height * 0.7, height * 0.4]
    : [width - height * 0.7, height * 0.62, height * 0.56]
  /** 12 px where the picture is as wide as the smallest phone */
  const least = width * 0.042
  // Everything is measured in the letter size, so the button grows with the banner's width. The
  // label is anchored at 2.6 of the 5.2 units of width, which is the button's middle.
  const button = [
    `<rect x="${height * 0.14}" y="${height * 0.62}" width="${least * 5.2}" height="${least * 1.6}" rx="${least * 0.8}" fill="${colours[tone]}"/>`,
    text('立即查看', height * 0.14 + least * 2.6, height * 0.62 + least * 1.16, {
      size: least,
      colour: '#fff',
      anchor: 'middle',
      weight: 500,
    }),
  ]
  return svg(
    width,
    height,
    [
      landscape(width, height, tone, title),
      `<circle cx="${light[0]}" cy="${light[1]}" r="${light[2]}" fill="#fff" opacity=".55"/>`,
      isTall
        ? place(doctor, width / 2 - height * 0.43, height * 0.28, height * 0.36)
        : place(doctor, width - height * (isSmall ? 1.05 : 1.2), 0, height / 2),
      text(title, isTall ? width / 2 : height * 0.14, height * (isTall ? 0.2 : isSmall ? 0.6 : 0.5), {
        size,
        weight: 700,
        colour: colours.text,
        anchor: isTall ? 'middle' : undefined,
      }),
      ...(isSmall ? [] : button),
      `<path d="M0 ${height}h${width}" stroke="${deep}" stroke-width="2" opacity=".3"/>`,
    ].join(''),
  )
}

/** The silk pennant with which a patient thanks a doctor. */
export function pennant(praise: string): string {
  // Spreading splits by code points, so a rare character made of two code units stays whole. Four
  // is all the cloth holds: the baselines are 52, 74, 96 and 118, and a fifth at 140 would fall
  // below the tip of the inner border at 136.
  const letters = [...praise].slice(0, 4)
  const words = letters.map((letter, row) =>
    text(letter, 60, 52 + row * 22, { size: 20, colour: '#ffe7b8', weight: 700, anchor: 'middle' }),
  )
  return svg(
    120,
    160,
    [
      gradient('g', '#e5533d', '#b8301f'),
      '<path d="M12 14h96" stroke="#d9a558" stroke-width="6" stroke-linecap="round"/>',
      '<path fill="url(#g)" d="M20 17h80v108l-40 20-40-20z"/>',
      '<path d="M28 24h64v96l-32 16-32-16z" fill="none" stroke="#f3d6a2" stroke-width="2"/>',
      ...words,
    ].join(''),
  )
}

/** A section's title, as a picture. */
export function heading(title: string): string {
  // Each character takes 36, one more than the letter size, and 8 are left for the margins: four
  // characters make 152. The bar is painted first and so lies beneath the letters like a marker's
  // stroke.
  const width = title.length * 36 + 8
  return svg(
    width,
    48,
    `${gradient('g', '#ffb59f', '#ffe3db', 'x2="1" y2="0"')}<rect x="2" y="30" width="${width - 20}" height="12" rx="6" fill="url(#g)"/>${text(title, 4, 36, { size: 35, weight: 700 })}`,
  )
}

/** A clinic's house, old or new, among trees. */
export function hospital(name: string, width = 690, height = 460): string {
  const luck = dice(name)
  const tone = luck.pick(['green', 'gold', 'blue', 'brand'] as const)
  const wall = luck.pick(['#fffaf3', '#ffffff', '#fbf1e6', '#f3f7fa'])
  const floors = luck.pick([2, 3, 4])
  // Windows are 22 wide at a pitch of 34, which leaves gaps of 12. The running number becomes a
  // column by remainder and a row by division: with four columns, number 5 is column 1 of row 1.
  const windows = (x: number, y: number, columns: number, rows: number) =>
    Array.from({ length: columns * rows }, (_, at) => {
      const [column, row] = [at % columns, Math.floor(at / columns)]
      return `<rect x="${x + column * 34}" y="${y + row * 34}" width="22" height="22" rx="3" fill="${luck.pick(['#bcd7ea', '#cfe3f0', '#ffe6b8'])}"/>`
    }).join('')
  // The roof rises 34 for each floor: 240 for two floors, 206 for three, 172 for four. The lowest
  // row of windows in the main part thus ends at 316 for any number of floors, clear of the door
  // that starts at 330.
  const top = 330 - floors * 34 - 22
  const oldHouse = [
    `<path fill="${wall}" d="M205 250h280v120H205z"/><path fill="#8f4a3c" d="M205 250h16v120h-16zM277 250h14v120h-14zM399 250h14v120h-14zM469 250h16v120h-16z"/>`,
    `<path fill="#5d6e74" d="M160 252q40-8 60-56h250q20 48 60 56l-14 10H174z"/><path fill="#7c8d92" d="M214 206h262l6 10H208zM250 186h190l10 12H240z"/>`,
    `<rect x="318" y="296" width="54" height="74" rx="4" fill="#b4624f"/><path d="M345 296v74" stroke="#8f4a3c" stroke-width="3"/>`,
    `<rect x="291" y="262" width="108" height="26" rx="4" fill="#3f4d52"/>`,
    `<rect x="231" y="290" width="38" height="46" rx="4" fill="#ffe6b8"/><rect x="421" y="290" width="38" height="46" rx="4" fill="#ffe6b8"/>`,
  ]
  // Both houses are built before one is chosen, so these windows draw from the dice even when the
  // old house is shown. Building them on demand would change the order of the draws.
  const newHouse = [
    `<path fill="${wall}" d="M190 ${top}h180v${370 - top}H190z"/><path fill="#fff" d="M370 ${top + 56}h130v${314 - top}H370z"/><path fill="${colours[tone]}" opacity=".85" d="M190 ${top - 10}h180v12H190zM370 ${top + 48}h130v10H370z"/>`,
    windows(212, top + 20, 4, floors),
    windows(386, top + 74, 3, Math.max(1, floors - 1)),
    `<rect x="256" y="330" width="48" height="40" rx="3" fill="#9cc3dd"/><path d="M280 330v40" stroke="#fff" stroke-width="3"/>`,
    place(emblem('sprout', 'green'), 262, top - 66, 36),
    `<path d="M280 ${top - 30}v20" stroke="${colours.green}" stroke-width="4"/>`,
  ]
  // The crown's centre sits 6 above the top of the trunk, and its radius follows the size: a tree
  // of 50 has its crown at 316 with a radius of 31.
  const tree = (x: number, size: number) =>
    `<path d="M${x} 372v-${size}" stroke="#8a6a52" stroke-width="6"/><circle cx="${x}" cy="${366 - size}" r="${size * 0.62}" fill="${luck.pick(['#8fc0a0', '#a7cfae', '#79ad8d'])}"/>`
  // The scene has fixed coordinates of 690 by 460, whatever size is wanted. The lawn covers the
  // lower hills, and the houses stand on 370 in front of it.
  const scene = [
    landscape(690, 460, tone, name),
    `<path fill="#dbe9d6" d="M0 366h690v94H0z"/><path fill="#f3ece2" d="M250 370h190l90 90H170z"/>`,
    ...(luck.chance(0.45) ? oldHouse : newHouse),
    tree(140, luck.between(50, 74)),
    tree(560, luck.between(54, 80)),
    tree(612, luck.between(36, 50)),
  ].join('')
  // Written out instead of calling svg, which would take the wanted size as the viewBox. With
  // "slice" the scene fills the picture and the surplus is cut: at 690 by 230, 115 go at the top
  // and as many at the bottom.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 690 460" preserveAspectRatio="xMidYMid slice">${scene}</svg>`
}

/** Sets of steps with arrows between them. */
export function steps(names: [Glyph, string][], width: number, height: number): string {
  // With no names this is infinite, but then nothing is drawn with it and the picture is empty.
  const step = width / names.length
  const size = height * 0.5
  const drawn = names.map(([name, title], at) => {
    const middle = step * (at + 0.5)
    // The first step has number 0 and so gets no arrow. The others have one just left of their
    // border, level with the middle of the emblems: three steps on 690 put them at 222 and 452.
    const arrow = at
      ? `<path d="M${step * at - 8} ${size * 0.5 - 6}l7 6-7 6" fill="none" stroke="${colours.grey}" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>`
      : ''
    return `${arrow}${place(emblem(name), middle - size / 2, 0, size)}${text(title, middle, height * 0.86, { size: height * 0.25, anchor: 'middle', colour: colours.textSecond })}`
  })
  return svg(width, height, drawn.join(''))
}

/** Somebody looked, and there is nothing yet. */
export function emptyState(name: Glyph, width = 300, height = 300): string {
  // The drawing is composed on 100 by 100 and then placed as one square in the middle, so the
  // scales multiply: a glyph of 48 in a picture of 300 is 144 wide. Its box is centred on 50, 46,
  // like the disc behind it.
  const size = Math.min(width, height)
  const [x, y] = [(width - size) / 2, (height - size) / 2]
  const drawing = [
    `<ellipse cx="50" cy="84" rx="34" ry="5" fill="#efebe9"/><circle cx="50" cy="46" r="34" fill="#fff4ef"/>`,
    `<g opacity=".8">${place(sprig('#ffd2c4'), 62, 44, 36)}</g>`,
    place(glyph(name, 'brand', 4), 26, 22, 48),
    '<circle cx="16" cy="30" r="2.5" fill="#ffd2c4"/><circle cx="86" cy="22" r="3.5" fill="#ffe3db"/><circle cx="80" cy="36" r="1.8" fill="#ffbfae"/>',
  ].join('')
  return svg(width, height, place(drawing, x, y, size))
}

/** An electronic invoice, with whom it is for and how much was paid. */
export function invoice(title: string, width = 750, height = 470): string {
  // The title is "payer·amount". Without the dot the amount stays empty, and anything after a
  // second dot is dropped.
  const [payer, amount = ''] = title.split('·')
  const line = (y: number) => `<path d="M30 ${y}h690" stroke="#c9584a" stroke-width="1.5"/>`
  const drawing = [
    '<path fill="#fffdf9" d="M0 0h750v470H0z"/><path fill="none" stroke="#c9584a" stroke-width="2" d="M30 110h690v320H30z"/>',
    text('电子发票（普通发票）', 375, 66, { size: 34, weight: 600, colour: '#b23c2c', anchor: 'middle' }),
    [170, 230, 350].map(line).join(''),
    text(`购买方：${payer}`, 50, 150, { size: 24 }),
    text('项目名称：中药饮片及煎煮', 50, 210, { size: 24 }),
    text(`价税合计：${amount}`, 50, 300, { size: 28, weight: 600 }),
    text('销售方：青禾中医', 50, 400, { size: 24 }),
    '<circle cx="620" cy="360" r="52" fill="none" stroke="#d0402e" stroke-width="4" opacity=".8"/>',
    text('发票专用', 620, 368, { size: 20, colour: '#d0402e', anchor: 'middle' }),
  ].join('')
  // The form keeps its viewBox of 750 by 470 at any size. Without "slice" it is shown whole and
  // centred, so another shape leaves empty margins: at 750 by 940 there are 235 above and below.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 750 470">${drawing}</svg>`
}
