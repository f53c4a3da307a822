import { expect, it, vi } from 'vitest'
import { createDrafts } from './drafts'
import { patient } from './person'
import { storage } from './storage'

/** Each call stands for another start of the app. */
const start = () => createDrafts<{ name: string; number?: string }>('test', ({ name }) => ({ name }))

it('keeps what was told for a few days, each thing by its name, and secrets only as long as the app runs', () => {
  vi.useFakeTimers()
  const drafts = start()
  const told = { name: '李秀英', number: '1101' }
  drafts.keep('order 1', told)
  drafts.keep('order 2', { name: '周明远' })
  told.name = ''
  expect(drafts.of('order 1')).toEqual({ name: '李秀英', number: '1101' })
  expect(start().of('order 1')).toEqual({ name: '李秀英' })

  drafts.forget('order 1')
  expect([drafts.of('order 1'), start().of('order 1')]).toEqual([undefined, undefined])
  expect(start().of('order 2')).toEqual({ name: '周明远' })
  vi.advanceTimersByTime(4 * 24 * 60 * 60_000)
  expect(start().of('order 2')).toBeUndefined()

  drafts.keep('order 3', { name: '李秀英', number: '1101' })
  patient.isLoggedIn = () => false
  expect(drafts.of('order 3')).toBeUndefined()
  patient.isLoggedIn = () => true
  expect(drafts.of('order 3')).toEqual({ name: '李秀英', number: '1101' })
  storage.clear()
  expect(drafts.of('order 3')).toBeUndefined()
  vi.useRealTimers()
})
