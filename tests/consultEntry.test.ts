import { consultEntryApi } from '@/server/endpoints/consultEntry'
import { expect, journey } from './journey'

journey('a consultation takes up an illness that the patient told of before', async ({ patient, clinic }) => {
  const query = { doctorId: 'd1', inquiryType: 'charge' }
  await patient.open('pages/consult/entry', query)
  await patient.sees('微信账号登录')
  expect(await clinic.requests(consultEntryApi.getHistoryInquiry)).toHaveLength(0)

  await patient.isLoggedIn()
  await clinic.next(consultEntryApi.getHistoryInquiry, { status: 502 })
  await patient.open('pages/consult/entry', query)
  await patient.sees('陈静怡医生的问诊')
  await patient.taps('点击重试')
  await patient.taps('查看')
  await patient.arrivesAt('pages/consult/patientInfo', { doctorId: 'd1', isOld: 1 })
  await patient.sees('林淑芬')
  await patient.page.goBack()

  const order = { orderId: 'c9', personId: '10001', patientId: 'p1001', ...query, orderType: 'charge' }
  await clinic.state({ consultOrders: { c9: { ...order, status: 'paid', formDue: false } } })
  await patient.taps('查看')
  await patient.taps('去和医生对话')
  await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })
})
