import { consultFormApi } from '@/server/endpoints/consultForm'
import { dutyCalendarApi } from '@/server/endpoints/dutyCalendar'
import { expect, journey } from './journey'
import { touch } from './touch'

const calendar = 'pages/order/appointment/appointmentInfo'
/** Gives each patient a time of their own. */
const partner = '北京杏林堂中医门诊'

journey('a partner clinic gives a time to whoever it can call', async ({ patient, clinic }) => {
  await clinic.state({ accounts: { patient: { phoneNumber: '' } } })
  await patient.isLoggedIn()
  await patient.open(calendar, { doctorId: 'd1', dutyId: 'd1-o31' })
  await patient.taps('立即预约')
  await patient.fills('请填写手机号', '13810012345')
  await patient.taps('获取验证码')
  await patient.typesCode()
  await patient.taps('确定')

  await patient.sees('可预约号段')
  const time = patient.page
    .getByRole('dialog')
    .getByRole('button', { name: /^\d\d:\d\d$/ })
    .last()
  const appointTime = await time.innerText()
  await time.tap()
  await patient.arrivesAt('pages/order/appointment/appointmentConfirm', {
    dutyId: 'd1-o31',
    customerOrgan: true,
    patientId: 'p1001',
    appointTime,
  })
})

journey('a partner clinic asks a new account who comes', async ({ patient }) => {
  await patient.isLoggedIn('guest')
  await patient.open(calendar, { doctorId: 'd1', dutyId: 'd1-o31' })
  await patient.taps('立即预约')
  await patient.fills('姓名', '王小明')
  await patient.taps('男')
  await patient.taps('请选择')
  await touch(patient.page.getByText('确定').last())
  await patient.fills('手机号', '13910012345')
  await patient.taps('获取验证码')
  await patient.typesCode()
  await patient.taps('我已阅读并同意')
  await patient.taps('确定')
  await patient.fills('输入身份证', '11010519491231002X')
  await patient.taps('确认')
  await patient.sees('可预约号段')
})

journey('a time that somebody else took is no longer offered', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(calendar, { doctorId: 'd1', dutyId: 'd1-o31' })
  await patient.sees(partner)
  const taken = '该时段已约满，请选择其他时段'
  await clinic.next(dutyCalendarApi.getAppointmentTimeList, { code: 40014, message: taken })
  const asked = await clinic.requests(dutyCalendarApi.dutyList)
  await patient.taps('立即预约')
  await patient.sees(taken)
  await expect.poll(() => clinic.requests(dutyCalendarApi.dutyList)).toHaveLength(asked.length + 1)
})

journey('who turns away while the clinic is asked is led nowhere', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
  await patient.sees('陈静怡')
  await patient.follows(calendar, { doctorId: 'd1', dutyId: 'd1-o31' })
  await patient.sees(partner)
  const path = dutyCalendarApi.getAppointmentTimeList
  await clinic.next(path, { delay: 1500 })
  const answered = patient.page.waitForResponse(reply => reply.url().includes(path))
  await patient.taps('立即预约')
  await expect.poll(() => clinic.requests(path)).toHaveLength(1)
  await patient.page.evaluate(() => history.back())
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
  await (await answered).finished()
  expect(await patient.page.getByText('可预约号段').count()).toBe(0)
})

journey('the clinic tells when a full day has numbers again', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(calendar, { doctorId: 'full' })
  // The last of the two weeks: numbers are released on the evening before.
  await patient.page
    .getByRole('button', { name: /^周.*约满$/ })
    .last()
    .tap()
  await patient.taps('放号提醒我')
  // WeChat's question may lie over the app by then.
  await patient.page.getByText('设置成功，放号前会通知您').waitFor()
  await patient.taps('就诊提醒')
  await patient.taps('允许')
  await patient.sees('已设置提醒')
  const told = async () => (await clinic.requests(consultFormApi.subscribeMsgAuthResult))[0]?.body
  await expect.poll(told).toMatchObject({
    authResults: [
      { templateId: '放号提醒', agree: true },
      { templateId: '就诊提醒', agree: false },
    ],
  })
})

journey('a booked number is gone until it is given back', async ({ patient, clinic }) => {
  const { page } = patient
  const left = page.getByRole('button', { name: /^剩余 \d+ 个号$/ })
  const numbers = async () => Number((await left.innerText()).replace(/\D/g, ''))
  /** The last one: numbers for today are another matter. */
  const showDay = async () => {
    await patient.open(calendar, { doctorId: 'd1', dutyId: 'd1-o1' })
    await page
      .getByRole('button', { name: /^周.*有号$/ })
      .last()
      .tap()
  }
  await patient.isLoggedIn()
  await showDay()
  const free = await numbers()
  await left.tap()
  await patient.taps('我已阅读并同意')
  await patient.taps('确认预约加班门诊')
  await patient.arrivesAt('pages/appointment/order', { orderId: 'g70001' })
  await page.evaluate(() => history.back())
  await expect.poll(numbers).toBe(free - 1)

  await clinic.state({ registrations: { g70001: { status: 'cancelled' } } })
  await showDay()
  expect(await numbers()).toBe(free)
})
