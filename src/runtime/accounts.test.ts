/*
 * Drives the payment and sign-in calls against a phone whose answers are set through
 * `window.phone`, and checks the exact `errMsg` of each result or rejection. The payment test also
 * replaces `fetch`, playing the clinic's server.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { oauth, requestPayment, wxLogin } from './accounts'
import { phone } from './phone/phone'

afterEach(() => vi.unstubAllGlobals())

const pay = () => requestPayment({ provider: 'alipay', orderInfo: 'order' })

it('a payment counts once the clinic has heard of it, and leads through another app', async () => {
  let paid = false
  const tell = vi.fn<typeof fetch>(async (_url, options) => {
    // Once true it stays true: a later outcome other than "success" doesn't take the payment back.
    paid ||= JSON.parse(String(options?.body)).outcome === 'success'
    return Response.json({ paid: { title: '图文问诊', amount: 30, paid } })
  })
  vi.stubGlobal('fetch', tell)
  const visible: boolean[] = []
  const stop = phone().onVisibility(now => visible.push(now))

  window.phone?.set({ payment: 'cancel' })
  await expect(pay()).rejects.toEqual({ errMsg: 'requestPayment:fail cancel' })
  window.phone?.set({ payment: 'success' })
  expect(await pay()).toEqual({ errMsg: 'requestPayment:ok' })
  // Each attempt hides the app and shows it again, the cancelled one too: two attempts, four
  // entries.
  expect(visible).toEqual([false, true, false, true])
  stop()

  // The phone is still set to "success", so the "fail" below comes from the unreachable clinic
  // alone.
  tell.mockRejectedValue(new TypeError('Failed to fetch'))
  await expect(pay()).rejects.toEqual({ errMsg: 'requestPayment:fail fail' })
})

it('signs in with the accounts on the phone', async () => {
  window.phone?.set({ login: 'ok', account: 'lin' })
  expect(await oauth('weixin')).toEqual({ code: 'wx-lin', errMsg: 'login:ok' })
  expect(await oauth('apple')).toMatchObject({ code: 'apple-lin', identityToken: expect.any(String) })
  window.phone?.set({ login: 'cancel' })
  await expect(oauth('apple')).rejects.toEqual({ errMsg: 'login:fail cancel' })
  // `wxLogin` resolves with the failure that `oauth` would reject with.
  expect(await wxLogin()).toEqual({ errMsg: 'login:fail cancel' })
  // `signIn` checks for the app before it asks the phone, so `login: 'ok'` doesn't help here.
  window.phone?.set({ login: 'ok', installed: [] })
  await expect(oauth('weixin')).rejects.toEqual({ errMsg: 'login:fail WeChat is not installed' })
})
