declare const types: unique symbol

/** A path on the clinic's server that knows what is asked and answered there. At run time it is the path alone. */
export type Endpoint<Request, Reply> = string & { readonly [types]?: [Request, Reply] }

/**
 * A row of an endpoint table: `endpoint<Request, Reply>('/patientApi/…')`; `void` for a request without data.
 * A row that no page uses yet is the bare path, its reply `unknown`.
 */
export const endpoint = <Request, Reply>(path: string): Endpoint<Request, Reply> => path
