import { fileURLToPath } from 'node:url'
import { loadEnv } from 'vite'

export const root = fileURLToPath(new URL('..', import.meta.url))

/** What app and clinic must agree on; both read it from `.env`. */
export interface Settings {
  /** stands before and behind the text that a request's signature digests */
  signText: string
}

export function readSettings(mode: string): Settings {
  const env = loadEnv(mode, root)
  return { signText: env.VITE_SIGN_TEXT ?? '' }
}
