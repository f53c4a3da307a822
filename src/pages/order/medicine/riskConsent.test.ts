/*
 * With the clock held by fake timers, a kept consent still holds after 299 seconds and is due
 * again after 301.
 */
import { expect, it, vi } from 'vitest'
import { isConsentDue, keepConsent } from './riskConsent'

it('asks for a consent once in five minutes, for each prescription', () => {
  vi.useFakeTimers()
  expect(isConsentDue('dx1')).toBe(true)
  keepConsent('dx1')
  vi.advanceTimersByTime(299_000)
  expect([isConsentDue('dx1'), isConsentDue('dx2')]).toEqual([false, true])
  vi.advanceTimersByTime(2000)
  expect(isConsentDue('dx1')).toBe(true)
})
