import { bust } from './portrait.ts'
import { colours, gradient, svg } from './svg.ts'

const lips =
  '<path fill="#d98072" d="M24 92C40 56 76 50 100 62c24-12 60-6 76 30-4 34-34 62-76 62S28 126 24 92z"/><path fill="#5d2328" d="M40 90c18-20 38-22 60-14 22-8 42-6 60 14-8 26-30 42-60 42s-52-16-60-42z"/>'

/** Stretched far out, so that root and tip can be seen. */
const tongueTop = [
  lips,
  gradient('t', '#ee9f98', '#e0837f'),
  '<path fill="url(#t)" d="M60 94c14-14 66-14 80 0 8 36 2 84-40 88-42-4-48-52-40-88z"/>',
  '<path fill="#fbe9e3" opacity=".55" d="M74 98c12-7 40-7 52 0 4 24 0 50-26 54-26-4-30-30-26-54z"/>',
  '<path d="M100 98v68" stroke="#c96a68" stroke-width="3" stroke-linecap="round" opacity=".6"/>',
].join('')

/** Rolled up to the palate: the veins below are what counts. */
const tongueBottom = [
  lips,
  gradient('t', '#e98f8c', '#f2b0a8'),
  '<path fill="url(#t)" d="M62 118c-4-36 12-66 38-70 26 4 42 34 38 70-22 14-54 14-76 0z"/>',
  '<path d="M100 60v60" stroke="#cf7472" stroke-width="3" stroke-linecap="round"/>',
  '<path d="M86 78c-6 12-8 26-6 40M114 78c6 12 8 26 6 40" fill="none" stroke="#8d6aa6" stroke-width="5" stroke-linecap="round" opacity=".75"/>',
].join('')

const face = bust({ name: '示例', sex: 'female', age: 36, role: 'patient' })

const drawings: Partial<Record<string, string>> = { tongueTop, tongueBottom, face }

/** How to photograph a tongue or a face for the doctor. */
export const example = (name: string, width = 200, height = 200): string =>
  svg(
    width,
    height,
    `<path fill="${colours.goldSoft}" d="M0 0h${width}v${height}H0z"/><g transform="scale(${width / 200} ${height / 200})">${drawings[name] ?? ''}</g>`,
  )
