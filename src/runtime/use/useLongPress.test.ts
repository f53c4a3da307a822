/*
 * Plays touches and menus on an element under faked time.
 */
import { effectScope } from 'vue'
import { afterEach, expect, it, vi } from 'vitest'
import { useLongPress } from './useLongPress'

afterEach(() => vi.useRealTimers())

// The press counts at 450 ms. A menu at 400 ms does the work and stops the timer; one at 500 ms
// finds it done.
it.each([
  ['on a phone without a menu of its own', 600, undefined, 1],
  ['when the menu comes soon', 600, 400, 1],
  ['when the menu comes late', 600, 500, 1],
  ['but no tap', 100, undefined, 0],
])('answers a resting finger once %s, and leaves the menu to the phone', (_, rests, menuAt, times) => {
  vi.useFakeTimers()
  const work = vi.fn()
  const code = document.createElement('img')
  const press = effectScope().run(() => useLongPress(work, { keepsMenu: true }))
  for (const [name, listener] of Object.entries(press ?? {})) {
    code.addEventListener(name, listener as EventListener)
  }
  const send = (name: string, more = {}) =>
    code.dispatchEvent(Object.assign(new Event(name, { cancelable: true }), more))

  send('touchstart', { touches: [{ clientX: 0, clientY: 0 }] })
  // dispatchEvent gives true when no listener prevented the default. Without the pointer type, the
  // menu would pass for a mouse's and count again.
  if (menuAt) setTimeout(() => expect(send('contextmenu', { pointerType: 'touch' })).toBe(true), menuAt)
  vi.advanceTimersByTime(rests)
  expect(send('touchend')).toBe(true)
  vi.advanceTimersByTime(1000)
  expect(work).toHaveBeenCalledTimes(times)
})
