/*
 * Follows a patient through the lists of hospitals and the ranking of doctors, to the pages behind
 * them. One journey compares the number on a department's button with the doctors its search
 * shows, the other follows a doctor in one place and undoes it in another.
 */
import { hospitalsApi } from '@/server/endpoints/hospitals'
import { expect, journey } from './journey'

journey(
  'a patient finds a hospital nearby, and all doctors of its departments',
  async ({ patient, clinic }) => {
    const { page } = patient
    await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
    await patient.open('pages/organ/index', { filterLoc: 'all' })
    await patient.sees('广州荔湾岭南中医院')
    await patient.taps('附近医院')
    await patient.taps('设置')
    await patient.taps('位置信息')
    await patient.taps('返回青禾中医')
    await patient.seesNo('广州荔湾岭南中医院')
    // Distances such as 3.2km can be shown only once the position is known.
    await patient.sees(/^\d+\.\dkm$/)
    await patient.taps('医院筛选')
    await patient.taps('三甲')
    await patient.taps('确定')
    const latest = async () => (await clinic.requests(hospitalsApi.organList)).at(-1)?.body
    await expect.poll(latest).toMatchObject({ fastLabelId: '12', organLevel: 10, area: '' })

    await patient.taps('北京京西中医医院')
    await patient.arrivesAt('pages/organ/detail', { organId: 'o1', selectArea: '全国' })
    await patient.sees('全部科室')
    await patient.taps('可挂号')
    await patient.sees('9位医生 · 9个科室')
    const field = page.getByRole('button', { name: /^脾胃病科 .*问诊.*位医生$/ })
    // Read before the tap, which leaves the page. A label ending in 3位医生 gives 3, and one without
    // a number gives NaN, which no count equals.
    const count = Number(/(\d+)位医生$/.exec((await field.textContent())?.trim() ?? '')?.[1])
    await field.tap()
    await patient.arrivesAt('pages/home/search/search', { organId: 'o1', fastFilterLabel: '22' })
    await expect.poll(() => page.locator('article').count()).toBe(count)
  },
)

journey('whom a patient follows in a ranking, they follow everywhere', async ({ patient }) => {
  const { page } = patient
  await patient.isLoggedIn()
  await patient.open('pages/goldenJuJingRank/index', { rankType: 5 })
  const doctor = page.locator('article').first()
  // Without exact, 已关注 would match as well.
  await doctor.getByText('关注', { exact: true }).tap()
  await doctor.getByText('已关注').waitFor()
  await doctor.getByRole('button').first().tap()
  await patient.taps('已关注')
  await patient.sees('已取消关注')
  await page.goBack()
  await doctor.getByText('关注', { exact: true }).waitFor()
})
