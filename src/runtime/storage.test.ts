/*
 * Checks what the storage gives back for falsy, absent, wiped and broken entries, with
 * localStorage emptied before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { cookie, storage } from './storage'

beforeEach(() => localStorage.clear())
afterEach(() => vi.unstubAllGlobals())

it('tells an absent entry from 0 and false', () => {
  storage.set('zero', 0)
  storage.set('no', false)
  // Removes the entry, so it reads as "" like one never written.
  storage.set('nothing', undefined)
  expect(['zero', 'no', 'nothing', 'absent'].map(storage.get)).toEqual([0, false, '', ''])
})

it('wipes the app’s entries and cookies, and leaves the phone’s', () => {
  localStorage.setItem('phone', '{}')
  storage.set('ticket', 'a')
  cookie.set('ticket', 'a', 'x.cn')
  expect(cookie.get('ticket', 'x.cn')).toBe('a')
  expect(cookie.get('ticket', 'y.cn')).toBe('')
  storage.clear()
  expect(storage.get('ticket')).toBe('')
  expect(cookie.get('ticket', 'x.cn')).toBe('')
  expect(localStorage.getItem('phone')).toBe('{}')
})

it('survives a broken entry and a full store', () => {
  const full = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  // The text is broken JSON, so the first read gives "". The write then throws and [2] stays in
  // memory, where a read looks first.
  vi.stubGlobal('localStorage', { getItem: () => '[1', setItem: full })
  expect(storage.get('list')).toBe('')
  storage.set('list', [2])
  expect(storage.get('list')).toEqual([2])
})
