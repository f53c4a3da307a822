/*
 * Checks questions, toasts and loading notes, mostly through what a mounted `FeedbackHost` draws.
 * The functions write to the shared `feedback` state, the host draws it a tick later, and a tapped
 * button settles the promise of its question. Host and fake timers are new for each test, but
 * `feedback` lives on, so a test has to leave it empty.
 */
import { createApp, nextTick } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import {
  ANY_PAGE,
  callAway,
  feedback,
  hideLoading,
  showActionSheet,
  showLoading,
  showModal,
  showToast,
  showToastLater,
} from './feedback'
import FeedbackHost from './ui/FeedbackHost.vue'

let screen: HTMLElement
let app: ReturnType<typeof createApp>

beforeEach(() => {
  vi.useFakeTimers()
  screen = document.body.appendChild(document.createElement('div'))
  app = createApp(FeedbackHost)
  app.mount(screen)
})
afterEach(() => {
  app.unmount()
  screen.remove()
  vi.useRealTimers()
})

/**
 * Waits a tick first, since a question that was just asked, or has just come up from the queue,
 * isn't drawn before that. A missing label throws with the text on the screen, which tells more
 * than a failed click.
 */
async function tap(label: string) {
  await nextTick()
  const button = [...screen.querySelectorAll('button')].find(
    ({ textContent }) => textContent.trim() === label,
  )
  if (!button) throw new Error(`No button "${label}" in: ${screen.textContent}`)
  button.click()
}

it('asks one question after the other', async () => {
  const first = showModal(ANY_PAGE, { title: '甲' })
  // Both questions are pending now, but only the first is drawn: "取消" can't belong to the second,
  // which offers no cancel.
  const second = showModal(ANY_PAGE, { title: '乙', confirmText: '好', showCancel: false })
  await tap('取消')
  expect(await first).toEqual({ confirm: false, cancel: true })
  await tap('好')
  expect(await second).toEqual({ confirm: true, cancel: false })
  await nextTick()
  expect(screen.querySelector('button')).toBeNull()
})

it('gives the chosen item, and fails when the patient wants none', async () => {
  const choice = showActionSheet(ANY_PAGE, ['呼叫', '复制'])
  await tap('复制')
  expect(await choice).toBe(1)
  const none = showActionSheet(ANY_PAGE, ['呼叫'])
  await tap('取消')
  await expect(none).rejects.toEqual({ errMsg: 'showActionSheet:fail cancel' })
})

it('shows what has happened, or asks, before it goes on to tell what is awaited', async () => {
  // A note on its way out is still in the document while its leave transition runs, so its class
  // excludes it.
  const seen = async () => {
    await nextTick()
    return [...screen.querySelectorAll('.note:not(.feedback-leave-active)')].map(note =>
      note.textContent?.trim(),
    )
  }
  showLoading({ title: '获取支付状态', mask: true })
  showToast({ title: '支付成功' })
  expect(await seen()).toEqual(['支付成功'])
  // The toast gave no duration and ends after the default 1500 ms; the loading note was never
  // cleared, only kept from sight.
  vi.advanceTimersByTime(1500)
  expect(await seen()).toEqual(['获取支付状态'])

  const question = showModal(ANY_PAGE, { content: '提前问诊吗？' })
  expect(await seen()).toEqual([])
  expect(screen.querySelector('.notes--mask')).toBeNull()
  await tap('确定')
  expect((await question).confirm).toBe(true)
  hideLoading()
})

it('shows a toast for its time, whatever the loading mask does', async () => {
  showToast({ title: '旧' })
  vi.advanceTimersByTime(1000)
  // This has to cancel the first toast's timer, which would fire at 1500 ms. The second runs from
  // 1000 to 2500 ms: it is in sight at 2000 and gone at the last check.
  showToast({ title: '保存失败' })
  showLoading({ title: '加载中' })
  hideLoading()
  vi.advanceTimersByTime(1000)
  await nextTick()
  expect(screen.textContent).toContain('保存失败')
  vi.advanceTimersByTime(500)
  await nextTick()
  expect(screen.querySelector('.note:not(.feedback-leave-active)')).toBeNull()
})

it('keeps what was to be said about a call from the next one', () => {
  const refusal = { title: '您已拒绝当前视频通话' }
  showToastLater(refusal, 2000)
  vi.advanceTimersByTime(2000)
  expect(feedback.toast).toEqual(refusal)
  callAway()
  expect(feedback.toast).toBeUndefined()
  showToastLater(refusal, 2000)
  // This time the call comes before the toast is due, so it's the waiting timer that must be
  // cleared.
  callAway()
  vi.advanceTimersByTime(2000)
  expect(feedback.toast).toBeUndefined()
})
