/*
 * Talks to the triage chat until it recommends doctors, on a line that fails in several ways.
 * Answers are lost either at the clinic, with a status set beforehand, or on the way, with a route
 * that the browser intercepts. In both cases the talk has to go on without losing or reordering
 * what the patient said.
 */
import { setTimeout as pause } from 'node:timers/promises'
import { triageApi } from '@/server/endpoints/triage'
import { expect, journey } from './journey'

journey('somebody who knows only what hurts finds doctors', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
  await patient.open('pages/inquiry/newTriage', { areaType: 1 })
  await patient.sees(/请说说您哪里不舒服/)
  // The answer doesn't arrive at first.
  await clinic.next(triageApi.sendChatMsg, { status: 502 })
  await patient.fills('点此输入内容', '失眠')
  await patient.taps('发送')
  await patient.taps('没有发送成功，点击重试')

  await patient.sees('请问患者多大年纪？')
  for (const digit of ['3', '2']) await patient.taps(digit)
  await patient.taps('确认')
  await patient.taps('跳过')
  // What is said while the line is down comes with it.
  await patient.sees('这种情况有多久了？')
  await patient.fills('点此输入内容', '三个月')
  // The clinic gets the last answer, but its reply is lost.
  await patient.page.route(/sendChatMsg/, route => route.fetch().then(() => route.abort()))
  // The route stays in force, so sending again would lose the reply too. The doctors have to
  // arrive by another way.
  await patient.taps('发送')
  await patient.sees('为您推荐的医生')
  await patient.seesNo('没有发送成功，点击重试')
  const doctors = patient.page.getByRole('article')
  const first = await doctors.first().textContent()
  await patient.taps('换一批')
  expect(await doctors.first().textContent()).not.toBe(first)
  await doctors.first().tap()
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail')
})

journey('the complaint is what was said first, however slow its way', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
  await patient.open('pages/inquiry/newTriage', { areaType: 1 })
  await patient.sees(/请说说您哪里不舒服/)
  // Holds back only the first message for a second, which gives the next one the chance to
  // overtake it.
  await patient.page.route(/sendChatMsg/, route => pause(1000).then(() => route.continue()), { times: 1 })
  for (const words of ['失眠', '三个月了']) {
    await patient.fills('点此输入内容', words)
    await patient.taps('发送')
  }
  const said = async () => (await clinic.requests(triageApi.sendChatMsg)).map(({ body }) => body)
  // The lists must also be equally long, so a message sent twice fails as well.
  await expect.poll(said).toMatchObject([{ msgDesc: '失眠' }, { msgDesc: '三个月了' }])
})
