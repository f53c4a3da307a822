/*
 * Checks that a purchase is ordered once, even if the app ends, the patient turns back or a call
 * comes in around the payment. The tests pay, return in one way or another, and expect to be led
 * on to what was bought. The proof is the number of order requests at the clinic, not the screen
 * alone. A table covers the pages that share one course of events; the later tests cover returns
 * that need steps of their own.
 */
import type { Query } from '@/runtime/address'
import type { Route } from '@/runtime/route'
import { doctorVisitsApi } from '@/server/endpoints/doctorVisits'
import { activityOrdersApi } from '@/server/endpoints/activityOrders'
import { agreedPrescriptionsApi } from '@/server/endpoints/agreedPrescriptions'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { extraFeesApi } from '@/server/endpoints/extraFees'
import { followUpQuestionsApi } from '@/server/endpoints/followUpQuestions'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import { pennantsApi } from '@/server/endpoints/pennants'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { registrationsApi } from '@/server/endpoints/registrations'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import { visitOrdersApi } from '@/server/endpoints/visitOrders'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { VIDEO_ORDER_STATUS } from '@/server/types/videoOrder'
import { expect, journey, type ClinicDoor } from './journey'

/**
 * Looks at the seven days from tomorrow on, one of which is a Monday; if today is a Monday, the
 * result is a week ahead. The key of the appointment below is built from it.
 */
const monday = Array.from({ length: 7 }, (_, at) => Date.now() + (at + 1) * ONE_DAY_TIMESTAMP).find(
  day => new Date(day).getDay() === 1,
)

/**
 * The log may also hand back requests whose path merely extends the given one, so only exact
 * matches count as orders.
 */
const ordersOf = async (clinic: ClinicDoor, path: string) =>
  (await clinic.requests(path)).filter(request => request.path === path)

interface Purchase {
  /** from the page to the payment app */
  taps: string[]
  /** the page or the words that follow */
  then: Route | RegExp
  /**
   * The path of the request that creates the order, counted at the end of the test.
   */
  order: string
  /** The page has something else to show when it opens, and leads on after this tap. */
  leads?: string
}

const agrees = '确认已在线下首诊，当前病情稳定，我已阅读并同意'
/**
 * Kept apart from the first agreement, because buying the prescription anew starts from here
 * without agreeing again.
 */
const buysAgreed = ['我已确认以上信息', '去购药', '去支付', '阅读并同意', '确认并支付']

/**
 * Route and query serve twice, for the purchase and for the return, so they must lead to the same
 * offer both times. Where the return shows words instead of another route, the member then is a
 * pattern.
 */
const purchases: [Route, Query, Purchase][] = [
  [
    'pages/ask/buyAsk',
    { doctorId: 'd1', patientId: 'p1001' },
    { taps: ['确认并支付'], then: 'pages/ask/ask', order: followUpQuestionsApi.followUpPay },
  ],
  [
    'pages/doctorDetail/silkpay',
    { doctorId: 'd1', patientId: 'p1002', tipType: 1, price: '19.9' },
    { taps: ['去支付'], then: 'pages/inquiry/chat', order: pennantsApi.tipPay },
  ],
  [
    'pages/doctorDetail/newDoctorDetail',
    { doctorId: 'd1' },
    {
      taps: ['图文问诊', '新患者问诊', '下一步', '确认支付'],
      leads: '图文问诊',
      then: 'pages/consult/patientInfo',
      order: consultOrdersApi.consultPay,
    },
  ],
  [
    'pages/doctorDetail/buyService',
    { doctorId: 'd1' },
    { taps: ['确认并支付'], then: 'pages/secret/step/patientInfo', order: consultOrdersApi.consultPay },
  ],
  [
    'pages/meet/detail',
    { doctorId: 'd1', meetId: 'm-d1' },
    { taps: ['立即预约', '确定'], then: 'pages/inquiry/chat', order: studioVisitsApi.meetPay },
  ],
  [
    'pages/meet/externalService/detail',
    { serviceId: 'd2-t2', doctorId: 'd2' },
    {
      taps: ['确认并预约'],
      then: 'pages/order/appointment/appointmentMeetOrder',
      order: doctorVisitsApi.meetTreatPay,
    },
  ],
  [
    'pages/appointment/confirm',
    { doctorId: 'd1', dutyId: 'd1-o27', appointKey: `${formateDate(monday)}-1` },
    {
      taps: ['我已阅读并同意', '支付诊费并预约'],
      then: 'pages/appointment/order',
      order: registrationsApi.appointmentPay,
    },
  ],
  [
    'pages/meet/order',
    { orderId: 'm1', doctorId: 'd1' },
    { taps: ['去支付'], then: /付款成功/, order: visitOrdersApi.meetExtraPay },
  ],
  [
    'pages/order/medicine/purchaseMedicinePay',
    { extraOrderId: 'x1' },
    { taps: ['去支付', '微信支付'], then: /支付成功/, order: extraFeesApi.payExtra },
  ],
  [
    'pages/order/medicine/index',
    { diagnosisId: 'dx1' },
    {
      taps: ['去支付', '阅读并同意', '确认并支付'],
      then: 'pages/order/medicine/orderDetail',
      order: herbPurchaseApi.herbOrderPay,
    },
  ],
  [
    'pages/order/medicine/indexOld',
    { diagnosisId: 'single-plain' },
    {
      taps: ['确认并同意', '确认', '去支付', '确认', '微信支付'],
      then: 'pages/order/medicine/orderDetail',
      order: singlePurchaseApi.herbOrderPay,
    },
  ],
  [
    'pages/secret/fakeChat',
    { doctorId: 'd1', secretPrescId: 's-d1-0' },
    {
      taps: [agrees, ...buysAgreed],
      then: 'pages/order/medicine/orderDetail',
      order: herbPurchaseApi.herbOrderPay,
    },
  ],
  [
    'pages/active/herbalActivity',
    { doctorId: 'd1' },
    {
      taps: ['立即预订', '定金200元', '立即预订 定金¥200'],
      then: /找医生开方/,
      order: activityOrdersApi.activeOrderPay,
    },
  ],
  [
    'pages/active/gaofangjie2024',
    { doctorId: 'd1' },
    { taps: ['立即预订'], then: /^已预订成功/, order: activityOrdersApi.activeOrderPay },
  ],
  [
    'pages/inquiry/quickOrder/aiGuidance',
    {},
    {
      taps: ['林淑芬', '饭后胃胀，总打嗝', '主治/住院医师', '微信支付'],
      then: /正在为您分配医生/,
      order: quickOrdersApi.quickConsultOrder,
    },
  ],
]

journey.for(purchases)(
  '%s leads on when the phone has ended the app over the payment, and sells nothing twice',
  async ([route, query, { taps, leads, then, order }], { patient, clinic }) => {
    await clinic.state({ allocation: { pause: 0 } })
    await patient.isLoggedIn()
    await patient.open(route, query)
    for (const tap of taps) await patient.taps(tap)
    await patient.paysUnheard(true)

    // The same address is opened anew, as after a restart. Apart from the tap in leads nothing is
    // touched, so the page has to notice the payment by itself.
    await patient.open(route, query)
    if (leads) await patient.taps(leads)
    // A string is a route to arrive at, a pattern is text to wait for. The count comes after this
    // wait, so that a second order sent on the way would be seen.
    await (typeof then === 'string' ? patient.arrivesAt(then) : patient.sees(then))
    expect(await ordersOf(clinic, order)).toHaveLength(1)
  },
)

/**
 * The sheet needs a tap to open over the doctor's page, whereas the page below sells at once. Both
 * send their order to consultPay, so one count covers the two.
 */
const sheet = { route: 'pages/doctorDetail/newDoctorDetail', opens: ['图文问诊'], pays: '确认支付' } as const
const page = { route: 'pages/doctorDetail/buyService', opens: [], pays: '确认并支付' } as const

// The last member is where the second place leads, not the first: paid on the sheet and then seen
// on the page, the patient goes on to pages/secret/step/patientInfo.
journey.for([
  ['sheet', sheet, page, 'pages/secret/step/patientInfo'],
  ['page', page, sheet, 'pages/consult/patientInfo'],
] as const)(
  'somebody without a name who has paid on the %s is known on the other one',
  async ([, here, there, next], { patient, clinic }) => {
    const guest = { personId: 'guest', phoneNumber: '13700137000', rightTypeIds: [], editions: [] }
    await clinic.state({ accounts: { guest } })
    await patient.isLoggedIn('guest')
    await patient.open(here.route, { doctorId: 'd1' })
    for (const tap of [...here.opens, here.pays]) await patient.taps(tap)
    await patient.paysUnheard(true)

    await patient.open(there.route, { doctorId: 'd1' })
    for (const tap of there.opens) await patient.taps(tap)
    await patient.arrivesAt(next)
    expect(await ordersOf(clinic, consultOrdersApi.consultPay)).toHaveLength(1)
  },
)

const questions = { doctorId: 'd1', patientId: 'p1001' }

journey(
  'whoever turns back before the clinic knows that they have paid is led on',
  async ({ patient, clinic }) => {
    const unpaid = { payingDesc: '提问', paidMoney: '29', createTime: '', status: 0 }
    // Three replies still call the order unpaid, and after them the clinic's own answer counts. So
    // the patient can be back at the purchase while it still looks unpaid.
    await clinic.next(payAdvanceApi.chatOrderPayAdvanceInfo, { data: unpaid, times: 3 })
    await patient.isLoggedIn()
    await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
    await patient.follows('pages/ask/buyAsk', questions)
    await patient.taps('确认并支付')
    await patient.taps('确认支付')
    await patient.page.goBack()
    await patient.arrivesAt('pages/doctorDetail/newDoctorDetail')
    // The same link as before the payment: it must now end at the questions without another order.
    await patient.follows('pages/ask/buyAsk', questions)
    await patient.arrivesAt('pages/ask/ask')
    expect(await ordersOf(clinic, followUpQuestionsApi.followUpPay)).toHaveLength(1)
  },
)

journey(
  'a doctor calls over the payment, and what is paid leads on afterwards',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/ask/buyAsk', questions)
    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', record: 'granted' } }))
    await patient.taps('确认并支付')
    // The sheet must be open before the call starts, or the call would not come over a payment.
    await patient.sees('取消支付')
    const call = { doctorId: 'd4', patientId: 'p1001', videoStatus: VIDEO_ORDER_STATUS.READY_VIDEO }
    await clinic.moveVideo({ ...call, rings: true })
    await patient.paysUnheard(true)
    await patient.phone(phone => phone.show())
    // The call comes first, and the purchase leads on after it is declined. This shows that the
    // reminder does not swallow the paid order.
    await patient.arrivesAt('pages/tuicallkit/reminder')
    await patient.taps('取消')
    await patient.arrivesAt('pages/ask/ask')
    expect(await ordersOf(clinic, followUpQuestionsApi.followUpPay)).toHaveLength(1)
  },
)

journey(
  'an agreed prescription that may be paid is neither withdrawn nor issued anew until its order was seen',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    // Makes the clinic late in knowing of the payment, so that going back finds the purchase still
    // undecided.
    await clinic.state({ lateHerbPayments: { checks: 3 } })
    await patient.open('pages/secret/fakeChat', { doctorId: 'd1', secretPrescId: 's-d1-0' })
    for (const tap of [agrees, ...buysAgreed]) await patient.taps(tap)
    await patient.paysUnheard(true)
    await patient.page.goBack()
    await patient.arrivesAt('pages/secret/fakeChat')
    // Nothing is tapped in between: the page must find the order by itself and lead on.
    await patient.arrivesAt('pages/order/medicine/orderDetail')
    // Withdrawing the prescription on the way back would have taken away what was just paid for.
    expect(await clinic.requests(agreedPrescriptionsApi.cancelSecretPrescDiagnosis)).toHaveLength(0)

    await patient.sees('订单明细')
    await patient.page.goBack()
    // Now that the order was seen, the prescription may be bought again, which makes the second
    // order.
    for (const tap of buysAgreed) await patient.taps(tap)
    await expect.poll(() => ordersOf(clinic, herbPurchaseApi.herbOrderPay)).toHaveLength(2)
  },
)
