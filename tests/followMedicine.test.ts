/*
 * Follows two herb orders on their detail page, one sent in two batches and one on its way to the
 * patient. The first journey acts on the order and ends by comparing the addresses of the batches.
 * The second moves the parcel on through the clinic's state, and checks what the page shows after
 * each change.
 */
import { herbOrdersApi } from '@/server/endpoints/herbOrders'
import { expect, journey } from './journey'

const page = 'pages/order/medicine/orderDetail'

journey('a large order is divided, hurried and sent elsewhere', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(page, { orderId: '60002' })
  await patient.taps('确认分批')
  await patient.sees('您已选择分批发货')

  await patient.taps('加急调配')
  await patient.taps('确定')
  await patient.sees('药房准备药品中')
  await patient.page.getByRole('button', { name: '加急调配', disabled: true }).waitFor()
  await expect.poll(() => clinic.requests(herbOrdersApi.deliver)).toHaveLength(2)

  await patient.taps('更多')
  await patient.taps('修改地址')
  // The new address is for the second batch alone, which is why the first must still show 林淑芬 at
  // the end.
  await patient.page.getByRole('radio', { name: '第二批' }).tap()
  await patient.taps('前去修改')
  await patient.taps('周明远')
  await patient.taps('确认修改')
  await patient.arrivesAt(page, { orderId: '60002' })
  await patient.taps('第二批')
  await patient.sees('周明远 13910012346')
  await patient.taps('第一批')
  await patient.sees('林淑芬 13810012345')
})

journey('an order is followed until it has arrived', async ({ patient, clinic }) => {
  await clinic.state({ herbParcels: { 60001: { stage: '配送中' } } })
  await patient.isLoggedIn()
  await patient.open(page, { orderId: '60001' })
  await patient.sees('药品配送中')
  // The late answer for one prescription doesn't take the place of the next.
  await clinic.next(herbOrdersApi.getNewOrderDetail, { delay: 800 })
  // Listening starts before the taps, so that no answer slips by unheard. 处方2 meets the delay, and
  // 处方1 is chosen while it is pending.
  const late = patient.nextAnswer(herbOrdersApi.getNewOrderDetail)
  await patient.taps('处方2 胃脘痛')
  await patient.taps('处方1 不寐')
  await late
  await patient.sees('药品配送中')

  await clinic.state({ herbParcels: { 60001: { stage: '已签收' } } })
  // The parcel changed without the page taking part, so the prescription is tapped again to have
  // it fetched anew.
  await patient.taps('处方1 不寐')
  await patient.sees('药品已签收')
  await patient.taps('物流详情')
  await patient.sees('药品已签收，祝您早日康复')
})
