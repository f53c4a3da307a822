import { dice } from './dice.ts'
import { colours, svg } from './svg.ts'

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
  const isFree = (x: number, y: number) =>
    marks.every(([left, top]) => x < left - 1 || x > left + MARK || y < top - 1 || y > top + MARK)

  const cells = Array.from({ length: MODULES ** 2 }, (_, at) => [at % MODULES, Math.floor(at / MODULES)])
  const dots = cells.filter(([x, y]) => isFree(x, y) && chance(0.48)).map(([x, y]) => `M${x} ${y}h1v1h-1z`)
  const frames = marks.map(([x, y]) => `M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z`)
  const scale = Math.min(width, height) / (MODULES + 4)
  const ground = `<rect width="${width}" height="${height}" fill="#fff"/>`
  return svg(
    width,
    height,
    `${ground}<path transform="scale(${scale}) translate(2 2)" fill="${colours.text}" fill-rule="evenodd" d="${[...frames, ...dots].join('')}"/>`,
  )
}
