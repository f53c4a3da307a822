/*
 * Mounts a component whose loader fails twice, and follows the retries of `fetchCode` on a faked
 * clock.
 */
import { createApp, defineComponent, h } from 'vue'
import { expect, it, vi } from 'vitest'
import { lateComponent } from './lateComponent'

it('draws a component whose code came only with the line, also for a tap before', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('reportError', vi.fn())
  const load = vi
    .fn(() => Promise.resolve({ default: defineComponent(() => () => h('b', 'login')) }))
    .mockRejectedValueOnce(new TypeError('no network'))
    .mockRejectedValueOnce(new TypeError('no network'))
  const root = document.createElement('div')
  createApp(lateComponent(load)).mount(root)
  await vi.advanceTimersByTimeAsync(400)
  expect(root.textContent).toBe('')
  // The tries fall at 0, at 500 and, as the pause doubles, at 1500 ms: 400 + 1100 just reaches the
  // third.
  await vi.advanceTimersByTimeAsync(1100)
  expect(root.textContent).toBe('login')
  expect(load).toHaveBeenCalledTimes(3)
  vi.useRealTimers()
})
