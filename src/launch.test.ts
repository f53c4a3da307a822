/*
 * Calls the application's launch, show and hide handlers as the platform would, and checks the
 * edition, ticket, socket and promotion that result. The stores, storage and ticket are real,
 * while HTTP, login and socket are mocked. Since that state outlives a test, it is reset before
 * each one.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { clearCloudOrganId, getCloudOrganId, setCloudOrganId } from '@/app/edition'
import { getTicket, keepTicket } from '@/app/ticket'
import { storage } from '@/runtime/storage'
import { reportOffline } from '@/server/login'
import { restartSocket } from '@/server/socket'
import { useLaunchStore } from '@/store/launch'
import { application } from './launch'

vi.mock('@/analytics/trackKit')
vi.mock('@/server/http', () => ({
  http: { get: async () => null, post: async () => null, form: async () => null },
}))
vi.mock('@/server/login')
vi.mock('@/server/socket')

/**
 * Taken off the object, so the handlers are called without `this`.
 */
const { onLaunch, onShow, onHide } = application
const link = (query: Record<string, string>) => ({ path: 'pages/index/index', query })
const state = () => ({ edition: getCloudOrganId(), ticket: getTicket() })

// Every test begins without an edition, with the ticket T, an empty storage and a store that has
// seen no link.
beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  storage.clear()
  clearCloudOrganId()
  keepTicket('T')
})

// The ticket survives only where the edition stays the same, here none before and none after.
// Going from 9 to none, from 9 to 12 or from none to 12 empties it.
it.each([
  { former: '', named: '', ticket: 'T' },
  { former: '9', named: '', ticket: '' },
  { former: '9', named: '12', ticket: '' },
  { former: '', named: '12', ticket: '' },
])('starts as the edition "$named" that its link names, after "$former"', ({ former, named, ticket }) => {
  // Stands for what an earlier run left behind; an empty former writes nothing.
  if (former) storage.set('cloudOrganId', former)
  // Not awaited, so onShow follows before any asynchronous part of the launch has finished.
  void onLaunch(link({ cloudOrganId: named }))
  onShow(link({ cloudOrganId: named }))
  expect(state()).toEqual({ edition: named, ticket })
  expect(storage.get('cloudOrganId')).toBe(named)
})

it('stays the edition that was entered, or that a link names again, and leaves it through any other', () => {
  const first = link({ scene: 's12345' })
  onShow(first)
  setCloudOrganId('12')
  // The same link shows again after edition 12 was entered, and must not undo it although it names
  // no edition.
  onShow(first)
  expect(state()).toEqual({ edition: '12', ticket: 'T' })
  onShow(link({ cloudOrganId: '12' }))
  expect(state()).toEqual({ edition: '12', ticket: 'T' })
  // A different link without an edition does end it, and the ticket goes with it.
  onShow(link({}))
  expect(state()).toEqual({ edition: '', ticket: '' })
})

it('renews its socket only after a long absence, and tells the clinic who leaves', () => {
  const returnsAfter = (minutes: number) => {
    // Cleared each time, so the result counts the restarts of this return alone.
    vi.mocked(restartSocket).mockClear()
    onHide()
    vi.advanceTimersByTime(minutes * 60_000)
    onShow(link({}))
    // Runs timers that are due without delay, so a restart put off in that way is counted too.
    vi.advanceTimersByTime(0)
    return vi.mocked(restartSocket).mock.calls.length
  }
  // The limit lies between two and six minutes. The calls run in this order, each hiding the app
  // once, hence two offline reports below.
  expect([returnsAfter(2), returnsAfter(6)]).toEqual([0, 1])
  expect(reportOffline).toHaveBeenCalledTimes(2)
})

it('remembers the promotion that led to the app', () => {
  onShow(link({ sct: 'A' }))
  onShow(link({}))
  expect(useLaunchStore().sct).toBe('A')
  // A new Pinia has lost what the store held in memory, while storage is untouched, so the
  // promotion must outlast the store itself.
  setActivePinia(createPinia())
  onShow(link({}))
  expect(useLaunchStore().sct).toBe('A')
})
