/**
 * Draws small pictures of ingredients as SVG fragments and finds those that fit a product's name.
 * A shape turns two colours into markup on a square of 100 by 100, with no svg element around it
 * and no ids, so several can stand in one picture. The table of known ingredients runs the shapes
 * once, while the module loads, and keeps the finished strings. A lookup then only searches the
 * table and returns one to three entries, with a plain leaf where nothing fits.
 */
type Draw = (colour: string, deep: string) => string

/**
 * Each copy is turned about the middle, 50 50, by its share of the full circle, so `shape` has to
 * be drawn off the middle. A count of 5 gives turns of 0, 72, 144, 216 and 288 degrees.
 */
const around = (count: number, shape: string) =>
  Array.from(
    { length: count },
    (_, at) => `<g transform="rotate(${(360 / count) * at} 50 50)">${shape}</g>`,
  ).join('')

/** What grows, on 100 by 100, in a colour and a deeper one. */
const shapes = {
  // Within a shape the order is that of painting: the body first, then the deeper line and a
  // half-clear white gleam, which the body would otherwise cover.
  berry: (colour, deep) =>
    `<ellipse cx="50" cy="50" rx="23" ry="37" fill="${colour}"/><path d="M61 24q10 26 0 52" stroke="${deep}" stroke-width="5" fill="none"/><ellipse cx="41" cy="36" rx="5" ry="11" fill="#fff" opacity=".55"/>`,
  date: (colour, deep) =>
    `<ellipse cx="50" cy="50" rx="35" ry="43" fill="${colour}"/><path d="M33 26q9 22 0 44M51 18q-7 30 2 62M68 28q-8 24 1 42" stroke="${deep}" stroke-width="4" fill="none" stroke-linecap="round"/><ellipse cx="36" cy="30" rx="6" ry="10" fill="#fff" opacity=".4"/>`,
  seed: (colour, deep) =>
    `<circle cx="50" cy="50" r="33" fill="${colour}"/><path d="M28 62a25 25 0 0 0 42 6" stroke="${deep}" stroke-width="6" fill="none" stroke-linecap="round"/><circle cx="40" cy="37" r="8" fill="#fff" opacity=".6"/>`,
  // Before they are turned the petals reach from 1 to 43 down the square, and the disc of radius
  // 14 begins at 36. Drawn last, it hides the spot where the ten petals meet.
  flower: (colour, deep) =>
    `${around(10, `<ellipse cx="50" cy="22" rx="9" ry="21" fill="${colour}"/>`)}<circle cx="50" cy="50" r="14" fill="${deep}"/>`,
  rose: (colour, deep) =>
    `${around(5, `<circle cx="50" cy="29" r="21" fill="${colour}"/>`)}<circle cx="50" cy="50" r="23" fill="${deep}" opacity=".55"/><path d="M40 54a11 11 0 1 1 17 5q-9 7-19 1" stroke="#fff" stroke-width="4" fill="none" opacity=".7" stroke-linecap="round"/>`,
  // Here the deeper colour lies underneath. Its ellipse spans 20 to 80 downwards and the lighter
  // one 22 to 72, so 2 units of rim show above and 8 below, which makes the slice look thick.
  slice: (colour, deep) =>
    `<ellipse cx="50" cy="50" rx="45" ry="30" fill="${deep}"/><ellipse cx="50" cy="47" rx="40" ry="25" fill="${colour}"/><ellipse cx="50" cy="47" rx="19" ry="11" fill="none" stroke="${deep}" stroke-width="3" opacity=".7"/><path d="M50 40v14M41 47h18" stroke="${deep}" stroke-width="3" opacity=".6"/>`,
  leaf: (colour, deep) =>
    `<path d="M8 82C6 34 38 8 92 12 94 60 62 94 8 82z" fill="${colour}"/><path d="M8 82L76 26M36 60V38M36 60h24M54 45V30M54 45h19" stroke="${deep}" stroke-width="4" fill="none" stroke-linecap="round"/>`,
  peel: (colour, deep) =>
    `<path d="M10 60C14 16 74 6 92 42c-16-12-26-8-32 4s-4 34-24 40c-16 4-28-8-26-26z" fill="${colour}"/><path d="M26 66c4-24 24-38 44-36" stroke="${deep}" stroke-width="5" fill="none" stroke-linecap="round" stroke-dasharray="1 11"/>`,
  petal: (colour, deep) =>
    `<path d="M50 6c32 26 36 66 0 88C14 72 18 32 50 6z" fill="${colour}"/><path d="M50 26v50M36 44q0 20 8 34M64 44q0 20-8 34" stroke="${deep}" stroke-width="3" fill="none" stroke-linecap="round"/>`,
  // One outline in the plain colour lies under all three faces. The right one is painted over in
  // full and the left one at 45 per cent, so only the top keeps the plain colour.
  cube: (colour, deep) =>
    `<path d="M50 12l36 18v40L50 88 14 70V30z" fill="${colour}"/><path d="M50 48l36-18v40L50 88z" fill="${deep}"/><path d="M14 30l36 18v40L14 70z" fill="${deep}" opacity=".45"/>`,
  root: (colour, deep) =>
    `<path d="M40 6h20l6 30c14 4 24 16 30 32-14-12-22-14-30-12 0 14 4 26 14 40-18-8-26-18-30-32-4 14-12 24-30 32 10-14 14-26 14-40-8-2-16 0-30 12 6-16 16-28 30-32z" fill="${colour}"/><path d="M42 20h16M40 32h20M43 46h14" stroke="${deep}" stroke-width="4" stroke-linecap="round"/>`,
  nut: (colour, deep) =>
    `<circle cx="50" cy="50" r="38" fill="${colour}"/><path d="M50 12v76M36 22q-14 10-2 20t-6 22q-2 8 6 14M64 22q14 10 2 20t6 22q2 8-6 14" stroke="${deep}" stroke-width="5" fill="none" stroke-linecap="round"/>`,
  cap: (colour, deep) =>
    `<path d="M44 48h14l4 42H42z" fill="${deep}"/><path d="M6 52C8 20 30 10 52 10s42 12 42 42c-28 12-60 12-88 0z" fill="${colour}"/><path d="M22 46c6-14 18-20 30-20s24 6 28 20" stroke="#fff" stroke-width="5" fill="none" opacity=".45" stroke-linecap="round"/>`,
  caterpillar: (colour, deep) =>
    `<path d="M52 50Q66 30 60 4" stroke="${deep}" stroke-width="7" fill="none" stroke-linecap="round"/><path d="M50 50Q28 62 34 92" stroke="${colour}" stroke-width="21" fill="none" stroke-linecap="round"/><path d="M36 54l17 9M28 66l19 4M25 79l19-1M27 91l17-5" stroke="${deep}" stroke-width="4" stroke-linecap="round"/>`,
} satisfies Record<string, Draw>

export interface Ingredient {
  /**
   * Looked for inside a product's name, so a short form finds more: 菊 fits 菊花 as well as 野菊.
   */
  name: string
  colour: string
  deep: string
  /** how large it lies beside the others */
  size: number
  /**
   * Markup for the full square. `size` isn't worked into it, so whoever lays out the picture has
   * to apply it.
   */
  drawing: string
}

/**
 * `satisfies` on the shapes keeps their own keys, so a misspelt shape in the table fails the type
 * check. The picture is drawn at once, not on demand.
 */
const ingredient = (
  name: string,
  shape: keyof typeof shapes,
  colour: string,
  deep: string,
  size = 1,
): Ingredient => ({ name, colour, deep, size, drawing: shapes[shape](colour, deep) })

/**
 * Two names for one thing, such as 桂圆 and 龙眼, need a row each, since names are matched letter for
 * letter. The order of the rows only decides between names found at the same place.
 */
const known = [
  ingredient('枸杞', 'berry', '#e04a2f', '#b5301c', 0.66),
  ingredient('红枣', 'date', '#b23a2a', '#7f2118'),
  ingredient('大枣', 'date', '#b23a2a', '#7f2118'),
  ingredient('桂圆', 'seed', '#b57a45', '#855128', 0.9),
  ingredient('龙眼', 'seed', '#b57a45', '#855128', 0.9),
  ingredient('莲子', 'seed', '#f6e8cc', '#d9bd8a', 0.8),
  ingredient('芡实', 'seed', '#f1d9cd', '#c98d77', 0.7),
  ingredient('薏', 'seed', '#f8f1e2', '#d8c49c', 0.62),
  ingredient('红豆', 'berry', '#a33a34', '#742420', 0.62),
  ingredient('赤小豆', 'berry', '#a33a34', '#742420', 0.62),
  ingredient('酸枣仁', 'seed', '#a8553a', '#76341f', 0.62),
  ingredient('芝麻', 'berry', '#4a413d', '#2c2522', 0.4),
  ingredient('黑豆', 'seed', '#4d4550', '#2d2731', 0.64),
  ingredient('桑葚', 'berry', '#5b3558', '#3b1d3a', 0.86),
  ingredient('山楂', 'slice', '#e2644d', '#a52f22'),
  ingredient('沙棘', 'seed', '#f29a2e', '#cf7413', 0.62),
  ingredient('罗汉果', 'nut', '#9a7544', '#6c4d26', 1.2),
  ingredient('决明子', 'seed', '#a8793c', '#74501f', 0.5),
  ingredient('胖大海', 'date', '#8c5f3c', '#5f3b21', 0.8),
  ingredient('菊', 'flower', '#fff0b3', '#eab53a', 1.1),
  ingredient('金银花', 'flower', '#fbe9a9', '#c9a23c', 0.8),
  ingredient('茉莉', 'flower', '#ffffff', '#e9dc9a', 0.9),
  ingredient('合欢花', 'flower', '#f3b3b9', '#d97c88'),
  ingredient('红花', 'flower', '#e9653b', '#b93a1c', 0.9),
  ingredient('玫瑰', 'rose', '#e8879b', '#c24a68', 1.05),
  ingredient('洛神', 'rose', '#c43c52', '#8c1f33', 1.05),
  ingredient('藏红花', 'flower', '#c9403a', '#e98a2c', 0.8),
  ingredient('百合', 'petal', '#fffaf0', '#e2cfa8', 0.95),
  ingredient('陈皮', 'peel', '#e58a2f', '#b25f14', 1.15),
  ingredient('橘红', 'peel', '#dd7a3b', '#a9501b', 1.15),
  ingredient('柠檬', 'slice', '#ffe680', '#e8b923', 1.1),
  ingredient('秋梨', 'slice', '#fbf3cf', '#cfb566', 1.2),
  ingredient('雪梨', 'slice', '#fbf3cf', '#cfb566', 1.2),
  ingredient('枇杷', 'seed', '#f2ac46', '#c97d1d'),
  ingredient('生姜', 'slice', '#f5d77c', '#c99a3a', 1.1),
  ingredient('老姜', 'slice', '#e9c25f', '#b58a2e', 1.1),
  ingredient('黄芪', 'slice', '#f4e3b4', '#c9a45c', 1.1),
  ingredient('当归', 'slice', '#efdcb8', '#a97f49', 1.1),
  ingredient('党参', 'slice', '#efd9a8', '#b58c4e'),
  ingredient('西洋参', 'slice', '#f6ead0', '#c4a06a'),
  ingredient('人参', 'root', '#ecd3a0', '#b78f50', 1.5),
  ingredient('黄精', 'root', '#a26d3c', '#6d4420', 1.2),
  ingredient('何首乌', 'root', '#8c5a3e', '#5d3622', 1.2),
  ingredient('三七', 'root', '#8f8272', '#5f5547', 1.1),
  ingredient('麦冬', 'berry', '#f3e3b6', '#cfae69', 0.7),
  ingredient('石斛', 'root', '#a9b873', '#72843f', 1.2),
  ingredient('天麻', 'slice', '#f3e4c3', '#bd9a62', 1.1),
  ingredient('山药', 'slice', '#fffaf0', '#d6c3a0', 1.1),
  ingredient('茯苓', 'cube', '#fffdf7', '#e0d3ba', 0.9),
  ingredient('阿胶', 'cube', '#7a4526', '#4f2813', 1.05),
  ingredient('红糖', 'cube', '#a55f33', '#753b1a'),
  ingredient('冰糖', 'cube', '#fff7dc', '#e7cf8f', 0.8),
  ingredient('核桃', 'nut', '#cf9a5f', '#94652f', 1.1),
  ingredient('灵芝', 'cap', '#a5502d', '#d9a868', 1.4),
  ingredient('虫草', 'root', '#e9973a', '#b5651a', 1.1),
  ingredient('冬虫夏草', 'caterpillar', '#d9a441', '#8a5a24', 1.3),
  ingredient('红参', 'slice', '#b5653a', '#7a3a1e', 1.1),
  ingredient('银耳', 'rose', '#fff6da', '#e9cf8f', 1.3),
  ingredient('燕窝', 'petal', '#fff8ea', '#dcc69c', 1.2),
  ingredient('艾', 'leaf', '#8fae84', '#5f8158', 1.2),
  ingredient('荷叶', 'leaf', '#7fae74', '#4f8048', 1.2),
  ingredient('桑叶', 'leaf', '#78a862', '#4c7a39', 1.1),
  ingredient('薄荷', 'leaf', '#6cb58a', '#3d8560', 1.1),
  ingredient('紫苏', 'leaf', '#8a5a86', '#5f345c', 1.1),
  ingredient('紫草', 'root', '#8f4f7c', '#5f2f52', 1.1),
  ingredient('蒲公英', 'flower', '#ffd84f', '#e29f1f'),
  ingredient('淡竹叶', 'leaf', '#9cbc6b', '#688a3b'),
  ingredient('薰衣草', 'berry', '#9c87c7', '#6f5a9c', 0.7),
  ingredient('沉香', 'cube', '#9a7350', '#694a2e'),
  ingredient('檀香', 'cube', '#b98555', '#875a32'),
  ingredient('花椒', 'seed', '#a94c36', '#742b1b', 0.5),
  ingredient('蜂蜜', 'seed', '#f2b134', '#cc8716', 0.7),
]
/**
 * Kept out of the table, so it comes in only when the search there finds nothing.
 */
const herb = ingredient('', 'leaf', '#93b38a', '#63855b', 1.1)

/** What goods are made of, by the words of their name. */
export function ingredientsOf(name: string): [Ingredient, ...Ingredient[]] {
  // `filter` makes a new array, so sorting it leaves the table as it is. The place in the name
  // sets the order: 红枣枸杞茶 gives 红枣 at 0 before 枸杞 at 2, though the table lists them the other way
  // round. The default fills in for an empty result, which lets the return type promise at least
  // one entry.
  const [first = herb, ...others] = known
    .filter(its => name.includes(its.name))
    .sort((a, b) => name.indexOf(a.name) - name.indexOf(b.name))
  // A name with five known ingredients gives the first three it mentions.
  return [first, ...others.slice(0, 2)]
}
