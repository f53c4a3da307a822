/*
 * Covers what a patient does around herb order 60001 after buying: getting an invoice, and getting
 * help with taking the medicine. Refusals and a lost answer are mixed in among requests that
 * succeed, to check that the pages keep what was entered and end up showing what the clinic holds.
 * The steps of a journey build on each other, so their order matters.
 */
import { herbCareApi } from '@/server/endpoints/herbCare'
import { invoicesApi } from '@/server/endpoints/invoices'
import { answerLost, expect, journey } from './journey'

const orderId = '60001'

journey('an invoice is applied for, withdrawn, applied for again and seen', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/invoice/applyInvoice/index', { orderId })
  await patient.fills('发票抬头', '青禾公司')
  await patient.taps('提交申请')
  await patient.sees('请填写税号')
  await patient.fills('税号', '91110105MA01234567')
  await patient.fills('电子邮箱', 'chen@example.com')
  await clinic.next(invoicesApi.selfSubmitInvoice, { code: 200009, message: '开票信息有误' })
  await patient.taps('提交申请')
  await patient.sees('开票信息有误')
  await patient.taps('我知道了')
  // Sent again with nothing typed anew, so the form must have outlasted the refusal.
  await patient.taps('提交申请')

  await patient.taps('撤回申请')
  // The answer to the withdrawal gets lost, yet the patient must still come to the point where
  // they can apply again.
  await clinic.next(invoicesApi.selfCancelInvoice, answerLost)
  await patient.taps('撤回')
  await patient.taps('重新申请')
  await patient.taps('个人')
  await patient.fills('发票抬头', '陈静怡')
  await patient.fills('电子邮箱', 'chen@example.com')
  await patient.taps('提交申请')
  await patient.sees('开票中')
  const sent = await clinic.requests(invoicesApi.selfSubmitInvoice)
  // toEqual allows no further fields, so the tax number typed for the company must not travel with
  // the personal application.
  expect(sent.at(-1)?.body).toEqual({
    orderId,
    type: 1,
    titleType: 1,
    title: '陈静怡',
    email: 'chen@example.com',
  })

  // Meanwhile the clinic has written it.
  await clinic.state({ herbPace: { minutes: 0 } })
  // The page was loaded before the invoice was written and still offers the withdrawal. The
  // attempt is what brings out the new state.
  await patient.taps('撤回申请')
  await patient.sees('已完成开票，暂无法撤回')
  await patient.taps('点击预览/下载')
  await patient.arrivesAt('pages/invoice/preview/index', { orderId })
  await patient.sees('下载PDF')
})

journey('whoever takes the medicine knows how, and finds help', async ({ patient, clinic }) => {
  // A locator looks for its element at each use, so it can be made before the page is open.
  const reminder = patient.page.getByRole('switch', { name: '服药提醒' })
  await patient.isLoggedIn()
  await patient.open('pages/order/prescriptionReminder/index', { orderId })
  await patient.sees('用药禁忌')
  await patient.taps('查看订单')
  await patient.arrivesAt('pages/order/medicine/orderDetail', { orderId })

  await patient.open('pages/service/afterService/useService', { orderId })
  await clinic.next(herbCareApi.updateMedicineRemind, { code: 40010, message: '暂时不能修改' })
  await reminder.tap()
  await patient.sees('暂时不能修改')
  // The switch may move with the tap, but after the refusal it must stand at on again. Polling
  // leaves time for that.
  await expect.poll(() => reminder.getAttribute('aria-checked')).toBe('true')
  await patient.taps('发起申请')
  await patient.sees('已向医生发起回呼申请，请耐心等待')
  expect(await patient.page.getByRole('button', { name: '发起申请' }).isDisabled()).toBe(true)
  await patient.taps('去提问')
  await patient.sees('剩余 3 次提问机会')
  await patient.page.getByRole('textbox').fill('服药期间能喝茶吗')
  await patient.taps('发送给医生')
  await patient.arrivesAt('pages/inquiry/chat')
  await patient.taps('返回')
  // One of the 3 chances went with the question, and the view after the way back must already
  // count it.
  await patient.sees('剩余2 次')
})
