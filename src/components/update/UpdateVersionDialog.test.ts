/*
 * Exercises the update dialog inside a real page stack, from the wait on a page through the
 * clinic's answer to the buttons and the tab bar. Time is faked and the clinic's answer comes from
 * one shared mock, so each test moves the clock itself. What is remembered about an offered
 * version lives in storage, which therefore decides whether a relaunch offers it again.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { globalData } from '@/app/globalData'
import { tabBar } from '@/runtime/bars'
import { definePages, navigateBack, navigateTo, reLaunch } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { http } from '@/server/http'
import UpdateVersionDialog from './UpdateVersionDialog.vue'

/**
 * Hoisted, because the mock factories below run before the ordinary constants of this module
 * exist.
 */
const updates = vi.hoisted(() => ({ checkPatchAndUpdate: vi.fn(), openNativeStore: vi.fn() }))
const restart = vi.hoisted(() => vi.fn())
vi.mock('@/app/updates', () => updates)
// Only restart is replaced; the rest of the device module stays real.
vi.mock('@/runtime/device', async load => ({ ...(await load<object>()), restart }))
vi.stubGlobal('matchMedia', () => ({ matches: true }))
/**
 * A static import would be evaluated before the matchMedia stub above; this one comes after it.
 */
const { default: PageStack } = await import('@/runtime/ui/PageStack')

/**
 * Both pages render the dialog with the same parentRoute, so on pages/other it has to hold itself
 * back.
 */
const host = defineComponent(() => () => h(UpdateVersionDialog, { parentRoute: 'pages/index/index' }))
definePages(
  ['pages/index/index', 'pages/other'].map(path => ({ path })),
  async () => host,
)
const root = document.body.appendChild(document.createElement('div'))
createApp(PageStack).mount(root)

/**
 * Type 1 is APP_STORE, which is offered without an installation. Four changes are listed so that a
 * limit of three can be seen.
 */
const offer = {
  needUpdate: true,
  version: '4.0.0',
  updateType: 1,
  fileUrl: 'app.wgt',
  changeLog: ['一', '二', '三', '四'],
}
const ask = vi.fn()

const stay = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const button = (name: string) =>
  [...root.querySelectorAll('button')].find(({ textContent }) => textContent === name)

// The clock is faked and the request replaced before the relaunch, so that the new page meets
// both. Clearing storage forgets versions offered in an earlier test.
beforeEach(async () => {
  vi.useFakeTimers()
  storage.clear()
  globalData.ticket = 'ticket'
  vi.spyOn(http, 'get').mockImplementation(ask.mockReset().mockResolvedValue(offer))
  await reLaunch('/pages/index/index')
})

it('asks for a newer version when a patient has rested on one page for five seconds', async () => {
  // Three rests of 4900 ms don't add up: each change of page starts the count over, and only the
  // last 100 ms complete 5000.
  await stay(4900)
  await navigateTo('/pages/other')
  await stay(4900)
  await navigateBack(1)
  await stay(4900)
  expect(ask).not.toHaveBeenCalled()
  await stay(100)
  expect(ask).toHaveBeenCalledTimes(1)

  // Without a ticket nobody is logged in, so the count stays at 1 even after six seconds.
  globalData.ticket = ''
  await reLaunch('/pages/index/index')
  await stay(6000)
  expect(ask).toHaveBeenCalledTimes(1)
})

it('offers a version of the store once', async () => {
  await stay(5000)
  expect(root.textContent).toContain('v4.0.0')
  expect(root.querySelectorAll('li')).toHaveLength(3)
  expect(tabBar.visible).toBe(false)

  button('立即更新')?.click()
  expect(updates.openNativeStore).toHaveBeenCalled()
  expect(tabBar.visible).toBe(true)

  // Storage is kept this time, so version 4.0.0 is still known as shown and offerUpdate stops
  // before it emits.
  await reLaunch('/pages/index/index')
  await stay(5000)
  expect(button('立即更新')).toBeUndefined()
})

it('offers a hot version when it is installed, and restarts into it', async () => {
  ask.mockResolvedValue({ ...offer, updateType: 0 })
  // A failed installation emits nothing, so the version stays free to be offered after the next
  // launch.
  updates.checkPatchAndUpdate.mockResolvedValueOnce(false)
  await stay(5000)
  expect(button('立即更新')).toBeUndefined()

  updates.checkPatchAndUpdate.mockResolvedValueOnce(true)
  await reLaunch('/pages/index/index')
  await stay(5000)
  button('立即更新')?.click()
  expect(restart).toHaveBeenCalled()
})

it('shows on its own page only, and gives the tab bar back when that is left', async () => {
  await navigateTo('/pages/other')
  await stay(5000)
  expect(button('立即更新')).toBeUndefined()

  // Drops any mark left by the first half, which would otherwise keep the offer from the index
  // page.
  storage.clear()
  await reLaunch('/pages/index/index')
  await stay(5000)
  expect(tabBar.visible).toBe(false)
  await navigateTo('/pages/other')
  expect(tabBar.visible).toBe(true)
})
