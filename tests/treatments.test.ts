/*
 * Books treatments, as opposed to visits, and looks closely at what is sent with each attempt. The
 * clinic can refuse an attempt because the time is taken or ask back because of another
 * appointment, and the patient can cancel the payment; the booking must survive each of these. The
 * requests kept by `clinic` show whether the repeated attempt carries the right values.
 */
import { doctorVisitsApi } from '@/server/endpoints/doctorVisits'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import { expect, journey } from './journey'

const detail = 'pages/meet/externalService/detail'
const order = 'pages/order/appointment/appointmentMeetOrder'
const { meetTreatPay, externalServiceBuyPageInfo } = doctorVisitsApi

journey(
  'a treatment is booked beside another one, for the time that is still free',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/meet/externalService/index', { doctorId: 'd1' })
    await patient.taps('普通针刺')
    await patient.taps('确认并预约')
    await clinic.next(meetTreatPay, { code: 40035, message: '该时段已约满，请重新选择' })
    await patient.taps('确定')
    await patient.sees('该时段已约满，请重新选择')
    await expect.poll(() => clinic.requests(studioVisitsApi.popMeetTime)).toHaveLength(2)

    await patient.taps('取消')
    await patient.taps('确认并预约')
    // Noted before confirming, because the order page must show this very time: "09:00" here has
    // to follow a date there.
    const begin = await patient.page.getByRole('radio', { checked: true }).locator('b').last().innerText()
    await patient.taps('确定')
    await patient.sees(/督脉灸，是否继续预约/)
    await patient.taps('继续预约')
    await patient.taps('确认支付')
    await patient.arrivesAt(order, { meetType: 1 })
    await patient.sees('普通针刺')
    await patient.sees(new RegExp(`^\\d{4}-\\d\\d-\\d\\d ${begin}$`))
    const requests = await clinic.requests(meetTreatPay)
    // Three attempts in order: the time was taken, the clinic asked about the other treatment, and
    // the booking went through.
    expect(requests.map(({ code }) => code)).toEqual([40035, 400038, 1000])
    const { meetStartTime } = Object(requests[1].body)
    // Going on sends the time of the attempt that was asked about, now with `keepMeet`. A time
    // chosen anew in between would show here.
    expect(requests[2].body).toMatchObject({
      keepMeet: true,
      meetStartTime,
      serviceId: 'd1-t1',
      payMoney: 120,
    })
  },
)

journey(
  'the doctor finds the time of a treatment, and a cancelled payment can be repeated',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open(detail, { serviceId: 'd2-t2', doctorId: 'd2' })
    await patient.phone(phone => phone.set({ payment: 'cancel' }))
    await patient.taps('确认并预约')
    // The phone may be switched to success only after the first attempt has reached the clinic.
    await expect.poll(() => clinic.requests(meetTreatPay)).toHaveLength(1)
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.taps('确认并预约')
    await patient.arrivesAt(order)
    const [{ body }] = await clinic.requests(meetTreatPay)
    // Nobody has chosen a time, so the start goes out empty.
    expect(body).toMatchObject({ meetMode: 2, meetStartTime: '' })
  },
)

journey('a treatment that the doctor has given up leads back to the doctor', async ({ patient, clinic }) => {
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
  await patient.sees('陈静怡')
  await clinic.next(externalServiceBuyPageInfo, { code: 40037, message: '该服务已下线' })
  await patient.follows(detail, { serviceId: 'd1-t1', doctorId: 'd1' })
  await patient.sees('该服务已下线')
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
  // The doctor's page was open before, and the patient is led back to it. A count of two would
  // mean that a page was left over or put on top.
  await expect.poll(() => patient.page.locator('.page').count()).toBe(1)
})
