import { configurationApi } from '@/server/endpoints/configuration'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { pennantsApi } from '@/server/endpoints/pennants'
import { reviewsApi } from '@/server/endpoints/reviews'
import { expect, journey } from './journey'

const profile = 'pages/doctorDetail/newDoctorDetail'

journey('a patient follows a doctor, once they have logged in', async ({ patient, clinic }) => {
  const follow = doctorProfilesApi.collectDoctor
  await patient.open(profile, { doctorId: 'd1', entryType: '8' })
  await patient.taps('关注')
  await patient.taps('同意协议')
  await patient.taps('微信账号登录')
  await patient.taps('允许')
  await patient.seesNo('微信账号登录')
  expect(await clinic.requests(follow)).toHaveLength(0)

  await patient.taps('关注')
  await patient.sees('已添加到我的医生')
  await patient.taps('已关注')
  await patient.sees('已取消关注')
  await patient.sees('关注')
  const bodies = (await clinic.requests(follow)).map(({ body }) => body)
  expect(bodies).toMatchObject([
    { doctorId: 'd1', target: 1, entryType: '8' },
    { doctorId: 'd1', target: 0 },
  ])
})

journey('a profile stands without the parts that fail or have gaps', async ({ patient, clinic }) => {
  for (const path of [
    configurationApi.getPlacementConfig,
    doctorProfilesApi.doctorHerbActivities,
    doctorProfilesApi.getStudioMembersInfo,
    reviewsApi.getCommentList,
  ]) {
    await clinic.next(path, { code: 500, times: 9 })
  }
  await clinic.next(pennantsApi.getTipHistory, { data: null })
  await clinic.next(doctorProfilesApi.getDoctorServiceEntryList, { data: { showService: true } })
  const duty = { showDuty: true, crowDoctor: false, dutyOrganSize: 2 }
  await clinic.next(doctorProfilesApi.getNewDoctorDutyInfo, { data: duty })
  const letter = { orderId: 'o1', patientId: 'p1', patientShowName: '高先生', commentContent: '好多了' }
  await clinic.next(doctorProfilesApi.listThankfulLetter, { data: { result: [letter], totalNum: 1 } })
  await patient.open(profile, { doctorId: 'studio' })
  await patient.sees('林蕴华')
  await patient.sees('2个出诊地点')
  await patient.sees('好多了')
  await patient.taps('服务介绍')
  await patient.sees('工作室介绍')
})

journey('a doctor and services that cannot be loaded are asked for again', async ({ patient, clinic }) => {
  await clinic.next(doctorProfilesApi.getNewDoctorInfo, { code: 500, message: '系统繁忙' })
  await clinic.next(doctorProfilesApi.getDoctorServiceEntryList, { code: 500, times: 3 })
  await patient.open(profile, { doctorId: 'd1' })
  await patient.taps('点击重试')
  await patient.sees('陈静怡')
  await patient.taps('点击重试')
  await patient.sees('图文问诊')
})

journey('a doctor leads to the others of the studio', async ({ patient }) => {
  await patient.open(profile, { doctorId: 'studio' })
  await patient.taps('顾明远')
  await patient.taps('展开')
  await patient.taps('收起')
  await patient.page.locator('.members button').first().tap()
  await patient.arrivesAt(profile, { doctorId: 'member1' })
})

journey('dialogs of a doctor with a film leave the film behind', async ({ patient }) => {
  await patient.open(profile, { doctorId: 'film' })
  await patient.sees('外治服务')
  await patient.taps('资质已认证')
  await patient.sees(/^执业证号：\d+$/)
  const screen = await patient.page.locator('.film__screen').boundingBox()
  expect(screen!.y + screen!.height).toBeLessThan(1)
})

journey(
  'patients of the partner pharmacy find the purchase open, and nothing else to do',
  async ({ patient }) => {
    await patient.isLoggedIn()
    await patient.open(profile, { doctorId: 'd1', enterFrom: 'didirerArareviz' })
    await patient.sees('选择就诊患者')
    expect(await patient.page.getByRole('dialog').getByLabel('关闭').count()).toBe(0)
  },
)

journey('the services stay at hand while a patient reads on', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open(profile, { doctorId: 'd1' })
  await patient.sees('图文问诊')
  await patient.seesNo('问医生')
  await patient.page.getByText('患友评价').scrollIntoViewIfNeeded()
  await patient.sees('医生详情')
  await patient.taps('问医生')
  await patient.sees('保证医生真实')
  await patient.page.getByRole('dialog').getByText('电话问诊').tap()
  await patient.sees('选择就诊患者')
  await patient.seesNo('保证医生真实')
})

journey('a patient who comes back reads on where they left the doctor', async ({ patient }) => {
  await patient.open(profile, { doctorId: 'd1' })
  await patient.sees('外治服务')
  const heading = patient.page.getByRole('heading', { name: '患友评价' })
  await heading.scrollIntoViewIfNeeded()
  await heading.locator('..').getByText('查看全部').tap()
  await patient.arrivesAt('pages/doctorDetail/patientEvaluateList')
  await patient.page.goBack()
  await patient.arrivesAt(profile)
  const { y } = (await heading.boundingBox())!
  expect(y).toBeLessThan(patient.page.viewportSize()!.height)
})

journey(
  'an article without a successor is there once, however often the patient comes back',
  async ({ patient, clinic }) => {
    const article = {
      id: 'a1',
      articleId: 'a1',
      title: '春季养肝',
      articleType: 1,
      mediaType: 0,
      createTime: '',
    }
    const path = doctorProfilesApi.listArticlesAndVideos
    const data = { result: [article], sortScore: '', totalCount: 1, hasNext: true }
    await clinic.next(path, { data, times: 9 })
    await patient.open(profile, { doctorId: 'd1' })
    for (let visit = 0; visit < 2; visit++) {
      await patient.taps('春季养肝')
      await patient.arrivesAt('pages/doctorDetail/patientEduDetail')
      await patient.page.goBack()
      await patient.sees('春季养肝')
    }
    await patient.page.waitForTimeout(300)
    expect(await patient.page.getByText('春季养肝').count()).toBe(1)
    await expect.poll(() => clinic.requests(path)).toHaveLength(1)
  },
)

journey('a patient recommends a doctor to a friend', async ({ patient }) => {
  await patient.open(profile, { doctorId: 'd1' })
  await patient.page.getByText('分享').dblclick()
  await patient.taps('发送')
  await patient.seesNo('发送')
  const sent = await patient.phone(phone => phone.log.find(({ kind }) => kind === 'share')?.detail)
  expect(sent).toMatchObject({
    title: '青禾医馆-陈静怡医生',
    miniProgram: { path: '/pages/doctorDetail/newDoctorDetail?doctorId=d1' },
  })
})
