/*
 * Drives the SMS code composable against a mocked `http.post`, with fake timers in place of real
 * seconds. Each test opens its own instance, asks for codes and reads the outcome from the
 * countdown, the shared `feedback` state and the recorded calls. `beforeEach` empties the mock and
 * lets sending succeed, so a test need only queue its refusals.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { feedback } from '@/runtime/feedback'
import { pageKey } from '@/runtime/hooks'
import type { Page } from '@/runtime/pages'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import { useSmsCode } from './useSmsCode'

const post = vi.fn()
const phoneNumber = '13800138000'
const refused = (code: number, message: string) => ({ data: { code, message } })
const app = createApp(() => null)
app.provide(pageKey, { phase: 'ready' } as Page)
/**
 * The composable looks up its page and owns a timer, so it runs inside both an app context and an
 * effect scope.
 */
const open = () => effectScope().run(() => app.runWithContext(() => useSmsCode('addPatient')))!

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(http, 'post').mockImplementation(post.mockReset().mockResolvedValue(null))
})

it('counts 60, 59 … 0 before another code can be asked for', async () => {
  const sms = open()
  // Both calls start while `secondsLeft` is undefined, so the countdown can't hold back the second
  // one; `useSubmit` has to.
  await Promise.all([sms.ask(phoneNumber), sms.ask(phoneNumber)])
  expect(sms.secondsLeft).toBe(60)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(sms.secondsLeft).toBe(0)
  // At 0 the countdown is still defined, so this sends nothing. The 61st tick makes it undefined.
  await sms.ask(phoneNumber)
  expect(post).toHaveBeenCalledOnce()

  await vi.advanceTimersByTimeAsync(1000)
  expect(sms.secondsLeft).toBeUndefined()
  await sms.ask(phoneNumber)
  expect(post).toHaveBeenCalledTimes(2)
})

it('takes over a number in use only when the patient wants it', async () => {
  const sms = open()
  post.mockRejectedValue(refused(110016, '已被使用'))
  const answer = async (confirm: boolean) => {
    const asked = sms.ask(phoneNumber)
    await vi.waitFor(() => expect(feedback.modals).toHaveLength(1))
    // Queued for the repeat with `confirm: true`, which is sent only after the modal was
    // confirmed.
    post.mockResolvedValueOnce(null)
    feedback.modals[0].answer({ confirm, cancel: !confirm })
    await asked
  }
  await answer(false)
  expect(post.mock.calls).toEqual([[patientsApi.getSmsCode, { phoneNumber }]])
  expect(sms.secondsLeft).toBeUndefined()

  // The declined round left its queued success unused. Without the reset the next request would
  // take it, and no modal would open.
  post.mockReset().mockRejectedValueOnce(refused(110016, '已被使用'))
  await answer(true)
  expect(post).toHaveBeenLastCalledWith(patientsApi.getSmsCode, { phoneNumber, confirm: true })
  expect(sms.secondsLeft).toBe(60)
})

it('can be asked again after a refusal, whose reason is shown', async () => {
  const sms = open()
  post.mockRejectedValueOnce(refused(110020, '发送过于频繁'))
  await sms.ask(phoneNumber)
  expect(feedback.toast?.title).toBe('发送过于频繁')
  expect(sms.secondsLeft).toBeUndefined()

  // Ten digits fail the format check before anything is submitted, so the count of calls stays at
  // one.
  await sms.ask('1380013800')
  expect(feedback.toast?.title).toBe('请输入正确格式的手机号')
  expect(post).toHaveBeenCalledOnce()
})
