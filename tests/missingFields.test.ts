/*
 * Opens five pages, each with a member missing from one reply, and checks that other content can
 * still be read. The clinic answers as usual; a browser route renames the member on the way back,
 * so the rest of the reply stays as it was.
 */
import type { Query } from '@/runtime/address'
import type { Route } from '@/runtime/route'
import { doctorAreasApi } from '@/server/endpoints/doctorAreas'
import { followUpQuestionsApi } from '@/server/endpoints/followUpQuestions'
import { hospitalsApi } from '@/server/endpoints/hospitals'
import { pasteFestival2023Api } from '@/server/endpoints/pasteFestival2023'
import { registrationOrdersApi } from '@/server/endpoints/registrationOrders'
import { journey } from './journey'

/**
 * 2030-01-03 is a Thursday, which the last case still expects to read as 周四 14:30 without
 * appointmentDutyDate.
 */
const registration = {
  ...{ orderId: 'g1', personId: '10001', patientId: 'p1001', doctorId: 'd1', status: 'waiting' },
  ...{
    dutyId: 'd1-o31',
    organId: 'o31',
    kind: 'partner',
    day: '2030-01-03',
    period: 2,
    time: '14:30',
    fee: 50,
  },
}

/** The page, the reply, the member that it lacks, and what is still read. */
const cases: [Route, Query, path: string, member: RegExp, sees: string | RegExp][] = [
  [
    'pages/ask/buyAsk',
    { doctorId: 'd1' },
    followUpQuestionsApi.buyingQuestionInfo,
    /"price":(?=9.9)/,
    '多次问答',
  ],
  ['pages/active/gaofang', {}, pasteFestival2023Api.getPopularDoctor, /"department":/, '主任医师'],
  [
    'pages/active/inclusiveInquiry',
    {},
    doctorAreasApi.aliHealthActivityAreaInfo,
    /"departments":/,
    /主任医师/,
  ],
  ['pages/organ/detail', { organId: 'o1' }, hospitalsApi.organDetail, /"organName":/, '全部科室'],
  [
    'pages/order/appointment/appointmentOrder',
    { orderId: 'g1' },
    registrationOrdersApi.getAppointmentOrderDetail,
    /"appointmentDutyDate":/g,
    '周四 14:30',
  ],
]

journey('what the clinic leaves out takes nothing else away', async ({ patient, clinic }) => {
  await clinic.state({ registrations: { g1: registration } })
  await patient.isLoggedIn()
  for (const [route, query, path, member, sees] of cases) {
    // The route has to be in place before the page opens, or the first reply would pass unchanged.
    await patient.page.route(`**${path}*`, async route => {
      const response = await route.fetch()
      // The key becomes empty while its value stays, so the text remains valid JSON: "price":9.9
      // turns into "":9.9. A pattern without the g flag changes only the first match.
      const body = (await response.text()).replace(member, '"":')
      await route.fulfill({ response, body })
    })
    await patient.open(route, query)
    await patient.phone(phone => phone.set({ permissions: { location: 'granted' } }))
    await patient.sees(sees)
  }
})
