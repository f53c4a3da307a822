/*
 * Walks a patient through booking a video consultation, once at a time they pick and once with a
 * doctor who will propose it. The journeys set the clinic's state first, go through the pages by
 * the texts on them, and then read the payment request that reached the clinic.
 */
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { expect, journey } from './journey'

const buyVideoService = 'pages/doctorDetail/buyVideoService'
const videoPay = consultOrdersApi.videoPay

journey(
  'a patient reserves a time by video, and finds the consultation again',
  async ({ patient, clinic }) => {
    // Open on each weekday, so the day after tomorrow can be booked whenever the journey runs.
    const always = { weekdays: [0, 1, 2, 3, 4, 5, 6], times: ['23:59'], places: 2, closed: {} }
    await clinic.state({ videoHours: { d1: { ...always, mode: 3 } } })
    await patient.isLoggedIn()
    await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
    await patient.taps('视频问诊')

    // The tap needs month and day alone: 2030-01-06 is cut to 01-06, while the request carries
    // 203001062359.
    const day = formateDate(Date.now() + 2 * ONE_DAY_TIMESTAMP)
    await patient.taps(day.slice(5))
    await patient.page.locator('li:not([inert] *)', { hasText: '23:59出诊' }).getByText('去挂号').tap()
    await patient.sees(`${day} 23:59`)
    await patient.taps('林淑芬')
    await patient.taps('下一步')
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.taps('确认支付')
    await patient.arrivesAt('pages/consult/patientInfo')
    const [{ body }] = await clinic.requests(videoPay)
    expect(body).toMatchObject({ mode: 1, startTime: `${day.replaceAll('-', '')}2359`, payPrice: 230 })

    await patient.open(buyVideoService, { doctorId: 'd1' })
    await patient.taps('去挂号')
    await patient.taps('林淑芬')
    await patient.taps('下一步')
    await patient.sees('您有进行中的视频问诊')
    // The doctor still has to know what is wrong.
    await patient.arrivesAt('pages/consult/patientInfo', { doctorId: 'd1', skipStep: 0 })
  },
)

journey('a scanned code leads to a doctor who proposes the time', async ({ patient, clinic }) => {
  // The page is opened with the scene and no doctorId, so the one in the request must come from
  // what the clinic keeps under code7.
  await clinic.state({ qrCodes: { code7: 'doctorId=flexible&from=poster' } })
  await patient.isLoggedIn()
  await patient.open(buyVideoService, { scene: 'code7', shareSource: 2 })
  await patient.taps('去挂号')
  await patient.taps('周明远')
  await patient.taps('下一步')
  await patient.taps('确认支付')
  await patient.sees('¥230.00')
  await patient.taps('确认支付')
  await patient.arrivesAt('pages/consult/patientInfo')
  const [{ body }] = await clinic.requests(videoPay)
  expect(body).toMatchObject({ doctorId: 'flexible', mode: 2, startTime: '', shareSource: 2 })
})
