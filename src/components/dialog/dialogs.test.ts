/*
 * Mounts the dialogs and the drawer in the document, taps them through selectors, and compares the
 * events they emit, in order, with those expected. place starts a new list of heard events and tap
 * clicks; the clean-up after each test keeps one component's elements out of the next one's
 * queries.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, toHandlerKey, type App, type Component } from 'vue'
import DialogComponent from './DialogComponent.vue'
import QhDialog from './QhDialog.vue'
import QhDrawer from './QhDrawer.vue'

let app: App
let heard: string[]

/**
 * toHandlerKey turns each event name into the prop that Vue calls for it, such as onClose for
 * close.
 */
async function place(component: Component, props: object = {}) {
  heard = []
  const names = ['close', 'cancel', 'confirm', 'update:visible']
  const listeners = names.map(name => [toHandlerKey(name), () => heard.push(name)])
  app = createApp(() => h(component, { ...props, ...Object.fromEntries(listeners) }, () => '内容'))
  app.mount(document.body.appendChild(document.createElement('div')))
  await nextTick()
}

/**
 * A missing element is passed over silently, so an empty list of events also fits a button that
 * isn't drawn, as with the coupon.
 */
async function tap(selector: string) {
  document.querySelector<HTMLElement>(selector)?.click()
  for (let turn = 0; turn < 10; turn++) await nextTick()
}
const cancel = 'footer button:not([class*=confirm])'
const confirm = 'footer [class*=confirm]'
const mark = '[aria-label=关闭]'

afterEach(() => {
  app.unmount()
  document.body.innerHTML = ''
})

it.each([
  ['the usual dialog', DialogComponent, { visible: true }, cancel, ['close', 'update:visible']],
  ['the usual dialog', DialogComponent, { visible: true }, confirm, ['confirm']],
  ['a coupon, without buttons', DialogComponent, { visible: true, type: 'coupon', title: '一' }, confirm, []],
  ['an alert, which has no "取消"', DialogComponent, { visible: true, hideCancelBtn: true }, cancel, []],
  ['a notice, which stays open', QhDialog, { cancelBtn: '否', confirmBtn: '是' }, cancel, ['cancel']],
])('%s answers a tap', async (_, component, props, button, events) => {
  await place(component, props)
  await tap(button)
  expect(heard).toEqual(events)
})

// The notice's own buttons must not carry data-way-out; the closing mark is the single element
// that does.
it('leaves a notice by its mark, which is no answer to it', async () => {
  await place(QhDialog, { cancelBtn: '我不可以', confirmBtn: '我可以' })
  const ways = [...document.querySelectorAll('[data-way-out]')]
  expect(ways.map(way => way.getAttribute('aria-label'))).toEqual(['关闭'])
})

// The second tap falls within the closing motion and must not add a second close.
it.each([
  ['its mark', {}, mark, ['close']],
  ['a tap beside it', {}, '[class*=mask]', ['close']],
  ['no tap beside it when it may not', { disableMask: true }, '[class*=mask]', []],
])('a drawer closes by %s, once and after its motion', async (_, props, target, events) => {
  await place(QhDrawer, props)
  await tap(target)
  await tap(target)
  expect(heard).toEqual([])
  await vi.waitFor(() => expect(heard).toHaveLength(events.length), { timeout: 3000 })
  // Catches a late event: a repeated close, or any close at all in the disableMask row, where the
  // wait above ends at once.
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(heard).toEqual(events)
})
