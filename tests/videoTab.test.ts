/*
 * Checks how a patient looks for a doctor by video: filters, paging, the way to a doctor and back,
 * and the patient's own reservations in the same tab. The journeys tap through the page and
 * compare the latest search that reached the clinic, counted from the start of the journey. A step
 * that searches too often or not at all therefore shows in the count, even where the list looks
 * right.
 */
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { videoSearchApi } from '@/server/endpoints/videoSearch'
import type { VideoDoctorQuery } from '@/server/types/videoDoctor'
import { expect, journey, type ClinicDoor } from './journey'

const tab = 'pages/tabbar/videoChat'

/** Waits for the clinic to be asked this often, and gives the latest search. */
async function search(clinic: ClinicDoor, count: number): Promise<VideoDoctorQuery> {
  const requests = () => clinic.requests(videoSearchApi.videoDoctorList)
  // The count is a total and must match exactly. After the first search and one filter it is 2; a
  // superfluous search would make it 3, and the poll would run until it times out.
  await expect.poll(async () => (await requests()).length).toBe(count)
  return (await requests()).at(-1)?.body as VideoDoctorQuery
}

journey('a patient narrows the doctors who receive by video', async ({ patient, clinic }) => {
  await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
  await patient.isLoggedIn()
  await patient.open(tab)
  await patient.sees('三甲')
  expect(await search(clinic, 1)).toMatchObject({ pageNo: 1, office: '', fastFilterLabel: [] })

  await patient.taps('按科室找')
  await patient.taps('脑病科')
  const { office } = await search(clinic, 2)
  expect(office).toMatch(/^\d+$/)
  await patient.taps('按疾病找')
  await patient.taps('脑病')
  await patient.taps('面瘫')
  // The id is kept, since the searches that follow must still carry the same disease while the
  // other filters change.
  const { disease } = await search(clinic, 3)
  expect(await search(clinic, 3)).toMatchObject({ office: '', disease: expect.stringMatching(/^\d+$/) })

  await patient.taps('筛选')
  await patient.taps('主任')
  await patient.taps('知名中医')
  await patient.taps('确定')
  expect(await search(clinic, 4)).toMatchObject({ titles: ['3'], other: ['9'], disease })
  await patient.taps('我的医生')
  // The quick filter takes the place of the title and the kind of doctor chosen before, but the
  // disease stays.
  expect(await search(clinic, 5)).toMatchObject({ titles: [], other: [], disease, fastFilterLabel: ['19'] })
  await patient.taps('立即可看')
  expect(await search(clinic, 6)).toMatchObject({ server: ['1'], fastFilterLabel: [] })
})

journey(
  'a patient finds their own video consultations, until the last is over',
  async ({ patient, clinic }) => {
    const order = { doctorId: 'd2', patientId: 'p1001' }
    const { orderId } = await clinic.moveVideo({ ...order, videoStatus: 2, startTime: '203001060900' })
    await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
    await patient.isLoggedIn()
    await patient.open(tab)
    await patient.sees('请确认视频时间')
    await patient.taps('找专家')
    await patient.sees('按科室找')
    await patient.taps('我的预约(1)')

    // The new state has to reach the open tab, where the button into the consulting room appears
    // without a reload.
    await clinic.moveVideo({ orderId, ...order, videoStatus: 7 })
    await patient.taps('进入诊室')
    await patient.arrivesAt('pages/videoChat/order/status', { doctorId: 'd2', orderId })
    await patient.page.goBack()
    // With the only order over, the tab for reservations goes away and the search for doctors
    // takes its place.
    await clinic.moveVideo({ orderId, ...order, videoStatus: 12 })
    await patient.seesNo(/我的预约/)
    await patient.sees('按科室找')
  },
)

journey('the list stays where the patient left it', async ({ patient, clinic }) => {
  const { page } = patient
  await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
  await patient.open(tab)
  const doctors = page.locator('li:not([inert] *)')
  await search(clinic, 1)
  // Set after the first search has arrived, so that the failure hits the second page, which
  // scrolling to the tenth doctor asks for.
  await clinic.next(videoSearchApi.videoDoctorList, { status: 500 })
  await doctors.nth(9).scrollIntoViewIfNeeded()
  await patient.taps('点击重试')
  await expect.poll(() => doctors.count()).toBe(20)
  // First page, failed second page and its retry make three searches. The retry must ask for page
  // 2 again and not skip to 3.
  expect(await search(clinic, 3)).toMatchObject({ pageNo: 2 })

  // Measured in the scroll area of this tab's own route, since other pages may be in the document
  // as well.
  const scrolled = () => page.locator(`[data-route="${tab}"] .page__scroll`).evaluate(area => area.scrollTop)
  await doctors.nth(11).scrollIntoViewIfNeeded()
  const place = await scrolled()
  // Opening and closing the choice of a region must not move the list beneath it.
  await patient.taps('按城市找')
  await patient.sees('选择地区')
  await patient.taps('按城市找')
  await patient.seesNo('选择地区')
  expect(await scrolled()).toBe(place)
  await doctors.nth(11).getByRole('button').tap()
  await patient.arrivesAt('pages/doctorDetail/buyVideoService')
  await page.goBack()
  await patient.arrivesAt(tab)
  expect(await scrolled()).toBe(place)
})

journey('a doctor who has closed says so, and the patient stays', async ({ patient, clinic }) => {
  await patient.open('pages/home/search/search', { from: 'videoChat', focus: true })
  await patient.fills('根据疾病、医院、姓名找医生', '失眠')
  await patient.taps('搜索')
  expect(await search(clinic, 1)).toMatchObject({ query: '失眠', other: [] })
  await patient.taps('三甲')
  expect(await search(clinic, 2)).toMatchObject({ query: '失眠', other: ['10'] })
  // The list still offers the doctor, and the refusal comes with the tap: the message is shown and
  // the page stays the search.
  await clinic.next(videoSearchApi.checkVideoSwitch, { code: 140031, message: '医生已关闭视频问诊' })
  await patient.page.locator('li:not([inert] *)').getByRole('button').first().tap()
  await patient.sees('医生已关闭视频问诊')
  await patient.arrivesAt('pages/home/search/search')
})

journey(
  'a doctor’s coupon is received once, and leads to the doctor each time',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    // The same walk twice: the clinic answers the first receipt with 1000 and the second with
    // 111020, and the patient gets to the doctor after both.
    for (const code of [1000, 111020]) {
      await patient.open('pages/videoChat/detail/videoCoupon', {
        doctorId: 'd1',
        patientId: 'p1001',
        access: 'a&b',
      })
      await patient.sees('50元视频问诊券，与陈静怡医生面对面沟通')
      await patient.taps('立即领取')
      await patient.taps('立即使用')
      await patient.arrivesAt('pages/doctorDetail/buyVideoService', { doctorId: 'd1' })
      const requests = await clinic.requests(couponCampaignsApi.save618Coupon)
      expect(requests.at(-1)).toMatchObject({ code })
    }
  },
)
