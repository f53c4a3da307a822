import { get, post } from '@/server/endpoint'
import type { Area } from '../clinic.ts'

/**
 * Answers what the app's endpoint tables name and no area knows yet with an empty record, so that a page can be
 * built before its server side.
 */
export function emptyRows(tables: unknown[]): Area {
  const paths = tables
    .flatMap(table => (typeof table === 'object' && table ? Object.values(table) : []))
    .filter((path): path is string => typeof path === 'string' && path.startsWith('/'))

  return clinic => {
    for (const path of new Set(paths)) {
      if (clinic.answers(path)) continue
      const answer = () => {
        console.warn(`No area answers ${path} yet: an empty record`)
        return {}
      }
      clinic.get(get(path), answer)
      clinic.post(post(path), answer)
    }
  }
}
