import { fileURLToPath } from 'node:url'
import { loadEnv } from 'vite'

export const root = fileURLToPath(new URL('../..', import.meta.url))

/** What app and clinic must agree on, by its names in `.env`. */
export type Settings = Partial<Record<string, string>>

export const readSettings = (mode: string): Settings => loadEnv(mode, root)
