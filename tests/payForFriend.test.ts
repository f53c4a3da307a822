/*
 * Hands a medicine order from the patient to a friend and back: the patient chooses to let
 * somebody else pay, the friend pays from the shared page, and the patient then sees the order as
 * paid.
 */
import { journey } from './journey'

journey('lets a friend pay the medicine, and the patient know of it', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/medicine/index', { diagnosisId: 'dx1' })
  await patient.taps('支付方式')
  await patient.taps('找人代付')
  await patient.taps('去支付')
  await patient.taps('阅读并同意')
  await patient.taps('确认并支付')
  await patient.arrivesAt('pages/doctorDetail/newReplacePayment', { orderId: '70001' })
  await patient.sees('¥187.86')
  await patient.taps('发送给朋友')

  // The access value for the friend's page is read from the clinic, and only after the order has
  // been shared.
  const { payAdvances } = (await clinic.state({})) as { payAdvances: Record<string, string> }
  const order = { type: 2, orderId: '70001', access: payAdvances['70001'], payPlatform: 'wx_lite' }
  await patient.isLoggedIn('friend')
  await patient.open('pages/doctorDetail/payment', { ...order, nickName: '林淑芬' })
  await patient.sees('陈静怡医生的处方')
  await patient.taps('微信支付')
  await patient.taps('确认支付')
  await patient.sees('付款成功')

  // Without a name the login is the patient's again.
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/newReplacePayment', order)
  await patient.sees('订单已支付')
})
