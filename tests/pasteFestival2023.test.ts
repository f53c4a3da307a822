/*
 * Plays patients in a real browser page through two parts of a paste campaign: the page that hands
 * out coupons and the page that takes a deposit. The steps go by the texts on the screen, while
 * the clinic's side sets its state beforehand, prepares single replies and tells which requests it
 * received. A prepared reply has to stand before the step that sends the request, so the order of
 * these lines matters. Results are checked on the screen, in the clinic's state and in the queries
 * it was asked.
 */
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { pasteDepositsApi } from '@/server/endpoints/pasteDeposits'
import { pasteFestival2023Api } from '@/server/endpoints/pasteFestival2023'
import { expect, journey } from './journey'

journey(
  'a newcomer receives the festival’s coupons after telling their number, and consults for less',
  async ({ patient, clinic }) => {
    await patient.open('pages/active/gaofang')
    await patient.phone(phone => phone.set({ account: 'anna', payment: 'success' }))
    await patient.taps('立即领取')
    await patient.taps('同意协议')
    await patient.taps('微信账号登录')
    await patient.taps('允许')
    await patient.seesNo('微信账号登录')
    // The same button is tapped three times: the first tap led to the login, this one leads to the
    // form for the number, and the one after saving brings the coupons.
    await patient.taps('立即领取')
    await patient.arrivesAt('pages/personal/perfectInformation', { from: 'gaofang' })
    await patient.fills('请填写手机号', '13700137000')
    await patient.taps('获取验证码')
    await patient.typesCode()
    await patient.taps('我已阅读并同意')
    await patient.taps('保存')
    await patient.arrivesAt('pages/active/gaofang')
    await patient.taps('立即领取')
    await patient.sees('领取成功')
    await patient.taps('去使用')
    // The account name set on the phone comes back in the coupon's key; other coupons may lie
    // beside it, as only a part is matched.
    expect(await clinic.state({})).toMatchObject({ coupons: { 'paste23-anna-2': { off: 200 } } })

    await patient.taps('妇科')
    await patient.taps('去问诊')
    await patient.sees(/^实付/)
    // The activity has to travel from the festival page through the doctor's button to the request
    // for the price.
    const [asked] = await clinic.requests(consultOrdersApi.getBuyConsultPageInfo)
    expect(asked.query).toMatchObject({ activityId: '96' })
  },
)

journey('a department whose doctors do not come shows none of another', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/active/gaofang')
  await patient.taps('关闭')
  await patient.sees('去问诊')
  // Prepared before the tap, because the tap asks for the doctors. If the list of the department
  // shown before stayed, its doctors would stand under the wrong heading.
  await clinic.next(pasteFestival2023Api.getDoctorList, { status: 0 })
  await patient.taps('妇科')
  await patient.sees('点击重试')
  await patient.seesNo('去问诊')
  await patient.taps('点击重试')
  await patient.sees('去问诊')
})

journey('the introduction is found from wherever the patient has scrolled to', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/active/gaofang')
  await patient.taps('关闭')
  const title = patient.page.getByText('什么是膏方')
  for (const start of ['去问诊', '服用期间注意']) {
    await patient.page.getByText(start).last().scrollIntoViewIfNeeded()
    await patient.taps('认识膏方')
    // A precision of -1 allows less than 5 pixels of difference, so any height between 63 and 73
    // passes. Polling gives the page time to finish scrolling.
    await expect.poll(async () => (await title.boundingBox())?.y).toBeCloseTo(68, -1)
  }
})

journey('a festival that is over leads home', async ({ patient, clinic }) => {
  await clinic.state({ pasteFestival2023: { isOver: true } })
  await patient.open('pages/active/gaofang')
  await patient.sees('活动已结束')
  await patient.arrivesAt('pages/index/index')
})

journey(
  'a deposit is paid once, and is worth more, also when the clinic is slow to know of it',
  async ({ patient, clinic }) => {
    const { pasteReserveAndPay, canBuyActiveOrder } = pasteDepositsApi
    await patient.isLoggedIn()
    // The endpoint is asked when the page opens, so this refusal leaves only the retry. The reply
    // is used up by then, and the retry gets the ordinary one.
    await clinic.next(pasteReserveAndPay, { code: 40012, message: '系统繁忙' })
    await patient.open('pages/active/herbalActivity', { transfer: 1, scene: 'deposit' })
    await patient.taps('点击重试')
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.taps('立即预订')
    await patient.taps('定金200元')
    // The same endpoint is asked again after the payment. Its failure must not keep the patient
    // from going on to the doctor.
    await clinic.next(pasteReserveAndPay, { status: 500 })
    await patient.taps('立即预订 定金¥200')
    await patient.taps('找医生开方')
    await patient.sees(/^您好，我收到了您的膏方预订/)
    await patient.follows('pages/personal/couponList')
    await patient.sees('膏方定金抵扣券')

    // On another phone the page was still open.
    await clinic.next(pasteReserveAndPay, {
      data: { activityStatus: '0', doctorInfo: { doctorId: 'd1' }, pasteReserve: { reserveStatus: 0 } },
    })
    await patient.open('pages/active/herbalActivity')
    await patient.taps('立即预订')
    await patient.sees(/^您已预订过膏方/)
    await patient.taps('我知道了')
    // One question for each of the two tries: the first was allowed, the second ended in the
    // notice that a deposit exists, although the page itself had been told of none.
    expect(await clinic.requests(canBuyActiveOrder)).toHaveLength(2)
    // The clinic may find somebody else next time.
    await expect
      .poll(async () => (await clinic.requests(pasteReserveAndPay)).at(-1)?.query)
      .toMatchObject({ doctorId: 'd1' })
  },
)

journey('a login that ends while a deposit is chosen can begin again', async ({ patient, clinic }) => {
  await patient.open('pages/active/herbalActivity', { doctorId: 'd1' })
  await patient.taps('立即预订')
  for (const isFirst of [true, false]) {
    await patient.taps('同意协议')
    await patient.taps('微信账号登录')
    await patient.taps('允许')
    await patient.seesNo('微信账号登录')
    // Only the first round fails, and it does so after the login and before the tap. The login
    // must then open once more, and the second round gets as far as the choice of a deposit.
    if (isFirst) await clinic.next(pasteDepositsApi.canBuyActiveOrder, { code: -1, message: '登录已过期' })
    await patient.taps('立即预订')
  }
  await patient.sees('请选择定金')
})

journey('without any doctor for deposits the festival helps on', async ({ patient, clinic }) => {
  await clinic.state({ pasteDeposits: { hasDoctors: false } })
  await patient.open('pages/active/herbalActivity')
  await patient.arrivesAt('pages/active/gaofang')
})
