/*
 * Checks that drafts come back by name within a run, and in a later one without their secrets, by
 * building several stores over one storage key: a new store reads what an earlier one has stored
 * but lacks its memory.
 */
import { expect, it, vi } from 'vitest'
import { createDrafts } from './drafts'
import { patient } from './person'
import { storage } from './storage'

interface Person {
  name: string
  agreed?: boolean
  guardians?: { idCard: string; smsCode?: string }[]
}

/** Each call stands for another start of the app. */
const start = () => createDrafts<Person>('test', person => ({ ...person, agreed: false }))

it('keeps what was told for a few days, each thing by its name, and only for whoever is logged in', () => {
  vi.useFakeTimers()
  const drafts = start()
  const told = { name: '李秀英', agreed: true }
  drafts.keep('order 1', told)
  drafts.keep('order 2', { name: '周明远' })
  // `keep` has cloned the draft, so this change reaches neither copy.
  told.name = ''
  expect(drafts.of('order 1')).toEqual({ name: '李秀英', agreed: true })
  // The new store finds only the stored copy, in which `agreed` was reset before writing.
  expect(start().of('order 1')).toEqual({ name: '李秀英', agreed: false })

  drafts.forget('order 1')
  expect([drafts.of('order 1'), start().of('order 1')]).toEqual([undefined, undefined])
  expect(start().of('order 2')?.name).toBe('周明远')
  // Four days exceed the three that a draft lasts; the fake clock moves `Date.now()` too.
  vi.advanceTimersByTime(4 * 24 * 60 * 60_000)
  expect(start().of('order 2')).toBeUndefined()

  drafts.keep('order 3', { name: '李秀英' })
  patient.isLoggedIn = () => false
  expect(drafts.of('order 3')).toBeUndefined()
  patient.isLoggedIn = () => true
  expect(drafts.of('order 3')).toEqual({ name: '李秀英' })
  // Without its stored entry a draft is dropped from memory as well.
  storage.clear()
  expect(drafts.of('order 3')).toBeUndefined()
  vi.useRealTimers()
})

it('writes no number of a certificate and no code to the phone, at any depth', () => {
  const drafts = start()
  const guardians = [{ idCard: '11010519491231002X', smsCode: '1234' }, { idCard: '110***********0031' }]
  drafts.keep('order 1', { name: '周小满', guardians })
  expect(drafts.of('order 1')?.guardians).toEqual(guardians)
  // The "*" in the second number spares it, and no `smsCode` is added where none was.
  expect(start().of('order 1')?.guardians).toEqual([
    { idCard: '', smsCode: '' },
    { idCard: '110***********0031' },
  ])
})
