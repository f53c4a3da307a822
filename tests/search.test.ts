/*
 * Searches for doctors by words, department, disease, area and filters, and follows what the
 * results lead to. Many checks look at the request itself: the helper `search` waits until a
 * journey has made a given number of them and returns the body of the latest. A step that sends
 * one request too many or too few therefore shows in the next count. The department ids come from
 * the clinic's own tree and not from numbers written down here.
 */
import { searchApi } from '@/server/endpoints/search'
import type { SearchQuery } from '@/server/types/doctor'
import { departmentTree } from '../clinic/doctors/departments'
import { expect, journey, type ClinicDoor, type Patient } from './journey'

const route = 'pages/home/search/search'

/** A patient who keeps their position to themselves, and whom the clinic offers the triage. */
const returns = (patient: Patient) =>
  patient.remembers({ LOCATION_ACCESS_STATUS: 0, globalData: { guidance: { showTriageEntrance: true } } })

/** Waits for the clinic to be asked this often, and gives the latest search. */
async function search(clinic: ClinicDoor, count: number): Promise<SearchQuery> {
  // The count covers the whole journey, so callers pass 1, 2, 3 and so on. The list is read again
  // after the wait, to take its last body.
  const requests = () => clinic.requests(searchApi.doctorList)
  await expect.poll(async () => (await requests()).length).toBe(count)
  return (await requests()).at(-1)?.body as SearchQuery
}

journey('a patient finds a doctor by words and narrows the search', async ({ patient, clinic }) => {
  await returns(patient)
  await patient.open(route, { focus: 'true', from: 'index' })
  await patient.sees('热门搜索')
  await patient.fills('根据疾病、医院、姓名找医生', '眩')
  await patient.taps('眩晕')
  await patient.sees('图文问诊')
  expect(await search(clinic, 1)).toMatchObject({ query: '眩晕', office: '', pageNo: 1, pageSize: 10 })

  await patient.taps('按科室找')
  await patient.taps('脑病科')
  // Takes the first branch of the tree, and an empty list if that has no leaves.
  const [{ leaf = [] }] = departmentTree
  const office = leaf.find(({ it }) => it.depLabel === '脑病科')?.it.depId
  expect(await search(clinic, 2)).toMatchObject({ query: '眩晕', office, disease: '' })

  await patient.taps('按疾病找')
  await patient.taps('脑病')
  await patient.taps('面瘫')
  // A disease takes the place of the department, so office is empty again and the button goes back
  // to its general name.
  expect(await search(clinic, 3)).toMatchObject({ office: '', disease: expect.stringMatching(/^\d+$/) })
  await patient.sees('按科室找')

  await patient.taps('全国')
  await patient.taps('广东')
  expect(await search(clinic, 4)).toMatchObject({ area: '440000' })

  await patient.taps('筛选')
  await patient.taps('主任')
  // Closing the panel this way sends no search and keeps 主任. Both filters then go out together, as
  // the fifth request. The title is 0, a real value that must not be dropped as empty.
  await patient.taps('筛选')
  await patient.taps('筛选')
  await patient.taps('视频问诊')
  await patient.taps('确定')
  expect(await search(clinic, 5)).toMatchObject({ title: 0, serviceType: 5, area: '440000' })
})

journey('a list goes on after a failure, to its last doctor', async ({ patient, clinic }) => {
  await returns(patient)
  const children = departmentTree.find(({ it }) => it.depLabel === '儿科')
  await patient.open(route, { departmentId: children?.it.depId })
  await patient.sees('图文问诊')
  // Set up after the first page has loaded, so that it hits the second.
  await clinic.next(searchApi.doctorList, { status: 500 })
  const cards = patient.page.locator('article')
  // Index 9 is the last of the first ten cards, and reaching it asks for more.
  await cards.nth(9).scrollIntoViewIfNeeded()
  await patient.taps('点击重试')
  // The retry brings the list from 10 to 20 doctors, and the last page adds 3.
  for (const count of [20, 23]) {
    await expect.poll(() => cards.count()).toBe(count)
    await cards.last().scrollIntoViewIfNeeded()
  }
  await patient.sees('没有更多医生了~')
  // Four requests for three pages: page 1, page 2 failing, page 2 again, and page 3.
  expect(await search(clinic, 4)).toMatchObject({ pageNo: 3 })
})

journey('a search without result leads to the triage', async ({ patient }) => {
  await returns(patient)
  await patient.open(route)
  await patient.fills('根据疾病、医院、姓名找医生', '龘龘')
  await patient.taps('搜索')
  await patient.taps('立即咨询')
  await patient.sees('Hi，欢迎登录青禾中医')
})

journey('the words of earlier searches are offered until the patient clears them', async ({ patient }) => {
  await returns(patient)
  await patient.open(route)
  // Tapping a popular word runs the search and is enough to put it among the earlier ones.
  await patient.taps('失眠')
  await patient.sees('图文问诊')
  await patient.open(route)
  await patient.sees('历史搜索')
  await patient.taps('清空历史搜索')
  await patient.seesNo('历史搜索')
  await patient.sees('热门搜索')
})

journey('words that mean a page lead there, and the way back to a new search', async ({ patient }) => {
  await returns(patient)
  await patient.open(route)
  await patient.fills('根据疾病、医院、姓名找医生', '优惠券')
  await patient.taps('搜索')
  await patient.sees(/我的优惠券/)
  // Going back shows the popular words and not a list of results for 优惠券.
  await patient.page.goBack()
  await patient.sees('热门搜索')
})

journey('the search takes the place of the browser of departments', async ({ patient, clinic }) => {
  await returns(patient)
  await patient.open('pages/home/search/department', { type: 'disease', sensorType: 'DISEASE' })
  await patient.taps('脑病')
  await patient.taps('失眠')
  await patient.sees('图文问诊')
  await patient.sees('失眠')
  expect(await search(clinic, 1)).toMatchObject({ disease: expect.stringMatching(/^\d+$/), office: '' })
  await patient.arrivesAt(route, { sensorType: 'DISEASE' })
  // The page of departments isn't kept behind the search, so the way out is the button to the home
  // page.
  await patient.page.getByLabel('回到首页').waitFor()
})

journey(
  'a hospital that a search names stands above its doctors, and so does a ranking',
  async ({ patient }) => {
    await returns(patient)
    await patient.open(route)
    await patient.fills('根据疾病、医院、姓名找医生', '京西')
    await patient.taps('搜索')
    await patient.sees('按科室找')
    await patient.taps('全国中医医院榜')
    await patient.arrivesAt('pages/organInfo/rank', { rankId: 'hospitals', refferArea: '召回卡片' })
    // The results have to be there again after going back, as the next card is tapped without a
    // new search.
    await patient.page.goBack()
    await patient.taps('北京京西中医医院')
    await patient.arrivesAt('pages/organ/detail', { keyword: '京西' })
    await patient.page.goBack()

    await patient.fills('根据疾病、医院、姓名找医生', '骨科')
    await patient.taps('搜索')
    await patient.sees('骨伤科实力强的医院')
    await patient.page.getByAltText('金橘井骨伤科百强榜').tap()
    await patient.arrivesAt('pages/goldenJuJingRank/index', { rankType: 4 })
  },
)

journey('whoever finds nobody among the free doctors is asked what is wrong', async ({ patient }) => {
  const { page } = patient
  await returns(patient)
  await patient.open('pages/home/search/free')
  const doctors = page.getByText('去问诊')
  await expect.poll(() => doctors.count()).toBe(25)
  await patient.taps('筛选')
  await patient.taps('主任')
  await patient.taps('确定')
  // No free doctor has this title. The question takes the place of the list until the filter is
  // reset.
  await patient.sees('不知道该看哪位医生？')
  await patient.taps('筛选')
  await patient.taps('重置')
  await patient.taps('确定')
  await doctors.first().tap()
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { refferer: 'free' })
})
