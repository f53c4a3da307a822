/*
 * Checks on a fake clock which calls of a burst `throttle` and `debounce` let through, and when.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { debounce, throttle } from './timing'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Calls at these moments, each with its own moment. */
function callAt(moments: number[], call: (moment: number) => void): void {
  let now = 0
  for (const moment of moments) {
    vi.advanceTimersByTime(moment - now)
    now = moment
    call(moment)
  }
}

it('throttle runs the first call of a burst and drops the others', () => {
  const work = vi.fn<(moment: number) => void>()
  // 800 is dropped too, as the wait must be exceeded; dropped calls don't renew it, so 1601 runs.
  callAt([0, 500, 800, 1601], throttle(work, 800))
  expect(work.mock.calls).toEqual([[0], [1601]])
})

it('debounce runs after the last call of a burst', () => {
  const work = vi.fn<(moment: number) => void>()
  // The call at 400 runs at 700; the one at 1000 is still due at 1300.
  callAt([0, 200, 400, 1000], debounce(work, 300))
  expect(work.mock.calls).toEqual([[400]])
  vi.advanceTimersByTime(300)
  expect(work.mock.calls).toEqual([[400], [1000]])
})
