declare const row: unique symbol
declare const told: unique symbol

export type Verb = 'get' | 'post' | 'form' | 'file'

/**
 * A path on the clinic's server that knows how it is asked, what with, what it answers, and which refusals pages answer
 * themselves. At run time it is a text.
 */
export type Endpoint<Method extends Verb, Request, Reply, Codes = unknown> = string & {
  readonly [row]: [Method, Request, Reply, Codes]
}

// The rows of an endpoint table: `get<Request, Reply>('/patientApi/…')`, with `void` for a request without data. A row
// that no page uses yet leaves both out.

export const get = <Request, Reply>(path: string) => path as Endpoint<'get', Request, Reply>

export const post = <Request, Reply>(path: string) => path as Endpoint<'post', Request, Reply>

/** posted as a form's fields, not as JSON */
export const form = <Request, Reply>(path: string) => path as Endpoint<'form', Request, Reply>

/** takes a file, with the other fields of its form */
export const file = <Reply>(path: string) => path as Endpoint<'file', Partial<Record<string, string>>, Reply>

/** The code of a refusal that tells more: `withData<{ orderId: string }>(40040)`. */
export type CodeWith<Data> = number & { readonly [told]: Data }
export const withData = <Data>(code: number) => code as CodeWith<Data>

const codes = new Map<string, unknown>()

/**
 * Names the codes by which a row refuses, for pages that answer them: `refusing(get<…>('/…'), { SOLD_OUT: 40021 })`. The
 * same number means something else elsewhere.
 */
export function refusing<Method extends Verb, Request, Reply, Codes extends Record<string, number>>(
  row: Endpoint<Method, Request, Reply>,
  named: Codes,
) {
  codes.set(row, named)
  return row as string as Endpoint<Method, Request, Reply, Codes>
}

/** The codes that a row names, for whoever refuses by them. */
export const codesOf = <Codes>(row: Endpoint<Verb, unknown, unknown, Codes>): Codes => codes.get(row) as Codes
