/*
 * Takes registrations with a doctor from the choice of day, time and patient through payment to
 * the voucher, and back again when the number is returned. `next` gives a day for the appointKey,
 * choosesLastTime moves the visit, and `saves` fetches the picture of the visit card or voucher
 * and measures it. The journeys compare what the page says with what the clinic holds, read
 * through an empty `clinic.state({})`. The first registration made in a journey is g70001, and
 * several checks rely on that.
 */
import { readFile } from 'node:fs/promises'
import { registrationsApi } from '@/server/endpoints/registrations'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { answerLost, expect, journey, type Patient } from './journey'
import { touch } from './touch'

/** The next such day on which a registration can still be given back. */
function next(weekday: number): string {
  // The seven days start with tomorrow, so each weekday occurs once and today is left out. Asked
  // for Monday on a Monday, it gives the one a week later.
  const days = Array.from({ length: 7 }, (_, at) => Date.now() + (at + 1) * ONE_DAY_TIMESTAMP)
  return formateDate(days.find(day => new Date(day).getDay() === weekday))
}

/** Moves the visit to the last time that is free. */
async function choosesLastTime(patient: Patient): Promise<string> {
  // A time that is taken is named like 14:30（已约满）, so the pattern with both ends fixed passes over
  // it.
  const free = patient.page.getByRole('option', { name: /^\d\d:\d\d$/ }).last()
  const time = await free.innerText()
  // The click is made inside the page, which works for a row that is scrolled out of sight.
  await free.evaluate((row: HTMLElement) => row.click())
  // Confirming before the row is selected would keep the former time.
  await patient.page.getByRole('option', { name: time, selected: true }).waitFor()
  await patient.taps('确定')
  await patient.sees(time)
  return time
}

/** Puts the picture on the page into the album, and looks at it. */
async function saves(patient: Patient) {
  // Starts listening before the tap and is awaited later, or a quick download could be over before
  // anyone waits for it.
  const saving = patient.page.waitForEvent('download')
  await patient.taps('保存到相册')
  // Read as base64 because the picture has to travel into the page as a string, where the browser
  // decodes it and tells its real width.
  const picture = await readFile(await (await saving).path(), 'base64')
  await patient.sees('保存成功')
  return patient.page.evaluate(async picture => {
    const image = new Image()
    image.src = `data:image/jpeg;base64,${picture}`
    await image.decode()
    // 50,000 characters of base64 are 37,500 bytes. A picture of one colour compresses to far less
    // than a card with text.
    return { width: image.naturalWidth, isBlank: picture.length < 50_000 }
  }, picture)
}

journey(
  'a child is registered at the chosen time, the visit card is kept, and the number is given back',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    // The key joins the day with the part of the day: 1 here, and 2 for the afternoon times
    // further down.
    const place = { doctorId: 'd1', dutyId: 'd1-o27', appointKey: `${next(1)}-1` }
    await patient.open('pages/appointment/confirm', place)
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.taps('展出全部')
    const child = patient.page.getByRole('radio', { name: '周小满' })
    await child.evaluate(row => row.scrollIntoView({ block: 'center' }))
    await touch(child)
    await patient.taps('修改')
    const time = await choosesLastTime(patient)
    await patient.taps('支付诊费并预约')
    // The first tap comes before the consent and must be turned down, so the same button is tapped
    // again afterwards.
    await patient.sees('请先阅读并同意相关协议')
    await patient.taps('我已阅读并同意')
    await patient.taps('支付诊费并预约')

    const order = { doctorId: 'd1', orderId: 'g70001' }
    await patient.arrivesAt('pages/appointment/order', { ...order, registrationSheetId: 's70001' })
    expect(await clinic.state({})).toMatchObject({
      registrations: { g70001: { patientId: 'p1003', time, fee: 50, status: 'waiting' } },
    })

    // The permission has to be there before the card is saved, or the phone would have to ask for
    // it.
    await patient.phone(phone => phone.set({ permissions: { album: 'granted' } }))
    await patient.open('pages/personal/myAppointment')
    await patient.taps('周小满')
    await patient.taps('最近待诊')
    const card = await saves(patient)
    expect(card).toMatchObject({ width: 1170, isBlank: false })
    await patient.taps('就诊地址')
    await patient.taps('返回青禾中医')

    await patient.taps('退号申请')
    await patient.taps('提交申请')
    await patient.sees('请选择退号原因')
    await patient.taps('时间安排有变')
    // The first 提交申请 had no reason and was stopped. This one loses its answer, and the page has to
    // reach 退号成功 without a further tap.
    await clinic.next(registrationsApi.appointmentRefund, answerLost)
    await patient.taps('提交申请')
    await patient.sees('退号成功')
    await patient.arrivesAt('pages/appointment/order', { orderId: order.orderId })
    await patient.sees('已退号')
    await patient.sees('10元起问诊')
    expect(await clinic.state({})).toMatchObject({ registrations: { g70001: { status: 'cancelled' } } })
    // The list behind has to notice the change: it still showed this visit as waiting when the
    // patient left it.
    await patient.page.goBack()
    await patient.seesNo('最近待诊')
  },
)

journey('whoever registers for the first time tells who they are, once', async ({ patient, clinic }) => {
  await patient.isLoggedIn('guest')
  const place = { doctorId: 'd1', dutyId: 'd1-o1', appointKey: `${next(2)}-2` }
  await patient.open('pages/appointment/confirm', place)
  await patient.taps('我已阅读并同意')
  await patient.taps('确认预约加班门诊')
  await patient.sees('请输入姓名')
  await patient.fills('姓名', '王小明')
  await patient.taps('男')
  await patient.taps('请选择')
  await patient.taps('确定')
  // The phone ends the app, and keeps who was typed in.
  await patient.page.reload()
  // After the reload the consent is given again, while the name, the sex and the date of birth are
  // not entered a second time.
  await patient.taps('我已阅读并同意')
  await patient.fills('手机', '13700054321')
  await patient.taps('获取验证码')
  await patient.typesCode()

  // The place is for today: the patient must know it first.
  await clinic.next(registrationsApi.appointmentPay, { code: 130014 })
  await patient.taps('确认预约加班门诊')
  await patient.taps('我知道了')
  await patient.sees('添加就诊人')
  await patient.taps('确认预约加班门诊')
  await patient.arrivesAt('pages/appointment/order', { orderId: 'g70001' })
  expect(await clinic.state({})).toMatchObject({
    registrations: { g70001: { patientId: 'p1004' } },
    patients: { p1004: { nickName: '王小明' } },
  })
  const asked = await clinic.requests(registrationsApi.appointmentPay)
  // The same path is also asked with other methods, and only a POST makes an order. There are
  // exactly two, for the same p1004: the patient isn't created again by the second try.
  const orders = asked.filter(({ method }) => method === 'POST')
  expect(orders.map(({ body }) => body)).toMatchObject([
    { patientId: 'p1004', confirmCurrentDay: false },
    { patientId: 'p1004', confirmCurrentDay: true },
  ])
})

journey('a place is paid for whom the patient sees', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  const place = { doctorId: 'd1', dutyId: 'd1-o31', appointKey: `${next(4)}-2` }
  await patient.open('pages/order/appointment/appointmentConfirm', { ...place, patientId: 'p1001' })
  await patient.taps('更改患者')
  await patient.taps('周明远')
  // The clinic never hears of the other one.
  await clinic.next(registrationsApi.getAppointmentPayPage, { status: 0 })
  await patient.taps('确定')
  await patient.sees('请求失败,请稍后再试')
  await patient.sees('林淑芬')
  await patient.phone(phone => phone.set({ payment: 'success' }))
  await patient.taps('支付诊费并预约')
  await patient.arrivesAt('pages/order/appointment/appointmentOrder', { doctorId: 'd1' })
  expect(await clinic.state({})).toMatchObject({ registrations: { g70001: { patientId: 'p1001' } } })
})

journey('a registration whose fee nobody knows is not sold', async ({ patient, clinic }) => {
  // Holds the doctor, the place, the day and the patient, but no fee.
  const offer = {
    doctorName: '陈静怡',
    organName: '青禾国医馆',
    appointmentDutyDate: next(4),
    appointmentChineseByDayOfWeek: '周四',
    patientId: 'p1001',
  }
  await clinic.next(registrationsApi.getAppointmentPayPage, { data: offer })
  await patient.isLoggedIn()
  const place = { doctorId: 'd1', dutyId: 'd1-o31', appointKey: `${next(4)}-2` }
  await patient.open('pages/order/appointment/appointmentConfirm', place)
  await patient.sees('暂无数据')
})

journey('a time that somebody else took meanwhile is not sold', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  const day = next(4)
  const place = { doctorId: 'd1', dutyId: 'd1-o31', appointKey: `${day}-2` }
  await patient.open('pages/order/appointment/appointmentConfirm', { ...place, patientId: 'p1002' })
  await patient.sees('周明远')
  // The row with the day ends with the time, so its last five characters are the likes of 14:30.
  const time = (await patient.page.getByText(day).locator('..').innerText()).slice(-5)
  const other = { doctorId: 'd1', day, period: 2, time, status: 'waiting', personId: 'x', patientId: 'x' }
  // Stored after the page has shown the time as free, so that the clash comes to light only when
  // the patient pays.
  await clinic.state({ registrations: { other } })
  await patient.taps('支付诊费并预约')
  await patient.sees('该时间刚刚被约走，请选择其他时间')
  const button = patient.page.getByRole('button', { name: '支付诊费并预约' })
  // isDisabled() looks once and doesn't wait, so the message has to be seen first.
  expect(await button.isDisabled()).toBe(true)

  await patient.taps('更改时间')
  await patient.sees(`${time}（已约满）`)
  await choosesLastTime(patient)
  await patient.phone(phone => phone.set({ payment: 'success' }))
  await patient.taps('支付诊费并预约')
  await patient.arrivesAt('pages/order/appointment/appointmentOrder', { doctorId: 'd1' })
})

journey(
  'whoever follows a message to a voucher logs in there, keeps it, and gives the number back',
  async ({ patient, clinic }) => {
    const place = {
      doctorId: 'd1',
      dutyId: 'd1-o31',
      organId: 'o31',
      kind: 'partner',
      day: next(4),
      period: 2,
    }
    // The voucher belongs to the person who logs in below, otherwise it would not be shown to
    // them.
    const person = { personId: '10001', patientId: 'p1002' }
    const booked = {
      ...place,
      ...person,
      orderId: 'g1',
      time: '14:30',
      number: 3,
      fee: 50,
      status: 'waiting',
    }
    await clinic.state({ registrations: { g1: booked } })
    await patient.open('pages/order/appointment/appointmentOrder', { orderId: 'g1' })
    // The login has to lead back to the same voucher, as the journey doesn't open it again.
    await patient.taps('去登录')
    await patient.taps('同意协议')
    await patient.taps('微信账号登录')
    await patient.taps('允许')
    await patient.sees('周明远 (男 38岁) 13810012345')
    await patient.phone(phone => phone.set({ permissions: { album: 'granted' } }))
    expect(await saves(patient)).toMatchObject({ width: 1110, isBlank: false })

    await patient.taps('点此退号')
    await clinic.next(registrationsApi.appointmentRefund, { code: 40016, message: '系统繁忙' })
    await patient.taps('确定')
    await patient.sees('系统繁忙')
    // The dialog stays open after the failure, so confirming once more is enough.
    await patient.taps('确定')
    await patient.sees('退号已成功，挂号费用将在')
    await patient.taps('确认')
    await patient.sees('已退号')
    await patient.seesNo('点此退号')
  },
)
