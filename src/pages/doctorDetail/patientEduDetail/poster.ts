/*
 * Lays out an article's poster as a list of shapes: the head picture with the title over it, the
 * summary, a grey rule, and the code with its hints. Positions are worked out from top to bottom:
 * the number of summary lines places the rule, and the rule places what lies below it and sets the
 * total height.
 */
import { breakText } from '@/components/registration/pictureLines'
import type { Painting } from '@/runtime/painting'
import type { ArticlePictures } from '@/server/types/article'

const WIDTH = 312
const PICTURE = { x: 12, y: 10, width: 288, height: 288 / 1.464 }
const LINE = 27

/**
 * The limit and the length kept may differ: a summary of 121 characters shrinks to 80 and three
 * dots, while one of 120 stays whole.
 */
const cut = (text: string, most: number, kept = most) =>
  text.length > most ? `${text.slice(0, kept)}...` : text

const linesFrom = (
  text: string,
  place: { x: number; y: number; width: number; size: number; line: number },
) =>
  breakText(text, place.size, place.width).map((line, at) => ({
    text: line,
    x: place.x,
    y: place.y + at * place.line,
    size: place.size,
    colour: '#444444',
  }))

/** What an article looks like among the pictures of friends: its beginning, and a code that leads to the rest. */
export function poster(
  { title = '', summary = '' }: { title?: string; summary?: string },
  { miniAppsQrUrl, posterHeadPic }: ArticlePictures,
): Painting {
  const top = PICTURE.y + PICTURE.height + 8
  const words = linesFrom(cut(summary, 120, 80), { x: 16, y: top, width: 280, size: 14, line: LINE })
  // The summary starts at about 214.7. Four lines would put the rule at 330.7, so 349 holds; five
  // push it down to 357.7.
  const rule = Math.max(349, top + words.length * LINE + 8)
  const titleLines = linesFrom(cut(title, 28), { x: 30, y: 32, width: 252, size: 20, line: 28 })
  const hint = { x: 130, size: 16, colour: '#444444', bold: true }
  return {
    width: WIDTH,
    height: rule + 101,
    shapes: [
      ...(posterHeadPic ? [{ ...PICTURE, src: posterHeadPic }] : []),
      ...titleLines.map(line => ({ ...line, bold: true })),
      ...words,
      { fill: '#E5E5E5', x: 16, y: rule, width: 280, height: 0.5 },
      ...(miniAppsQrUrl ? [{ src: miniAppsQrUrl, x: 58, y: rule + 21, width: 60, height: 60 }] : []),
      { ...hint, text: '长按识别小程序码', y: rule + 28 },
      { ...hint, text: '查看更多精彩内容', y: rule + 54 },
    ],
  }
}
