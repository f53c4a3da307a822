/*
 * Checks on a faked clock that work chained to `whenStill` waits out a scroll.
 */
import { expect, it, vi } from 'vitest'
import { whenStill } from './idle'

it('leaves long work until a scroll has ended', async () => {
  vi.useFakeTimers()
  const work = vi.fn()
  document.body.dispatchEvent(new Event('scroll'))
  void whenStill().then(work)
  // 60 steps of 16 ms make 960 ms, well beyond REST, but each scroll starts its 300 ms anew.
  for (let frame = 0; frame < 60; frame++) {
    await vi.advanceTimersByTimeAsync(16)
    document.body.dispatchEvent(new Event('scroll'))
  }
  expect(work).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  expect(work).toHaveBeenCalledOnce()
  vi.useRealTimers()
})
