/*
 * Reads prescriptions, buys what they prescribe and pays an extra fee, and checks what the pages
 * say when there is nothing to show. The diagnosisId, extraOrderId or orderId in the query decides
 * what is opened, and `clinic` changes the stored data or a reply before the page asks for it.
 */
import { extraFeesApi } from '@/server/endpoints/extraFees'
import { registrationOrdersApi } from '@/server/endpoints/registrationOrders'
import { expect, journey } from './journey'

journey('a plan is read before it is bought, prescription by prescription', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/index', { diagnosisId: 'dx2' })
  await patient.taps('查看处方')
  await patient.sees('不寐；心脾两虚证')
  await patient.taps('处方2 胃脘痛')
  await patient.sees('胃脘痛；肝胃不和证')
  await patient.taps('去购药')
  await patient.arrivesAt('pages/order/medicine/index', { diagnosisId: 'dx2' })
  await patient.sees('去支付')
})

journey('a prescription is explained to whoever consents', async ({ patient, clinic }) => {
  // Has to be set before the page opens, which shows the notice for an expired prescription
  // instead of asking for consent.
  await clinic.state({ prescriptions: { dx3: { expired: true } } })
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/diagnosis', { diagnosisId: 'dx3' })
  await patient.sees('我知道了')
  await patient.open('pages/order/medicine/diagnosis', { diagnosisId: 'dx1' })
  await patient.taps('确认并同意')
  await patient.taps('确认')
  await patient.taps('展开全部')
  await patient.sees('炙甘草6g')
  await patient.taps('划价取药')
  await patient.arrivesAt('pages/order/medicine/index', { diagnosisId: 'dx1' })
})

journey('an extra fee is paid once, however late the clinic hears of it', async ({ patient, clinic }) => {
  const { payExtra } = extraFeesApi
  await clinic.state({ extraFees: { x1: { checksDue: 9 } } })
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/purchaseMedicinePay', { extraOrderId: 'x1' })
  await patient.taps('去支付')
  await patient.taps('微信支付')
  await patient.taps('确认支付')
  await patient.sees('支付成功')
  // Asking for the result again must not pay again. The button goes once the result is known.
  await patient.taps('查看支付结果')
  await patient.seesNo('查看支付结果')
  const calls = await clinic.requests(payExtra)
  // Compares the whole path, so that a request whose path merely resembles payExtra doesn't count
  // as a second payment.
  expect(calls.filter(({ path }) => path === payExtra)).toHaveLength(1)
})

journey('a link to somebody else’s prescription tells nothing of it, and leads home', async ({ patient }) => {
  await patient.isLoggedIn('anna')
  await patient.open('pages/order/medicine/diagnosis', { diagnosisId: 'dx1' })
  await patient.sees('处方不存在')
  // count() doesn't wait, so this has to follow the sees above. Neither the diagnosis, the name
  // nor a retry may show.
  expect(await patient.page.getByText(/点击重试|不寐|林淑芬/).count()).toBe(0)
  // The page says it: no toast does so again.
  await expect.poll(() => patient.page.getByText('处方不存在').count(), { timeout: 1000 }).toBe(1)
  await patient.taps('返回首页')
  await patient.arrivesAt('pages/index/index')
})

journey('an order that isn’t there is none, and its page leads on', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await clinic.next(registrationOrdersApi.getAppointmentOrderDetail, { data: null })
  await patient.open('pages/appointment/order', { orderId: 'g1' })
  await patient.sees('暂无数据')
  // An answer without data is no failure, so the page offers neither an error nor a retry.
  await expect.poll(() => patient.page.getByText(/点击重试|请求失败/).count(), { timeout: 1000 }).toBe(0)
  await patient.taps('返回首页')
  await patient.arrivesAt('pages/index/index')
})
