import { homeSearchApi } from '@/server/endpoints/homeSearch'
import { questionApi } from '@/server/endpoints/question'
import { expect, journey } from './journey'

journey('a patient buys questions and asks the first one', async ({ patient, clinic }) => {
  const ids = { doctorId: 'd1', patientId: 'p1001' }
  await patient.isLoggedIn()
  await patient.open('pages/ask/buyAsk', ids)
  await patient.page.getByRole('radio', { name: /多次问答/ }).tap()
  await patient.taps('确认并支付')
  await patient.taps('确认支付')
  await patient.arrivesAt('pages/ask/ask', ids)
  await patient.sees('剩余 5 次提问机会')

  await patient.taps('发送给医生')
  await patient.sees('请填写问题详情')
  await patient.fills('问题详情', '吃药期间可以喝茶吗？')
  await clinic.next(questionApi.submitQuestionAndFace, { code: 500, message: '系统繁忙' })
  await patient.taps('发送给医生')
  await patient.sees('系统繁忙')
  await patient.taps('发送给医生')
  await patient.arrivesAt('pages/inquiry/chat', ids)
  await patient.sees('吃药期间可以喝茶吗？')
  await expect.poll(() => clinic.requests(questionApi.followUpPay)).toHaveLength(1)
})

journey('a question that is no longer sold gives way to those that are', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/ask/buyAsk', { doctorId: 'd1', patientId: 'p1001' })
  await patient.sees('一问一答')
  await clinic.next(questionApi.followUpPay, { code: 40006, message: '价格有变动' })
  const moreSetting = { qaSwitch: true, price: '77', qaTimes: 5, qaValidDays: 7 }
  await clinic.next(questionApi.buyingQuestionInfo, {
    data: { singleSetting: { ...moreSetting, qaSwitch: false, price: '11' }, moreSetting },
  })
  await patient.taps('确认并支付')
  await patient.page.getByRole('radio', { name: /多次问答/, checked: true }).waitFor()
})

journey('a doctor asks how a patient is, once', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/questionnaire/index', { actQuestionBaseId: 'q1' })
  await patient.taps('一般')
  await patient.taps('提 交')
  await patient.sees('请填写后再提交')
  for (const name of ['心慌', '乏力', '心慌']) await patient.taps(name)
  await patient.taps('提 交')
  await patient.taps('否')
  await patient.arrivesAt('pages/index/index')
  const [{ body }] = await clinic.requests(homeSearchApi.submitQuestionNaire)
  expect(body).toMatchObject({ answerStr: [{ answer: '[2]' }, { answer: '[2]' }, { type: 3 }] })
})
