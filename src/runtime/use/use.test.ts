/*
 * Drives the composables with requests that the test answers by hand, so that the order of the
 * replies decides what is checked. `asked` records each call with its arguments and the two ends
 * of its promise; a test then answers by index and lets `settled` run the waiting callbacks before
 * it looks. Where a page's end matters, an effectScope stands for the page and its stop for the
 * end.
 */
import { effectScope } from 'vue'
import { afterEach, expect, it, vi } from 'vitest'
import { bus } from '../bus'
import { feedback } from '../feedback'
import { useBus } from './useBus'
import { useLatest } from './useLatest'
import { useMask } from './useMask'
import { usePagedList, type ListPage } from './usePagedList'
import { useRefresh } from './useRefresh'
import { useSubmit } from './useSubmit'
import { useTimer } from './useTimer'

declare module '../bus' {
  interface BusEvents {
    test: (text: string) => void
  }
}

/** A request whose reply the test gives. */
function asked<T>() {
  const requests: { args: unknown[]; resolve: (reply: T) => void; reject: (reason: unknown) => void }[] = []
  const ask = (...args: unknown[]) =>
    new Promise<T>((resolve, reject) => requests.push({ args, resolve, reject }))
  return { ask, requests }
}

/**
 * A timeout runs after the promise callbacks that are waiting, and after those that they queue in
 * turn. It needs real timers: with faked ones it would wait until somebody advances them.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

afterEach(() => vi.useRealTimers())

it('lets only the newest request answer, whichever comes last', async () => {
  const { ask, requests } = asked<string>()
  const latest = useLatest()
  const shown: string[] = []
  const show = (text: string) => shown.push(text)
  // The failure goes to `show` as well: if the replaced request still settled, "old" would stand
  // in the list.
  void latest(ask()).then(show, show)
  void latest(ask()).then(show)
  requests[1].resolve('new')
  requests[0].reject('old')
  await settled()
  expect(shown).toEqual(['new'])
})

it('lets everybody who asks for a refresh wait for the newest reply', async () => {
  const { ask, requests } = asked<string>()
  const taken: string[] = []
  const refresh = useRefresh<string>(ask, reply => taken.push(reply))
  const ends = vi.fn()
  const first = refresh().then(ends)
  const second = refresh().then(ends)
  // The replaced request fails, yet neither caller hears of it: both wait for the second reply,
  // and both then end well.
  requests[0].reject('old')
  await settled()
  expect(ends).not.toHaveBeenCalled()
  requests[1].resolve('new')
  await Promise.all([first, second])
  expect(taken).toEqual(['new'])

  // No newer request follows this one, so its failure reaches the caller.
  const failed = refresh()
  requests[2].reject('offline')
  await expect(failed).rejects.toBe('offline')
})

it('sends once for two taps, and again after a failure', async () => {
  const { ask, requests } = asked<string>()
  const { submit, busy } = useSubmit(ask)
  const first = submit('a')
  // Ends at once without sending. Had it sent "b", this await would hang, as nobody answers that
  // request.
  await submit('b')
  expect(requests.map(request => request.args)).toEqual([['a']])
  requests[0].reject(new Error('refused'))
  await expect(first).rejects.toThrow('refused')
  expect(busy.value).toBe(false)
  void submit('c')
  expect(requests).toHaveLength(2)
})

it('ends a page’s own listeners and timers and nobody else’s', () => {
  vi.useFakeTimers()
  const heard = vi.fn()
  const pages = [effectScope(), effectScope()]
  for (const page of pages) {
    page.run(() => {
      useBus('test', heard)
      useTimer().every(1000, heard)
    })
  }
  // Both pages share one function. With the first page gone, the event calls it once and the
  // second page's timer once more after 1000 ms: 2 in all.
  pages[0].stop()
  bus.emit('test', 'hello')
  expect(heard).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(1000)
  expect(heard).toHaveBeenCalledTimes(2)

  // A reply that comes too late starts nothing either.
  const late = pages[1].run(useTimer)
  pages[1].stop()
  late?.after(0, heard)
  vi.advanceTimersByTime(1000)
  expect(heard).toHaveBeenCalledTimes(2)
})

it('loads a list page by page, asks again for a failed one and forgets the former selection', async () => {
  const { ask, requests } = asked<ListPage<number>>()
  const list = usePagedList({ load: ask, size: 2 })
  void list.restart()
  // Page 1 is still under way, so this sends nothing and requests[1] is the later call for page 2.
  void list.loadMore()
  requests[0].resolve({ rows: [1, 2], total: 3 })
  await settled()
  void list.loadMore()
  requests[1].reject({ errMsg: 'request:fail' })
  await settled()
  expect(list).toMatchObject({ failed: true, loading: false, finished: false, rows: [1, 2] })

  // The failed page is asked for again, not skipped: hence 1, 2, 2.
  void list.loadMore()
  expect(requests.map(({ args }) => args[0])).toEqual([1, 2, 2])
  void list.restart()
  expect(list.rows).toEqual([])
  requests[3].resolve({ rows: [7], total: 1 })
  // This page 2 belongs to the list before the restart. Its reply comes last, and its 3 must not
  // join the 7.
  requests[2].resolve({ rows: [3], total: 3 })
  await settled()
  expect(list).toMatchObject({ rows: [7], finished: true, loading: false, failed: false })
  await list.loadMore()
  expect(requests).toHaveLength(4)
})

it('shows a row once that moved to the next page meanwhile', async () => {
  const pages = [
    { rows: [1, 2], total: 4 },
    { rows: [2, 3], total: 4 },
  ]
  // Row 2 comes on both pages and is told by its id. The list is finished with three rows against
  // a total of 4, so the rows left on show can't be what decides the end.
  const list = usePagedList({ load: async page => pages[page - 1], size: 2, id: row => row })
  await list.restart()
  await list.loadMore()
  expect(list).toMatchObject({ rows: [1, 2, 3], finished: true })
})

it('brings all pages in sight up to date at once', async () => {
  let all = [1, 2, 3, 4, 5]
  const load = async (page: number) => ({ rows: all.slice(2 * page - 2, 2 * page), total: all.length })
  const list = usePagedList({ load, size: 2 })
  await list.restart()
  await list.loadMore()
  all = [2, 3, 4, 5]
  const updated = list.update()
  // One microtask later the old rows still stand: unlike a restart, an update doesn't empty the
  // list while it waits.
  await Promise.resolve()
  expect(list.rows).toEqual([1, 2, 3, 4])
  await updated
  expect(list).toMatchObject({ rows: [2, 3, 4, 5], finished: true, loading: false })
})

// Each reply is a first page with room for 2 rows. An empty page ends the list even below its
// total, and `hasNext` outweighs a total that is reached. With neither of them given, 1 row of 2
// means the end and 2 of 2 don't.
it.each<[string, ListPage<number>, boolean]>([
  ['the total is reached', { rows: [1, 2], total: 2 }, true],
  ['more rows are there', { rows: [1], total: 5 }, false],
  ['the clinic promises rows that never come', { rows: [], total: 5 }, true],
  ['the clinic says so', { rows: [1], hasNext: true, total: 1 }, false],
  ['a page is not full', { rows: [1] }, true],
  ['a page is full', { rows: [1, 2] }, false],
])('knows the end of a list when %s', async (_, page, finished) => {
  const list = usePagedList({ load: () => Promise.resolve(page), size: 2 })
  await list.restart()
  expect(list.finished).toBe(finished)
})

it('takes away its own mask, and nobody else’s', () => {
  effectScope().run(() => {
    const [refresh, payment] = [useMask(1000), useMask(1000)]
    refresh.cover()
    payment.cover('正在获取支付状态')
    // The payment covered last, so its title is the one on show and must outlast the end of the
    // other mask.
    refresh.uncover()
    expect(feedback.loading?.title).toBe('正在获取支付状态')
    payment.uncover()
    expect(feedback.loading).toBeUndefined()
  })
})
