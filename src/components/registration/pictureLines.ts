/** A fact on the picture of a registration. One without a text is left out. */
export type Fact = [label: string, text: string | undefined]

/** How wide letters are at 10 px, the first that fits. */
const widths: [letter: RegExp, width: number][] = [
  [/[a-z]/i, 5],
  [/\d/, 5.5],
  [/\./, 2.7],
  [/-/, 3.25],
  [/[\u4e00-\u9fa5]/, 10],
  [/[()]/, 3.73],
  [/\s/, 2.5],
  [/%/, 8],
]
const OTHERS = 6

/** About how wide a text is: the picture's size is known before there is a canvas to measure on. */
export function customMeasureText(text: string, size = 16): number {
  const wide = [...text].reduce(
    (sum, letter) => sum + (widths.find(([kind]) => kind.test(letter))?.[1] ?? OTHERS),
    0,
  )
  return (wide * size) / 10
}

/** Breaks a text that is wider than its place. A time or a phone number stays whole where a line has room for it. */
export function breakText(text: string, size: number, width: number): string[] {
  if (customMeasureText(text, size) <= width) return [text]
  const pieces = (text.match(/[\w:.-]+|./gsu) ?? []).flatMap(piece =>
    customMeasureText(piece, size) < width ? piece : [...piece],
  )
  const lines = ['']
  for (const piece of pieces) {
    const longer = lines[lines.length - 1] + piece
    if (customMeasureText(longer, size) < width) lines[lines.length - 1] = longer
    else lines.push(piece.trimStart())
  }
  return lines
}

/** The lines that facts take. A label stands only beside its first one. */
export const linesOf = (facts: Fact[], width: number): { label: string; text: string }[] =>
  facts.flatMap(([label, text = '']) =>
    text ? breakText(text, 16, width).map((line, at) => ({ label: at ? '' : label, text: line })) : [],
  )
