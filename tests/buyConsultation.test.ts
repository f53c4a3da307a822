/*
 * Buys consultations from the doctor's page and checks that no path orders or charges more often
 * than it should. The helper open logs in, opens a doctor and taps a service, after which each
 * journey goes its own way: paid, free, by phone or already booked. The recorded consultPay
 * requests tell how often the app ordered and with which values, and the clinic's state tells what
 * became of the orders.
 */
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { answerLost, expect, journey, type Patient } from './journey'

const consultPay = consultOrdersApi.consultPay

async function open(patient: Patient, service: string, { account = 'patient', doctorId = 'd1' } = {}) {
  await patient.isLoggedIn(account)
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId })
  await patient.taps(service)
}

journey('a patient changes their mind, and pays one consultation in the end', async ({ patient, clinic }) => {
  await open(patient, '图文问诊')
  await patient.taps('林淑芬')
  await patient.taps('下一步')
  await patient.sees('实付 60元')

  // Two taps 100 ms apart must count as one, which the single consultPay request below confirms.
  await patient.tapsTwice('确认支付', 100)
  await patient.taps('取消支付')
  await patient.sees('支付取消')
  await expect.poll(() => clinic.requests(consultPay)).toHaveLength(1)

  await patient.taps('确认支付')
  await patient.sees('¥60.00')
  await patient.taps('确认支付')
  await patient.arrivesAt('pages/consult/patientInfo')
  // The first request belongs to the cancelled payment and is skipped. The second is the one that
  // was paid.
  const [, { body }] = await clinic.requests(consultPay)
  expect(body).toMatchObject({
    bindPatientId: 'p1001',
    preBind: true,
    payChannel: 'wx',
    orderPrice: 60,
    couponId: 'c101',
  })
  // Cancelling leaves c60001 unpaid, and paying later makes a new order, c60002. The coupon given
  // up with the first order can therefore be used by the second.
  expect(await clinic.state({})).toMatchObject({
    consultOrders: { c60001: { status: 'unpaid' }, c60002: { status: 'paid' } },
    coupons: { c101: { used: true } },
  })
})

journey('somebody new consults a doctor who works for free', async ({ patient, clinic }) => {
  await open(patient, '图文问诊', { account: 'guest', doctorId: 'free' })
  await patient.sees('实付 0元')
  await patient.seesNo('微信支付')
  await patient.taps('确认问诊')
  await patient.arrivesAt('pages/consult/patientInfo')
  const [{ body }] = await clinic.requests(consultPay)
  const buyer = { bindPatientId: 'guest', preBind: false }
  expect(body).toMatchObject({ ...buyer, payChannel: null, freeOrder: true, orderPrice: 0 })
})

journey('a free consultation for a new patient is ordered once', async ({ patient, clinic }) => {
  await open(patient, '图文问诊', { doctorId: 'free' })
  await patient.taps('新患者问诊')
  await patient.taps('下一步')
  await clinic.next(consultPay, answerLost)
  await patient.taps('确认问诊')
  // The order exists although its answer was lost. The app has to discover this and lead to it,
  // and a second consultPay would break the count below.
  await patient.sees('您与该医生的问诊正在进行中')
  await patient.arrivesAt('pages/consult/patientInfo', { patientId: 'p1004' })
  expect(await clinic.requests(consultPay)).toHaveLength(1)
})

journey('a phone number is asked for before a call, and the payment goes on', async ({ patient }) => {
  await open(patient, '电话问诊', { account: 'guest' })
  await patient.phone(phone => phone.set({ payment: 'success' }))
  await patient.taps('确认支付')
  await patient.page.getByPlaceholder('请填写手机号').fill('13800138000')
  await patient.taps('获取验证码')
  await patient.typesCode()
  await patient.taps('我已阅读并同意')
  await patient.taps('确认')
  await patient.arrivesAt('pages/consult/completePatientInfo')
})

journey('whoever has booked begins what they have booked', async ({ patient, clinic }) => {
  const reservation = { reserveId: 'r1', patientId: 'p1002', doctorId: 'd1', orderType: 'charge' }
  // With hasArrived false the booked time is still to come, so the patient is asked before
  // beginning early.
  await clinic.state({ reservations: { r1: { ...reservation, hasArrived: false, toastText: '' } } })
  await open(patient, '图文问诊')
  await patient.taps('周明远')
  await patient.taps('下一步')
  await patient.sees('未到预约时间，确定提前问诊吗？')
  await patient.taps('确定')
  await patient.arrivesAt('pages/consult/patientInfo')
  // A booking is begun, not bought, so no payment request may appear.
  expect(await clinic.requests(consultPay)).toHaveLength(0)

  // The order is under way now.
  await open(patient, '图文问诊')
  await patient.taps('周明远')
  await patient.taps('下一步')
  await patient.arrivesAt('pages/consult/patientInfo')
})
