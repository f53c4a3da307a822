/*
 * Drives `useCheckout` from the tap on the pay button to the page that follows, on a small shop
 * page mounted in the page stack. The tests steer it through `order`, `payment`, `confirmed` and
 * `next`, while `settle` and `openOrders` run as they are. Mounting the shop puts a new checkout
 * into `checkout`, so after `reLaunch` a tap goes to the new page, which knows of an earlier order
 * only from `openOrders`. The clock is faked and moves on in `wait`.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, shallowRef } from 'vue'
import { dropTicket } from '@/app/ticket'
import { feedback, hideLoading, hideToast } from '@/runtime/feedback'
import { phoneChangesHands } from '@/runtime/person'
import { definePages, navigateTo, redirectTo, reLaunch, topPage } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { payment } from './provider'
import { useCheckout } from './useCheckout'

// Only `payment` is replaced: `settle` needs the real `RESULT` to report a failure.
vi.mock('./provider', async load => ({ ...(await load<object>()), payment: vi.fn() }))
/**
 * `vi.mock` is lifted above the imports; `vi.hoisted` takes the set along, so that it exists
 * before any listener can be added.
 */
const returns = vi.hoisted(() => new Set<() => void>())
vi.mock('@/runtime/application', () => ({
  onAppShow(listener: () => void) {
    returns.add(listener)
    return () => returns.delete(listener)
  },
}))
const returnToApp = () => returns.forEach(hear => hear())
vi.stubGlobal('matchMedia', () => ({ matches: true }))
/**
 * A static import would run before `matchMedia` is stubbed.
 */
const { default: PageStack } = await import('@/runtime/ui/PageStack')

const wish = shallowRef({ price: 60, payChannel: 'wx' })
const choose = (price: number) => (wish.value = { ...wish.value, price })
const order = vi.fn()
const next = vi.fn()
const unpaid = vi.fn()
const confirmed = vi.fn()
let checkout: ReturnType<typeof useCheckout>

const shop = defineComponent(() => {
  checkout = useCheckout({
    name: 'umbrella',
    wish: () => wish.value,
    order: wish => order(wish),
    next: (made, known) => next(made, known),
    unpaid,
    confirmed,
    rest: 3000,
  })
  return () => h('div')
})
const blank = defineComponent(() => () => h('div'))
definePages([{ path: 'shop' }, { path: 'next' }], async route => (route === 'shop' ? shop : blank))
createApp(PageStack).mount(document.body.appendChild(document.createElement('div')))

/** Replies when the test says so. */
function late<T>(reply: T) {
  let answer = () => {}
  // The executor runs at once, so `answer` is already the one that resolves when it is returned.
  const promise = new Promise<T>(resolve => (answer = () => resolve(reply)))
  return { promise, answer }
}

/**
 * Even 0 milliseconds let promises that are ready settle.
 */
const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
const made = { success: true, payInfo: '{}', orderId: 'o1' }
const theOrder = expect.objectContaining({ orderId: 'o1' })

// The shop is opened last: mounting it looks for an open order and may ask `confirmed`, so the
// storage and the mocks must be fresh by then.
beforeEach(async () => {
  vi.useFakeTimers()
  hideLoading()
  hideToast()
  storage.clear()
  choose(60)
  order.mockReset().mockResolvedValue(made)
  next.mockReset().mockImplementation(() => redirectTo('/next'))
  unpaid.mockReset()
  confirmed.mockReset().mockResolvedValue(false)
  vi.mocked(payment).mockReset().mockResolvedValue({ errMsg: 'requestPayment:ok' })
  await reLaunch('/shop')
})

// A changed wish, `end` and a dropped ticket empty `underWay`, so the late answer no longer finds
// its own step there. For whoever has moved on, `still` asks `isHere` once the order is made, and
// gives up then.
it.each<[string, () => unknown]>([
  ['chosen something else', () => choose(50)],
  ['closed the sheet', () => checkout.end()],
  ['logged in as somebody else', dropTicket],
  ['moved on', () => navigateTo('/next')],
])('asks nobody to pay who has %s while the order was made', async (_, turnAway) => {
  const { promise, answer } = late(made)
  order.mockReturnValueOnce(promise)
  void checkout.pay()
  await turnAway()
  answer()
  await wait()
  expect(payment).not.toHaveBeenCalled()
  expect(feedback.loading).toBeUndefined()
  expect(checkout.busy.value).toBe(false)
})

it('takes a new purchase at once while an abandoned one still waits', async () => {
  const { promise, answer } = late(made)
  order.mockReturnValueOnce(promise)
  void checkout.pay()
  // With no open order, `pay` calls `order` before its first `await`. The first tap has therefore
  // used up the late promise, and the second gets the new reply.
  choose(50)
  order.mockResolvedValue({ ...made, payInfo: '{"new":1}' })
  void checkout.pay()
  answer()
  await wait()
  expect(vi.mocked(payment).mock.calls).toEqual([['{"new":1}', 'wx']])
})

it('leads on from what is paid, also when its sheet was closed meanwhile', async () => {
  const { promise, answer } = late({ errMsg: 'requestPayment:ok' })
  vi.mocked(payment).mockReturnValue(promise)
  void checkout.pay()
  await wait()
  // This empties `underWay`, but the payment isn't awaited through `still`, so its answer leads on
  // all the same.
  checkout.end()
  answer()
  await wait()
  expect(next).toHaveBeenCalledWith(theOrder, expect.anything())
  expect(topPage()?.route).toBe('next')
})

it('never sells again what is paid, and says so when the next page does not open', async () => {
  // `paid` outlives the failed `next`. The second tap finds it in `isFree` and calls `next` again
  // instead of `order`.
  next.mockRejectedValueOnce({ errMsg: 'request:fail' })
  void checkout.pay()
  await wait()
  expect(feedback.toast?.title).toContain('支付成功')
  expect(checkout.isPaid.value).toBe(true)
  await wait(3000)
  void checkout.pay()
  await wait()
  expect(order).toHaveBeenCalledTimes(1)
  expect(payment).toHaveBeenCalledTimes(1)
  expect(topPage()?.route).toBe('next')
})

it('orders once for two taps, and anew after a cancelled payment', async () => {
  vi.mocked(payment).mockResolvedValueOnce('cancel')
  void checkout.pay()
  // The cancelled step stays in `underWay` until its rest of 3000 is over: a tap at 2900 does
  // nothing, one at 3000 orders anew.
  await wait(2900)
  void checkout.pay()
  expect(order).toHaveBeenCalledTimes(1)
  expect(unpaid).toHaveBeenCalledWith(theOrder, 'cancel')
  await wait(100)
  void checkout.pay()
  await wait()
  expect(order).toHaveBeenCalledTimes(2)
  expect(next).toHaveBeenCalledTimes(1)
})

it('takes the same wish, told once more, for the same purchase', async () => {
  const { promise, answer } = late({ errMsg: 'requestPayment:ok' })
  vi.mocked(payment).mockReturnValue(promise)
  for (let tap = 0; tap < 2; tap++) {
    // A new object with the same content: the watch compares JSON, so nothing is given up. The
    // second tap comes after the rest, but the step still waits for the payment.
    choose(60)
    void checkout.pay()
    await wait(3000)
  }
  expect(order).toHaveBeenCalledTimes(1)
  expect(payment).toHaveBeenCalledTimes(1)
  answer()
  await wait()
  expect(topPage()?.route).toBe('next')
})

const mute = () => new Promise<never>(() => {})

// The number says how often the clinic answers no before it says yes. After a failure at 0 it is
// asked at 0, 2 and 4 seconds while the patient waits, then at 6 and 8 in the background. So two
// refusals end in a yes at 4 seconds, four in one at 8, after `unpaid` was called, and five leave
// the yes to the next tap.
it.each<[string, () => Promise<never>, number, string]>([
  ['is said to have failed, while the patient waits', () => Promise.reject('fail'), 2, 'none'],
  ['is said to have failed, after they have waited', () => Promise.reject('fail'), 4, 'late'],
  ['is said to have failed, before anything is ordered again', () => Promise.reject('fail'), 5, 'tap'],
  ['nobody tells of, once the patient is back', mute, 0, 'none'],
  ['nobody tells of, before anything is ordered again', mute, 5, 'tap'],
  ['nobody has heard of before the phone ended the app', mute, 0, 'restart'],
  ['it hears of only after the patient is back from a restart', mute, 3, 'restart'],
])('leads on when the clinic knows of a payment that %s', async (_, report, silence, then) => {
  for (let time = 0; time < silence; time++) confirmed.mockResolvedValueOnce(false)
  confirmed.mockResolvedValue(true)
  vi.mocked(payment).mockImplementationOnce(report)
  void checkout.pay()
  await wait()
  if (then === 'restart') {
    await reLaunch('/next')
    await reLaunch('/shop')
    void checkout.pay()
    // The reopened page and the tap both ask, every two seconds, and share the refusals, so this
    // is time enough.
    await wait(silence * 2000)
  } else {
    returnToApp()
    // Three seconds until silence is assumed and eight for the clinic's news: the fifth question
    // falls exactly on the last millisecond.
    await wait(11_000)
  }
  expect(unpaid).toHaveBeenCalledTimes(['tap', 'late'].includes(then) ? 1 : 0)
  if (then === 'tap') void checkout.pay()
  await wait()
  expect(topPage()?.route).toBe('next')
  expect(next).toHaveBeenCalledWith(theOrder, expect.anything())
  expect(order).toHaveBeenCalledTimes(1)
  // It has led on, and the next one is another purchase.
  await reLaunch('/shop')
  await wait()
  expect(topPage()?.route).toBe('shop')
})

// `known` asks at 0, 2, 4, 6 and 8 seconds: two refusals mean 4000, and nine are more than it has
// time to hear. An empty `payInfo` needs no asking.
it.each([
  ['as soon as the clinic knows of it', '{}', 2, 4000],
  ['after eight seconds, whatever the clinic knows', '{}', 9, 8000],
  ['at once from what was free', '', 9, 0],
])('leads on %s', async (_, payInfo, silence, milliseconds) => {
  for (let time = 0; time < silence; time++) confirmed.mockResolvedValueOnce(false)
  confirmed.mockResolvedValue(true)
  order.mockResolvedValue({ ...made, payInfo })
  next.mockImplementation(async (_, known) => {
    await known()
    await redirectTo('/next')
  })
  void checkout.pay()
  // For the free order nothing is awaited yet, so the shop is still in sight right after the tap.
  if (milliseconds) await wait(milliseconds - 1)
  expect(topPage()?.route).toBe('shop')
  await wait(1)
  expect(topPage()?.route).toBe('next')
})

it('leads on whoever has left before the next page could open, once they are back', async () => {
  confirmed.mockResolvedValueOnce(false).mockResolvedValue(true)
  next.mockImplementation(async (_, known) => {
    await known()
    await redirectTo('/next')
  })
  void checkout.pay()
  await wait()
  // `known` rejects once it finds the page left, so this `next` never redirects and the order
  // isn't forgotten. Kept as paid, it leads on when the shop is mounted again.
  await reLaunch('/next')
  await wait(10_000)
  await reLaunch('/shop')
  await wait()
  expect(topPage()?.route).toBe('next')
  expect(order).toHaveBeenCalledTimes(1)
})

it.each([
  ['ended the app', () => new Promise(() => {})],
  ['led on', () => redirectTo('/next')],
])(
  'leads on once more when the payment app has reported it paid, the phone has %s, and the clinic lags',
  async (_, lead) => {
    // In both cases the order stays in `openOrders` with `isPaid`, as `confirmed` keeps saying no.
    // It is kept without `payInfo`, which makes the second lead final: then it is forgotten
    // without the clinic's word.
    next.mockImplementationOnce(lead)
    void checkout.pay()
    await wait()
    await reLaunch('/next')
    await reLaunch('/shop')
    void checkout.pay()
    await wait()
    expect(topPage()?.route).toBe('next')
    expect(next).toHaveBeenCalledTimes(2)
    expect(order).toHaveBeenCalledTimes(1)
    // Whoever opens the shop after that wants something else.
    await reLaunch('/shop')
    void checkout.pay()
    await wait()
    expect(order).toHaveBeenCalledTimes(2)
  },
)

it('orders nothing anew before the clinic can have heard of the former payment', async () => {
  vi.mocked(payment).mockRejectedValueOnce('fail')
  void checkout.pay()
  await wait(4500)
  expect(feedback.toast?.title).toBe('未查询到支付结果')
  expect(checkout.busy.value).toBe(false)
  // The news is due until 8000, so this tap asks at 4500, 6500 and 8500 and orders only after the
  // last no: not yet at 7500, but by 9500.
  void checkout.pay()
  await wait(3000)
  expect(order).toHaveBeenCalledTimes(1)
  await wait(2000)
  expect(order).toHaveBeenCalledTimes(2)
})

it('grants the clinic its seconds for a failed payment once, however often the page is opened', async () => {
  vi.mocked(payment).mockRejectedValueOnce('fail')
  void checkout.pay()
  await wait(9000)
  // The kept order already has its `newsUntil`, which mounting doesn't renew. It has passed, so
  // one refusal is enough to order again.
  await reLaunch('/shop')
  void checkout.pay()
  await wait()
  expect(order).toHaveBeenCalledTimes(2)
})

it('leads nobody to what the former person has paid', async () => {
  const { promise, answer } = late({ errMsg: 'requestPayment:ok' })
  vi.mocked(payment).mockReturnValue(promise)
  void checkout.pay()
  await wait()
  // Logging out alone wouldn't hold the payment back, since what is paid leads on even after
  // `end`. `whileTheirs` around the report ties it to the person.
  dropTicket()
  storage.clear()
  phoneChangesHands()
  answer()
  await wait()
  expect(next).not.toHaveBeenCalled()
  void checkout.pay()
  expect(order).toHaveBeenCalledTimes(2)
})

it('takes a late word of the payment app for what it is, also while the patient pays once more', async () => {
  const { promise, answer } = late({ errMsg: 'requestPayment:ok' })
  vi.mocked(payment).mockReturnValueOnce(promise).mockImplementation(mute)
  void checkout.pay()
  await wait()
  returnToApp()
  await wait(11_000)
  order.mockResolvedValue({ ...made, orderId: 'o2' })
  void checkout.pay()
  await wait()
  expect(payment).toHaveBeenCalledTimes(2)
  // The first order takes the second one's place in `openOrders`, and the step that waits for the
  // second payment is given up.
  answer()
  await wait()
  expect(next).toHaveBeenCalledWith(theOrder, expect.anything())
  expect(topPage()?.route).toBe('next')
})

it('orders nothing as long as nobody knows whether the former order is paid', async () => {
  vi.mocked(payment).mockRejectedValueOnce('fail')
  // Without a positive code this is no answer at all: `isKnown` throws while the order is recent,
  // and `isFree` then lets nothing be ordered.
  confirmed.mockRejectedValue({ errMsg: 'request:fail', data: {} })
  void checkout.pay()
  await wait(11_000)
  void checkout.pay()
  await wait()
  expect(feedback.toast?.title).toContain('暂时查不到上一笔支付的结果')
  // Lets the rest of the last tap run out, or the next one would do nothing.
  await wait(3000)
  confirmed.mockRejectedValue({ data: { code: 500, message: '系统繁忙，请稍后再试' } })
  void checkout.pay()
  await wait(3000)
  expect(order).toHaveBeenCalledTimes(1)
  // Any other refusal means no.
  confirmed.mockRejectedValue({ data: { code: 40010, message: '订单不存在' } })
  void checkout.pay()
  await wait()
  expect(order).toHaveBeenCalledTimes(2)
})

it('lets nobody wait for longer than ten minutes for a clinic that never says whether they have paid', async () => {
  vi.mocked(payment).mockRejectedValueOnce('fail')
  confirmed.mockRejectedValue({ data: { code: 500, message: '系统繁忙，请稍后再试' } })
  void checkout.pay()
  await wait(9 * 60_000)
  void checkout.pay()
  // Now exactly ten minutes have passed since `madeAt`. `isRecent` wants less than that, so the
  // same refusal counts as a no from here on.
  await wait(60_000)
  expect(order).toHaveBeenCalledTimes(1)
  void checkout.pay()
  await wait()
  expect(order).toHaveBeenCalledTimes(2)
})

// Without an order, `payInfo` holds the reason and becomes the toast. A reply of undefined means
// that the page has told the patient itself, so nothing is shown.
it.each([
  ['nothing is left to pay', { payInfo: '' }, 0, 'next', undefined],
  ['the clinic made no order', { success: false, payInfo: '号源已满' }, 0, 'shop', '号源已满'],
  ['the page has answered already', undefined, 0, 'shop', undefined],
])('ends rightly when %s', async (_, reply, payments, route, words) => {
  order.mockResolvedValue(reply)
  void checkout.pay()
  await wait()
  expect(payment).toHaveBeenCalledTimes(payments)
  expect(topPage()?.route).toBe(route)
  expect(feedback.toast?.title).toBe(words)
})

it('tells whoever is no longer logged in why nothing was bought', async () => {
  order.mockImplementation(async () => {
    // Dropping the ticket gives up the step, whose errors would then go unheard. `giveUp`
    // remembers it in `loggedOut`, so that `still` shows this one refusal.
    dropTicket()
    throw { data: { code: -1, message: '登录已过期，请重新登录' }, page: topPage() }
  })
  void checkout.pay()
  await wait()
  expect(feedback.toast?.title).toBe('登录已过期，请重新登录')
  expect(checkout.busy.value).toBe(false)
})
