/*
 * Buys a pennant for a doctor, with one cancelled payment on the way, and checks it in the chat,
 * in the order sent to the clinic, and in the count on the profile.
 */
import { pennantsApi } from '@/server/endpoints/pennants'
import { expect, journey } from './journey'

journey('a pennant that is paid for hangs on the doctor’s profile', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
  const count = patient.page.locator('.received-tip-log b')
  // Read before buying, since the end of the journey expects exactly one more.
  const before = Number(await count.textContent())
  await patient.follows('pages/doctorDetail/silk', { doctorId: 'd1', patientId: 'p1002' })
  await patient.taps('医者仁心')
  await patient.taps('确定')
  await patient.fills('送您一面锦旗', '  谢谢您')
  await patient.taps('去支付')
  await patient.taps('取消支付')
  await patient.sees('支付取消')
  await patient.taps('去支付')
  await patient.taps('确认支付')
  await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1002' })
  await patient.sees('向您赠送了[医者仁心]')
  const orders = await clinic.requests(pennantsApi.tipPay)
  // The latest order is the paid one. The spaces typed before the words must be gone.
  expect(orders.at(-1)?.body).toMatchObject({ tipOrderParam: { tipType: '1', remark: '谢谢您' } })

  await patient.follows('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
  await patient.sees(`${before + 1}位患友赠送锦旗`)
})
