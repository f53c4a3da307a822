/** What a text with markup says, without tags and white space. */
export function replaceHtmlTagForText(text = ''): string {
  return text.replace(/<[^>]*>|\s/g, '')
}

/** A name as it may be kept: at most 20 characters. */
export function limitNameLength(name: string): string {
  return [...name.trim()].slice(0, 20).join('')
}

/** "广西壮族自治区" is "广西" to everybody. */
export function simplifyProvinceName(name = ''): string {
  return name.replace(/省|市|壮族自治区|自治区|回族自治区|维吾尔自治区|特别行政区/g, '')
}

/** The record or list that a text of JSON holds; nothing for any other text. */
export function parseJson<Value extends object>(text: string): Value | undefined {
  try {
    const value = JSON.parse(text)
    return typeof value === 'object' && value !== null ? value : undefined
  } catch {
    return undefined
  }
}
