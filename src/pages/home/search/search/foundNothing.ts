import type { PagedList } from '@/runtime/use/usePagedList'

/** There is no such doctor, or the clinic can't say. */
export const foundNothing = ({ empty, failed, rows }: PagedList<unknown>): boolean =>
  empty || (failed && !rows.length)
