/*
 * Checks when `retryAsync` makes its attempts and which error it ends with, on a fake clock that
 * makes the waits cost no time.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { retryAsync } from './retry'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

it('tries at once, then after each delay, and names the last failure', async () => {
  const started = Date.now()
  const calls: number[] = []
  const result = retryAsync(
    async () => {
      calls.push(Date.now() - started)
      throw new Error(`no ${calls.length}`)
    },
    5,
    2000,
  )
  // Attached before the clock moves: the promise rejects while the timers run, and without a
  // handler by then it would count as unhandled.
  const outcome = expect(result).rejects.toThrow('Failed after 5 attempts. Last error: no 5')
  await vi.runAllTimersAsync()
  await outcome
  expect(calls).toEqual([0, 2000, 4000, 6000, 8000])
})

it('stops at the first success', async () => {
  const task = vi.fn().mockRejectedValueOnce({ errMsg: 'request:fail' }).mockResolvedValue('paid')
  const result = retryAsync(task)
  await vi.runAllTimersAsync()
  expect(await result).toBe('paid')
  expect(task).toHaveBeenCalledTimes(2)
})
