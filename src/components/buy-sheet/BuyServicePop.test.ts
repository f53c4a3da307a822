/*
 * Drives the real sheet inside the real page stack as a patient would, by tapping buttons and
 * letting faked time pass. The clinic's answers come from the table `clinic`, which a test changes
 * before the step that asks for them. Results are read from the visible text, the current page and
 * the list `asked`. Shared state such as storage, feedback and the page stack is reset before each
 * test.
 */
import { createPinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, ref } from 'vue'
import { sensorTrack } from '@/analytics/sensor'
import { dropTicket } from '@/app/ticket'
import { payment } from '@/payment/provider'
import { feedback, hideLoading, hideToast } from '@/runtime/feedback'
import { bus } from '@/runtime/bus'
import { definePages, getCurrentPages, reLaunch } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { chatApi } from '@/server/endpoints/chat'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { doctorsApi } from '@/server/endpoints/doctors'
import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import { patientsApi } from '@/server/endpoints/patients'
import { reservationsApi } from '@/server/endpoints/reservations'
import { http } from '@/server/http'
import BuyServicePop from './BuyServicePop.vue'

// Only `payment` and `sensorTrack` are replaced; the rest of both modules stays real.
vi.mock('@/payment/provider', async load => ({ ...(await load<object>()), payment: vi.fn() }))
vi.mock('@/analytics/sensor', async load => ({ ...(await load<object>()), sensorTrack: vi.fn() }))
vi.stubGlobal('matchMedia', () => ({ matches: true }))
/**
 * Loaded dynamically because static imports would run before `matchMedia` is stubbed.
 */
const { default: PageStack } = await import('@/runtime/ui/PageStack')

const show = ref(false)
const taoBaoOrderId = ref('')
/**
 * Plays the page around the sheet. `show` falls to false only if a test sets it or the sheet asks
 * to be closed, which is how the tests notice that it closed itself.
 */
const host = defineComponent(() => () => {
  const onClose = () => (show.value = false)
  return h(BuyServicePop, { show: show.value, doctorId: 'd1', taoBaoOrderId: taoBaoOrderId.value, onClose })
})
const blank = defineComponent(() => () => h('div'))
const next = ['inquiry/chat', 'consult/patientInfo', 'videoChat/order/status'].map(page => `pages/${page}`)
// The pages that the sheet leads to stay blank, as only their addresses are compared.
definePages(
  ['pages/host', ...next].map(path => ({ path })),
  async route => (route === 'pages/host' ? host : blank),
)
const root = document.body.appendChild(document.createElement('div'))
createApp(PageStack).use(createPinia()).mount(root)

const refuse = (code: number, message = '', data: unknown = null) => ({ refused: { code, message, data } })
/**
 * A function answers later or differently at each call; a plain object is the reply itself, or a
 * refusal if it came from `refuse`.
 */
type Answer = object | (() => Promise<object>)

/** What the clinic answers, by path. */
let clinic: Record<string, Answer>
const asked: [path: string, data: unknown][] = []

/**
 * A path that isn't in the table gets an empty object. That is how `canBuyInquiry` lets the
 * patient pass unless a test refuses it.
 */
async function answer(path: string, data?: unknown): Promise<unknown> {
  asked.push([path, data])
  const reply = clinic[path] ?? {}
  if (reply instanceof Function) return reply()
  if ('refused' in reply) throw { data: reply.refused, config: { url: path } }
  return reply
}

/**
 * The async variant also lets promises settle between timers, so even `wait(0)` carries replies
 * through to the page.
 */
const wait = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const page = () => getCurrentPages().at(-1)?.fullPath
const counted = (path: string) => asked.filter(([name]) => name === path).length

/**
 * Takes the first button whose text contains the name, and fails with the whole visible text when
 * there is none.
 */
async function tap(name: string): Promise<void> {
  const button = [...root.querySelectorAll('button')].find(({ textContent }) => textContent?.includes(name))
  if (!button) throw new Error(`"${name}" is not in sight: ${root.textContent}`)
  button.click()
  await wait(0)
}

/** What stands above the sheet. */
const said = () =>
  feedback.toast?.title ??
  feedback.modals[0]?.question.content ??
  root.textContent?.match(/修改手机号|请填写手机号/)?.[0]

async function open(): Promise<void> {
  show.value = true
  await wait(200)
}

beforeEach(async () => {
  vi.useFakeTimers()
  hideLoading()
  hideToast()
  storage.clear()
  feedback.modals = []
  asked.length = 0
  clinic = {
    [patientsApi.getAllPatientList]: {
      personId: 'me',
      patientList: [{ patientId: 'p1', nickName: '林淑芬', profileType: 1, headUrl: '' }],
    },
    [consultOrdersApi.getBuyConsultPageInfo]: {
      doctorName: '陈静怡',
      consultFee: 60,
      chargeOriginalOrderPrice: 80,
      chargeTicketStatus: 0,
      newInquiryFlow: true,
    },
    [doctorsApi.doctorServiceTypes]: { serviceTypeList: [], online: true },
    [reservationsApi.getDPConsultStatusDetail]: { status: 'unConsult' },
    [consultOrdersApi.consultPay]: { success: true, payInfo: '{}', orderId: 'o1', patientId: 'p1' },
    [consultOrdersApi.getJumpParamPostPayInquiry]: { needSendInquiry: true },
    [payAdvanceApi.chatOrderPayAdvanceInfo]: { status: 1 },
  }
  vi.spyOn(http, 'get').mockImplementation(answer as typeof http.get)
  vi.spyOn(http, 'post').mockImplementation(answer as typeof http.post)
  // The reset also drops a one-time result that an earlier test queued but didn't use.
  vi.mocked(payment).mockReset().mockResolvedValue({ errMsg: 'requestPayment:ok' })
  show.value = false
  taoBaoOrderId.value = ''
  await reLaunch('/pages/host')
})

// If `show` stayed true, setting it to true again would change nothing and the sheet would not
// open.
it('closes again when nothing could be loaded, so that the next tap opens it', async () => {
  clinic[patientsApi.getAllPatientList] = refuse(500, '系统繁忙')
  await open()
  expect(show.value).toBe(false)
  expect(feedback.loading).toBeUndefined()
})

/**
 * p1 is the patient who was tapped, while o9 comes from the clinic's `pageJumpParam`.
 */
const underWay = '/pages/inquiry/chat?patientId=p1&orderId=o9&doctorId=d1'

it.each([
  ['a consultation under way', refuse(40039, '问诊进行中', 't1'), undefined, underWay],
  ['a doctor who takes nobody', refuse(40001, '医生暂停接诊'), '医生暂停接诊', '/pages/host'],
  ['a patient who may not buy', refuse(140001, '请先完成复诊'), '请先完成复诊', '/pages/host'],
  ['a reservation', refuse(130019), '未到预约时间，确定提前问诊吗？', '/pages/host'],
  ['a missing phone number', refuse(140032), '请填写手机号', '/pages/host'],
])('shows the way out of %s', async (_, refusal, words, way) => {
  clinic[consultOrdersApi.canBuyInquiry] = refusal
  clinic[chatApi.chatPageJump] = {
    pageJumpParam: { jumpPage: 'CHAT_PAGE', pageParam: { orderId: 'o9' } },
  }
  await open()
  await tap('林淑芬')
  await tap('下一步')
  expect(said()).toBe(words)
  await wait(1500)
  expect(page()).toBe(way)
  await wait(500)
  expect(feedback.toast).toBeUndefined()
  // This holds for the consultation under way too, since its page opens above the host and the
  // sheet stays drawn beneath.
  expect(root.textContent).toContain('选择就诊患者')
})

it('opens a consultation under way once, however impatient the patient is', async () => {
  clinic[consultOrdersApi.canBuyInquiry] = refuse(40039, '问诊进行中', 't1')
  clinic[chatApi.chatPageJump] = {
    pageJumpParam: { jumpPage: 'CHAT_PAGE', pageParam: { orderId: 'o9' } },
  }
  await open()
  await tap('林淑芬')
  await tap('下一步')
  // Half a second lies between the taps, and the three seconds after them would let a second chat
  // page show up in the stack.
  await wait(500)
  await tap('下一步')
  await wait(3000)
  expect(getCurrentPages().map(({ route }) => route)).toEqual(['pages/host', 'pages/inquiry/chat'])
})

async function goToPrice(): Promise<void> {
  await open()
  await tap('林淑芬')
  await tap('下一步')
}

it('makes one order of two taps, and another one only after the payment was cancelled', async () => {
  // Only the first payment is cancelled; later ones succeed as set in `beforeEach`.
  vi.mocked(payment).mockResolvedValueOnce('cancel')
  await goToPrice()
  await tap('确认支付')
  // The second tap falls while the first is still being dealt with, so the count must stay at 1.
  // After three seconds the button works again and a second order is made.
  await tap('确认支付')
  expect(counted(consultOrdersApi.consultPay)).toBe(1)
  await wait(3000)
  await tap('确认支付')
  expect(counted(consultOrdersApi.consultPay)).toBe(2)
  await wait(1000)
  expect(page()).toBe('/pages/consult/patientInfo?patientId=p1&orderId=o1&doctorId=d1')
})

it('asks nobody to pay who has closed the sheet while the order was made', async () => {
  let make = () => {}
  const made = clinic[consultOrdersApi.consultPay]
  // `make` does nothing until the sheet has asked for the order, so it may be called only after
  // the tap. The reply then reaches a sheet that is already closed.
  clinic[consultOrdersApi.consultPay] = () => new Promise(resolve => (make = () => resolve(made)))
  await goToPrice()
  await tap('确认支付')
  show.value = false
  await wait(0)
  make()
  await wait(3000)
  expect(payment).not.toHaveBeenCalled()
  expect(page()).toBe('/pages/host')
})

it('asks each time it opens whether the former order is paid after all', async () => {
  // Status 0 keeps the order unpaid through the failed payment. With status 1 the second opening
  // leads on to o1 without a tap, so the sheet must have asked by itself.
  clinic[payAdvanceApi.chatOrderPayAdvanceInfo] = { status: 0 }
  vi.mocked(payment).mockRejectedValue('fail')
  await goToPrice()
  await tap('确认支付')
  await wait(11_000)
  show.value = false
  await wait(0)
  clinic[payAdvanceApi.chatOrderPayAdvanceInfo] = { status: 1 }
  await open()
  await wait(1500)
  expect(page()).toBe('/pages/consult/patientInfo?patientId=p1&orderId=o1&doctorId=d1')
})

it('closes on the patients of somebody whose login has ended', async () => {
  await open()
  // Ending the login emits `personLeft`; the sheet must react to that alone, as nothing is tapped
  // or requested here.
  dropTicket()
  await wait(0)
  expect(show.value).toBe(false)
  expect(said()).toContain('请重新登录')
})

it('leads a patient who has paid on, also when the clinic does not say where', async () => {
  clinic[consultOrdersApi.getJumpParamPostPayInquiry] = refuse(500)
  await goToPrice()
  await tap('确认支付')
  await wait(1500)
  const path = consultOrdersApi.getJumpParamPostPayInquiry
  // Nobody who has paid reads that the clinic doesn't know of it yet.
  expect(http.get).toHaveBeenCalledWith(path, { orderId: 'o1' }, { silent: true })
  expect(root.textContent).toContain('已支付 60元')
  // Going on must not pay a second time, hence the single payment below. Without the clinic's
  // answer the way leads to the chat instead of the patient's form.
  await tap('继续')
  await wait(500)
  expect(payment).toHaveBeenCalledTimes(1)
  expect(page()).toBe('/pages/inquiry/chat?patientId=p1&orderId=o1&doctorId=d1')
})

const due = { status: 'reserve', reserveOrderType: 'charge', reserveTimeHasArrived: true }
/**
 * The same shape that `answer` throws for a refusal, as this one bypasses `refuse`.
 */
const noPhone = { data: { code: 140032 }, config: { url: '' } }

it.each([
  ['a due reservation', () => Promise.resolve(due)],
  ['a missing phone number', () => Promise.reject(noPhone)],
])('does nothing more about %s once the sheet is closed, and starts afresh', async (_, outcome) => {
  let answerLate = () => {}
  const usual = clinic[reservationsApi.getDPConsultStatusDetail]
  // `outcome` is called only when the late reply is due. A promise rejected earlier, with nobody
  // listening yet, would be reported as an unhandled rejection.
  clinic[reservationsApi.getDPConsultStatusDetail] = () =>
    new Promise(resolve => (answerLate = () => resolve(outcome())))
  await goToPrice()
  show.value = false
  await wait(0)

  // The second opening gets the usual reply while the first question is still open. When that is
  // answered at last, the price must stay in sight and no reservation may become an order.
  clinic[reservationsApi.getDPConsultStatusDetail] = usual
  await goToPrice()
  answerLate()
  await wait(2000)
  expect(root.textContent).toContain('确认支付')
  expect(said()).toBeUndefined()
  expect(counted(reservationsApi.reserveToOrder)).toBe(0)
})

it('tells with each price which kinds of service the doctor offers now', async () => {
  await goToPrice()
  clinic[doctorsApi.doctorServiceTypes] = { serviceTypeList: ['电话问诊'] }
  // Coming back with another coupon makes the sheet ask for the price again. The kinds of service
  // changed after it opened, so a list kept from then would be reported empty.
  bus.emit('back_event', { couponId: 'other' })
  await wait(0)
  expect(sensorTrack).toHaveBeenLastCalledWith(
    'pages_pay_consult',
    expect.objectContaining({ consult_type_list: ['电话问诊'] }),
  )
})

it('shows the price of the newest question, whichever reply comes last', async () => {
  const replies: ((price: number) => void)[] = []
  await goToPrice()
  const known = clinic[consultOrdersApi.getBuyConsultPageInfo]
  clinic[consultOrdersApi.getBuyConsultPageInfo] = () =>
    new Promise(resolve => replies.push(consultFee => resolve({ ...known, consultFee })))
  bus.emit('back_event', { couponId: 'first' })
  bus.emit('back_event', { couponId: 'second' })
  // The second question is answered first with 50, then the first with 70. The late 70 must not
  // replace the newer price.
  replies[1](50)
  replies[0](70)
  await wait(0)
  expect(root.textContent).toContain('实付 50元')
})

// An empty `payInfo` leaves nothing to pay, so `payment` isn't called; "{}" calls it once.
it.each([
  ['paid for', '', 0],
  ['not paid for in full', '{}', 1],
])('begins at once what a shop has sold to somebody new, %s', async (_, payInfo, payments) => {
  taoBaoOrderId.value = '880001'
  // Without a `patientList` there is nobody to choose, so the order is bound to the person's own
  // id, "me".
  clinic[patientsApi.getAllPatientList] = { personId: 'me' }
  clinic[consultOrdersApi.consultPay] = { success: true, payInfo, orderId: 'o1', patientId: 'me' }
  await open()
  expect(show.value).toBe(false)
  expect(asked.find(([path]) => path === consultOrdersApi.consultPay)?.[1]).toMatchObject({
    bindPatientId: 'me',
    preBind: false,
    sourceOrderId: '880001',
  })
  // The sheet is closed by now.
  await wait(1000)
  // Unlike a patient who closes the sheet while the order is made, the sheet's own closing must
  // not end the purchase.
  expect(payment).toHaveBeenCalledTimes(payments)
  expect(page()).toBe('/pages/consult/patientInfo?patientId=me&orderId=o1&doctorId=d1')
})
