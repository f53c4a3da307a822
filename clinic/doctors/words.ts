import { departmentNames, diseaseNames, fieldNames } from './departments.ts'
import { everydayWords, otherSpellings } from './seed/everydayWords.ts'
import { medicine } from './seed/medicine.ts'

/** Whether a text says a word, perhaps with a few letters in between: "皮肤很痒" says "皮肤痒". */
export function says(text: string, word: string, gap = 2): boolean {
  if (text.includes(word)) return true
  const [first, ...others] = word
  const placesOf = (letter: string) => [...text].flatMap((its, at) => (its === letter ? [at] : []))
  let places = placesOf(first)
  for (const letter of others) {
    if (!places.length) return false
    const follows = (at: number) => places.some(former => at > former && at <= former + 1 + gap)
    places = placesOf(letter).filter(follows)
  }
  return places.length > 0
}

/** A patient's text in the clinic's spelling. */
export const spelt = (text: string): string =>
  otherSpellings.reduce((text, [written, right]) => text.replace(written, right), text.trim())

/** Names of diseases, fields and departments, and what patients call them. */
const known: [said: string, name: string][] = [
  ...[...diseaseNames, ...fieldNames, ...departmentNames].map((name): [string, string] => [name, name]),
  ...Object.entries(everydayWords).flatMap(([name, said]) =>
    said.split(' ').map((saying): [string, string] => [saying, name]),
  ),
]

/** What the clinic calls it. */
export const nameFor = (saying: string): string => known.find(([said]) => said === saying)?.[1] ?? saying

/** Everything that a patient may have begun to type. */
export const vocabulary = [...new Set(known.map(([said]) => said))].filter(said => said.length > 1)

/** What patients tell of each disease. */
const complaints = Object.values(medicine)
  .flatMap(fields => Object.values(fields))
  .flatMap(({ diseases }) => Object.entries(diseases).map(([name, [told]]) => [spelt(told), name]))

/** What a patient looks for, in one word or in a whole sentence. */
export interface Wish {
  word: string
  /** diseases, fields and departments, and how surely the word means them */
  names: Map<string, number>
}

/** What shares two letters with a word that nobody knows: "习惯性流产" is like "反复流产". */
function alike(word: string): string[][] {
  const pairs = [...word].slice(1).map((_, at) => word.slice(at, at + 2))
  return [...known, ...complaints].filter(([text]) => pairs.some(pair => text.includes(pair)))
}

function wishOf(word: string): Wish {
  const said = known.filter(([saying]) => says(word, saying))
  // "小儿咳嗽" isn't about "咳嗽" in general.
  const meant = said.filter(([saying]) => !said.some(([other]) => other !== saying && says(other, saying)))
  // "颈椎" and "膝盖" mean what they are part of. A single letter is rather a doctor's name.
  const isPart = (text: string) => (word.length > 1 ? says(text, word) : text.startsWith(word))
  const touched = known.filter(([saying]) => isPart(saying))
  const told = complaints.filter(([complaint]) => word.length > 1 && complaint.includes(word))
  const isKnown = meant.length || touched.length || told.length
  const sure = (list: string[][], surety: number) => list.map(([, name]): [string, number] => [name, surety])
  return {
    word,
    names: new Map([...sure(isKnown ? told : alike(word), 0.1), ...sure(touched, 1), ...sure(meant, 2)]),
  }
}

/** Each word of a text is a wish of its own. */
export const wishesOf = (text: string): Wish[] => spelt(text).split(/\s+/).filter(Boolean).map(wishOf)

/** What patients are offered to search for. */
export const hotWords = ['失眠', '咳嗽', '月经不调', '湿疹', '脾胃调理', '颈椎病', '脱发', '膏方']

/** Words that mean a page, not a doctor. */
const pages: Partial<Record<string, string>> = { 优惠券: '/pages/personal/couponList' }
export const pageFor = (text = ''): string | undefined => pages[text]
