/*
 * Runs logins from the request for a ticket to what follows them, with network, WeChat login,
 * pages and socket mocked, while storage, ticket and feedback are not. A test usually starts a
 * login without holding a promise and takes the end of the loading mask as the sign that it is
 * over. The login module keeps its lock and its count of attempts from one test to the next, so
 * their order matters.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clearCloudOrganId, setCloudOrganId } from '@/app/edition'
import { globalData } from '@/app/globalData'
import { dropTicket, getTicket } from '@/app/ticket'
import { wxLogin } from '@/runtime/accounts'
import { feedback, hideToast, showLoading } from '@/runtime/feedback'
import { request } from '@/runtime/network'
import { closeBelow, isInFront, redirectTo, reLaunch, topPage, type Page } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { http } from './http'
import { requestMiniAuthApi, requestWechatAuthApi } from './login'
import { restartSocket } from './socket'
import type { TicketRequest } from './types/passport'

vi.mock('@/runtime/network')
vi.mock('@/runtime/accounts')
vi.mock('@/runtime/pages')
vi.mock('@/runtime/device', () => ({ bundleId: () => 'com.qinghe.patient' }))
vi.mock('./http', () => ({ exchanges: { emit: vi.fn() }, http: { get: vi.fn() } }))
vi.mock('./partnerRights', () => ({ reloadPartnerRights: vi.fn() }))
vi.mock('./socket')

const answer = (code: number, message = '', data: unknown = null) => ({
  statusCode: 200,
  data: { code, message, data },
  errMsg: 'request:ok',
})
const welcome = answer(1000, 'success', { ticket: 'T1' })
/**
 * Needs a mask that is already up, or it returns at once. Once the mask ends, the login runs on
 * without a pause through `goOn` and the socket, so the assertions find them done.
 */
const settled = () => vi.waitFor(() => expect(feedback.loading).toBeUndefined())
const sent = () =>
  vi.mocked(request).mock.calls.map(([{ url, header, data }]) => ({
    url,
    header,
    data: data as TicketRequest,
  }))

function openPage(fullPath: string): void {
  const page = { fullPath, route: '', query: {}, settings: {} }
  vi.mocked(topPage).mockReturnValue(page as Page)
  vi.mocked(isInFront).mockReturnValue(true)
}

beforeEach(() => {
  vi.mocked(request).mockReset().mockResolvedValue(welcome)
  vi.mocked(wxLogin).mockReset().mockResolvedValue({ code: 'fresh', errMsg: 'login:ok' })
  for (const call of [reLaunch, redirectTo, restartSocket]) vi.mocked(call).mockReset()
  openPage('/pages/doctorDetail/newDoctorDetail?name=%E6%9D%8E%26')
  hideToast()
  showLoading({ title: '正在登录..' })
  globalData.isIos = false
  globalData.oaid = 'O1'
  globalData.systemInfo = { brand: 'Huawei' } as typeof globalData.systemInfo
})
afterEach(() => {
  clearCloudOrganId()
  dropTicket()
  storage.clear()
})

it('stores the ticket before it tells the caller, and connects anew afterwards', async () => {
  // The order can be seen only from inside the callback: afterwards both the ticket and the new
  // connection are there.
  const goOn = vi.fn(() => {
    expect(getTicket()).toBe('T1')
    expect(restartSocket).not.toHaveBeenCalled()
  })
  requestWechatAuthApi({ code: 'c' }, { goOn })
  await settled()
  expect(goOn).toHaveBeenCalledExactlyOnceWith('T1')
  expect(restartSocket).toHaveBeenCalledOnce()
  expect(redirectTo).not.toHaveBeenCalled()
})

it('keeps what the same person has told and begun, and nothing for somebody else', async () => {
  const get = vi.mocked(http.get).mockResolvedValue({ personId: '1' })
  const following = { goOn: vi.fn(), entered: vi.fn() }
  // Puts the mask up again for each round, since the login before took it down and `settled` would
  // not wait.
  const logInAfter = async (former: string) => {
    storage.set('personId', former)
    storage.set('drafts test', 'told')
    showLoading()
    requestWechatAuthApi({ code: 'c' }, following)
    await settled()
  }
  await logInAfter('1')
  expect(following.goOn).toHaveBeenCalledOnce()
  expect(storage.get('drafts test')).toBe('told')
  expect(closeBelow).not.toHaveBeenCalled()
  expect(get.mock.lastCall?.[2]).toMatchObject({ header: { ticket: 'T1' } })

  // Storage names person 2 and the clinic answers 1, so the drafts go. `goOn` stays at one call
  // while `entered` reaches two, because the page begins anew instead.
  await logInAfter('2')
  expect(following.goOn).toHaveBeenCalledOnce()
  expect(following.entered).toHaveBeenCalledTimes(2)
  expect(storage.get('drafts test')).toBe('')
  expect(storage.get('personId')).toBe('1')
  expect(closeBelow).toHaveBeenCalledOnce()

  // The clinic hadn't said yet whose the former login was.
  await logInAfter('')
  // With `personId` empty, the ticket kept from the round before is asked about. It yields 1, as
  // the new ticket does, so the drafts stay.
  expect(storage.get('drafts test')).toBe('told')
  // The former ticket is asked about first and takes this single answer; the new ticket then
  // yields 1, and 2 against 1 is somebody else.
  get.mockResolvedValueOnce({ personId: '2' })
  await logInAfter('')
  expect(storage.get('drafts test')).toBe('')
  // Without an answer the former person counts as 'unknown' and the new one as undefined. They
  // differ, so the drafts go.
  get.mockResolvedValue(undefined)
  await logInAfter('')
  expect(storage.get('drafts test')).toBe('')
})

it('asks for no new code once the patient has left', async () => {
  vi.mocked(request).mockResolvedValue(answer(11002, '授权已失效'))
  // The login ends here before it reaches the retry, so the count of attempts isn't raised either.
  vi.mocked(isInFront).mockReturnValue(false)
  requestWechatAuthApi({ code: 'old' })
  await settled()
  expect(wxLogin).not.toHaveBeenCalled()
  expect(feedback.toast).toBeUndefined()
})

it('says who asks: Android, iOS, Apple, a clinic edition', async () => {
  const ask = async (params: { code: string; idToken?: string }) => {
    showLoading()
    requestWechatAuthApi(params)
    await settled()
    const { url, header, data } = sent().at(-1)!
    return { model: url.split('/patientApi')[1], oaid: header?.oaid, ...data }
  }
  const path = '/passport/ticket?deviceModel='
  const code = 'c'
  expect(await ask({ code })).toEqual({
    model: `${path}HUAWEI`,
    oaid: 'O1',
    clientType: 6,
    params: { code },
    bundleId: '',
  })
  globalData.isIos = true
  // `toEqual` treats an undefined `oaid` like a missing one, and the path ends at `deviceModel=`
  // because iOS sends it empty.
  const ios = { model: path, oaid: undefined, bundleId: 'com.qinghe.patient' }
  expect(await ask({ code, idToken: 'i' })).toEqual({ ...ios, clientType: 7, params: { code, idToken: 'i' } })
  // The edition outranks the `idToken`: the type becomes 23 instead of 7, though the token is
  // still sent along.
  setCloudOrganId('12')
  expect(await ask({ code, idToken: 'i' })).toEqual({
    ...ios,
    clientType: 23,
    params: { code, idToken: 'i', cloudOrganId: '12' },
  })
})

// The lock is set before the first await, so the second call finds it although both are made in
// the same turn.
it('drops a second login while the first is under way', async () => {
  const [first, second] = [vi.fn(), vi.fn()]
  requestWechatAuthApi({ code: 'a' }, { goOn: first })
  requestWechatAuthApi({ code: 'b' }, { goOn: second })
  await settled()
  expect(request).toHaveBeenCalledOnce()
  expect(first).toHaveBeenCalledOnce()
  expect(second).not.toHaveBeenCalled()
})

it.each([
  { outcome: 'a refusal', reply: answer(40002, '账号已注销'), title: '账号已注销' },
  { outcome: 'a broken server', reply: { ...welcome, statusCode: 500 }, title: '请求失败,请稍后再试' },
  { outcome: 'no network', reply: undefined, title: '请求失败,请稍后再试' },
  { outcome: 'an expired code without a new one', reply: answer(11002, '授权已失效'), title: '授权已失效' },
])('ends the mask and says why after $outcome', async ({ reply, title }) => {
  if (reply) vi.mocked(request).mockResolvedValue(reply)
  else vi.mocked(request).mockRejectedValue({ errMsg: 'request:fail' })
  // Matters for the expired code alone: with no fresh code the login falls through to the clinic's
  // own message. That still raises the count to 2, and the next success sets it back to 1.
  vi.mocked(wxLogin).mockResolvedValue({ errMsg: 'login:fail cancel' })
  const goOn = vi.fn()
  requestWechatAuthApi({ code: 'c' }, { goOn })
  await settled()
  expect(feedback.toast?.title).toBe(title)
  expect(goOn).not.toHaveBeenCalled()
  expect(getTicket()).toBe('')
})

// Tab pages and the home page, even with a query, need `reLaunch`; others are replaced. The
// escaped %26 must come through unchanged.
it.each([
  { from: '/pages/tabbar/message', reopens: reLaunch },
  { from: '/pages/index/index?sct=A', reopens: reLaunch },
  { from: '/pages/ask/ask?name=%26', reopens: redirectTo },
])('reopens $from after a silent login', async ({ from, reopens }) => {
  openPage(from)
  requestMiniAuthApi()
  await settled()
  expect(reopens).toHaveBeenCalledExactlyOnceWith(from)
})

// Last, since the app stops trying new codes until a login succeeds.
it('tries four new codes when WeChat’s is refused, then shows the reason', async () => {
  // The count climbs from 1 to 5, which makes five requests, and the mask stays up until the last.
  // A retry carries the fresh code alone, without the `idToken`.
  vi.mocked(request).mockResolvedValue(answer(11002, '授权已失效'))
  requestWechatAuthApi({ code: 'old', idToken: 'i' })
  await settled()
  expect(sent().map(({ data }) => data.params)).toEqual([
    { code: 'old', idToken: 'i' },
    ...Array.from({ length: 4 }, () => ({ code: 'fresh', reload: true })),
  ])
  expect(feedback.toast?.title).toBe('授权已失效')
})
