/*
 * Follows visits to a doctor's studio from booking to payment, moving and cancelling. The patient
 * acts in the app, while `clinic` plays the other side: it refuses a time, delays an answer, or
 * moves a visit to another stage. The journeys then check that the pages concerned agree with the
 * clinic, and that no request was made for the wrong time. `opensStudio` is the common start for
 * those that begin on the visit's own page, and `studio` is its address.
 */
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import { expect, journey, type Patient } from './journey'

const { meetPay } = studioVisitsApi
const studio = { doctorId: 'd1', meetId: 'm-d1' }

async function opensStudio(patient: Patient) {
  await patient.isLoggedIn()
  await patient.open('pages/meet/detail', studio)
  await patient.sees('预约信息')
}

journey(
  'a visit to the studio is booked, confirmed with number and door code, and what it costs beside is paid',
  async ({ patient, clinic }) => {
    await clinic.state({ answers: { pause: 50 } })
    await patient.isLoggedIn()
    await patient.open('pages/meet/meet', { doctorId: 'd1' })
    await patient.taps('青禾国医馆三楼 陈静怡中医工作室')
    await patient.taps('立即预约')

    // Somebody else is faster.
    await clinic.next(meetPay, { code: 40034, message: '该时段已约满，请重新选择' })
    await patient.taps('确定')
    await patient.sees('该时段已约满，请重新选择')
    // The times are fetched once for the first choice and once more after the refusal, so the
    // patient doesn't choose from the old list again.
    await expect.poll(() => clinic.requests(studioVisitsApi.popMeetTime)).toHaveLength(2)

    await patient.taps('确定')
    await patient.taps('确认支付')
    await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })
    await patient.sees('工作室预约成功')
    await patient.taps('点此查看')
    await patient.sees('门禁密码')
    await patient.sees(/^\d号$/)

    await patient.page.goBack()
    await patient.fills('输入文字开始对话', '腰疼三个月了')
    await patient.taps('发送')
    await patient.taps('立即支付')
    await patient.taps('去支付')
    await patient.taps('确认支付')
    await patient.sees('付款成功')
    await patient.taps('返回')
    await patient.sees('已支付')

    await patient.open('pages/personal/myAppointment')
    await patient.sees('医生工作室')

    // What is paid back gives the coupon back.
    expect(await clinic.state({})).toMatchObject({ coupons: { c301: { used: true } } })
    // The coupon is looked at before and after this step, and `used` turns from true to false. So
    // it is the cancelling that frees it, and not something earlier.
    await clinic.moveVisit({ orderId: 'c60001', stage: 'cancelled' })
    expect(await clinic.state({})).toMatchObject({ coupons: { c301: { used: false } } })
  },
)

journey(
  'a coupon leaves the patient who was chosen, and one above the fee leaves nothing to pay',
  async ({ patient, clinic }) => {
    // Set before the page opens, so that the first sum on it already has the coupon taken off.
    // With 400 off a smaller fee nothing remains, and no way to pay may be offered.
    await clinic.state({ coupons: { c301: { off: 400 } } })
    await opensStudio(patient)
    await patient.seesNo('微信支付')
    await patient.taps('更换')
    await patient.taps('周明远')
    await patient.taps('确定')
    await patient.taps('挂号立减券')
    await patient.sees('可优惠')
    await patient.taps('挂号立减券')
    await patient.taps('确认')
    // There is something to pay again after the coupon was changed, and the patient chosen before
    // that must still be the one.
    await patient.sees('微信支付')
    await patient.sees('周明远')
  },
)

journey('whoever comes for a day is offered that day', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/appointment/appointmentInfo', { doctorId: 'd1', dutyId: studio.meetId })
  // Takes the last day that still has numbers, so that a page which merely offers its first day
  // would not pass.
  const day = patient.page.getByRole('button', { name: /^周.*有号$/ }).last()
  // A label with 03月05日 in it yields "03" and "05", and the radio looked for at the end is
  // "03-05". Without a match the name becomes "undefined-undefined", which no radio has, so the
  // journey fails instead of passing unnoticed.
  const date = (await day.getAttribute('aria-label'))?.match(/(\d\d)月(\d\d)日/)
  await day.tap()
  await patient.taps('立即预约')
  await patient.arrivesAt('pages/meet/detail', studio)
  await patient.sees('医生本人出诊')
  await patient.taps('立即预约')
  await patient.page.getByRole('radio', { name: `${date?.[1]}-${date?.[2]}`, checked: true }).waitFor()
})

journey('a tap on a day empties the former one, whose late times stay away', async ({ patient, clinic }) => {
  await opensStudio(patient)
  await patient.taps('立即预约')
  await patient.sees('上午 09:00')
  const days = patient.page.getByRole('radiogroup', { name: '日期' }).getByRole('radio')
  // An empty list that takes 1500 ms, meant for the day tapped next. By then the patient is
  // already on another day.
  await clinic.next(studioVisitsApi.popMeetTime, { data: { date: [], present: {} }, delay: 1500 })
  const late = patient.nextAnswer(studioVisitsApi.popMeetTime)
  await days.nth(2).tap()
  // The answer for this day is still under way, so the former times must go with the tap and not
  // with the answer.
  await patient.seesNo('上午 09:00')
  await days.nth(3).tap()
  await patient.sees('上午 09:00')
  await late
  await patient.sees('上午 09:00')
})

journey(
  'a visit that is moved or called off says so wherever the patient looks',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/personal/myAppointment')
    await patient.taps('医生工作室')
    await patient.sees('门禁密码')
    // The clinic writes the time without separators: 203001021400 is shown as 2030-01-02 14:00.
    await clinic.moveVisit({ orderId: 'v1', stage: 'confirmed', startTime: '203001021400' })
    await patient.page.goBack()
    await patient.sees('2030-01-02 14:00')

    await clinic.moveVisit({ orderId: 'v1', stage: 'cancelled' })
    await patient.taps('医生工作室')
    await patient.sees('已取消')
    await patient.page.goBack()
    // The other appointment proves that the list has loaded; only then does the absence of the
    // cancelled visit mean anything.
    await patient.sees('督脉灸')
    await patient.seesNo('医生工作室')

    await patient.follows('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })
    await patient.sees('预约已取消，退款¥300将在1-5个工作日内到账')
    await patient.follows('pages/meet/order', { orderId: 'm1', doctorId: 'd1' })
    await patient.sees('预约已取消，该费用无需支付')
  },
)

journey('a time that the patient left unpaid is still theirs to book', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/meet/detail', { doctorId: 'older', meetId: 'm-older' })
  await patient.taps('立即预约')
  await patient.phone(phone => phone.set({ payment: 'cancel' }))
  // Looked up anew at each use. If the unpaid time were no longer enabled, the second tap would
  // fall on another one, and the comparison at the end would fail.
  const time = patient.page.locator('button:enabled', { hasText: /^\d\d:\d\d$/ }).first()
  await time.tap()
  await patient.sees('支付取消')
  await patient.phone(phone => phone.set({ payment: 'success' }))
  await time.tap()
  await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'older' })
  const times = (await clinic.requests(meetPay)).map(({ body }) => Object(body).meetStartTime)
  // Demands exactly two requests, both for the time of the first.
  expect(times).toEqual([times[0], times[0]])
})
