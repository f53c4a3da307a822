/*
 * Builds the pictures of a festival page as SVG strings: head, button, tabs, tips, coupons and
 * boards. Small helpers return bare fragments, and the exported drawing functions wrap them in an
 * svg element. Boards take two steps: each block becomes a part that carries its height with its
 * drawing, then the parts are stacked from the top down. The height of a board is summed from the
 * same parts, so measure and drawing agree.
 */
import { boards, type Board } from '../pasteFestival/boards.ts'
import { amounts, floorOf, VALUE } from '../pasteFestival/coupons.ts'
import { dice } from './dice.ts'
import { emblem } from './glyphs.ts'
import { gradient, place, svg, text } from './svg.ts'

const ink = '#5a2c12'
const inkSoft = '#7d5233'
const cream = '#fff3dc'
const persimmon = '#c2451f'
const amber = '#f0b243'

/** A leaf of a ginkgo on 100 by 100, with its stalk below. */
const ginkgo = (colour: string) =>
  `<path d="M50 96c1-16 0-28-1-40" fill="none" stroke="#a86a1a" stroke-width="4" stroke-linecap="round"/><path d="M49 60C22 58 4 42 6 22c13 2 19-6 27-13 6 7 11 10 16 20 5-12 13-16 21-20 5 8 13 13 25 15 0 21-19 34-46 36z" fill="${colour}"/><path d="M49 59 22 27m27 32L39 19m10 40 13-40M49 59l32-30" fill="none" stroke="#a86a1a" stroke-opacity=".35" stroke-width="2.4"/>`

const leafAt = (x: number, y: number, size: number, turn: number, colour = amber) =>
  `<g transform="rotate(${turn} ${x} ${y})">${place(ginkgo(colour), x - size / 2, y - size / 2, size)}</g>`

/** A jar of paste with its wooden spoon, on 100 by 100. */
const jar = [
  '<ellipse cx="50" cy="95" rx="40" ry="5" fill="#3b1408" opacity=".3"/>',
  '<path d="M74 34 92 4" stroke="#b9814a" stroke-width="5" stroke-linecap="round"/>',
  gradient('jar', '#7c2f17', '#4a1a0c', 'x2="1" y2="0"'),
  '<path d="M22 34h56q12 16 12 32 0 22-14 28H24Q10 88 10 66q0-16 12-32z" fill="url(#jar)"/>',
  '<path d="M20 52q-4 8-4 16" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="4" stroke-linecap="round"/>',
  '<ellipse cx="50" cy="33" rx="31" ry="8" fill="#8f3d1f"/><ellipse cx="50" cy="33" rx="25" ry="5.6" fill="#2d0f07"/>',
  `<path d="M50 48l21 21-21 21-21-21z" fill="${persimmon}" stroke="#f3d6a2" stroke-width="1.6"/>`,
  text('膏', 50, 76.5, { size: 21, weight: 700, colour: '#ffe9b8', anchor: 'middle' }),
].join('')

/** An evening in late autumn behind the festival's name: dark enough for white letters at its top. */
export function festivalHead(title: string, width = 750, height = 720): string {
  const luck = dice(title)
  // The edge starts at `top` on the left and ends `sway` higher on the right, so a negative sway
  // slopes the other way: 540 with -46 ends at 586.
  const hill = (top: number, sway: number, colour: string) =>
    `<path fill="${colour}" d="M0 ${top}C190 ${top - sway} 430 ${top + sway} 750 ${top - sway}V760H0z"/>`
  const fallen = Array.from({ length: 9 }, () =>
    leafAt(luck.between(20, 440), luck.between(430, 580), luck.between(26, 46), luck.between(0, 360)),
  )
  const branch = [
    '<path d="M760 96C640 96 560 130 470 116M640 104c-30 34-66 44-100 46M700 98c-14 44-40 70-70 84" fill="none" stroke="#3b1408" stroke-width="9" stroke-linecap="round"/>',
    ...[
      [470, 134, 84, 20],
      [536, 166, 92, -14],
      [566, 100, 74, 160],
      [622, 196, 96, 24],
      [652, 92, 80, 190],
      [706, 152, 98, -20],
      [732, 70, 80, 150],
    ].map(([x, y, size, turn], at) => leafAt(x, y, size, turn, at % 2 ? '#f7c55f' : '#e99b2e')),
  ]
  const steam = [0, 34, 68].map(
    x =>
      `<path d="M${532 + x} 350q-16-22 0-44t0-44" fill="none" stroke="#fff" stroke-opacity=".28" stroke-width="8" stroke-linecap="round"/>`,
  )
  // Later entries cover earlier ones, so the cream hill has to come after the branch and the
  // steam, but before the jar and the fallen leaves that lie on it.
  const drawing = [
    gradient('sky', '#6e1c10', '#f0a04b'),
    '<path fill="url(#sky)" d="M0 0h750v760H0z"/>',
    '<circle cx="572" cy="300" r="150" fill="#ffe2a6" opacity=".5"/>',
    hill(470, 60, '#b3502a'),
    hill(540, -46, '#8f3518'),
    ...branch,
    ...steam,
    hill(620, 18, cream),
    place(jar, 462, 352, 220),
    ...fallen,
    text('青禾中医', 56, 218, { size: 32, colour: '#ffe2a6' }),
    text(title, 52, 312, { size: 84, weight: 700, colour: '#fff6e2' }),
    text('一人一方，慢熬成膏', 56, 374, { size: 34, colour: '#ffe2a6' }),
  ]
  // The drawing keeps its ratio and fills the box. `slice` cuts off what is too much and `YMin`
  // holds the top edge, so a box of 750 by 500 loses the lowest 220 units and keeps the title.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 750 720" preserveAspectRatio="xMidYMin slice">${drawing.join('')}</svg>`
}

/** The festival's button. */
export const festivalButton = (words: string, width = 622, height = 108): string =>
  svg(
    width,
    height,
    [
      gradient('g', '#e0582c', '#b8331a'),
      `<rect width="${width}" height="${height}" rx="${height / 2}" fill="url(#g)"/>`,
      `<rect x="5" y="5" width="${width - 10}" height="${height - 10}" rx="${height / 2 - 5}" fill="none" stroke="#ffe2a6" stroke-opacity=".6" stroke-width="2"/>`,
      leafAt(62, height / 2, 52, -24),
      leafAt(width - 62, height / 2, 52, 24),
      text(words, width / 2, height * 0.64, {
        size: Math.min(42, (width - 200) / words.length),
        weight: 700,
        colour: '#fff',
        anchor: 'middle',
      }),
    ].join(''),
  )

/** A tab of the festival's page; "!" before its name: the chosen one. */
export function festivalTab(name: string): string {
  // A leading asterisk marks the chosen tab. It is cut off before the width is worked out, so a
  // tab keeps its size when chosen: four letters give 4 * 34 + 48 = 184 either way.
  const isChosen = name.startsWith('*')
  const words = isChosen ? name.slice(1) : name
  const width = words.length * 34 + 48
  return svg(
    width,
    88,
    [
      `<rect x="2" y="8" width="${width - 4}" height="72" rx="36" fill="${isChosen ? persimmon : '#fff'}" stroke="${isChosen ? persimmon : '#ecd2a4'}" stroke-width="2"/>`,
      text(words, width / 2, 55, {
        size: 32,
        weight: isChosen ? 700 : 400,
        colour: isChosen ? '#fff' : ink,
        anchor: 'middle',
      }),
    ].join(''),
  )
}

/** A remark on a quiet strip. */
export const festivalTip = (words: string, width = 622, height = 60): string =>
  svg(width, height, text(words, width / 2, height * 0.66, { size: 30, colour: inkSoft, anchor: 'middle' }))

/**
 * The dashed line at 0.43 of the width splits the ticket, and each text is centred in its part:
 * 0.215 is half of 0.43, and 0.715 is midway between 0.43 and 1.
 */
function ticket(amount: number, width: number): string {
  // The centres lie on the upper and lower edges, so only half of each circle falls on the ticket.
  // In the cream that the package has behind its tickets, that half looks punched out.
  const hole = (y: number) => `<circle cx="${width * 0.43}" cy="${y}" r="9" fill="${cream}"/>`
  return [
    `<rect width="${width}" height="124" rx="16" fill="#fff" stroke="#ecb98f" stroke-width="2"/>`,
    `<path d="M${width * 0.43} 18v88" stroke="#ecb98f" stroke-width="2" stroke-dasharray="6 6"/>`,
    hole(0),
    hole(124),
    text(`¥${amount}`, width * 0.215, 78, { size: 46, weight: 700, colour: persimmon, anchor: 'middle' }),
    text('膏方抵扣券', width * 0.715, 54, { size: 31, weight: 600, colour: ink, anchor: 'middle' }),
    text(`满${floorOf(amount)}可用`, width * 0.715, 94, { size: 31, colour: inkSoft, anchor: 'middle' }),
  ].join('')
}

/**
 * Two columns with 16 between them: for a width of 654 each ticket is 319 wide and the second
 * column starts at 335. Rows are 140 apart, a ticket of 124 and the same gap.
 */
const tickets = (width: number): string =>
  amounts
    .map(
      (amount, at) =>
        `<g transform="translate(${(at % 2) * ((width + 16) / 2)} ${Math.floor(at / 2) * 140})">${ticket(amount, (width - 16) / 2)}</g>`,
    )
    .join('')

/** All coupons of a package. */
export const couponPackage = (_name: string, width = 686, height = 350): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 686 350"><rect width="686" height="350" rx="24" fill="${cream}"/>${text(`到手 ${VALUE} 元膏方抵扣券`, 343, 50, { size: 34, weight: 700, colour: ink, anchor: 'middle' })}<g transform="translate(16 72)">${tickets(654)}</g></svg>`

/** The words in lines of one length, of so many letters at most. None begins with a mark. */
function linesOf(words: string, most: number): string[] {
  const count = Math.ceil(words.length / most)
  const lines: string[] = []
  for (let rest = words; rest;) {
    // Shares the letters left among the lines left, so that no short line trails behind: 20
    // letters with 16 at most make two lines of 10, not 16 and 4.
    let end = Math.ceil(rest.length / (count - lines.length))
    // A mark that would open the next line is pulled up to this one, which can then be a letter
    // longer; the next round shares out what remains.
    if (/^[，。、？！”]/.test(rest.slice(end))) end++
    lines.push(rest.slice(0, end))
    rest = rest.slice(end)
  }
  return lines
}

/** Stacks drawings that know their height. */
type Part = [height: number, drawing: string]

function paragraph(words: string, x: number, most: number): Part {
  const lines = linesOf(words, most)
  const drawn = lines.map((line, row) => text(line, x, 34 + row * 46, { size: 31, colour: inkSoft }))
  return [lines.length * 46, drawn.join('')]
}

function point([sign, title, words]: NonNullable<Board['points']>[number]): Part {
  const [height, drawn] = paragraph(words, 150, 16)
  const drawing = [
    place(emblem(sign, 'gold'), 40, 8, 84),
    text(title, 150, 38, { size: 36, weight: 700, colour: ink }),
    `<g transform="translate(0 52)">${drawn}</g>`,
  ]
  // The 52 is room for the title, the 34 the gap to the next part. One line of words gives 46 + 52
  // + 34 = 132, which also clears the emblem's lower edge at 92.
  return [height + 52 + 34, drawing.join('')]
}

function answer([question, words]: NonNullable<Board['questions']>[number]): Part {
  const [height, drawn] = paragraph(words, 40, 19)
  const title = text(question, 40, 38, { size: 36, weight: 700, colour: persimmon })
  return [height + 52 + 38, `${title}<g transform="translate(0 52)">${drawn}</g>`]
}

/** The place of a film, on a board as wide as the page. */
export const FILM = { top: 176, height: 372 }

/**
 * A field that is left out adds nothing. The 296 for the coupons is a fixed height: two rows end
 * at 264, while a third would end at 404 and need a larger number. The film's part draws nothing
 * and only keeps its space free, 372 + 24 = 396.
 */
function partsOf({ points = [], questions = [], hasCoupons, hasFilm }: Board): Part[] {
  return [
    ...(hasCoupons ? [[296, `<g transform="translate(28 0)">${tickets(630)}</g>`] satisfies Part] : []),
    ...(hasFilm ? [[FILM.height + 24, ''] satisfies Part] : []),
    ...points.map(point),
    ...questions.map(answer),
  ]
}

const HEAD = 132
const MARGIN = 32

export const boardHeight = (board: Board): number =>
  HEAD + partsOf(board).reduce((sum, [height]) => sum + height, 0) + 24 + MARGIN

/** One of the festival's boards, by its title. */
export function festivalBoard(title: string): string {
  // An unknown title gets the content of the first board, yet the heading still shows the title
  // that was asked for.
  const board = boards.find(board => board.title === title) ?? boards[0]
  const height = boardHeight(board)
  // Runs down the board while the parts are mapped in order. A part is placed before its height is
  // added, so the first one begins right below the head.
  let top = HEAD
  const drawn = partsOf(board).map(([height, drawing]) => {
    const placed = `<g transform="translate(32 ${top})">${drawing}</g>`
    top += height
    return placed
  })
  return svg(
    750,
    height,
    [
      `<path fill="${cream}" d="M0 0h750v${height}H0z"/>`,
      `<rect x="32" y="8" width="686" height="${height - MARGIN}" rx="32" fill="#fffdf8" stroke="#f3dcb4" stroke-width="2"/>`,
      leafAt(82, 66, 54, -30),
      leafAt(668, 66, 54, 30),
      text(title, 375, 82, { size: 42, weight: 700, colour: ink, anchor: 'middle' }),
      ...drawn,
    ].join(''),
  )
}
