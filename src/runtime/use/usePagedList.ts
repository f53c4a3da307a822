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
  /** Brings what is in sight up to date, all its pages at once: the patient keeps their place. */
  update(): Promise<void>
}

interface Options<Row> {
  /** Pages are numbered from 1. */
  load: (page: number, size: number, cursor?: string | number) => Promise<ListPage<Row>>
  size?: number
  /** Tells rows apart: one that moves to the next page while the patient reads comes twice, and shows once. */
  id?: (row: Row) => unknown
}

/** The page that came last, and how many rows all pages brought. */
interface Loaded {
  page: number
  rows: number
  cursor?: string | number
}

const nothing: Loaded = { page: 0, rows: 0 }

/** The rows of a list that comes page by page. `PagingList` draws it. */
export function usePagedList<Row>({ load, size = 10, id }: Options<Row>): PagedList<Row> {
  let newest = 0
  let loaded = nothing

  const pageAfter = ({ page, cursor }: Loaded) => load(page + 1, size, cursor)

  async function ask(): Promise<void> {
    const request = ++newest
    list.loading = true
    list.failed = false
    try {
      const reply = await pageAfter(loaded)
      if (request === newest) show(join(loaded.page ? list.rows : [], loaded, reply))
    } catch (reason) {
      if (request === newest) {
        forgetPerson()
        Object.assign(list, { failed: true, reason })
        failures.emit(reason)
      }
    }
    if (request === newest) list.loading = false
  }

  function join(
    former: Row[],
    { page, rows: count }: Loaded,
    { rows, total, hasNext, cursor }: ListPage<Row>,
  ) {
    const all = [...former, ...rows]
    const loaded = { page: page + 1, rows: count + rows.length, cursor }
    const mayFollow = total === undefined ? rows.length >= size : rows.length > 0 && loaded.rows < total
    return {
      loaded,
      rows: id ? [...new Map(all.map(row => [id(row), row])).values()] : all,
      total: total ?? loaded.rows,
      finished: !(hasNext ?? mayFollow),
    }
  }

  function show({ loaded: now, ...seen }: ReturnType<typeof join>): void {
    loaded = now
    Object.assign(list, seen)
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
      loaded = nothing
      list.finished = false
      return ask()
    },
    async update() {
      forgetPerson()
      if (!list.rows.length) return list.refresh()
      const request = ++newest
      list.loading = false
      try {
        let fresh = join([], nothing, await pageAfter(nothing))
        while (fresh.loaded.page < loaded.page && !fresh.finished && request === newest) {
          fresh = join(fresh.rows, fresh.loaded, await pageAfter(fresh.loaded))
        }
        if (request === newest) show(fresh)
      } catch (reason) {
        if (request === newest) failures.emit(reason)
      }
    },
  }) as PagedList<Row>
  const forgetPerson = forgetFormer(() => {
    list.rows = []
    loaded = nothing
  })

  return list
}
