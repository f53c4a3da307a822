/** What these names hold opens, orders or counts something and says nothing of the patient. */
const harmless =
  /^(id|ids|code|message|type|status|os|mid|sct|version|channel|source|platform|phase|act)$|([a-z]Ids?|Type|Status|Code|Version|Channel|Source|Time|Model|No|Flag)$|^content-type$|^uniqueuid$/

/**
 * A copy in which only the length is left of each text that a patient may have written or that speaks of them: all but
 * those under names known to be harmless.
 */
export function withoutWords(data: unknown, name = ''): unknown {
  if (typeof data === 'string') return harmless.test(name) ? data : data.length
  if (Array.isArray(data)) return data.map(item => withoutWords(item, name))
  if (typeof data !== 'object' || data === null) return data
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, withoutWords(value, name)]))
}

/** The same for what an address asks. */
export const addressWithoutWords = (url: string): string =>
  url.replace(/([?&])([^=&#]+)=([^&#]*)/g, (pair, sign: string, name: string, value: string) =>
    harmless.test(name) ? pair : `${sign}${name}=${value.length}`,
  )
