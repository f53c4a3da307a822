/*
 * Checks what a record still shows when replies fail, come late or belong to somebody else. A fake
 * clinic holds back every reply, and each test settles the requests by their index, which is the
 * order of asking, so replies can arrive out of turn. Between a reply and the check the test has
 * to let the promise chain inside `load` run out.
 */
import { effectScope, nextTick, ref } from 'vue'
import { expect, it, vi } from 'vitest'
import { failures, offered, refusals, secondChance } from '../failures'
import { personLeft } from '../person'
import { usePagedList } from './usePagedList'
import { useRecord } from './useRecord'

/**
 * A timer fires only after the promise callbacks already queued, so a reply has passed through the
 * `await` in `load` by then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** A clinic whose replies the test gives. */
function clinic() {
  const requests: { of?: string; resolve: (reply: string) => void; reject: (reason: unknown) => void }[] = []
  const ask = (of?: string) =>
    new Promise<string>((resolve, reject) => requests.push({ of, resolve, reject }))
  return { ask, requests }
}

it('keeps the former data while it asks anew, and when that fails', async () => {
  const { ask, requests } = clinic()
  const told = vi.fn()
  failures.on(told)
  const order = useRecord(() => ask())
  expect(order).toMatchObject({ data: undefined, loading: true, failed: false })

  // The failure also starts a pause of 3000 ms before an automatic retry. The `load` below clears
  // that timer, so `requests[1]` is its own request.
  requests[0].reject('offline')
  await settled()
  expect(order).toMatchObject({ data: undefined, loading: false, failed: true })
  expect(told).toHaveBeenCalledExactlyOnceWith('offline')

  const retry = order.load()
  expect(order.failed).toBe(false)
  requests[1].resolve('paid')
  expect(await retry).toBe('paid')

  const refresh = order.load()
  // A failed `load` resolves to undefined instead of rejecting; the failure shows in `failed`, and
  // 'paid' stays.
  requests[2].reject('refused')
  expect(await refresh).toBeUndefined()
  expect(order).toMatchObject({ data: 'paid', loading: false, failed: true })
})

it('shows nobody the record of another patient', async () => {
  const { ask, requests } = clinic()
  const patient = ref<string>()
  const advice = useRecord(ask, { of: () => patient.value })
  await settled()
  // Without an owner `load` returns before it asks, and `loading` stays true.
  expect(requests).toEqual([])

  patient.value = 'anna'
  await nextTick()
  requests[0].resolve('rest')
  await settled()
  expect(advice.data).toBe('rest')

  patient.value = 'ben'
  await nextTick()
  expect(advice).toMatchObject({ data: undefined, loading: true })
  patient.value = 'anna'
  await nextTick()
  // The newest reply comes first and Ben's after it. If `load` didn't compare its number with
  // `newest`, 'sleep' would overwrite 'walk'.
  requests[2].resolve('walk')
  requests[1].resolve('sleep')
  await settled()
  expect(requests.map(({ of }) => of)).toEqual(['anna', 'ben', 'anna'])
  expect(advice).toMatchObject({ data: 'walk', loading: false })
})

it('lets nothing follow once its page is gone', async () => {
  const { ask, requests } = clinic()
  const page = effectScope()
  const order = page.run(() => useRecord(() => ask(), { when: 'call' }))
  const answer = order?.load()
  // Ending the scope raises `newest`, so even a reply that succeeds yields undefined.
  page.stop()
  requests[0].resolve('paid')
  expect(await answer).toBeUndefined()
})

it('shows whoever logs in next nothing of the former person, also when the line is bad', async () => {
  const { ask, requests } = clinic()
  const order = useRecord(() => ask())
  const list = usePagedList({ load: async () => ({ rows: [await ask()] }) })
  void list.refresh()
  for (const { resolve } of requests) resolve('of anna')
  await settled()

  // Their login has run out: the clinic says so to a refresh.
  const refreshed = [order.load(), list.refresh()]
  expect([order.data, ...list.rows]).toEqual(['of anna', 'of anna'])
  personLeft.emit()
  // The first two requests are settled already, so rejecting them again does nothing; only the two
  // refreshes fail.
  for (const { reject } of requests) reject('log in')
  await Promise.all(refreshed)
  // The one undefined is `order.data`; the list has no rows left to add.
  expect([order.data, ...list.rows]).toEqual([undefined])
})

it('takes away what is one person’s own as soon as they have left, with what is still on its way', async () => {
  const { ask, requests } = clinic()
  let ticket = 'anna'
  const coupons = useRecord(ask, { when: 'call', of: () => ticket })
  void coupons.load()
  requests[0].resolve('five')
  await settled()
  void coupons.load()
  expect(coupons.data).toBe('five')

  // A plain variable doesn't trigger the `watch` on `of`. Only `personLeft` makes the record
  // compare owners, so the ticket must change before the emit.
  ticket = 'nobody'
  personLeft.emit()
  expect(coupons.data).toBeUndefined()
  requests[1].resolve('five')
  await settled()
  expect(coupons.data).toBeUndefined()
})

it('asks again by itself for what nobody draws, until it has come or is refused for good', async () => {
  vi.useFakeTimers()
  const { ask, requests } = clinic()
  const told = vi.fn()
  failures.on(told)
  const answer = (at: number, how: 'resolve' | 'reject', word: string) => {
    requests[at][how](word)
    // Longer than the longest pause, 27 s, so one call always reaches the next retry if one is
    // due.
    return vi.advanceTimersByTimeAsync(30_000)
  }
  const doctor = useRecord(() => ask())
  await answer(0, 'reject', 'offline')
  expect(doctor).toMatchObject({ failed: true, loading: false })
  await answer(1, 'reject', 'offline')
  await answer(2, 'resolve', 'Dr. Chen')
  expect(doctor).toMatchObject({ data: 'Dr. Chen', failed: false })
  // Only `load` emits its failure; the retry that failed in the background merely keeps its
  // reason.
  expect(told).toHaveBeenCalledOnce()

  // The patient reads it, and may try again.
  offered.add('drawn')
  useRecord(() => ask())
  await answer(3, 'reject', 'drawn')
  // An offered failure uses up its pauses without asking: the checks fall at 3 s and 12 s, the
  // next would be at 39 s.
  expect(requests).toHaveLength(4)

  vi.spyOn(refusals, 'mayPass').mockReturnValue(false)
  const closed = useRecord(() => ask())
  await answer(4, 'reject', 'refused')
  expect(requests).toHaveLength(5)
  // The patient has logged in since.
  vi.mocked(refusals.mayPass).mockReturnValue(true)
  // The refusal left no timer running, so `requests[5]` can only come from this signal.
  secondChance.emit()
  await answer(5, 'resolve', 'open')
  expect(closed.data).toBe('open')
  vi.useRealTimers()
})
