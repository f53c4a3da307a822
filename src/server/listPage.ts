import type { ListPage } from '@/runtime/use/usePagedList'

interface ClinicPage<Row> {
  result?: Row[]
  totalNum?: number
}

/** A page of the clinic's list as `usePagedList` takes it. The clinic may also say nothing where there is none. */
export async function listPage<Row>(
  asked: Promise<ClinicPage<Row> | undefined>,
): Promise<ListPage<Row> & { rows: Row[] }> {
  const { result = [], totalNum: total } = (await asked) ?? {}
  return { rows: result, total }
}
