/*
 * Checks that neither haste nor a slow line leads a patient astray. Slowness comes from routes
 * that hang, fail or are let go on command, and from delays queued at the clinic. Haste comes from
 * double taps, and from clicks sent inside the page a moment apart. openPages shows which pages
 * lie on one another, so a journey can tell whether a tap or a step back changed more than it
 * should.
 */
import { setTimeout as pause } from 'node:timers/promises'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { couponsApi } from '@/server/endpoints/coupons'
import { reservationsApi } from '@/server/endpoints/reservations'
import { expect, journey, type Patient } from './journey'
import { touchTwice } from './touch'

const doctor = 'pages/doctorDetail/newDoctorDetail'
/**
 * Yields the routes in document order, with the pages beneath the top one included.
 */
const openPages = ({ page }: Patient) =>
  page.locator('.page').evaluateAll(pages => pages.map(page => page.getAttribute('data-route')))

journey('a patient turns back from a page that a slow line holds up', async ({ patient }) => {
  const { page } = patient
  await patient.open('pages/common/noResult')
  await patient.sees('找不到该医生')
  // A handler that neither continues nor aborts leaves the request hanging, so the code of this
  // page does not arrive during the journey.
  await page.route(/department-.*\.js$/, () => {})
  await patient.follows('pages/home/search/department')
  await page.getByLabel('正在打开').waitFor({ state: 'attached' })
  // history.back() returns at once, whereas page.goBack() would wait for a navigation.
  await page.evaluate(() => history.back())
  await patient.arrivesAt('pages/common/noResult')

  // The line that hangs holds up nothing else.
  await patient.follows(doctor, { doctorId: 'd1' })
  await patient.sees('陈静怡')
  // The page that was given up must not be in the list, although its code is still being waited
  // for.
  expect(await openPages(patient)).toEqual(['pages/common/noResult', doctor])
})

journey('a page whose code a broken line kept away opens with the next tap', async ({ patient }) => {
  const { page } = patient
  await patient.open('pages/common/noResult')
  await patient.sees('找不到该医生')
  const code = /(newDoctorDetail|shared)-.*\.js$/
  await page.route(code, route => route.abort())
  await patient.follows(doctor, { doctorId: 'd1' })
  await patient.sees('请求失败,请稍后再试')
  // The line works again, but the page is not reloaded. The next tap has to ask for the code anew
  // instead of repeating the earlier failure.
  await page.unroute(code)
  await patient.follows(doctor, { doctorId: 'd1' })
  await patient.sees('陈静怡')
})

journey('a question that hangs on its way holds up nobody who asks again', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(doctor, { doctorId: 'd1' })
  await patient.taps('图文问诊')
  await patient.taps('林淑芬')
  // The delay is for one request, so the second question is answered promptly and must not queue
  // behind the first.
  await clinic.next(reservationsApi.getDPConsultStatusDetail, { delay: 30_000 })
  await patient.taps('下一步')
  await patient.page.evaluate(() => history.back())
  await patient.seesNo('下一步')
  await patient.taps('图文问诊')
  await patient.taps('林淑芬')
  await patient.taps('下一步')
  await patient.sees('实付')
})

journey('whoever chooses another doctor while the first is slow gets the other', async ({ patient }) => {
  const { page } = patient
  const answers: (() => Promise<void>)[] = []
  // Each request is held, and a way to let it go is kept in the order of the taps. The test
  // thereby decides when each answer comes.
  await page.route(/openDoctorMeeting/, route => void answers.push(() => route.continue()))
  await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
  await patient.open('pages/meet/doctorList')
  for (const place of [0, 1]) {
    await page.getByRole('article').nth(place).getByText('预约挂号').tap()
    // Waiting until the request is held keeps answers[0] for the first doctor and answers[1] for
    // the second.
    await expect.poll(() => answers.length).toBe(place + 1)
  }
  const reply = page.waitForResponse(/openDoctorMeeting/)
  // The first doctor's answer arrives while the second is still pending. It must not open a page,
  // since the patient has chosen anew.
  await answers[0]()
  await reply
  await answers[1]()
  await patient.arrivesAt('pages/meet/meet', { doctorId: 'studio' })
})

journey('a hasty finger on the way back leaves one page', async ({ patient }) => {
  const { page } = patient
  await patient.open('pages/common/noResult')
  for (const doctorId of ['d1', 'd2']) {
    await patient.follows(doctor, { doctorId })
    await patient.arrivesAt(doctor, { doctorId })
    // Two pages after d1 and three after d2. Counting before going on keeps one opening from
    // running into the next.
    await expect.poll(() => openPages(patient)).toHaveLength(doctorId === 'd1' ? 2 : 3)
  }
  const arrow = page.getByLabel('返回').last()
  // A trial run makes the checks of a tap without tapping, so it waits until the arrow has come to
  // rest.
  await arrow.tap({ trial: true })
  // Both taps are made inside the page, because the way from the test to the browser could stretch
  // the 50 ms between them.
  await arrow.evaluate(async arrow => {
    const { x, y, width, height } = arrow.getBoundingClientRect()
    const tap = () => {
      // Looked up anew for each tap: a finger meets whatever lies on top at that moment, which
      // need not be the arrow any more.
      const target = document.elementFromPoint(x + width / 2, y + height / 2)
      target?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
    }
    tap()
    await new Promise(resolve => setTimeout(resolve, 50))
    tap()
  })
  // Three pages less one. Had the second tap counted as well, d1 would be closed too.
  await expect.poll(() => openPages(patient)).toHaveLength(2)
  await patient.arrivesAt(doctor, { doctorId: 'd1' })
})

journey('a hasty finger meets nothing in a sheet that is closing', async ({ patient }) => {
  const { page } = patient
  await patient.open(doctor, { doctorId: 'd1' })
  await patient.taps('图文问诊')
  const login = page.getByText('微信账号登录')
  await login.tap({ trial: true })
  await login.evaluate(async login => {
    // Closing from inside the page keeps the next click within 50 ms, before the sheet has had
    // time to go.
    document.querySelector<HTMLElement>('[role=dialog] [aria-label=关闭]')?.click()
    await new Promise(resolve => setTimeout(resolve, 50))
    // Measured after the pause, since the sheet may have moved meanwhile.
    const { x, y, width, height } = login.getBoundingClientRect()
    const target = document.elementFromPoint(x + width / 2, y + height / 2)
    target?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
  })
  await patient.seesNo('Hi，欢迎登录青禾中医')
  // Tapping the login without ticking the terms brings up this message, so its absence shows that
  // the tap did not get through.
  expect(await page.getByText('请先勾选用户协议及隐私政策').count()).toBe(0)
})

journey('the way back closes what lies over a page before it leaves the page', async ({ patient }) => {
  const { page } = patient
  await patient.isLoggedIn()
  await patient.open('pages/common/noResult')
  await patient.sees('找不到该医生')
  await patient.follows(doctor, { doctorId: 'd1' })
  await patient.taps('图文问诊')
  await patient.taps('林淑芬')
  await patient.taps('下一步')
  await page.getByText(/^-￥\d/).tap()
  await patient.sees('使用规则')

  // Each step back takes one layer away: first the coupon's rules, then the payment sheet, and
  // with the third the doctor's page itself.
  await page.evaluate(() => history.back())
  await patient.seesNo('使用规则')
  await patient.sees('确认支付')
  await page.evaluate(() => history.back())
  await patient.seesNo('确认支付')
  await patient.arrivesAt(doctor)
  await page.evaluate(() => history.back())
  await patient.arrivesAt('pages/common/noResult')
})

journey('the browser leaves the lowest page only when nothing lies over it', async ({ patient }) => {
  const { page } = patient
  await patient.open('pages/common/noResult')
  await patient.sees('找不到该医生')
  await patient.follows(doctor, { doctorId: 'd1' })
  await patient.sees('陈静怡')
  // The reload drops what the app held in memory, yet the page beneath must still be reached by
  // going back.
  await page.reload()

  await patient.taps('图文问诊')
  await patient.sees('Hi，欢迎登录青禾中医')
  // The first step back closes the sheet, the second leads to the page beneath, and the third
  // leaves the app for the blank page the browser began with.
  await page.goBack()
  await patient.seesNo('Hi，欢迎登录青禾中医')
  await patient.arrivesAt(doctor)
  await page.goBack()
  await patient.sees('找不到该医生')
  await page.goBack()
  expect(page.url()).toBe('about:blank')
})

journey('a hand that taps twice opens, chooses and pays nothing unread', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/indexOld', { diagnosisId: 'single-visit' })
  await patient.taps('确认并同意')
  await patient.tapsTwice('确认')
  await patient.sees('187.86')
  // The second tap must not confirm the notice that the first one opens, or it would be gone
  // unread.
  await patient.tapsTwice('去支付')
  await patient.sees('（本单已包邮）')
  await patient.tapsTwice('确认', 550)
  await patient.sees('支付宝支付')
  await patient.tapsTwice('微信支付')
  await patient.tapsTwice('取消支付')
  await patient.sees('支付取消')
  await patient.sees('187.86')

  // The order is paid but its form is still due, and both histories of the patient are emptied, so
  // the form has two questions to ask.
  const order = { orderId: 'c1', doctorId: 'd1', orderType: 'charge', status: 'paid', formDue: true }
  await clinic.state({
    consultOrders: { c1: { ...order, personId: '10001', patientId: 'p1001' } },
    patients: { p1001: { anamnesis: '', allergicHistory: '' } },
  })
  await patient.open('pages/consult/patientInfo', { orderId: 'c1' })
  await patient.fills('请填写病情描述', '入睡困难三个多月，夜里常醒')
  await patient.tapsTwice('继续')
  await clinic.next(consultFormApi.updatePatientInquiryInfo, { delay: 700 })
  await patient.tapsTwice('没有', 1000)
  await patient.sees('是否有过敏史')
  // The first tap answered the anamnesis with 无. Had the second counted too, the allergies, which
  // are asked next, would hold 无 instead of the empty string.
  expect(await clinic.state({})).toMatchObject({
    patients: { p1001: { anamnesis: '无', allergicHistory: '' } },
  })
})

journey(
  'a second tap scolds nobody, closes no picture and takes no other coupon',
  async ({ patient, clinic }) => {
    const { page } = patient
    await patient.isLoggedIn()
    await patient.open('pages/inquiry/newTriage')
    await patient.taps('允许')
    await patient.fills('点此输入内容', '夜里常醒')
    await patient.tapsTwice('发送')
    await patient.sees('夜里常醒')
    // The field is empty after sending, so a second sending would bring up this reminder.
    expect(await page.getByText('请输入内容').count()).toBe(0)

    await patient.open('pages/doctorPackage/companyIntroduce')
    await touchTwice(page.locator('figure button').first(), 420)
    // The preview tells one touch from two before it closes, and closes slowly.
    await pause(800)
    // The picture is still open after the pause, so the second touch was not taken for the one
    // that closes it.
    await page.locator('.van-image-preview').waitFor()

    const order = { orderType: 'charge', doctorId: 'd1', orderPrice: '100', couponId: 'c101' }
    await patient.open('pages/personal/chooseCoupon', order)
    await patient.taps('陈静怡医生复诊券')
    await patient.sees('已选1张，可优惠￥15')
    await clinic.next(couponsApi.checkCouponStatus, { code: 40021, message: '优惠券已被使用', delay: 400 })
    await patient.tapsTwice('确认', 700)
    // The refused coupon of ￥15 gives way to another of ￥20. The second tap must not confirm that
    // one before the patient has seen it.
    await patient.sees('已选1张，可优惠￥20')
    // Leaves time for a wrongly accepted tap to close the page, as the check below would otherwise
    // pass too early.
    await pause(500)
    await patient.arrivesAt('pages/personal/chooseCoupon')
  },
)

journey('quick taps on two tabs open the second', async ({ patient }) => {
  const { page } = patient
  await patient.isLoggedIn()
  await patient.remembers({ acceptAgreement: true, userAgreementVersion: 1, LOCATION_ACCESS_STATUS: 0 })
  await patient.open('pages/tabbar/personal')
  await patient.sees('我的患者')
  // Both places are measured beforehand, so that no search for an element comes between the two
  // taps.
  const places = await Promise.all(
    ['消息', '首页'].map(name => page.locator('nav').getByText(name, { exact: true }).boundingBox()),
  )
  // The box gives its upper left corner, and five pixels in each direction put the tap inside it.
  for (const place of places) await page.touchscreen.tap(place!.x + 5, place!.y + 5)
  await patient.arrivesAt('pages/index/index')
})

journey('quick taps on what stays in its place all count', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/index', { diagnosisId: 'dx1' })
  // These buttons stay where they are, so both taps are meant: from 1 to 3, and then back to 1.
  await patient.tapsTwice('增加', 100)
  await expect.poll(() => patient.page.getByLabel('份数').inputValue()).toBe('3')
  await patient.tapsTwice('减少', 100)
  await expect.poll(() => patient.page.getByLabel('份数').inputValue()).toBe('1')
})

journey.for([
  ['pages/questionnaire/index', { actQuestionBaseId: 'q1' }, '共3个问题'],
  ['pages/doctorDetail/patientEduDetail', { doctorId: 'd1', id: 'a-d1-0' }, '医生推荐了一篇文章'],
] as const)('nothing on %s moves when its picture comes', async ([route, query, words], { patient }) => {
  const { page } = patient
  let come = () => {}
  const isDue = new Promise<void>(resolve => (come = resolve))
  // Just the pictures are held. The rest of the page loads, so the heading can be measured without
  // them.
  await page.route(/_pictures\/(banner|cover)/, picture => isDue.then(() => picture.continue()))
  await patient.isLoggedIn()
  await patient.open(route, query)
  await patient.sees(words)
  const text = page.locator('h3').first()
  const place = await text.boundingBox()
  come()
  // decode() settles once the picture is loaded and ready to be drawn, so the second measurement
  // is made with it in the page.
  await page
    .locator('img[src*="/banner/"], img[src*="/cover/"]')
    .evaluate((picture: HTMLImageElement) => picture.decode())
  expect(await text.boundingBox()).toEqual(place)
})
