/*
 * Follows the stack of open pages while `useWayOn` leads on from one of them. Each test opens
 * pages with the real navigation, binds a way on to the page then on top, and compares the routes
 * left afterwards.
 */
import { createApp } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import { pageKey } from '../hooks'
import { definePages, getCurrentPages, navigateBack, navigateTo, reLaunch, topPage } from '../pages'
import { useWayOn } from './useWayOn'

vi.stubGlobal('matchMedia', () => ({ matches: true }))
const home = 'pages/index/index'
const order = 'pages/videoChat/order/status'
const photos = 'pages/consult/photos'
const call = 'pages/tuicallkit/reminder'
definePages(
  [{ path: home }, { path: order }, { path: photos }, { path: call, urgent: true }],
  async () => () => null,
)

/**
 * The lowest page comes first, the one in sight last.
 */
const open = () => getCurrentPages().map(({ route }) => route)

/** The way on from the page in sight. */
function wayOn(): ReturnType<typeof useWayOn> {
  // The binding is made here, so call this while the page meant is on top. The throwaway app only
  // serves to provide that page to `usePage`.
  const page = topPage()
  if (!page) throw new Error('No page is open.')
  const app = createApp(() => null)
  app.provide(pageKey, page)
  return app.runWithContext(useWayOn)
}

beforeEach(() => reLaunch(home))

it('goes back to the next page where it lies below, and else puts it in place of this one', async () => {
  await navigateTo(`${order}?orderId=1`)
  await navigateTo(photos)
  await wayOn().returnTo(order, { orderId: 1, fromPage: 'photos' })
  expect(open()).toEqual([home, order])

  await navigateTo(photos)
  // Order 1 lies below but isn't order 2, so photos is replaced instead.
  await wayOn().returnTo(order, { orderId: 2 })
  expect(open()).toEqual([home, order, order])

  await reLaunch(home)
  await navigateTo(photos)
  await wayOn().returnTo(order, { orderId: 2 })
  expect(open()).toEqual([home, order])
})

it('leaves a patient alone who has moved on', async () => {
  await navigateTo(photos)
  const { openNext, leaveFor, returnTo, returnToFresh } = wayOn()
  await navigateTo(order)
  await openNext(photos)
  await leaveFor(home)
  // Home does lie below, yet nothing goes back to it: photos is no longer in sight.
  await returnTo(home)
  await returnToFresh(home)
  expect(open()).toEqual([home, photos, order])
})

it('goes on when the patient is back from a call, however that has ended', async () => {
  await navigateTo(photos)
  const { isHere, leaveFor } = wayOn()
  await navigateTo(call)
  // Not awaited, since it can't finish until the call has gone from above photos.
  const way = leaveFor(order, { orderId: 1 })
  // This way on belongs to the call page, which order 2 replaces; the first one still waits
  // beneath.
  await wayOn().leaveFor(order, { orderId: 2 })
  expect(open()).toEqual([home, photos, order])
  await navigateBack(1)
  await way
  expect(topPage()?.query).toEqual({ orderId: '1' })
  expect(open()).toEqual([home, order])
  expect(await isHere()).toBe(false)
})

it('goes back to a page below that opens anew, with its own query', async () => {
  await navigateTo(`${order}?orderId=1`)
  const former = topPage()
  await navigateTo(photos)
  // `home` would count only if no page lay below. Here order 1 does, so both top pages give way to
  // a new one at its address.
  await wayOn().returnToFresh(home)
  expect(open()).toEqual([home, order])
  expect(topPage()).not.toBe(former)
  expect(topPage()?.query).toEqual({ orderId: '1' })
})
