/*
 * Runs `http` against a stubbed `fetch` and checks both ends: the request that leaves, and what
 * becomes of the reply. A reply ends as a value or a rejection, and may also change what the
 * patient sees, such as the toast, the loading mask, the ticket or the page stack. Since that
 * state is shared by the whole app, it is set anew before each test. Codes decide most cases, but
 * so do the path, the options of the call and whether the patient is still on the page that asked.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { globalData } from '@/app/globalData'
import { getTicket, keepTicket } from '@/app/ticket'
import { offered } from '@/runtime/failures'
import { feedback, hideToast, showLoading } from '@/runtime/feedback'
import { definePages, getCurrentPages, navigateBack, navigateTo, reLaunch, topPage } from '@/runtime/pages'
import { watchTaps } from '@/runtime/taps'
import { useBreadcrumbStore } from '@/store/breadcrumb'
import { useLaunchStore } from '@/store/launch'
import { useTrackStore } from '@/store/track'
import { form, get, post } from './endpoint'
import { http, onExchange } from './http'
import { isShownHere, loginWanted, refusal, tellRefusal, tellUncaught } from './reply'

const fetched = vi.fn<(url: string, request: RequestInit) => Promise<Response>>()
const answer = (reply: unknown, status = 200) => answerText(JSON.stringify(reply), status)
/**
 * Builds a new `Response` for each request, because a body can be read only once and some tests
 * send several requests with one prepared answer.
 */
const answerText = (text: string, status = 200) =>
  fetched.mockImplementation(async () => new Response(text, { status }))
const addresses = () => getCurrentPages().map(page => page.fullPath)

// Each test starts on the index page with no toast, a loading mask and ticket `T`. The mask is
// there on purpose: `loading: {}` in an expectation means that it was left alone, `undefined` that
// it was taken away. The reset of `fetched` also drops answers prepared by the test before.
beforeEach(async () => {
  vi.stubGlobal('fetch', fetched)
  vi.spyOn(console, 'debug').mockReturnValue()
  setActivePinia(createPinia())
  const paths = ['doctorDetail/buyService', 'order/detail', 'common/noResult']
  definePages(
    [{ path: 'pages/index/index', tab: true }, ...paths.map(path => ({ path: `pages/${path}` }))],
    async () => ({}),
  )
  await reLaunch('/pages/index/index')
  fetched.mockReset()
  hideToast()
  showLoading()
  keepTicket('T')
})

/** The request that left last. */
function sent() {
  // Reads the latest call only, and throws if nothing has been sent yet.
  const [address, { body, headers }] = fetched.mock.lastCall!
  const { pathname, searchParams } = new URL(address)
  return {
    pathname,
    query: Object.fromEntries(searchParams),
    header: Object.fromEntries(new Headers(headers)),
    body,
  }
}

// Code 1000 is unwrapped to its data, and nulls vanish at any depth shown: `{ id: 0, name: null }`
// becomes `{ id: 0 }`, while the 0 stays. A reply with code 0 or no code comes back whole. Code
// 170002 counts as success too and adds `inInquiry`.
it.each([
  { reply: { code: 1000, data: { id: 1 } }, yields: { id: 1 } },
  { reply: { code: 1000, data: null }, yields: undefined },
  {
    reply: { code: 1000, data: { rows: [{ id: 0, name: null }], next: null } },
    yields: { rows: [{ id: 0 }] },
  },
  { reply: { code: 0, data: 1 }, yields: { code: 0, data: 1 } },
  { reply: { version: 2 }, yields: { version: 2 } },
  { reply: { code: 170002, data: { topicId: 5 } }, yields: { topicId: 5, inInquiry: true } },
])('yields $yields for $reply', async ({ reply, yields }) => {
  answer(reply)
  await expect(http.get(get('/patientApi/a'))).resolves.toEqual(yields)
  expect(feedback).toMatchObject({ toast: undefined, loading: {} })
})

it('takes a web page in the place of a reply for a failure', async () => {
  // Status 200 with a body that isn't JSON: there is no code to read, so `refusal` finds nothing
  // and the general apology is shown.
  answerText('<!doctype html><title>维护中</title>')
  const error = await http.get(get('/patientApi/a')).catch(error => error)
  expect(refusal(error)).toEqual({})
  expect(feedback).toMatchObject({ toast: { title: '请求失败,请稍后再试' }, loading: undefined })
})

// Three outcomes: 40002 takes the mask away and shows its message, unless that is merely
// "success"; 50003 takes the mask away without a word; the last three touch neither, which leaves
// the telling to others.
it.each([
  { code: 40002, message: '库存不足', toast: { title: '库存不足', duration: 3500 }, loading: undefined },
  { code: 40002, message: 'success', loading: undefined },
  { code: 50003, message: '请稍候', loading: undefined },
  { code: -1, message: '请登录', loading: {} },
  { code: 40001, message: '由页面处理', loading: {} },
  { code: 100001, message: '由页面处理', loading: {} },
])('rejects code $code, message "$message"', async ({ code, message, toast, loading }) => {
  answer({ code, message, data: { left: 1 } })
  const error = await http.post(post('/patientApi/a'), { id: 7 }).catch(error => {
    // The message is there before the caller, who may take it away.
    expect(feedback).toEqual({ ...feedback, toast, loading })
    return error
  })
  expect(error).toMatchObject({
    statusCode: 200,
    data: { code, message, data: { left: 1 } },
    config: { data: { id: 7 } },
  })
  expect(refusal(error)).toEqual({ code, message, data: { left: 1 } })
})

// The first reply carries code 1000, yet status 500 outweighs it. Without an answer there is no
// status at all, hence `undefined`.
it.each([
  ['a failure of the server', () => answer({ code: 1000, data: 'paid' }, 500), 500],
  ['no answer', () => fetched.mockRejectedValue(new TypeError('Failed to fetch')), undefined],
])('turns %s into an apology and a rejection', async (_, fail, statusCode) => {
  fail()
  // Observers of exchanges must hear of failed requests too, once for each.
  const exchange = vi.fn()
  const stop = onExchange(exchange)
  await expect(http.post(post('/patientApi/pay'))).rejects.toMatchObject({ statusCode })
  stop()
  expect(feedback).toMatchObject({ toast: { title: '请求失败,请稍后再试' }, loading: undefined })
  expect(exchange).toHaveBeenCalledOnce()
})

it('says nothing of a call that the patient need not know of', async () => {
  answer({ code: 40002, message: '订单尚未支付' })
  await expect(http.get(get('/patientApi/a'), {}, { silent: true })).rejects.toMatchObject({
    statusCode: 200,
  })
  fetched.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await expect(http.get(get('/patientApi/a'), {}, { silent: true })).rejects.toBeTruthy()
  expect(feedback).toMatchObject({ toast: undefined, loading: {} })
})

// The promise is dropped here without a `catch`, as callers that only report something may do.
it('lets a caller ignore the outcome', async () => {
  answer({ code: 40002 })
  const unhandled = vi.fn()
  process.once('unhandledRejection', unhandled)
  http.get(get('/patientApi/bigData/simplePvClick'))
  await vi.waitFor(() => expect(fetched).toHaveBeenCalledOnce())
  // Node reports an unhandled rejection only after pending promise callbacks have run, so the test
  // has to wait before it may conclude that there was none.
  await new Promise(resolve => setTimeout(resolve, 10))
  process.off('unhandledRejection', unhandled)
  expect(unhandled).not.toHaveBeenCalled()
})

// The paths under `bigData` make these requests counts. Neither a broken connection nor a refusal
// with a message may show, even without the `silent` option.
it('keeps failed counts to itself, and leaves the mask of a real request alone', async () => {
  fetched.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await http.get(get('/patientApi/bigData/simplePvClick')).catch(() => {})
  answer({ code: 40002, message: '系统繁忙' })
  await http.post(post('/patientApi/bigData/frontMonitor')).catch(() => {})
  expect(feedback).toMatchObject({ toast: undefined, loading: {} })
})

it('sends counts after what the patient waits for, unless they wait for a count', async () => {
  // Keeps the first request open until `reply` is called. No answer is prepared for the other two,
  // so their failures are caught.
  let reply = () => {}
  fetched.mockReturnValueOnce(new Promise(resolve => (reply = () => resolve(new Response('{}')))))
  const asked = () => fetched.mock.calls.map(([url]) => new URL(String(url)).pathname.split('/').at(-1))
  const sale = http.get(get('/patientApi/sale'))
  const count = http.get(get('/patientApi/bigData/count')).catch(() => {})
  await http.get(get('/patientApi/sensorsData/services'), {}, { awaited: true }).catch(() => {})
  // The count was asked for before `services` but is held back while `sale` is open; `awaited`
  // lets `services` go at once.
  expect(asked()).toEqual(['sale', 'services'])
  reply()
  await Promise.all([sale, count])
  expect(asked()).toEqual(['sale', 'services', 'count'])
})

// Code -1 leaves the ticket alone in two cases: on this path, and when the ticket was replaced
// while the request was under way. Otherwise an old request's refusal would undo a new login.
it('drops the ticket that the clinic refuses, and no other', async () => {
  answer({ code: -1 })
  await http.get(get('/patientApi/doctor/getDoctorPersonalSetting')).catch(() => {})
  expect(getTicket()).toBe('T')

  const late = http.get(get('/patientApi/a')).catch(() => {})
  keepTicket('new login')
  await late
  expect(getTicket()).toBe('new login')

  await http.get(get('/patientApi/a')).catch(() => {})
  expect(getTicket()).toBe('')
})

it('shows that there is nothing to see in place of the page that asked', async () => {
  answer({ code: -2 })
  await http.get(get('/patientApi/a')).catch(() => {})
  // The page is changed without the request waiting for it, hence `waitFor`. The index tab stays
  // below the new page, whereas further down the order page gives up its place.
  await vi.waitFor(() => expect(addresses()).toEqual(['/pages/index/index', '/pages/common/noResult']))
  await navigateTo('/pages/order/detail')
  await http.get(get('/patientApi/a')).catch(() => {})
  await vi.waitFor(() => expect(addresses().slice(2)).toEqual(['/pages/common/noResult']))
})

// `undefined` stands for a connection that fails. Whatever comes late, the new page must stay and
// the feedback must not change.
it.each([-2, -3, -4, 40002, 50003, undefined])(
  'leaves a patient alone who has gone on before code %s came',
  async code => {
    await navigateTo('/pages/doctorDetail/buyService')
    let reply = () => {}
    const isLate = new Promise<void>(resolve => (reply = resolve))
    fetched.mockImplementation(async () => {
      await isLate
      if (!code) throw new TypeError('Failed to fetch')
      return new Response(JSON.stringify({ code, message: '号源已满' }))
    })
    const asked = http.get(get('/patientApi/a')).catch(tellRefusal)
    await navigateBack(1)
    await navigateTo('/pages/order/detail')
    const page = topPage()
    // Set before the reply arrives, so that the delayed way home after code -3 would fall within
    // the 3000 milliseconds that follow.
    vi.useFakeTimers()
    reply()
    await asked
    await vi.advanceTimersByTimeAsync(3000)
    vi.useRealTimers()
    expect(topPage()).toBe(page)
    expect(feedback).toMatchObject({ toast: undefined, loading: {} })
  },
)

// An offer needs a tap on the page that is still open and a refusal that isn't in `offered`. The
// tries fail in turn for want of a tap, for a tap made on the page before, and for a refusal
// already dealt with. That last one doesn't use up the tap, so the final request succeeds in
// offering.
it('offers the login after a tap whose refusal nobody catches, and to nobody else', async () => {
  const wanted = vi.fn()
  const stop = loginWanted.on(wanted)
  watchTaps()
  answer({ code: -1, message: '登录已过期' })
  const ask = () => http.get(get('/patientApi/a')).catch(tellUncaught)
  await ask()
  document.body.click()
  await navigateTo('/pages/order/detail')
  await ask()
  expect(wanted).not.toHaveBeenCalled()
  document.body.click()
  await http.get(get('/patientApi/a')).catch((reason: unknown) => {
    offered.add(reason)
    return tellUncaught(reason)
  })
  expect(wanted).not.toHaveBeenCalled()
  await ask()
  expect(wanted).toHaveBeenCalledExactlyOnceWith(topPage())
  stop()
})

it('says nothing that the page itself shows already', async () => {
  await navigateTo('/pages/order/detail')
  const ask = (message: string) => {
    answer({ code: 40002, message })
    return http.get(get('/patientApi/a')).catch((error: unknown) => error)
  }
  // Takes away the toast that the refusal has just raised and mutes the same message on this page
  // until `forget` is called. Other messages still show.
  const forget = isShownHere(await ask('医生不存在'), topPage())
  expect(feedback.toast).toBeUndefined()
  await ask('医生不存在')
  expect(feedback.toast).toBeUndefined()
  await ask('号源已满')
  expect(feedback.toast).toMatchObject({ title: '号源已满' })
  forget()
  await ask('医生不存在')
  expect(feedback.toast).toMatchObject({ title: '医生不存在' })
})

it('goes home two seconds after code -3', async () => {
  await navigateTo('/pages/order/detail')
  vi.useFakeTimers()
  answer({ code: -3, message: '已下线' })
  await http.get(get('/patientApi/a')).catch(() => {})
  expect(feedback.toast?.title).toBe('已下线')
  // One millisecond short of two seconds both pages are still there; the next one clears the stack
  // down to the index.
  await vi.advanceTimersByTimeAsync(1999)
  expect(addresses()).toHaveLength(2)
  await vi.advanceTimersByTimeAsync(1)
  expect(addresses()).toEqual(['/pages/index/index'])
  vi.useRealTimers()
})

it('reloads a page for code -4 once, with its query', async () => {
  // The name is an encoded `&` and a Chinese character. If the reload decoded it, the `&` would
  // split the query.
  await navigateTo('/pages/order/detail?name=%26%E4%B8%AD')
  answer({ code: -4, message: '价格有变', data: null })
  const first = getCurrentPages()[1]
  const ask = () => http.get(get('/patientApi/a')).catch(error => error)
  // Two refusals at once must lead to one reload. At least one of them rejects with the bare
  // reply, its null kept, and not with the usual `statusCode` and `data` around it.
  expect(await Promise.all([ask(), ask()])).toContainEqual({ code: -4, message: '价格有变', data: null })
  await vi.waitFor(() => expect(getCurrentPages()[1]).not.toBe(first))
  const second = getCurrentPages()[1]
  expect(second.fullPath).toBe('/pages/order/detail?name=%26%E4%B8%AD')

  // The reloaded page gets the same code again and must stay as it is; otherwise a lasting -4
  // would reload it forever.
  await ask()
  await new Promise(resolve => setTimeout(resolve))
  expect(getCurrentPages()[1]).toBe(second)
})

it('tells the clinic who asks, from where, and how the patient came', async () => {
  answer({ code: 1000 })
  useLaunchStore().sct = 'a&b#c'
  // Only `index/index` is expected in the request: the page that asks isn't named as its own
  // origin.
  useBreadcrumbStore().breadcrumbs = ['doctorDetail/buyService', 'index/index']
  useTrackStore().buyInquiry = 'doctorList'
  globalData.mid = 'device'
  await navigateTo('/pages/doctorDetail/buyService')

  await http.get(get('/patientApi/buyInquiry/getBuyConsultPageInfo?doctorId=7'), {
    bigDataTrackPath: 'mine',
    none: undefined,
  })
  // Parameters in the path and in the argument are merged. The track store's `doctorList` wins
  // over the caller's `mine`, and an undefined parameter isn't sent.
  expect(sent()).toMatchObject({
    pathname: '/patientApi/buyInquiry/getBuyConsultPageInfo',
    query: {
      doctorId: '7',
      channel: '6',
      bigdataActId: '',
      sct: 'a&b#c',
      mid: 'device',
      bigDataBreadCrumbs: 'index/index',
      bigDataTrackPath: 'doctorList',
    },
    header: {
      ticket: 'T',
      mid: 'device',
      'op-sign-list': 'ticket,signTime',
      'qex-sign-list': 'sct,bigDataBreadCrumbs',
    },
  })
  expect(sent().query).not.toHaveProperty('none')

  await http.post(post('/patientApi/consult/consultPay'), { price: 1 })
  // A post to this path carries the tracking fields in its body. `toEqual` also fails on a surplus
  // field, so additions have to be entered here.
  expect(JSON.parse(String(sent().body))).toEqual({
    price: 1,
    bigDataTrackPath: 'doctorList',
    bigdataAreaType: '',
    bigDataClickPath: '',
    sct: 'a&b#c',
    bigDataBreadCrumbs: 'index/index',
    appStoreType: expect.any(String),
  })
})

it('posts in the address what is read there, keeps headers of a call, and sends a form where one is asked for', async () => {
  answer({ code: 1000 })
  await http.post(post('/patientApi/a'), { copies: 2 }, { query: { diagnosisId: 'd&1' } })
  expect(sent()).toMatchObject({ query: { diagnosisId: 'd&1' }, body: '{"copies":2}' })

  // The form writes a space as `%20`, not `+`, and an empty list as `tags=`. The empty `oaid`
  // header must be sent as well.
  await http.form(form('/patientApi/a'), { name: '张 三', tags: [] }, { header: { oaid: '' } })
  expect(sent()).toMatchObject({
    body: 'name=%E5%BC%A0%20%E4%B8%89&tags=',
    header: { 'content-type': 'application/x-www-form-urlencoded', oaid: '' },
  })
})
