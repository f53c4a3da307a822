/** How often the patient wants each prescription, as the purchase page has written it into the address. */
export function chosenCopies(text = '[]'): Map<string, number> {
  try {
    const list: unknown = JSON.parse(text)
    return new Map(Array.isArray(list) ? list.filter(isChoice).map(({ id, num }) => [id, num]) : [])
  } catch {
    return new Map()
  }
}

const isChoice = (value: unknown): value is { id: string; num: number } =>
  typeof value === 'object' && value !== null && 'id' in value && 'num' in value
