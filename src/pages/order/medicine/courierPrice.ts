const isNumber = (text: string) => text.trim() !== '' && !Number.isNaN(Number(text))

/** What a courier costs: yuan or words. */
export function showActualPrice(text = ''): string {
  if (!isNumber(text)) return text
  return Number(text) ? `运费 ¥${text}` : '包邮'
}

/** What the courier would cost without the clinic. */
export function showListPrice(text = ''): string {
  if (!isNumber(text)) return text
  return Number(text) ? `¥${text}` : ''
}
