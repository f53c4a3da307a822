/*
 * Plays a patient's visits to the mall tab. Replies are queued at the clinic, the patient taps,
 * and the tests read the screen, the requests that reached the clinic, or the phone's log of
 * opened mini programs. A queued reply must be in place before the tap whose request should
 * receive it. Together the tests cover discovery, search, switching categories, retries, a change
 * of account and offers that run out.
 */
import { mallApi } from '@/server/endpoints/mall'
import { GOODS_BOX } from '@/server/types/mall'
import { expect, journey, type ClinicDoor, type Patient } from './journey'

const tab = 'pages/tabbar/health'
const otherTab = 'pages/tabbar/personal'
/**
 * Midnight of the current day in local time, in milliseconds. Tests that store it as
 * SHOP_ACTIVE_DAY go straight to the mall, while those without it first have to tap 关闭.
 */
const today = () => new Date().setHours(0, 0, 0, 0)

/** The paths at which WeChat has opened the shop. */
const visits = (patient: Patient) =>
  patient.phone(phone =>
    phone.log.flatMap(({ kind, detail }) =>
      kind === 'miniProgram' ? [(detail as { path: string }).path] : [],
    ),
  )

/**
 * The id comes from the title, so a test can foretell the shop's address: 决明子茶 gets id-决明子茶, which
 * returns as the alias in the opened path.
 */
const goods = (title: string) => ({ id: `id-${title}`, title, image: '', price: '9.9' })
const page = (title: string) => ({ data: { result: [goods(title)], totalNum: 1 } })

/** The categories whose goods the app has asked for. */
const categories = async (clinic: ClinicDoor) =>
  (await clinic.requests(mallApi.getCommodityPage)).map(({ query }) => query.categoryId)

journey('a patient discovers the mall, and buys in the shop', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(otherTab)
  await patient.sees('首页')
  await patient.seesNo('养生')

  await patient.phone(phone => phone.set({ platform: 'ios', permissions: { push: 'denied' } }))
  await patient.open(otherTab)
  await patient.page.getByRole('button', { name: 'new 养生' }).tap()
  await patient.taps('关闭')
  await patient.seesNo('new')

  await clinic.next(mallApi.getCommodityPage, page('决明子茶'))
  await patient.taps('艾灸贴敷')
  await patient.taps('决明子茶')
  await expect.poll(() => visits(patient)).toEqual(['packages/goods/detail/index?alias=id-决明子茶'])

  await patient.open(otherTab)
  await patient.taps('养生')
  await patient.sees(/^距结束/)
  await patient.seesNo('new')
  await patient.taps('睡个好觉')
  await patient.arrivesAt('pages/health/zone', { from: 'shopTab' })
})

journey('a word to search for keeps its signs on the way', async ({ patient, clinic }) => {
  await patient.remembers({ SHOP_ACTIVE_DAY: today() })
  // Both signs matter in an address: a bare & would cut the word to 5%红枣, and a % that is decoded
  // once too often is no valid escape.
  await clinic.next(mallApi.getSearchKeywordSetting, { data: [{ keyword: '5%红枣&枸杞' }] })
  await patient.open(tab)
  await patient.sees('5%红枣&枸杞')
  await patient.taps('搜索')
  await patient.arrivesAt('pages/health/search', { word: '5%红枣&枸杞', from: 1 })
})

journey('only the category that was tapped last fills the list', async ({ patient, clinic }) => {
  await patient.remembers({ SHOP_ACTIVE_DAY: today() })
  await patient.open(tab)
  await patient.sees('养生茶饮')
  const scroller = patient.page.locator(`[data-route="${tab}"] .page__scroll`)
  await scroller.evaluate(area => area.scrollTo(0, 2300))
  await clinic.next(mallApi.getCommodityPage, { ...page('迟来的膏'), delay: 2000 })
  await patient.taps('滋补膏方')
  // The slow reply has to be taken by category 1 before the next one is queued; otherwise the
  // second tap could receive it.
  await expect.poll(() => categories(clinic)).toContain('1')
  await clinic.next(mallApi.getCommodityPage, page('当下的贴'))
  await patient.taps('艾灸贴敷')
  await patient.sees('当下的贴')
  // The first goods stand right below the categories, and those below the title.
  const { y = 0 } = (await patient.page.getByText('艾灸贴敷').boundingBox()) ?? {}
  expect(y).toBeLessThan(100)
  // Longer than the delay of 2000 ms, so the slow reply has had its chance to replace the list.
  await patient.page.waitForTimeout(2200)
  await patient.seesNo('迟来的膏')

  // Only this one reply fails, so the retry gets the clinic's ordinary goods.
  await clinic.next(mallApi.getCommodityPage, { status: 0 })
  await patient.taps('滋补膏方')
  await patient.taps('点击重试')
  await patient.sees(/阿胶/)
})

journey(
  'the mall can be asked for again, and belongs to whoever is logged in',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await clinic.next(mallApi.homePage, { status: 0 })
    await patient.open(tab)
    await patient.taps('点击重试')
    await patient.taps('关闭')
    await patient.sees('节气送礼')

    await clinic.state({ accounts: { partner: { personId: '20001', rightTypeIds: ['ALI_YI_YUAN_TANG'] } } })
    // The login expires on a tap inside the mall, and the account chosen next is another one, so
    // the mall has to change owners without being opened anew.
    await clinic.next(mallApi.getCommodityPage, { code: -1, message: '登录已过期' })
    await patient.taps('艾灸贴敷')
    await patient.taps('去登录')
    await patient.phone(phone => phone.set({ account: 'partner' }))
    await patient.taps('同意协议')
    await patient.taps('微信账号登录')
    await patient.taps('允许')
    await patient.sees('顺丰送货到家')
    const asked = async () => (await clinic.requests(mallApi.cedarGetCommodityPage))[0]?.query
    await expect.poll(asked).toMatchObject({ pageNo: '1', pageSize: '20', blockNotOnSale: 'true' })
    await expect.poll(async () => (await clinic.requests(mallApi.cedarHomePage)).length).toBe(1)
  },
)

journey(
  'another offer follows the one that has ended, also with the same time',
  async ({ patient, clinic }) => {
    await patient.remembers({ SHOP_ACTIVE_DAY: today() })
    const offer = { countDownSeconds: '1', items: [goods('足浴包')] }
    // Six replies run for one second each, and the nine after them are over already. The items
    // stay the same, so neither content nor time tells one offer from the next.
    await clinic.next(mallApi.getCommodityCard, { data: offer, times: 6 })
    await clinic.next(mallApi.getCommodityCard, { data: { ...offer, countDownSeconds: '0' }, times: 9 })
    await patient.open(tab)
    const offers = async () =>
      (await clinic.requests(mallApi.getCommodityCard)).filter(
        ({ query }) => query.categoryId === GOODS_BOX.lowPrice,
      )
    await expect.poll(async () => (await offers()).length, { timeout: 15_000 }).toBe(5)
    await patient.page.waitForTimeout(2500)
    // Once an offer has come that is over, the count has to stand still: 2500 ms would be enough
    // for two more rounds of one second.
    expect(await offers()).toHaveLength(5)
  },
)
