/*
 * Orders medicine on pages/order/medicine/index and checks that price, order and payment stay in
 * step while the patient changes their mind. The journeys vary drug form, number of copies,
 * remark, courier, address and payer. Most first bend the clinic's state or its next getHerbData
 * answer, then tap through to the payment. What was ordered is read from the bodies of the
 * herbOrderPay requests, so the screen and the clinic are compared rather than the screen alone.
 */
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { expect, journey } from './journey'

journey(
  'prices each choice, orders once and leads from the payment to the order',
  async ({ patient, clinic }) => {
    // The clinic learns of the payment late, so the page must not take the first check for a final
    // no.
    await clinic.state({ lateHerbPayments: { checks: 1 } })
    await patient.isLoggedIn()
    await patient.open('pages/order/medicine/index', { diagnosisId: 'dx2' })
    await patient.sees('处方二')
    await patient.sees('¥ 272.56')

    // Another form is priced by the clinic, and nothing else is ordered than what is in sight.
    await patient.taps('更换')
    await patient.taps('颗粒')
    await patient.taps('确认')
    await patient.sees('¥ 345.31')
    await patient.taps('去支付')
    await patient.taps('确认并支付')
    await patient.taps('同意并支付')
    await patient.taps('取消支付')
    await patient.sees('支付取消')

    await patient.taps('去支付')
    await patient.taps('确认并支付')
    await patient.taps('确认支付')
    await patient.arrivesAt('pages/order/medicine/orderDetail', { orderId: '70001' })
    await patient.sees('待药师审方')
    await patient.sees('处方2 胃脘痛')
    const orders = await clinic.requests(herbPurchaseApi.herbOrderPay)
    // Both attempts carry the price of the granules, 345.31, and not the 272.56 shown at first.
    // The cancelled payment changes nothing about the sum, and the order that is reached has the
    // first number, 70001.
    expect(
      orders.map(({ body }) => (body as { totalFee: { totalMoney: string } }).totalFee.totalMoney),
    ).toEqual(['345.31', '345.31'])

    // The coupon comes back with the money.
    const coupon = '购药95折券'
    await patient.open('pages/personal/couponList')
    await patient.sees('购药满减券')
    // The absence of a coupon means something only once the list has loaded, hence the wait for
    // another coupon just before.
    expect(await patient.page.getByText(coupon).count()).toBe(0)
    await clinic.state({ herbParcels: { 70001: { stage: '已退款' } } })
    await patient.open('pages/personal/couponList')
    await patient.sees(coupon)
  },
)

journey(
  'sells as many copies as the clinic allows, and tells the pharmacy what the patient wants',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/order/medicine/index', { diagnosisId: 'dx1' })
    await patient.taps('无备注')
    await patient.fills('点此填写订单备注', '请磨细一些')
    await patient.taps('确认')
    await patient.sees('请磨细一些')
    // The remark is stored a little after it is shown. A reload before that would lose it and make
    // the next step fail by chance.
    await patient.page.waitForFunction(() =>
      localStorage['qinghe.herbBaseInfoParams']?.includes('请磨细一些'),
    )
    // The phone ends the app.
    await patient.page.reload()
    await patient.sees('请磨细一些')
    await patient.fills('份数', '9')
    await patient.sees('医生设置您最多可买3份，请修改')
    // Nine copies exceed the limit of three and are not taken over, so the payment asks for a
    // number instead of going on.
    await patient.taps('去支付')
    await patient.sees('请您设置购买份数')

    // The second number is typed before the first has its price.
    await clinic.next(herbPurchaseApi.getHerbData, { delay: 1500 })
    // The wait begins before the number is typed, or the request could be gone before anyone
    // listens.
    const first = patient.page.waitForRequest(new RegExp(herbPurchaseApi.getHerbData))
    await patient.fills('份数', '2')
    await first
    // The price for two copies is held back for 1500 ms, so its late answer must not overwrite the
    // three typed here. The order below has to say 3.
    await patient.fills('份数', '3')
    await patient.taps('去支付')
    await patient.taps('确认并支付')
    await patient.sees('同意并支付')
    const [{ body }] = await clinic.requests(herbPurchaseApi.herbOrderPay)
    expect(body).toMatchObject({ diagnosisList: [{ numberOfCopies: 3, remark: '请磨细一些' }] })
  },
)

journey('says why a plan can not be bought, and takes the answer along', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/index', { diagnosisId: 'BY_OTHER_PERSON_DIAGNOSIS_NAME' })
  await patient.taps('继续购买')
  await patient.seesNo('该处方的就诊人不是您，是否继续购买？')
  await patient.taps('去支付')
  await patient.sees('确认处方及病情信息')
})

journey(
  'asks for the drug form that is wanted, and for the place on the map that a courier needs',
  async ({ patient, clinic }) => {
    // Without a longitude the address has no place on the map. That is enough for 顺丰速运 but not for
    // 闪送, which sends the patient to complete it.
    await clinic.state({ addresses: { a1002: { longitude: '' } } })
    await patient.isLoggedIn()
    await patient.open('pages/order/medicine/index', { diagnosisId: 'formOpen' })
    await patient.taps('去支付')
    await patient.taps('饮片·代煎')
    await patient.taps('确认')
    await patient.taps('顺丰速运')
    await patient.taps('闪送')
    await patient.taps('去完善')
    await patient.taps('阳光花园')
    await patient.taps('完成')
    await patient.sees('闪送')
    await patient.taps('去支付')
    await patient.sees('确认处方及病情信息')
    const [{ body }] = await clinic.requests(herbPurchaseApi.herbOrderPay)
    expect(body).toMatchObject({ diagnosisList: [{ drugTypeId: 'decocted', postCompany: 'newshansong' }] })
  },
)

journey('asks for the price of the way to a new address until it is known', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/index', { diagnosisId: 'dx1' })
  await patient.taps('林淑芬 13810012345')
  await clinic.next(herbPurchaseApi.getHerbData, { status: 0 })
  await patient.taps('周明远')
  await patient.sees('周明远 13910012346')
  await patient.sees('请求失败,请稍后再试')

  await patient.taps('去支付')
  // The three requests are the opening of the page, the new address that failed, and the repeat
  // caused by 去支付. As that tap was spent on the price, nothing is ordered until the next one.
  await expect.poll(() => clinic.requests(herbPurchaseApi.getHerbData)).toHaveLength(3)
  expect(await clinic.requests(herbPurchaseApi.herbOrderPay)).toEqual([])
  await patient.taps('去支付')
  await patient.sees('确认处方及病情信息')
})

journey(
  'nobody reads that medicine can not be bought which a friend has paid',
  async ({ patient, clinic }) => {
    await clinic.state({ lateHerbPayments: { checks: 2 } })
    await patient.isLoggedIn()
    await patient.open('pages/order/medicine/index', { diagnosisId: 'dx1' })
    await patient.taps('支付方式')
    await patient.taps('找人代付')
    await patient.taps('去支付')
    await patient.taps('阅读并同意')
    await patient.taps('确认并支付')
    await patient.sees('发送给朋友')
    // This is what the friend's payment leaves behind: a paid order, and a prescription that
    // points to it and can't be bought again.
    await clinic.state({
      herbOrders: { 70001: { paidAt: Date.now() } },
      prescriptions: { dx1: { orderId: '70001' } },
    })
    // Listening starts before the way back, because the return itself sets off the check whose
    // answer is awaited.
    const asked = patient.nextAnswer(herbPurchaseApi.checkOrderPaid)
    await patient.page.evaluate(() => history.back())
    await asked
    // The watch for the denial starts before the tap, so that even a brief notice is caught. If
    // the text never shows, the rejection is turned into undefined and doesn't fail the journey.
    const denial = patient.sees('该处方只能购买一次').then(
      () => 'denied',
      () => undefined,
    )
    await patient.taps('去支付')
    const order = patient.arrivesAt('pages/order/medicine/orderDetail', { orderId: '70001' })
    // Seeing the denial first yields 'denied' and fails here. Reaching the order first yields
    // undefined, which is the wanted end.
    expect(await Promise.race([order, denial])).toBeUndefined()
  },
)
