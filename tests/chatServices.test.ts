/*
 * Covers what surrounds a conversation: buying a service beneath it, using what is already paid,
 * the doctor's course of answers, and the refund. Each journey sets the clinic's state before
 * opening the chat, as the page chooses its buttons and writing bar by it. The value of
 * answers.pause decides whether the clinic's doctor replies by itself, which separates the
 * answered consultations from the one that waits in vain.
 */
import { paidConsultation, talk } from './consultation'
import { journey } from './journey'

// The three styles must lead to the same choice of patient, so one journey serves them all.
journey.for(['DEFAULT', 'VERSION_A', 'VERSION_B'])(
  'a consultation is bought under the conversation, in the style %s',
  async (grayVersion, { patient, clinic }) => {
    await patient.isLoggedIn()
    await clinic.state({ chatStyle: { grayVersion } })
    await patient.open('pages/inquiry/chat', talk)
    await patient.taps('图文问诊')
    await patient.sees('选择就诊患者')
  },
)

journey('what is paid can be used without buying again', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  // No follow-up questions remain but two paid ones do, which is why 剩余2 次 is offered instead of a
  // purchase.
  await clinic.state({ questions: { 'd1-p1001': { remainFollowUpQuestions: 0, remainFeeQuestions: '2' } } })
  await patient.open('pages/inquiry/chat', talk)
  await patient.taps('剩余2 次')
  await patient.arrivesAt('pages/ask/ask', talk)
  await patient.page.goBack()

  // Paid elsewhere meanwhile: the open chat offers the writing bar at once.
  await patient.sees('购买复诊后和医生说话')
  await clinic.state(paidConsultation())
  // The new state alone doesn't reach a chat that is already open. This message tells the page to
  // look at its buttons again.
  await clinic.say({ ...talk, msgType: 'MsgUpdateChatButton' })
  await patient.fills('输入文字开始对话', '您好')
})

journey('a doctor answers, prescribes and ends the consultation', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await clinic.state({ answers: { pause: 50 }, ...paidConsultation() })
  await patient.open('pages/inquiry/chat', talk)
  // The order matters, as the doctor's replies advance step by step: the form, the pictures, the
  // diagnosis, the advice and the end.
  const course = [
    ['最近睡不好', '邀请填写问诊单'],
    ['三个月了', /舌面照片/],
    ['舌苔有点厚', '诊断：失眠；心脾两虚证'],
    ['要忌口吗', '患教文章'],
    ['没有了', '问诊已结束'],
  ] as const
  for (const [said, answered] of course) {
    await patient.fills('输入文字开始对话', said)
    await patient.taps('发送')
    // Waiting for the reply keeps the next sentence from overtaking it.
    await patient.sees(answered)
  }
  await patient.sees('购买复诊后和医生说话')
})

journey('who has bought a call finds the prescription after it', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  // The order type chargePhone turns the same first sentence into a call, and the diagnosis
  // follows once that has ended.
  await clinic.state({ answers: { pause: 50 }, ...paidConsultation({ orderType: 'chargePhone' }) })
  await patient.open('pages/inquiry/chat', talk)
  await patient.fills('输入文字开始对话', '最近睡不好')
  await patient.taps('发送')
  await patient.sees('通话结束')
  await patient.sees('诊断：失眠；心脾两虚证')
})

journey('who waits in vain gets the money back', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  // With a pause of 0 no doctor replies, so the refund is still open to the patient.
  await clinic.state({ answers: { pause: 0 }, ...paidConsultation() })
  await patient.open('pages/inquiry/chat', talk)
  await patient.taps('退款')
  await patient.sees('图文问诊¥80将在1-5个工作日内返还至您的付款账户。')
  await patient.taps('确认退款')
  await patient.sees('申请退款成功')
  // The refund also closes the consultation, and the writing bar gives way to the offer to buy
  // again.
  await patient.sees('购买复诊后和医生说话')
})
