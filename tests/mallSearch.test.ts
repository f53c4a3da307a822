/*
 * Searches the mall, opens its topics and follows goods into the shop, which is a mini program
 * outside the app. The proof of arrival is therefore the phone's log, which `buys` reads. Names
 * and ids come from the clinic's own lists of goods and topics, so the tests agree with what it
 * serves. Failures are queued with `next` before the step that meets them, and a second tap then
 * succeeds.
 */
import { mallApi } from '@/server/endpoints/mall'
import { goodsNamed } from '../clinic/shop/goods'
import { topics } from '../clinic/shop/topics'
import { expect, journey, type Patient } from './journey'

const search = 'pages/health/search'
const zone = 'pages/health/zone'

/** Taps goods, and finds them in the shop. */
async function buys(patient: Patient, name: string): Promise<void> {
  const { id, title } = goodsNamed(name)
  await patient.taps(title)
  // The newest entry counts, so an earlier visit to the shop does not hide the present one. Until
  // something is logged the result is undefined, and the poll goes on.
  const latest = () =>
    patient.phone(phone => phone.log.findLast(({ kind }) => kind === 'miniProgram')?.detail)
  await expect.poll(latest).toMatchObject({ path: `packages/goods/detail/index?alias=${id}` })
}

journey('a patient searches the mall, and finds the goods in the shop', async ({ patient, clinic }) => {
  await patient.open(search)
  await patient.taps('搜索')
  await patient.sees('请输入商品名称')

  // Both % and & have a meaning in addresses, so this word shows whether the text reaches the
  // clinic unchanged.
  await patient.fills('搜索喜欢的商品', '50%&阿胶')
  await patient.taps('搜索')
  await patient.sees('抱歉, 没有搜索到商品')
  expect((await clinic.requests(mallApi.searchCommodity)).at(-1)?.body).toEqual({ searchWord: '50%&阿胶' })

  await clinic.next(mallApi.searchCommodity, { status: 500 })
  await patient.taps('助眠')
  await patient.taps('点击重试')
  await buys(patient, '酸枣仁百合茶')
})

journey(
  'a word that means a topic leads there, unless the patient has turned to another',
  async ({ patient, clinic }) => {
    const [{ name, best }] = topics
    // This late reply points to the topic `tea`, and arrives when the patient has already typed
    // another word.
    await clinic.next(mallApi.searchCommodity, {
      delay: 1500,
      data: { resultType: 1, resultPageUrl: `/${zone}?sectionId=tea` },
    })
    await patient.open(search, { word: '每日一茶', from: 1 })
    const answer = patient.nextAnswer(mallApi.searchCommodity)
    await patient.page.getByPlaceholder('每日一茶').focus()
    await patient.fills('每日一茶', name)
    await answer
    // Checked once the late answer is drawn; any sooner, the page would still be the search
    // whether or not the answer led away.
    await patient.arrivesAt(search)

    await patient.taps('搜索')
    // The delayed reply is used up, so `winter` comes from the new search and not from the old
    // word.
    await patient.arrivesAt(zone, { sectionId: 'winter', from: 'search' })
    await buys(patient, best[1])
  },
)

journey(
  'the patient’s former words go only when the clinic has forgotten them',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await clinic.next(mallApi.cleanSearchHistory, { status: 500 })
    await patient.open(search)
    await patient.taps('清空历史搜索')
    await patient.taps('确认')
    await clinic.requests(mallApi.cleanSearchHistory)
    // The question is still open after the failed attempt, so the patient can confirm again.
    await patient.sees('确认删除全部历史搜索？')
    await patient.taps('确认')
    await patient.seesNo('历史搜索')
    await patient.sees('热门搜索')
  },
)

journey(
  'a topic that failed can be asked for again, and shows its goods to the last',
  async ({ patient, clinic }) => {
    await clinic.next(mallApi.sectionPage, { status: 500 })
    // Two requests fail one after the other, hence two retries: the first brings the topic, the
    // second its list of goods.
    await clinic.next(mallApi.getSectionCommodityList, { status: 500 })
    await patient.open(zone, { sectionId: 'sleep', categoryId: 'c-sleep' })
    await patient.taps('点击重试')
    await patient.sees(goodsNamed('薰衣草香囊').title)
    await patient.taps('点击重试')
    const goods = patient.page.locator('li')
    // Scrolling to the last item brings the next portion: 10, then 10 more, then the remaining 6.
    // Each count is awaited first, or the scroll would aim at an item that is no longer the last.
    for (const count of [10, 20, 26]) {
      await expect.poll(() => goods.count()).toBe(count)
      await goods.last().scrollIntoViewIfNeeded()
    }
    await patient.sees('没有更多商品')
  },
)

journey('the home page leads to goods of the mall, and to what a doctor has advised', async ({ patient }) => {
  await patient.isLoggedIn()
  // These entries join the login ticket in the phone's storage, and must be there before the app
  // starts.
  await patient.remembers({
    acceptAgreement: true,
    userAgreementVersion: 1,
    xiaoMiModel: true,
    LOCATION_ACCESS_STATUS: 0,
  })
  await patient.open('pages/index/index')
  await buys(patient, '酸枣仁百合茶')
  await patient.taps('返回青禾中医')
  await patient.taps('待支付')
  await patient.arrivesAt('pages/personal/mallOrder')
  await patient.sees('酸枣仁百合茶')
})
