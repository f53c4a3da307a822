/*
 * Draws a made-up square code as SVG, and a poster that sets one in its middle. The name seeds the
 * dice, so the same name gives the same pattern again.
 */
import { dice } from './dice.ts'
import { landscape } from './scenes.ts'
import { colours, svg, text } from './svg.ts'

const MODULES = 25
const MARK = 7

/** Looks like a code to scan. It leads nowhere: the assistants of this clinic have no WeChat. */
export function code(name: string, width = 300, height = width): string {
  const { chance } = dice(name)
  const far = MODULES - MARK
  const marks = [
    [0, 0],
    [far, 0],
    [0, far],
  ]
  // Keeps one empty module around each corner mark: beside the mark at 0 columns 0 to 7 are closed
  // to dots, beside the one at 18 it is 17 and up.
  const isFree = (x: number, y: number) =>
    marks.every(([left, top]) => x < left - 1 || x > left + MARK || y < top - 1 || y > top + MARK)

  const cells = Array.from({ length: MODULES ** 2 }, (_, at) => [at % MODULES, Math.floor(at / MODULES)])
  // The dice are thrown only for free cells, so another order of cells or another test before the
  // throw changes the pattern of each name.
  const dots = cells.filter(([x, y]) => isFree(x, y) && chance(0.48)).map(([x, y]) => `M${x} ${y}h1v1h-1z`)
  const frames = marks.map(([x, y]) => `M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z`)
  // The 4 leaves a white border of 2 modules on each side; at 300 a module is 300 / 29, about
  // 10.3.
  const scale = Math.min(width, height) / (MODULES + 4)
  const ground = `<rect width="${width}" height="${height}" fill="#fff"/>`
  return svg(
    width,
    height,
    `${ground}<path transform="scale(${scale}) translate(2 2)" fill="${colours.text}" fill-rule="evenodd" d="${[...frames, ...dots].join('')}"/>`,
  )
}

/** A title above a code, for whoever wants to keep in touch. */
export function poster(title: string, width = 750, height = 1200): string {
  const size = Math.min(width, height) * 0.5
  const [left, top] = [(width - size) / 2, (height - size) / 2]
  return svg(
    width,
    height,
    [
      landscape(width, height, 'brand', title),
      text(title, width / 2, top - 56, { size: 46, weight: 600, anchor: 'middle' }),
      `<rect x="${left - 20}" y="${top - 20}" width="${size + 40}" height="${size + 40}" rx="28" fill="#fff"/>`,
      `<g transform="translate(${left} ${top})">${code(title, size)}</g>`,
      text('长按识别二维码', width / 2, top + size + 76, {
        size: 32,
        colour: colours.textSecond,
        anchor: 'middle',
      }),
    ].join(''),
  )
}
