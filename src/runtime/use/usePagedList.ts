import { reactive } from 'vue'
import { failures } from '../failures'
import { forgetFormer } from '../person'

export interface ListPage<Row> {
  rows: readonly Row[]
  /** how many rows there are in all */
  total?: number
  /** whether another page follows. Without it `total` decides, and without that a page that isn't full is the last. */
  hasNext?: boolean
  /** where the next page starts, for lists that the clinic doesn't number */
  cursor?: string | number
}

export interface PagedList<Row> {
  rows: Row[]
  total: number
  loading: boolean
  /** the latest page didn't come: `loadMore` asks for it again */
  failed: boolean
  /** why it has failed */
  reason?: unknown
  /** there are no more rows */
  finished: boolean
  /** there are no rows at all */
  readonly empty: boolean
  /** Asks for the next page, unless one is on its way or the last has come. */
  loadMore(): Promise<void>
  /** Starts over for another patient, tab or filter: the former rows vanish at once, and their late replies with them. */
  restart(): Promise<void>
  /** Loads the same selection anew. The rows stay in sight until the reply, unless the patient has been logged out. */
  refresh(): Promise<void>
}

interface Options<Row> {
  /** Pages are numbered from 1. */
  load: (page: number, size: number, cursor?: string | number) => Promise<ListPage<Row>>
  size?: number
  /** Tells rows apart: one that moves to the next page while the patient reads comes twice, and shows once. */
  id?: (row: Row) => unknown
}

/** The rows of a list that comes page by page. `PagingList` draws it. */
export function usePagedList<Row>({ load, size = 10, id }: Options<Row>): PagedList<Row> {
  let newest = 0
  /** the page that came last, and how many rows all pages brought */
  let loaded = { page: 0, rows: 0, cursor: undefined as ListPage<Row>['cursor'] }

  async function ask(): Promise<void> {
    const request = ++newest
    list.loading = true
    list.failed = false
    try {
      const reply = await load(loaded.page + 1, size, loaded.cursor)
      if (request === newest) take(reply)
    } catch (reason) {
      if (request === newest) {
        forgetPerson()
        Object.assign(list, { failed: true, reason })
        failures.emit(reason)
      }
    }
    if (request === newest) list.loading = false
  }

  function take({ rows, total, hasNext, cursor }: ListPage<Row>): void {
    const all = loaded.page ? [...list.rows, ...rows] : [...rows]
    list.rows = id ? [...new Map(all.map(row => [id(row), row])).values()] : all
    loaded = { page: loaded.page + 1, rows: loaded.rows + rows.length, cursor }
    list.total = total ?? loaded.rows
    list.finished = !(
      hasNext ?? (total === undefined ? rows.length >= size : rows.length > 0 && loaded.rows < total)
    )
  }

  const list = reactive({
    rows: [],
    total: 0,
    loading: false,
    failed: false,
    finished: false,
    get empty(): boolean {
      return this.finished && !this.rows.length
    },
    async loadMore() {
      if (!list.loading && !list.finished) await ask()
    },
    restart() {
      list.rows = []
      return list.refresh()
    },
    refresh() {
      forgetPerson()
      loaded = { page: 0, rows: 0, cursor: undefined }
      list.finished = false
      return ask()
    },
  }) as PagedList<Row>
  const forgetPerson = forgetFormer(() => (list.rows = []))

  return list
}
