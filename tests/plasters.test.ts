/*
 * Buys plasters on the sale page, from the choice in a sheet through the questions in the chat to
 * the paid order. The other journeys stop on the way: sold out, refused by the clinic, given up by
 * the patient, not logged in, or after the campaign's end. The purchase is checked with the clinic
 * before the chat opens, so the prepared replies for that check decide whether the patient gets
 * there.
 */
import { plastersApi } from '@/server/endpoints/plasters'
import { expect, journey, type Patient } from './journey'
import { touch } from './touch'

const sale = 'pages/active/25sanfu'
/**
 * The page beneath has a button with the same text, so the search is limited to the sheet.
 */
const buyFromSheet = ({ page }: Patient) => touch(page.getByRole('dialog').getByText('立即购买'))

journey(
  'plasters are chosen within their limit, bought, and found among the orders',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open(sale, { doctorId: 'd1', activityId: 'sanfu', source: 'homeBanner' })
    await patient.sees('陈静怡医生 邀请您使用三伏贴')
    await patient.taps('请选择')
    await patient.taps('暖胃健脾三伏贴')
    await patient.taps('增加')
    await patient.taps('增加')
    const more = patient.page.getByRole('button', { name: '增加' })
    // The count starts at 1, and two taps make 3, which is the limit. The same 3 has to arrive in
    // the chat's address as the number of copies.
    expect(await more.isDisabled()).toBe(true)

    // What was chosen outlives the sheet.
    await patient.taps('关闭')
    await patient.sees('已选：暖胃健脾三伏贴')
    await patient.taps('立即购买')
    const query = {
      secretPrescId: 'plaster-stomach',
      doctorId: 'd1',
      numberOfCopies: 3,
      source: 'homeBanner',
    }
    await patient.arrivesAt('pages/secret/fakeChat', query)
    const [{ query: asked }] = await clinic.requests(plastersApi.herbPlasterBuyCheck)
    // The activity id from the page's address goes to the clinic under the name activityName.
    expect(asked).toMatchObject({ activityName: 'sanfu', secretPrescId: 'plaster-stomach', doctorId: 'd1' })

    await patient.sees('您现在是否有以下情况？')
    await patient.page.getByRole('checkbox', { name: /确认已在线下首诊/ }).tap()
    await patient.taps('我已确认以上信息')
    await patient.arrivesAt('pages/order/medicine/index')
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.sees('￥504.00')
    await patient.taps('去支付')
    await patient.taps('确认并支付')
    await patient.taps('同意并支付')
    await patient.arrivesAt('pages/order/medicine/orderDetail')

    await patient.open(sale)
    await patient.taps('订单')
    await patient.taps('暖胃健脾三伏贴')
    await patient.arrivesAt('pages/order/medicine/orderDetail')
  },
)

journey(
  'nothing is bought that the clinic no longer sells, or the patient gave up',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await clinic.state({ plasterSale: { soldOut: ['plaster-nose'] } })
    // The address names the product, so it is chosen from the start. That it is sold out shows
    // only when it is bought.
    await patient.open(sale, { secretPrescId: 'plaster-nose' })
    await patient.sees('已选：鼻敏通窍三伏贴')
    await patient.taps('立即购买')
    await patient.sees('鼻敏通窍三伏贴已售罄，请选择其他产品')
    // Here the clinic answers properly, but with a no, which gets another message than a product
    // that is sold out.
    await clinic.next(plastersApi.herbPlasterBuyCheck, { data: false })
    await patient.taps('立即购买')
    await patient.sees('该产品暂时无法购买')

    await patient.taps('已选：鼻敏通窍三伏贴')
    await patient.taps('小儿健体三伏贴')
    await clinic.next(plastersApi.herbPlasterBuyCheck, { delay: 1000 })
    // The reply takes a second, and the patient closes the sheet before it comes. Once it is there
    // the sale page must still be open: a yes to a purchase that was given up leads nowhere.
    const answer = patient.nextAnswer(plastersApi.herbPlasterBuyCheck)
    await buyFromSheet(patient)
    // The phone's own way back closes the sheet.
    await patient.page.goBack()
    await answer
    await patient.arrivesAt(sale)
    await patient.taps('立即购买')
    await patient.arrivesAt('pages/secret/fakeChat', { secretPrescId: 'plaster-child', numberOfCopies: 1 })
  },
)

journey(
  'a scanned code leads to the plasters, and all reviews open each time',
  async ({ patient, clinic }) => {
    // Only the reviews fail. The doctor's invitation is seen all the same, and the retry brings
    // the reviews back.
    await clinic.next(plastersApi.getHerbPlasterCommentList, { status: 500 })
    await patient.open(sale, { scene: 'plaster' })
    await patient.sees('陈静怡医生 邀请您使用三伏贴')
    await patient.taps('点击重试')
    // The second round shows that going back has closed the reviews properly and that they can be
    // opened again.
    for (let time = 0; time < 2; time++) {
      await patient.taps('查看全部')
      await patient.sees('第一次用，客服提醒了忌口和贴多久，很细心。')
      await patient.page.goBack()
      await patient.arrivesAt(sale)
    }

    await patient.taps('立即购买')
    await buyFromSheet(patient)
    await patient.logsIn()
    // The login interrupts the purchase but leaves the sheet open, so the same button is tapped
    // once more. The source comes from the scanned code, as the address has none.
    await buyFromSheet(patient)
    await patient.arrivesAt('pages/secret/fakeChat', {
      secretPrescId: 'plaster-cough',
      source: 'doctorPoster',
    })
  },
)

journey('a campaign that is over says so, and leads home', async ({ patient, clinic }) => {
  await clinic.state({ plasterSale: { isOver: true } })
  await patient.open(sale)
  await patient.sees('今年的三伏贴活动已结束')
  await patient.arrivesAt('pages/index/index')
})
