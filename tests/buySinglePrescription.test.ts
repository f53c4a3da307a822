/*
 * Buys a single prescription on the older order page, where the patient consents to the
 * prescription before a price is shown. The journeys change drug form, means of payment or
 * pharmacy, and let the clinic refuse or reprice between two taps. Requests to herbChoose fetch
 * the price of a choice, and those to herbOrderPay start a payment, so counting the latter shows
 * whether somebody could have paid twice.
 */
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { expect, journey } from './journey'

journey(
  'buys a prescription on the older page: each choice priced, one order, paid once',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/order/medicine/index', { diagnosisId: 'single-visit' })
    await patient.taps('确认并同意')
    await patient.taps('确认')
    await patient.sees('187.86')
    await patient.taps('配方颗粒')
    await patient.sees('260.61')
    // Also when the phone ends the app.
    await patient.page.reload()
    await patient.sees('260.61')

    await patient.taps('去支付')
    await patient.sees('（本单已包邮）')
    await patient.taps('确认')
    await patient.taps('微信支付')
    await patient.taps('取消支付')
    await patient.sees('支付取消')

    await patient.taps('去支付')
    await patient.taps('确认')
    await patient.taps('支付宝支付')
    await patient.taps('确认支付')
    await patient.arrivesAt('pages/order/medicine/orderDetail', { orderId: '70001' })
    // One request belongs to each means of payment, the cancelled 微信支付 and then 支付宝支付. Both lead
    // to the same order, 70001.
    await expect.poll(() => clinic.requests(singlePurchaseApi.herbOrderPay)).toHaveLength(2)
  },
)

journey('nobody pays twice, nor another price than they have seen', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/indexOld', { diagnosisId: 'single-plain' })
  await patient.taps('确认并同意')
  await patient.taps('确认')
  await patient.sees('187.86')
  // The coupon has meanwhile been used for something else.
  await clinic.state({ coupons: { c202: { used: true } } })
  // The same three taps are needed twice, once for the outdated price and once for the new one.
  const buy = async () => {
    await patient.taps('去支付')
    await patient.taps('确认')
    await patient.taps('微信支付')
  }
  await buy()
  await patient.sees('价格有更新，请确认后再支付')
  // Without the coupon the price rises by 9.89, from 187.86 to 197.75, and the patient must see it
  // before paying.
  await patient.sees('197.75')

  // The money is taken, but the phone never hears of it, and the clinic does so late.
  await clinic.state({ lateHerbPayments: { checks: 2 } })
  await buy()
  await patient.paysUnheard()
  await patient.arrivesAt('pages/order/medicine/orderDetail', { orderId: '70001' })
  // Two purchases were begun but a single payment was requested, so the outdated price was stopped
  // before it reached the clinic.
  expect(await clinic.requests(singlePurchaseApi.herbOrderPay)).toHaveLength(1)
})

journey('says after the consent what the pharmacy lacks, and finds another way', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/indexOld', { diagnosisId: 'single-150005' })
  await patient.sees('确认处方信息')
  // What the pharmacy lacks is held back until the patient has agreed to the prescription.
  await patient.seesNo('送不到您的地址')
  await patient.taps('确认并同意')
  await patient.taps('确认')
  await patient.taps('更换药房-仍为代煎')
  await patient.sees('代煎饮片-内服')
  await patient.taps('去支付')
  await patient.sees('杏林堂药房')
})

journey('a drug form that the clinic refuses is not asked for again', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/indexOld', { diagnosisId: 'single-plain' })
  await patient.taps('确认并同意')
  await patient.taps('确认')
  await patient.sees('187.86')
  const [{ query }] = await clinic.requests(singlePurchaseApi.herbChoose)
  expect(query).not.toHaveProperty('selectedAddressId')

  // A prepared answer serves one request, so the refusal is set up anew before each attempt.
  const refuses = () =>
    clinic.next(singlePurchaseApi.herbChoose, { code: 50006, message: '医生选择的药房已下线' })
  await refuses()
  await patient.taps('配方颗粒')
  await patient.taps('咨询医生')
  await patient.arrivesAt('pages/inquiry/chat')
  await patient.open('pages/order/medicine/indexOld', { diagnosisId: 'single-plain' })
  // The former price returns on reopening, so the refused form was not kept as the patient's
  // choice.
  await patient.sees('187.86')

  await refuses()
  await patient.taps('配方颗粒')
  await patient.sees('咨询医生')
  // Going back doesn't settle the refusal. 重新选择 still has to be tapped before the old choice and
  // its price return.
  await patient.page.goBack()
  await patient.taps('重新选择')
  await patient.sees('187.86')
  await patient.sees('去支付')
})
