declare const row: unique symbol

export type Verb = 'get' | 'post' | 'form' | 'file'

/** A path on the clinic's server that knows how it is asked, what with, and what it answers. At run time it is a text. */
export type Endpoint<Method extends Verb, Request, Reply> = string & {
  readonly [row]: [Method, Request, Reply]
}

// The rows of an endpoint table: `get<Request, Reply>('/patientApi/…')`, with `void` for a request without data. A row
// that no page uses yet leaves both out.

export const get = <Request, Reply>(path: string) => path as Endpoint<'get', Request, Reply>

export const post = <Request, Reply>(path: string) => path as Endpoint<'post', Request, Reply>

/** posted as a form's fields, not as JSON */
export const form = <Request, Reply>(path: string) => path as Endpoint<'form', Request, Reply>

/** takes a file, with the other fields of its form */
export const file = <Reply>(path: string) => path as Endpoint<'file', Partial<Record<string, string>>, Reply>
