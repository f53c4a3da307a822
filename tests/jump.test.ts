/*
 * Opens links that lead on to another page, and checks where the patient ends up. The clinic's
 * reply names the target, and has to be queued before the link is opened. Without a target, a page
 * or a usable doctor, the way ends at the home page.
 */
import { configurationApi } from '@/server/endpoints/configuration'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import { expect, journey } from './journey'

const path = configurationApi.getUserTabJumpTo

journey('a link takes the patient where the clinic wants them', async ({ patient, clinic }) => {
  const app = { hideHomeBtn: false, hideTabBar: false }
  await clinic.next(path, { data: { ...app, path: '/pages/tabbar/message' } })
  await patient.open('pages/jump/index')
  await patient.arrivesAt('pages/tabbar/message')

  await clinic.next(path, { data: { ...app, path: '/pages/inquiry/chat?topicId=1' } })
  await patient.open('pages/jump/index')
  await patient.arrivesAt('pages/inquiry/chat', { topicId: 1 })

  // This reply has no `path`, so the patient lands on the home page.
  await clinic.next(path, { data: app })
  await patient.open('pages/jump/index')
  await patient.arrivesAt('pages/index/index')
})

journey('addresses that the app has no page for lead home', async ({ patient }) => {
  for (const route of [
    'pages/emptyPersonal/index',
    'pages/emptyPackage/index',
    'pages/health/index',
    'pages/order/medicine/emptyAliPay',
  ] as const) {
    await patient.open(route)
    await patient.arrivesAt('pages/index/index')
  }
})

journey('a link that leaves out what its page needs leads home', async ({ patient, clinic }) => {
  // The second link carries the word "undefined" as text, and has to count as incomplete like the
  // empty one.
  for (const query of [{}, { doctorId: 'undefined' }]) {
    await patient.open('pages/meet/meet', query)
    await patient.sees('链接不完整，请从首页重新进入')
    await patient.taps('返回首页')
    await patient.arrivesAt('pages/index/index')
  }
  // The request log runs through both rounds, so neither link may have asked for a doctor.
  expect(await clinic.requests(studioVisitsApi.getMeetDoctorInfoByDoctor)).toEqual([])
})
