/*
 * Composes SVG pictures of goods from nothing but their Chinese names. A name yields its
 * ingredients, a label word and a Dice; the first matching pattern in a table then offers one or
 * more packages, and the Dice picks among them. packed returns that package as bare markup on 400
 * by 400, which goods sets on a table, topic on a disc and assortment in a group of up to three.
 * Within a picture later markup covers earlier markup, so the order of each list is part of the
 * drawing. badge and ribbon stand apart and draw only words.
 */
import { dice, type Dice } from './dice.ts'
import { ingredientsOf, type Ingredient } from './ingredients.ts'
import { gradient, place, svg, text } from './svg.ts'

/** What a package shows of its goods. */
interface Content {
  /** a short word for the label */
  word: string
  /**
   * The first entry of all; it sets the colours and, on some packages, the single drawing shown.
   */
  main: Ingredient
  /**
   * Must hold at least one entry: contentOf reads the name of the first, and strewn cycles through
   * the list by remainder.
   */
  all: Ingredient[]
  /**
   * Shared by the choice of package and the drawing itself, so the package is drawn by lot first,
   * and lid, cloth or paper colours and the scatter of ingredients after it.
   */
  luck: Dice
}

/**
 * The width is the horizontal radius, so 104 gives a shadow 208 units across and about 27 high.
 */
const shadow = (x: number, y: number, width: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${width * 0.13}" fill="#5b3a22" opacity=".2"/>`

/** A paper label with the goods' word. */
const label = (word: string, x: number, y: number, colour = '#7c3a1c', ground = '#fffaf0') => {
  // Allows 40 units for each character set at size 38, plus 12 of margin on either side. Two
  // characters give 104 and three give 144, still inside the 176 of a jar or tin; four give 184
  // and reach past their sides.
  const width = word.length * 40 + 24
  // Here x and y are the middle of the label, so the rect starts half its size up and to the left.
  // The text is lowered by 11 because SVG places it by its baseline, not by its middle.
  return `<rect x="${x - width / 2}" y="${y - 32}" width="${width}" height="64" rx="8" fill="${ground}"/><path d="M${x - width / 2 + 12} ${y + 22}h${width - 24}" stroke="${colour}" stroke-width="3" opacity=".4"/>${text(word, x, y + 11, { size: 38, weight: 700, colour, anchor: 'middle' })}`
}

const steam = (x: number, y: number) =>
  `<path d="M${x - 34} ${y}q-14-22 0-42t0-40M${x + 4} ${y - 8}q-14-22 0-42t0-40M${x + 42} ${y}q-14-22 0-42t0-40" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".7"/>`

/** Ingredients that lie or float within an oval. */
function strewn({ all, luck }: Content, x: number, y: number, width: number, count: number, size = 46) {
  // Each item takes two numbers from the Dice, first its turn and then its shift up or down, so a
  // change of count also changes how many numbers are drawn.
  return Array.from({ length: count }, (_, at) => {
    // Ingredients repeat in order when there are fewer than count: two of them over five places
    // give first, second, first, second, first. The size of an ingredient is a factor on the size
    // asked for.
    const { drawing, size: its } = all[at % all.length]
    // Centres are spread evenly from edge to edge: x 200, width 120 and count 4 give 140, 180, 220
    // and 260. The lower bound of 1 avoids dividing by zero for a single item, which then lies at
    // the left edge, not in the middle.
    const left = x - width / 2 + (width / Math.max(1, count - 1)) * at
    const own = size * its
    const turn = Math.round(luck.between(-50, 50))
    // place is given the upper left corner, hence half the size is taken off. The turn is about
    // the centre before the vertical shift, so shifted items also swing a little sideways.
    return `<g transform="rotate(${turn} ${left.toFixed()} ${y})">${place(drawing, Math.round(left - own / 2), Math.round(y - own / 2 + luck.between(-9, 9)), own)}</g>`
  }).join('')
}

/** Packages on 400 by 400; they stand on a table at 315. */
const packages = {
  // The shadow comes first and the label last, so that the body covers the one and the other stays
  // readable. The gradient id is one letter, different for each package that has one and never g,
  // which goods and topic use for the ground in the same picture.
  jar: ({ word, main, luck }) => {
    const lid = luck.pick(['#d9a548', '#b8382a', '#5d7f5a', '#c98f5f'])
    return [
      shadow(200, 314, 104),
      gradient('j', main.deep, '#3a180a'),
      '<rect x="112" y="130" width="176" height="184" rx="30" fill="url(#j)"/>',
      '<rect x="126" y="146" width="14" height="140" rx="7" fill="#fff" opacity=".28"/>',
      `<rect x="120" y="92" width="160" height="46" rx="12" fill="${lid}"/><path d="M128 108h144M128 122h144" stroke="#fff" stroke-width="4" opacity=".35"/>`,
      label(word, 200, 222),
    ].join('')
  },
  // The same tea shape is painted twice, once in amber and once in the deep colour of the main
  // ingredient at .42, so every tea keeps a warm base with its own tint. The ingredients float
  // around 184, just below the middle of the surface at 178, and the highlight comes last to lie
  // on the glass.
  cup: content =>
    [
      steam(196, 128),
      shadow(200, 318, 128),
      '<ellipse cx="200" cy="308" rx="118" ry="17" fill="#fff"/><ellipse cx="200" cy="304" rx="92" ry="10" fill="#eadfce"/>',
      '<path d="M286 176q62-8 52 40t-72 42" fill="none" stroke="#fff" stroke-width="15" opacity=".85"/>',
      '<path d="M104 150h192l-16 122q-4 32-40 32h-80q-36 0-40-32z" fill="#fff" opacity=".6"/>',
      '<path d="M110 178h180l-13 92q-4 26-36 26h-82q-32 0-36-26z" fill="#dba45a" opacity=".6"/>',
      `<path d="M110 178h180l-13 92q-4 26-36 26h-82q-32 0-36-26z" fill="${content.main.deep}" opacity=".42"/>`,
      `<ellipse cx="200" cy="178" rx="90" ry="20" fill="${content.main.colour}" opacity=".75"/>`,
      strewn(content, 200, 184, 120, 4, 52),
      '<path d="M124 200l10 66" stroke="#fff" stroke-width="10" stroke-linecap="round" opacity=".55"/>',
    ].join(''),
  // The bottom is a curve whose control point lies 40 below the side ends at 294. Such a curve
  // reaches half as far, so the tin ends at 314, level with its shadow at 316.
  tin: ({ word, main }) =>
    [
      shadow(200, 316, 100),
      gradient('t', main.deep, '#3d2a20', 'x2="1" y2="1"'),
      '<path d="M112 118h176v176q-88 40-176 0z" fill="url(#t)"/>',
      `<ellipse cx="200" cy="118" rx="88" ry="21" fill="#e7c88c"/><ellipse cx="200" cy="112" rx="88" ry="21" fill="#f3dcab"/><ellipse cx="200" cy="110" rx="22" ry="6" fill="#c99b4c"/>`,
      '<path d="M130 146v138" stroke="#fff" stroke-width="10" opacity=".22" stroke-linecap="round"/>',
      label(word, 200, 218),
    ].join(''),
  // Five ingredients show in the round window, in two rows of three and two. Each call of strewn
  // starts again at the first ingredient, so the main one appears in both rows.
  pouch: content =>
    [
      shadow(200, 316, 104),
      '<path d="M106 92h188l12 212q-106 22-212 0z" fill="#d9b27c"/><path d="M106 92h188l2 34H104z" fill="#c0935a"/>',
      '<path d="M112 109h176" stroke="#f3dcb4" stroke-width="4" stroke-dasharray="8 6"/>',
      `<circle cx="200" cy="258" r="42" fill="#fff6e2"/>${strewn(content, 200, 248, 44, 3, 40)}${strewn(content, 200, 274, 36, 2, 40)}`,
      label(content.word, 200, 174),
    ].join(''),
  // Both rows of ingredients come before the bowl, whose opaque front from 196 down hides their
  // lower parts, so they seem to lie inside. The higher row is painted first and stands behind the
  // other.
  bowl: content =>
    [
      shadow(200, 316, 116),
      strewn(content, 200, 158, 90, 3, 78),
      strewn(content, 200, 190, 170, 5, 78),
      '<path d="M74 196h252q0 112-90 118h-72Q74 308 74 196z" fill="#a8693c"/><path d="M74 196h252l-3 26H77z" fill="#c58552"/>',
      '<path d="M104 250q22 44 74 48" stroke="#fff" stroke-width="8" fill="none" opacity=".25" stroke-linecap="round"/>',
    ].join(''),
  // Each pair is the upper left corner of a piece 88 wide and 54 high. The two lower pieces come
  // first, so the third, ending at 222, rests on top of them.
  cake: content =>
    [
      shadow(200, 318, 138),
      '<ellipse cx="200" cy="296" rx="142" ry="25" fill="#fff"/><ellipse cx="200" cy="291" rx="116" ry="17" fill="#efe3d2"/>',
      ...[
        [112, 228],
        [204, 232],
        [156, 168],
      ].map(
        ([x, y]) =>
          `<rect x="${x}" y="${y}" width="88" height="54" rx="9" fill="#5d2f18"/><rect x="${x}" y="${y}" width="88" height="17" rx="8" fill="#7d4626"/>${strewn(content, x + 44, y + 34, 48, 3, 27)}`,
      ),
    ].join(''),
  // Centres are listed from the bottom row up, three, two and one, so upper balls cover lower
  // ones. Neighbours in a row stand 70 to 72 apart with a radius of 37, and so overlap slightly.
  balls: ({ main }) =>
    [
      shadow(200, 318, 138),
      '<ellipse cx="200" cy="296" rx="142" ry="25" fill="#fff"/><ellipse cx="200" cy="291" rx="116" ry="17" fill="#efe3d2"/>',
      ...[
        [130, 254],
        [200, 262],
        [270, 254],
        [164, 200],
        [236, 200],
        [200, 148],
      ].map(
        ([x, y]) =>
          `<circle cx="${x}" cy="${y}" r="37" fill="${main.deep}"/><circle cx="${x - 11}" cy="${y - 13}" r="10" fill="#fff" opacity=".35"/>`,
      ),
    ].join(''),
  // The wooden front is painted before the rim, the rim before the water and the water before the
  // ingredients; any other order would let the front cover the opening.
  tub: content =>
    [
      steam(200, 128),
      shadow(200, 318, 138),
      '<path d="M64 166h272l-26 134q-110 30-220 0z" fill="#c98f55"/>',
      '<path d="M112 180l12 126M156 184l6 128M200 186v130M244 184l-6 128M288 180l-12 126" stroke="#a56d37" stroke-width="4"/>',
      '<path d="M70 206q130 32 260 0M82 266q118 32 236 0" stroke="#7d5a3a" stroke-width="11" fill="none"/>',
      `<ellipse cx="200" cy="166" rx="136" ry="33" fill="#e0ab72"/><ellipse cx="200" cy="168" rx="120" ry="25" fill="${content.main.deep}"/><ellipse cx="200" cy="172" rx="112" ry="19" fill="${content.main.colour}" opacity=".7"/>`,
      strewn(content, 200, 166, 160, 5, 48),
    ].join(''),
  // The box has a side face on the right, so its front is centred at 173 rather than 200, and
  // label and shadow are moved to the left with it.
  patch: ({ word, main }) =>
    [
      shadow(186, 316, 122),
      `<rect x="84" y="104" width="178" height="208" rx="10" fill="${main.deep}"/><path d="M262 114l30 16v174l-30 8z" fill="#4c3728"/><rect x="84" y="104" width="178" height="36" rx="10" fill="#fff" opacity=".25"/>`,
      label(word, 173, 198),
      '<g transform="rotate(9 272 272)"><rect x="212" y="222" width="112" height="92" rx="18" fill="#f7e3c8"/><circle cx="268" cy="268" r="31" fill="#6d4a2c"/><circle cx="259" cy="258" r="8" fill="#fff" opacity=".3"/></g>',
    ].join(''),
  // The third stick alone is lit: it stands 18 units higher than the others, has a glowing tip and
  // goes with the smoke. All four fan out from one point at 200, 330, and the band painted over
  // them holds the bundle together.
  moxa: ({ word }) =>
    [
      shadow(200, 318, 126),
      '<path d="M252 96q-16-20 0-38t0-36" stroke="#fff" stroke-width="10" fill="none" opacity=".8" stroke-linecap="round"/>',
      ...[-26, -9, 9, 26].map(
        (turn, at) =>
          `<g transform="rotate(${turn * 0.62} 200 330)"><rect x="${178 + turn * 1.5}" y="${at === 2 ? 104 : 122}" width="44" height="196" rx="12" fill="#f3e7cf"/><ellipse cx="${200 + turn * 1.5}" cy="${at === 2 ? 110 : 128}" rx="21" ry="10" fill="${at === 2 ? '#ee6a34' : '#a9a06f'}"/></g>`,
      ),
      '<path d="M118 216q82 24 164 0v52q-82 24-164 0z" fill="#b33a2a"/>',
      text(word, 200, 262, { size: 38, weight: 700, colour: '#ffe9bd', anchor: 'middle' }),
    ].join(''),
  // Shows the main ingredient in place of a word. A drawing of 60 put at 170, 180 has its middle
  // at 200, 210, the centre of the pale circle; change one and the other must follow.
  sachet: ({ main, luck }) => {
    const cloth = luck.pick(['#b9473f', '#3f7d73', '#7a5a96', '#c98a2e', '#466f9d'])
    return [
      shadow(200, 320, 84),
      '<path d="M200 20v76" stroke="#d9a548" stroke-width="8"/><circle cx="200" cy="86" r="13" fill="#3f9d7a"/>',
      `<path d="M150 108q50 26 100 0l-14 34c66 22 78 136-36 136S98 164 164 142z" fill="${cloth}"/><path d="M160 138q40 16 80 0" stroke="#f2d28c" stroke-width="8" fill="none" stroke-linecap="round"/>`,
      `<circle cx="200" cy="210" r="42" fill="#fff4dc"/>${place(main.drawing, 170, 180, 60)}`,
      '<path d="M200 278v16M186 294h28l8 36h-44z" stroke="#d9a548" stroke-width="6" fill="#e9bd62"/>',
    ].join('')
  },
  // The drawing of 88 at 156, 178 is centred on 200, 222, about the middle of the cushion, which
  // runs from 150 to 298 at its corners.
  pillow: ({ main, luck }) => {
    const cloth = luck.pick(['#a9c4b4', '#c9b6dc', '#e4c9a4', '#b4cbe2'])
    return [
      shadow(200, 312, 146),
      `<path d="M62 150q138-34 276 0 26 74 0 148-138 30-276 0-26-74 0-148z" fill="${cloth}"/><path d="M84 172q116-26 232 0 18 52 0 104-116 22-232 0-18-52 0-104z" fill="none" stroke="#fff" stroke-width="5" stroke-dasharray="12 9"/>`,
      place(main.drawing, 156, 178, 88),
    ].join('')
  },
  // The straps are painted before the cloth, which hides their inner ends.
  mask: ({ main, luck }) => {
    const cloth = luck.pick(['#8fa9c9', '#b79ac4', '#8db8a4'])
    return [
      shadow(200, 290, 140),
      `<path d="M28 188q-2-44 40-44M372 188q2-44-40-44" stroke="#6b5d58" stroke-width="11" fill="none" stroke-linecap="round"/><path d="M62 164q138-48 276 0c20 92-40 120-86 104q-30-26-52-26t-52 26c-46 16-106-12-86-104z" fill="${cloth}"/>`,
      `<path d="M104 206q30 22 60 0M236 206q30 22 60 0" stroke="#fff" stroke-width="9" fill="none" stroke-linecap="round"/>${place(main.drawing, 174, 154, 52)}`,
    ].join('')
  },
  // The glass keeps a fixed brown gradient; only the band at the foot is tinted by the main
  // ingredient.
  bottle: ({ word, main }) =>
    [
      shadow(200, 316, 78),
      gradient('b', '#b4713a', '#6f3c19'),
      '<rect x="172" y="62" width="56" height="66" rx="12" fill="#3f332d"/><rect x="180" y="40" width="40" height="34" rx="14" fill="#5b4a42"/>',
      '<path d="M170 124h60q44 22 44 62v104q0 26-26 26h-96q-26 0-26-26V186q0-40 44-62z" fill="url(#b)"/>',
      `<path d="M142 192v96" stroke="#fff" stroke-width="10" opacity=".35" stroke-linecap="round"/><path d="M126 286h148v6q0 24-26 24h-96q-26 0-26-24z" fill="${main.deep}" opacity=".6"/>`,
      label(word, 200, 232),
    ].join(''),
  // Takes nothing from the content, so all goods packed this way look alike. A function with fewer
  // parameters still satisfies the table's type, and packed can call every entry in the same way.
  scraper: () =>
    [
      shadow(200, 318, 120),
      gradient('s', '#a9d6b8', '#4f9a78', 'x2="1" y2="1"'),
      '<path d="M96 118c60-52 128-36 202 2 24 14 20 44-4 50-40 8-44 40-50 82-6 46-56 66-104 44-60-28-96-132-44-178z" fill="url(#s)"/>',
      '<path d="M120 140c36-30 84-30 130-12" stroke="#fff" stroke-width="12" fill="none" opacity=".6" stroke-linecap="round"/><circle cx="262" cy="142" r="9" fill="#2f6b50"/>',
    ].join(''),
  // Each triple is a place and a scale. The large cup comes last and stands in front of the two
  // small ones.
  cups: () =>
    [
      shadow(200, 318, 146),
      ...[
        [72, 186, 0.9],
        [238, 186, 0.9],
        [140, 130, 1.2],
      ].map(
        ([x, y, size]) =>
          `<g transform="translate(${x} ${y}) scale(${size})"><path d="M8 146V56Q8 6 52 6t44 50v90q-44 18-88 0z" fill="#cfe6ee" opacity=".92"/><ellipse cx="52" cy="146" rx="44" ry="12" fill="#9cc4d4"/><path d="M24 58v70" stroke="#fff" stroke-width="10" stroke-linecap="round"/><circle cx="52" cy="4" r="12" fill="#c9593f"/></g>`,
      ),
    ].join(''),
  // The hammer is drawn upright, then the whole group is turned by 38 degrees, so the coordinates
  // inside are those before the turn.
  hammer: ({ luck }) => {
    const grip = luck.pick(['#b9794a', '#8c5a3a', '#c98f55'])
    const ball = luck.pick(['#7fb59a', '#d98a6a', '#c9a04f'])
    return [
      shadow(200, 318, 128),
      `<g transform="rotate(38 200 200)"><rect x="184" y="150" width="32" height="196" rx="16" fill="${grip}"/><path d="M192 300h16M192 316h16" stroke="#fff" stroke-width="5" opacity=".5"/><rect x="106" y="78" width="188" height="78" rx="38" fill="${ball}"/><path d="M132 98h94" stroke="#fff" stroke-width="11" opacity=".5" stroke-linecap="round"/></g>`,
    ].join('')
  },
  /** with beads that turn */
  stick: () =>
    [
      shadow(200, 318, 128),
      '<g transform="rotate(-32 200 200)"><rect x="30" y="186" width="340" height="28" rx="14" fill="#8c5a3a"/>',
      ...[-88, -44, 0, 44, 88].map(
        at =>
          `<ellipse cx="${200 + at}" cy="200" rx="19" ry="34" fill="#c98f55"/><ellipse cx="${194 + at}" cy="186" rx="5" ry="11" fill="#fff" opacity=".4"/>`,
      ),
      '</g>',
    ].join(''),
  /** two walnuts for the hand */
  walnuts: () =>
    [
      shadow(200, 318, 128),
      ...[
        [132, 236],
        [268, 236],
      ].map(
        ([x, y]) =>
          `<circle cx="${x}" cy="${y}" r="72" fill="#b9794a"/><path d="M${x} ${y - 70}v140M${x - 28} ${y - 54}q-24 20-4 42t-10 46M${x + 28} ${y - 54}q24 20 4 42t10 46" stroke="#7d4a26" stroke-width="8" fill="none" stroke-linecap="round"/><ellipse cx="${x - 32}" cy="${y - 34}" rx="10" ry="16" fill="#fff" opacity=".35"/>`,
      ),
    ].join(''),
  /** lies around the neck */
  roller: () =>
    [
      shadow(200, 318, 120),
      '<path d="M104 96q-8 196 96 196t96-196" stroke="#5f8f84" stroke-width="24" fill="none" stroke-linecap="round"/>',
      ...[158, 242].map(
        x =>
          `<circle cx="${x}" cy="196" r="40" fill="#8fc2b1"/><circle cx="${x}" cy="196" r="14" fill="#5f8f84"/><path d="M${x} 160v10M${x} 222v10M${x - 36} 196h10M${x + 26} 196h10" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".7"/>`,
      ),
      '<path d="M158 236v46M242 236v46" stroke="#5f8f84" stroke-width="12"/>',
    ].join(''),
  comb: ({ luck }) => {
    const wood = luck.pick(['#a8693c', '#7d4a2c', '#6f8a5c'])
    // Thirteen teeth from 88 to 316, joined into one path. They start at 180, above the lower edge
    // of the back at 202, which is painted after them and hides their tops.
    const teeth = Array.from({ length: 13 }, (_, at) => `M${88 + at * 19} 180v104`).join('')
    return `${shadow(200, 318, 140)}<g transform="rotate(-8 200 200)"><path d="${teeth}" stroke="${wood}" stroke-width="11" stroke-linecap="round"/><path d="M64 202q0-96 136-96t136 96z" fill="${wood}"/><path d="M98 168q26-36 92-38" stroke="#fff" stroke-width="8" fill="none" opacity=".4" stroke-linecap="round"/></g>`
  },
  // The box and its lid share one paper colour, and a pale strip sets the lid off. The label comes
  // last, across the ribbon.
  gift: content => {
    const paper = content.luck.pick(['#b8382a', '#a5432b', '#2f6b5a', '#8c2f3c'])
    return [
      shadow(200, 320, 150),
      `<path d="M60 150h280v150q0 14-14 14H74q-14 0-14-14z" fill="${paper}"/><path d="M46 112h308v52H46z" fill="${paper}"/><path d="M46 112h308v14H46z" fill="#fff" opacity=".2"/>`,
      '<path d="M182 112h36v202h-36z" fill="#e9bd62"/><path d="M200 112c-70 6-100-64-48-66 34 0 44 36 48 66 4-30 14-66 48-66 52 2 22 72-48 66z" fill="#f2cc78"/><path d="M200 112c-42-6-62-44-40-44 20 0 34 24 40 44 6-20 20-44 40-44 22 0 2 38-40 44z" fill="#c98f2e"/>',
      label(content.word, 200, 232, '#8c2f1c', '#fff1cf'),
    ].join('')
  },
} satisfies Record<string, (content: Content) => string>

/** How goods are packed, by the first fitting words of their name. */
const packings: [words: RegExp, packings: (keyof typeof packages)[]][] = [
  [/礼盒|礼包/, ['gift']],
  [/糕/, ['cake']],
  [/丸|糖块|梅/, ['balls']],
  [/艾条|艾柱|艾绒|灸/, ['moxa']],
  [/足浴|泡脚|浴/, ['tub']],
  [/眼罩/, ['mask']],
  [/枕|靠垫|腰垫|护膝|围巾|披肩|热敷包|盐袋/, ['pillow']],
  [/贴|敷/, ['patch']],
  [/香囊|香包|香牌/, ['sachet']],
  [/刮痧板|拨筋/, ['scraper']],
  [/罐/, ['cups']],
  [/梳/, ['comb']],
  [/油|露|喷雾|霜|乳|酒|醋|浆|饮液|精油|洗/, ['bottle']],
  [/锤/, ['hammer']],
  [/棒/, ['stick']],
  [/球/, ['walnuts']],
  [/滚轮/, ['roller']],
  [/膏|蜜|酱/, ['jar']],
  [/茶|饮/, ['cup', 'tin', 'cup', 'pouch']],
  [/粉|羹|粥/, ['tin', 'pouch']],
]

function contentOf(name: string): Content {
  const all = ingredientsOf(name)
  const [main] = all
  // A name of one character is too short for a label, so it is extended from the goods' own name:
  // for 姜 in 红糖姜茶 the word is 姜茶. If the character ends the name, it stays alone; if it is not in
  // the name at all, the index of -1 leaves just the last character.
  const word = main.name.length > 1 ? main.name : name.slice(name.indexOf(main.name)).slice(0, 2)
  return { all, main, word, luck: dice(name) }
}

function packed(name: string): string {
  const content = contentOf(name)
  // The order of the table decides: a name with both 礼盒 and 茶 becomes a gift, since that row comes
  // first, so special words must stand above general ones. The patterns must stay without the g
  // flag, which would make test remember its position between calls. A name that fits no row gets
  // a bowl or a pouch.
  const choice = packings.find(([words]) => words.test(name))?.[1] ?? ['bowl', 'pouch']
  // A package listed twice takes two of the places to pick from, as cup does among the four for
  // tea.
  return packages[content.luck.pick(choice)](content)
}

/**
 * Pairs for the ground behind the goods: the gradient starts at the first colour and ends at the
 * second.
 */
const cloths = [
  ['#fff7ea', '#f6dfba'],
  ['#fdf1ea', '#f7d3c0'],
  ['#f3f7ec', '#d6e5c6'],
  ['#eef5f3', '#c9e0da'],
  ['#f8f2f6', '#e6d2e2'],
  ['#fbf6ee', '#eadcc8'],
] as const

/** Goods of the mall on a table, with what they are made of. */
export function goods(name: string, width = 400, height = 400): string {
  // packed makes a content of its own from the same name, so this one serves only for the cloth
  // and the loose ingredients in front.
  const content = contentOf(name)
  const [light, table] = content.luck.pick(cloths)
  const scene = [
    gradient('g', light, table),
    '<path fill="url(#g)" d="M0 0h400v400H0z"/><circle cx="200" cy="180" r="150" fill="#fff" opacity=".55"/>',
    `<path d="M0 286q200-26 400 0v114H0z" fill="#fff" opacity=".5"/>`,
    packed(name),
    strewn(content, 84, 342, 84, 3, 62),
    strewn(content, 318, 348, 70, 2, 62),
  ].join('')
  // The scene stays on 400 by 400 whatever the size asked for, and slice fills the frame by
  // cropping. At 750 by 400 the scale is 1.875, and only the heights from about 93 to 307 remain
  // visible.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 400 400" preserveAspectRatio="xMidYMid slice">${scene}</svg>`
}

/** The round sign of a topic of the mall. */
export const topic = (name: string): string =>
  svg(
    400,
    400,
    `${gradient('g', '#fff6e8', '#f9d9b4')}<circle cx="200" cy="200" r="200" fill="url(#g)"/><g transform="translate(-8 -12) scale(1.04)">${packed(name)}</g>`,
  )

/**
 * An invitation with three goods, whose names follow its title and a line, after commas. A tall one has a button; the
 * others are heads of pages, of which only the band below the title bar is to be seen.
 */
export function assortment(titles: string, width = 750, height = 746): string {
  // Only the plain comma separates, and spaces around it are kept. Title and line must both be
  // present; the names may be fewer than three but not more, as there are just three places.
  const [title, line, ...names] = titles.split(',')
  // Equal sides count as not tall, and so do the default 750 by 746.
  const isTall = height > width
  // Shrinks the title so that it fits at about one size per character: at a width of 750 a tall
  // picture has 600 for it, so six characters are held at 96 and eight get 75. A head has only
  // 285, since its goods stand on the right.
  const size = Math.min(96, (width * (isTall ? 0.8 : 0.38)) / title.length)
  const [x, y] = isTall ? [width / 2, height * 0.18] : [width * 0.06, height * 0.36]
  const anchor = isTall ? 'middle' : 'start'
  // In a tall picture the second of the goods starts .85 of this size to the right, so the two
  // span 1.85 times .54, or .999 of the width. The third lies lower between them and, being last,
  // in front.
  const each = width * (isTall ? 0.54 : 0.36)
  const [left, top] = isTall ? [0, height * 0.34] : [width * 0.43, height * 0.19]
  const places = [
    [left, top],
    [left + each * (isTall ? 0.85 : 0.6), top],
    [left + each * (isTall ? 0.43 : 0.3), top + each * 0.2],
  ]
  // Each drawing names its own gradients, which must stay apart within one picture.
  const apart = (drawing: string, at: number) => drawing.replace(/id="\w|url\(#\w/g, start => `${start}${at}`)
  // The position in the list becomes the suffix: j turns into j0 in the first drawing and j1 in
  // the second, in the definition and its use alike. Without it two jars would share the first
  // one's colours.
  const row = names.map((name, at) => place(apart(packed(name), at), places[at][0], places[at][1], each / 4))
  // Sits in the middle, with .28 of the width free on either side, and its radius is half its
  // height, which makes the ends round. It is built in any case but joins the picture only when
  // tall.
  const button = [
    `<rect x="${width * 0.28}" y="${height * 0.83}" width="${width * 0.44}" height="${height * 0.11}" rx="${height * 0.055}" fill="#c2401f"/>`,
    text('去看看', width / 2, height * 0.9, { size: 36, weight: 600, colour: '#fff', anchor: 'middle' }),
  ]
  return svg(
    width,
    height,
    [
      gradient('g', '#fbdcae', '#fff4e4'),
      `<path fill="url(#g)" d="M0 0h${width}v${height}H0z"/><circle cx="${isTall ? width / 2 : width * 0.72}" cy="${height * (isTall ? 0.54 : 0.36)}" r="${width * (isTall ? 0.42 : 0.3)}" fill="#fff" opacity=".5"/>`,
      text(title, x, y, { size, weight: 700, colour: '#7a3414', anchor }),
      text(line, x, y + size * 0.8, { size: isTall ? 30 : 27, colour: '#85552b', anchor }),
      ...row,
      ...(isTall ? button : []),
    ].join(''),
  )
}

/** A few words on a coloured ground, to stand before a title. */
export function badge(words: string): string {
  // Counts 26 units for each character at size 25, plus 10 on either side, so three characters
  // make a badge 98 wide.
  const width = words.length * 26 + 20
  // The colour is drawn from the words themselves, not from the goods they stand beside.
  const colour = dice(words).pick(['#c23c22', '#a84a12', '#a8365a'])
  return svg(
    width,
    40,
    `<rect width="${width}" height="40" rx="8" fill="${colour}"/>${text(words, width / 2, 29, { size: 25, weight: 600, colour: '#fff', anchor: 'middle' })}`,
  )
}

/** A band with an offer, to lie across the foot of goods. */
export const ribbon = (words: string): string =>
  svg(
    400,
    72,
    `${gradient('g', '#b8331d', '#cb462b', 'x2="1" y2="0"')}<path d="M0 0h400v72H0z" fill="url(#g)"/>${text(words, 200, 51, { size: 42, weight: 600, colour: '#fff', anchor: 'middle' })}`,
  )
