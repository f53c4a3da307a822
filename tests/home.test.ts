/*
 * Follows the start page: the doctors by department, the banners and known doctors above them, and
 * what becomes of it all when answers are late or fail. `returns` has to run before the page is
 * opened, so that the questions of a first start stay away. Late answers are made by holding a
 * route on a promise which the test resolves when it is ready. Whether anything moved is told by
 * comparing bounding boxes from before and after.
 */
import { homeApi } from '@/server/endpoints/home'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { searchApi } from '@/server/endpoints/search'
import type { SearchQuery } from '@/server/types/doctor'
import { expect, journey, type Patient } from './journey'

/** A patient who has used the app before: nothing is asked at the start. */
const returns = (patient: Patient) =>
  patient.remembers({
    acceptAgreement: true,
    userAgreementVersion: 1,
    xiaoMiModel: true,
    LOCATION_ACCESS_STATUS: 0,
  })

/** The tab above the selected doctors. */
const department = ({ page }: Patient, name: string) =>
  page.getByRole('tablist').getByText(name, { exact: true })

journey(
  'a department shows its doctors to the last, and then leads to the search',
  async ({ patient, clinic }) => {
    const { page } = patient
    const doctors = page.getByRole('article')
    await returns(patient)
    await patient.open('pages/index/index')
    await patient.sees('疗效满意度')

    // The wait begins before the tap, as the reply could otherwise come before anybody listens.
    const reply = page.waitForResponse(/search\/doctor\/list/)
    await department(patient, '儿科').tap()
    await reply
    await patient.seesNo('加载中')
    // Places count from 1, hence the minus one. Reaching the 10th and the 20th doctor brings the
    // next page, so the 23 come as 10, 10 and 3.
    for (const place of [10, 20, 23]) await doctors.nth(place - 1).scrollIntoViewIfNeeded()
    await patient.sees('没有找到心仪的医生？')
    expect(await doctors.count()).toBe(23)

    await doctors.last().tap()
    await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { trackEntryType: 'indexDoctorList' })
    await page.goBack()
    await patient.sees('没有找到心仪的医生？')
    const searches = await clinic.requests(searchApi.doctorList)
    // The first 1 belongs to the doctors shown at the start, and 1, 2, 3 to 儿科. Neither the end of
    // the list nor the return from a doctor may add another.
    expect(searches.map(({ body }) => (body as SearchQuery).pageNo)).toEqual([1, 1, 2, 3])

    await patient.taps('立即查看')
    await patient.arrivesAt('pages/home/search/search')
  },
)

journey('a department that cannot be loaded shows no doctors of another', async ({ patient, clinic }) => {
  const doctors = patient.page.getByRole('article')
  await returns(patient)
  await patient.open('pages/index/index')
  await patient.sees('疗效满意度')
  // Queued once the first doctors have shown, so that the failure meets the request for 儿科.
  await clinic.next(searchApi.doctorList, { status: 0 })
  await department(patient, '儿科').tap()
  await patient.sees('点击重试')
  expect(await doctors.count()).toBe(0)
  await patient.taps('点击重试')
  await doctors.first().getByText('小儿').first().waitFor()
})

journey('what a lost network kept away comes with it', async ({ patient }) => {
  await returns(patient)
  await patient.open('pages/index/index')
  await patient.sees('疗效满意度')
  await patient.phone(phone => phone.set({ network: 'none' }))
  await department(patient, '儿科').tap()
  await patient.sees(/^网络还没有连接/)
  // No tap follows: the network's return has to be enough to bring the doctors.
  await patient.phone(phone => phone.set({ network: 'wifi' }))
  await patient.page.getByRole('article').first().getByText('小儿').first().waitFor()
})

journey(
  'the doctors wait for the home data alone, and a hot word is searched as it shows',
  async ({ patient, clinic }) => {
    await returns(patient)
    const hotSearchKeyList = ['失眠', '咳嗽'].map(keyWord => ({
      keyWord,
      pagePath: `/pages/home/search/search?keyword=${encodeURIComponent(keyWord)}`,
    }))
    await clinic.next(homeApi.getHotSearchKey, { data: { hotSearchKeyList } })
    // This service fails while the page loads, and the doctors must show all the same.
    await clinic.next(homeApi.getVideoServiceInfo, { code: 500, message: '系统繁忙' })
    await patient.open('pages/index/index')
    await patient.sees('疗效满意度')
    const order: string[] = [homeApi.indexData, searchApi.doctorList]
    const paths = (await clinic.requests('/patientApi/')).map(({ path }) => path)
    // Comparing the filtered list checks the order, and also that the home data and the doctors
    // were asked for once each.
    expect(paths.filter(path => order.includes(path))).toEqual(order)

    // 咳嗽 is second in the list, so the search must take the word on display at the moment of the
    // tap, and not simply the first.
    await patient.page.locator('[aria-hidden=false]', { hasText: '咳嗽' }).waitFor()
    await patient.taps('搜索')
    await patient.arrivesAt('pages/home/search/search', { keyword: '咳嗽' })
  },
)

journey('newer terms that come late leave the other tabs within reach', async ({ patient, clinic }) => {
  const { page } = patient
  await clinic.state({ userConfiguration: { userAgreementVersion: 2 } })
  await returns(patient)
  let answer = () => {}
  const held = new Promise<void>(resolve => (answer = resolve))
  // The request is held until answer() is called, which gives the patient time to move to another
  // tab however slow the test runs.
  await page.route(/getUserConfiguration/, async route => {
    await held
    await route.continue()
  })
  await patient.open('pages/index/index')
  await patient.taps('视频诊室')
  await patient.sees('按城市找')

  const reply = page.waitForResponse(/getUserConfiguration/)
  answer()
  await reply
  await patient.taps('首页')
  await patient.sees('协议更新提示')
  // As at a first start, 消息 stays out of sight while the terms on the home tab wait for an answer.
  await patient.seesNo('消息')
})

journey('who comes back finds their doctors, and famous ones, above the others', async ({ patient }) => {
  const { page } = patient
  await patient.isLoggedIn()
  await returns(patient)
  await patient.open('pages/index/index')
  await patient.sees('我的医生')
  await page.getByRole('button', { name: '林蕴华 主任医师' }).tap()
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { entryType: 8, bigDataIndex: 0 })
  await page.goBack()

  // What comes last of all that stands above the doctors.
  await page.locator('.banners').waitFor()
  const doctor = page.getByRole('article').first()
  // A bounding box is relative to the viewport, so comparing it later notices a lost scroll
  // position as well as a shifted layout.
  const before = await doctor.boundingBox()
  await patient.follows('pages/home/list/doctorGroup')
  await patient.taps('去问诊')
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { from: 'doctorGroup' })
  await page.goBack()
  await page.goBack()
  await patient.sees('我的医生')
  expect(await doctor.boundingBox()).toEqual(before)
})

journey('a banner that comes late moves nothing that the patient reads', async ({ patient }) => {
  const { page } = patient
  let answer = () => {}
  const held = new Promise<void>(resolve => (answer = resolve))
  await page.route(/banner\/list/, async route => {
    await held
    await route.continue()
  })
  await returns(patient)
  await patient.open('pages/index/index')
  await patient.sees('名医荟萃')
  const famous = page.getByText('名医荟萃')
  const before = await famous.boundingBox()
  const reply = page.waitForResponse(/banner\/list/)
  answer()
  await reply
  // The banner must be in the page for the comparison to mean anything, but it need not be
  // visible, so being attached is enough.
  await page.getByLabel('名医工作室').waitFor({ state: 'attached' })
  expect(await famous.boundingBox()).toEqual(before)

  // The banner is tapped after a change of tabs, when it can take its place without moving what
  // the patient was reading.
  await patient.taps('消息')
  await patient.sees('我的对话')
  await patient.taps('首页')
  await patient.taps('名医工作室')
  await patient.arrivesAt('pages/active/studioList')
})

journey('a quick consultation needs a login, and may be under way elsewhere', async ({ patient, clinic }) => {
  await returns(patient)
  await patient.open('pages/index/index')
  await patient.taps('极速问诊')
  await patient.sees('Hi，欢迎登录青禾中医')
  await patient.isLoggedIn()
  await patient.open('pages/index/index')
  // The answer holds for one request. The first tap therefore ends in the notice, and the tap
  // after it goes through to the consultation.
  await clinic.next(quickOrdersApi.homePageBtnStatus, { data: { multiFlag: 0 } })
  await patient.taps('极速问诊')
  await patient.sees('青禾中医微信小程序')
  await patient.taps('我知道了')
  await patient.taps('极速问诊')
  await patient.arrivesAt('pages/inquiry/quickOrder/aiGuidance')
})
