import { journey } from './journey'

journey('a famous doctor is read about, and booked after a login', async ({ patient, clinic }) => {
  await clinic.state({ studios: { studio: { fee: 300, mode: 1, note: '', closed: true } } })
  await patient.open('pages/active/studioList')
  await patient.taps('了解医生')
  await patient.sees('医生介绍')
  await patient.taps('关闭')
  await patient.taps('预约')
  await patient.sees('Hi，欢迎登录青禾中医')
})
