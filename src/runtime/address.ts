import type { Route } from './route'

/** What stands behind the "?"; a value that is missing is left out. */
export type Query = Record<string, string | number | boolean | null | undefined>

declare const known: unique symbol

/** The address of a page that exists, with its query. */
export type PageAddress = string & { readonly [known]: true }

/** What opens a page: its route, or an address that was built from it. */
export type Destination = Route | PageAddress

export interface Address {
  /** without a leading slash */
  route: string
  /** the query as it was written, without "?" */
  search: string
  /** decoded exactly once */
  query: Record<string, string>
}

/** A malformed "%" is text like any other. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** The one way to put texts into an address: "&", "#" and "%" in a name or a picture's address survive. */
export function buildAddress(route: string, query: Query = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value != null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
  const path = route.startsWith('/') ? route : `/${route}`
  if (!pairs.length) return path
  return path + (path.includes('?') ? '&' : '?') + pairs.join('&')
}

/** For a page that isn't opened at once: `openPage(route, query)` needs no address. */
export const pageAddress = (route: Route, query?: Query): PageAddress =>
  buildAddress(route, query) as PageAddress

/**
 * The route ends at the first "?", pieces part at "&", name and value at the first "="; the first value of a name
 * wins. So an address that was joined without encoding (`?webView=https://x/p?a=1`) is still read as it was meant.
 */
export function parseAddress(url: string): Address {
  const mark = url.indexOf('?')
  const path = mark < 0 ? url : url.slice(0, mark)
  const search = mark < 0 ? '' : url.slice(mark + 1)
  const query: Record<string, string> = Object.create(null)
  for (const piece of search.split('&')) {
    if (!piece) continue
    const equals = piece.indexOf('=')
    const name = decode(equals < 0 ? piece : piece.slice(0, equals))
    if (!Object.hasOwn(query, name)) query[name] = equals < 0 ? '' : decode(piece.slice(equals + 1))
  }
  return { route: path.replace(/^\/+/, ''), search, query }
}

/** Whether a page is what an address opens, as far as both say. */
export function isAt({ route, query }: Pick<Address, 'route' | 'query'>, address: string): boolean {
  const wanted = parseAddress(address)
  return (
    route === wanted.route &&
    Object.entries(wanted.query).every(([name, value]) => (query[name] ?? value) === value)
  )
}
