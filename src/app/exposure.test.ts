/*
 * Checks the one-second rule on a fake clock. `observe` is mocked to hand its callback to `show`,
 * with which a test moves the element into view or out of it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { watchExposure } from './exposure'

let show: (visible: boolean) => void
const unwatch = vi.fn<() => void>()

vi.mock('@/runtime/layout', () => ({
  observe: (_target: string, _margins: object, tell: typeof show) => {
    show = tell
    return unwatch
  },
}))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('counts what stays in view for a second, once', () => {
  const seen = vi.fn<() => void>()
  watchExposure({ selector: '#card', cb: seen })
  show(true)
  vi.advanceTimersByTime(900)
  show(false)
  vi.advanceTimersByTime(1000)
  expect(seen).not.toHaveBeenCalled()
  // Time in view does not add up: the earlier 900 ms are lost, and a full 1000 must pass again.
  show(true)
  vi.advanceTimersByTime(1000)
  expect(seen).toHaveBeenCalledOnce()
  expect(unwatch).toHaveBeenCalledOnce()
})

it('ends with whoever asked', () => {
  const seen = vi.fn<() => void>()
  const stop = watchExposure({ selector: '#card', cb: seen })
  show(true)
  stop()
  vi.advanceTimersByTime(2000)
  expect(seen).not.toHaveBeenCalled()
})
