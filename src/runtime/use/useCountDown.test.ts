/*
 * Checks the seconds shown on a faked clock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCountDown } from './useCountDown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('ends one second after it reached 0', () => {
  const scope = effectScope()
  const { counter, ended, start } = scope.run(useCountDown)!
  start(2)
  // Reads first, then lets a second pass: the fourth reading follows the tick at 3 s, where -1 is
  // left.
  const seen = [2, 1, 0, 0].map(() => {
    const now = [counter.value, ended.value]
    vi.advanceTimersByTime(1000)
    return now
  })
  expect(seen).toEqual([
    [2, false],
    [1, false],
    [0, false],
    [0, true],
  ])
  scope.stop()
})

it('knows how long the phone has slept', () => {
  const scope = effectScope()
  const { counter, start } = scope.run(useCountDown)!
  start(60)
  // Moves the clock without running a timer. The next tick finds 60 - 31 = 29 seconds left.
  vi.setSystemTime(Date.now() + 30_000)
  vi.advanceTimersByTime(1000)
  expect(counter.value).toBe(29)
  scope.stop()
})
