/*
 * Runs the buy page in a real page stack against a pretended clinic, from the tap on the pay
 * button to the page that follows. Requests go to answer, which notes the path in asked and
 * replies from clinic; a test changes an entry there, taps through pay and then looks at the page,
 * the dialogs and the number of requests. The app is mounted once for all tests, so beforeEach
 * resets the shared state and launches the page anew.
 */
import { createPinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { dropTicket, keepTicket } from '@/app/ticket'
import { payment } from '@/payment/provider'
import { feedback, hideLoading, hideToast } from '@/runtime/feedback'
import { definePages, getCurrentPages, reLaunch } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import { patientsApi } from '@/server/endpoints/patients'
import { reservationsApi } from '@/server/endpoints/reservations'
import { http } from '@/server/http'
import buyService from './buyService.vue'
import { sampleInfo } from '@/components/consult-sale/sampleInfo'

// The rest of the provider stays real; payment alone is replaced, so that a test decides how
// paying ends.
vi.mock('@/payment/provider', async load => ({ ...(await load<object>()), payment: vi.fn() }))
vi.stubGlobal('matchMedia', () => ({ matches: true }))
/**
 * Imported here and not at the top, because static imports are evaluated before the stub for
 * matchMedia is in place.
 */
const { default: PageStack } = await import('@/runtime/ui/PageStack')

const HERE = '/pages/doctorDetail/buyService?doctorId=d1'
const next = ['inquiry/chat', 'secret/step/patientInfo', 'personal/perfectInformation']
/**
 * Stands in for the pages that an order leads to; the tests look at their address and not at their
 * content.
 */
const blank = defineComponent(() => () => h('div'))
definePages(
  [{ path: 'pages/doctorDetail/buyService' }, ...next.map(page => ({ path: `pages/${page}` }))],
  async route => (route.endsWith('buyService') ? buyService : blank),
)
const root = document.body.appendChild(document.createElement('div'))
createApp(PageStack).use(createPinia()).mount(root)

const patient = { patientId: 'p1', nickName: '林淑芬', sexStr: '女', ageStr: '64岁' }
const refuse = (code: number, message = '', data: unknown = null) => ({ refused: { code, message, data } })

/** What the clinic answers, by path. */
let clinic: Record<string, object>
const asked: string[] = []

async function answer(path: string): Promise<unknown> {
  asked.push(path)
  // A path without an entry gets an empty object. An entry may also be a promise, which holds the
  // answer back until it resolves.
  const reply = clinic[path] ?? {}
  if ('refused' in reply) throw { data: reply.refused, config: { url: path } }
  return reply
}

/**
 * Timers are faked, so time passes through this call alone; wait(0) lets pending promises and
 * timers that are due run without moving the clock.
 */
const wait = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const page = () => getCurrentPages().at(-1)?.fullPath
const counted = (path: string) => asked.filter(name => name === path).length

async function pay(): Promise<void> {
  const button = [...root.querySelectorAll('button')].find(({ textContent }) =>
    textContent?.includes('确认并'),
  )
  button?.click()
  await wait(0)
}

beforeEach(async () => {
  vi.useFakeTimers()
  hideLoading()
  hideToast()
  feedback.modals = []
  storage.clear()
  keepTicket('ticket')
  // Built afresh for each test, because tests overwrite entries.
  clinic = {
    [consultOrdersApi.getBuyConsultPageInfo]: {
      ...sampleInfo,
      defaultPatient: patient,
      greyInfo: { greyP126: true },
    },
    [patientsApi.getAllPatientList]: { patientList: [patient], phoneNumber: '13800138000' },
    [reservationsApi.getDPConsultStatus]: [{ patientId: 'p1', status: 'unConsult' }],
    [consultOrdersApi.consultPay]: { success: true, payInfo: '{}', orderId: 'o1', consultMode: 1 },
    [payAdvanceApi.chatOrderPayAdvanceInfo]: { status: 1 },
  }
  vi.spyOn(http, 'get').mockImplementation(answer as typeof http.get)
  vi.spyOn(http, 'post').mockImplementation(answer as typeof http.post)
  // The reset also drops one-time results that an earlier test left unused.
  vi.mocked(payment).mockReset().mockResolvedValue({ errMsg: 'requestPayment:ok' })
  await reLaunch(HERE)
  await wait(0)
  // Forgets what the page asked for on arrival, so that counts begin with the test's own taps.
  asked.length = 0
})

const chatOf = (patientId: string) => `/pages/inquiry/chat?doctorId=d1&patientId=${patientId}`
const intake = '/pages/secret/step/patientInfo?doctorId=d1&patientId=p1'

it.each([
  ['an order that waits for the patient', refuse(140009, '请先完善资料'), '请先完善资料', intake],
  ['somebody else under treatment', refuse(140001, '家人正在问诊', 'p2'), '家人正在问诊', chatOf('p2')],
  ['a consultation under way', refuse(40001), undefined, chatOf('p1')],
  ['a missing phone number', refuse(140032), '修改手机号', HERE],
  ['a reservation of the other kind', refuse(130019, '电话问诊'), '当前患者已预约电话问诊', HERE],
])('shows the way out of %s', async (_, refusal, words, way) => {
  clinic[consultOrdersApi.canBuyInquiry] = refusal
  await pay()
  const [modal] = feedback.modals
  // Some refusals open a modal and others show their words on the page itself; a consultation
  // under way has no words to check.
  if (words) expect(modal?.question.content ?? root.textContent).toContain(words)
  modal?.answer({ confirm: true, cancel: false })
  // After refusal 140009 the page pauses for 2000 ms before it leaves for the intake.
  await wait(2000)
  expect(page()).toBe(way)
  expect(counted(consultOrdersApi.consultPay)).toBe(0)
})

it('asks for the price again when it no longer holds', async () => {
  clinic[consultOrdersApi.consultPay] = refuse(40006, '价格有变动')
  await pay()
  // The load on arrival was cleared from asked, so this one is the reload that refusal 40006 sets
  // off.
  expect(counted(consultOrdersApi.getBuyConsultPageInfo)).toBe(1)
  expect(page()).toBe(HERE)
})

it('makes one order of two taps, another after a cancelled payment, and none of what is paid', async () => {
  vi.mocked(payment).mockResolvedValueOnce('cancel')
  // Not awaited, so that the second tap falls while the first is still being dealt with.
  void pay()
  await pay()
  expect(counted(consultOrdersApi.consultPay)).toBe(1)
  await wait(800)
  await pay()
  await pay()
  expect(counted(consultOrdersApi.consultPay)).toBe(2)
  expect(page()).toBe(intake)
})

it('asks nobody to pay for a service who has chosen the other one meanwhile', async () => {
  let make = () => {}
  const made = clinic[consultOrdersApi.consultPay]
  // Keeps the order's answer open until make is called. The promise runs its callback at once, so
  // make is already the real one when pay begins.
  clinic[consultOrdersApi.consultPay] = new Promise(resolve => (make = () => resolve(made)))
  await pay()
  root.querySelector<HTMLElement>('[role=radio][aria-checked=false]')?.click()
  make()
  await wait(0)
  // The order had gone out before the choice changed; what matters is that no payment opens for
  // it.
  expect(counted(consultOrdersApi.consultPay)).toBe(1)
  expect(payment).not.toHaveBeenCalled()
})

it('buys for nobody of an account whose login has expired', async () => {
  // Shows that the name was in sight at first; without this the last check would also pass on an
  // empty page.
  expect(root.textContent).toContain(patient.nickName)
  dropTicket()
  await wait(0)
  expect(root.textContent).not.toContain(patient.nickName)
})
