/** What a text with markup says, without tags and white space. */
export function replaceHtmlTagForText(text = ''): string {
  return text.replace(/<[^>]*>|\s/g, '')
}

/** A text with markup as one reads it, for places that show plain text. */
export function plainText(markup = ''): string {
  return new DOMParser().parseFromString(markup, 'text/html').body.textContent?.trim() ?? ''
}

/** Puts the first place of each word between "<em>" and "</em>". `MarkedText` shows the result. */
export function markWords(text = '', words: readonly string[] = []): string {
  /** every second part is marked */
  const parts = [text]
  for (const word of words) {
    const index = parts.findIndex((part, place) => place % 2 === 0 && word && part.includes(word))
    if (index < 0) continue
    const start = parts[index].indexOf(word)
    parts.splice(index, 1, parts[index].slice(0, start), word, parts[index].slice(start + word.length))
  }
  return parts.map((part, place) => (place % 2 ? `<em>${part}</em>` : part)).join('')
}

/**
 * What a template says, and nothing when one of its values is missing: `sentence` followed by the template. Nobody reads
 * "undefined" then.
 */
export function sentence(
  words: TemplateStringsArray,
  ...values: readonly (string | number | null | undefined)[]
): string {
  const isWhole = values.every(value => value != null && value !== '')
  return isWhole ? words.map((part, place) => part + (values[place] ?? '')).join('') : ''
}

/** A count as people say it: 9999, then 1万 and 1.6万. */
export function countText(count = 0): string {
  return count < 10_000 ? String(count) : `${Math.round(count / 1000) / 10}万`
}

/**
 * A name that is longer than `most` characters ends after the first `kept`. It counts as people do: a rare character, too,
 * is one.
 */
export function shorten(name = '', most: number, kept = most, end = '...'): string {
  const characters = [...name]
  return characters.length > most ? characters.slice(0, kept).join('') + end : name
}

/** A name as it may be kept: at most 20 characters. */
export function limitNameLength(name: string): string {
  return [...name.trim()].slice(0, 20).join('')
}

/** "广西壮族自治区" is "广西" to everybody. */
export function simplifyProvinceName(name = ''): string {
  return name.replace(/省|市|壮族自治区|自治区|回族自治区|维吾尔自治区|特别行政区/g, '')
}

/** What a text of JSON holds, or the text itself when it is none. */
export function jsonOrText(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** The web address that a text names; nothing where it names none. */
export function urlOf(text: string, base?: string): URL | undefined {
  try {
    return new URL(text, base)
  } catch {
    return
  }
}

const isEmpty = (row: unknown) =>
  row === undefined ||
  (typeof row === 'object' && row !== null && !Array.isArray(row) && !Object.keys(row).length)

/** A record in which the clinic says nothing is none. */
export const filled = <Data extends object>(data?: Data): Data | undefined =>
  isEmpty(data) ? undefined : data

/** What the clinic doesn't have it may write as null: the types of replies know such members and rows as missing. */
export function withoutNulls(data: unknown): unknown {
  // A row of which the clinic says nothing would be an empty card.
  if (Array.isArray(data)) return data.map(withoutNulls).filter(row => !isEmpty(row))
  if (data === null) return
  if (typeof data !== 'object') return data
  const members = Object.entries(data).filter(([, value]) => value !== null)
  return Object.fromEntries(members.map(([name, value]) => [name, withoutNulls(value)]))
}

/** The record or list that a text of JSON holds, without its nulls; nothing for any other text. */
export function parseJson<Value extends object>(text: string): Value | undefined {
  const value = withoutNulls(jsonOrText(text))
  return typeof value === 'object' && value !== null ? (value as Value) : undefined
}
