import type { Route, Routes } from './route'

/** What stands behind the "?"; a value that is missing is left out. */
export type Query = Record<string, Value>
type Value = string | number | boolean | null | undefined

declare const known: unique symbol

/** The address of a page that exists, with its query. */
export type PageAddress = string & { readonly [known]: true }

/** What opens a page: its route, or an address that was built from it. */
export type Destination = Route | PageAddress

/**
 * What a page is opened with. What it needs has to be named, but its value may be missing, as the clinic's replies leave
 * things out: the page says so then.
 */
type QueryFor<To extends Route> = { [Name in keyof Routes[To]]: Value }
type Told<To> = To extends Route
  ? string extends keyof Routes[To] // a page that needs to know nothing
    ? []
    : Partial<QueryFor<To>> extends QueryFor<To>
      ? [query?: QueryFor<To>]
      : [query: QueryFor<To>]
  : []

/** Leads to a page by its route and query, or by an address that was built from them. */
export type Way<Done> = <To extends Destination>(page: To, ...query: Told<To>) => Done

export interface Address {
  /** without a leading slash */
  route: string
  /** the query as it was written, without "?" */
  search: string
  /** decoded exactly once */
  query: Partial<Record<string, string>>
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

/** Lets whatever goes to an address take a route with its query: the compiler knows what each page must be told. */
export const way =
  <Done>(go: (address: PageAddress) => Done): Way<Done> =>
  (page: Destination, query?: Query) =>
    go(buildAddress(page, query) as PageAddress)

/** For a page that isn't opened at once: `openPage(route, query)` needs no address. */
export const pageAddress = way(address => address)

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
