/*
 * Plays a guided quick consultation in the browser: who is ill, the complaint, the level of
 * doctor, the payment, and the room where the doctor answers. The journeys act on the page through
 * `patient` and bend the clinic through `clinic`, which sets up replies with `next`, changes
 * stored data with `state`, and cuts or feeds the 'aiGuidance' channel with `drop` and `push`.
 * Such a reply has to be set up before the step that sends its request. Several journeys start
 * from comesToLevels and differ in what goes wrong between the choice of a level and the arrival
 * in the room.
 */
import { aiGuidanceApi } from '@/server/endpoints/aiGuidance'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { STEPFROM } from '@/server/types/aiGuidance'
import { expect, journey, type Patient } from './journey'

const guidance = 'pages/inquiry/quickOrder/aiGuidance'
const room = 'pages/inquiry/quickOrder/quickOrderChat'

/**
 * Returns once the send button is tapped, without looking for a reply. The caller has to wait for
 * the next question itself, through its text or its field.
 */
async function answers(patient: Patient, field: string, text: string): Promise<void> {
  await patient.fills(field, text)
  await patient.taps('发送')
}

/** 林淑芬 tells again what she has complained of before. */
async function comesToLevels(patient: Patient): Promise<void> {
  await patient.isLoggedIn()
  await patient.open(guidance)
  await patient.taps('林淑芬')
  await patient.taps('饭后胃胀，总打嗝')
  // The levels are on the page from here on, so what a journey changes in the clinic afterwards
  // differs from what the patient was shown.
  await patient.sees('不限职称')
}

journey('somebody who knows no doctor is put through to one', async ({ patient, clinic }) => {
  await patient.isLoggedIn('newcomer')
  // Stored before the first page opens, so that the journey starts with the agreement accepted.
  await patient.remembers({
    acceptAgreement: true,
    userAgreementVersion: 1,
    xiaoMiModel: true,
    LOCATION_ACCESS_STATUS: 0,
  })
  await patient.open('pages/tabbar/message')
  await patient.taps('免费咨询')
  // What doesn't belong in a name goes once the keyboard has let go of the word.
  const name = '姓名不能超过6个字'
  // The held word has 13 characters, two of them apostrophes, in a field for six. Cutting or
  // tidying it too early would spoil a word that is still being composed.
  await patient.holdsWord(name, "wang'xiao'bao")
  // Gives the page 300 ms to tidy up after the word before the final text goes in. Of '王小宝1' the
  // digit has to go, which leaves '王小宝'.
  await patient.page.evaluate(() => new Promise(tidied => setTimeout(tidied, 300)))
  await patient.page.keyboard.insertText('王小宝1')
  await expect.poll(() => patient.page.getByPlaceholder(name).inputValue()).toBe('王小宝')
  await patient.taps('发送')
  // 121 is one above the limit, so it is refused and the same question stands. 0 is a valid age
  // and brings the question for the months, answered with 7.
  await answers(patient, '请输入您的年龄', '121')
  await patient.sees('输入的年龄不能大于120岁')
  await answers(patient, '请输入您的年龄', '0')
  await answers(patient, '请输入月份', '7')
  await patient.taps('男')
  await patient.sees(/哪里不舒服/)
  // Lost on its way, it is sent again while the page still asks how far the clinic has come.
  await clinic.next(aiGuidanceApi.sendAiMsg, { status: 502 })
  await answers(patient, '请输入您的症状,70字以内', '咳嗽两天')
  await patient.sees('请求失败,请稍后再试')
  // The text isn't typed again: the field has to keep it when sending fails.
  await patient.taps('发送')
  await patient.sees(/孩子的/)
  await answers(patient, '请输入您的症状,70字以内', '没有发烧')

  await patient.taps('主任/副主任医师')
  await patient.taps('微信支付')
  // Cancelling leaves the choice of payment open, so the second way is taken without choosing the
  // level again.
  await patient.taps('取消支付')
  await patient.taps('支付宝支付')
  await patient.taps('确认支付')
  await patient.sees('正在为您分配医生')
  await patient.arrivesAt(room, { fromAiguidance: 1 })

  await patient.open('pages/index/index')
  // With a consultation under way, this entry leads to the list of consultations instead of to new
  // questions.
  await patient.taps('极速问诊')
  await patient.arrivesAt('pages/inquiry/quickOrder/chatingList')
  await patient.taps('王小宝')
  await patient.arrivesAt(room)
})

journey('what is paid is never asked for again, and leads to the doctor', async ({ patient, clinic }) => {
  await comesToLevels(patient)
  // The list still says 9.9: only the price that was asked with the tap holds.
  await clinic.state({ quickLevels: { 3: { price: 12.5 } } })
  await patient.phone(phone => phone.set({ payment: 'success' }))
  // The first two reports of the payment fail, so it is the third that gets through. The three
  // requests counted below stand for that.
  await clinic.next(quickOrdersApi.notifyPaySuccess, { status: 502, times: 2 })
  // Nobody is found until the line is down.
  await clinic.state({ allocation: { pause: 0 } })
  await patient.taps('主治/住院医师')
  await patient.taps('微信支付')
  await patient.sees('正在为您分配医生')

  // The clinic doesn't know of the payment yet.
  const unknowing = { step: STEPFROM.STEP_CHOOSE_QUICK_DOCTOR }
  // Set up before the line is cut, because the page asks for the chat data again after a drop.
  // This answer is a step behind the payment, and must not bring the levels back.
  await clinic.next(aiGuidanceApi.getAiChatData, { data: unknowing })
  await clinic.drop('aiGuidance')
  await expect.poll(() => clinic.requests(quickOrdersApi.notifyPaySuccess)).toHaveLength(3)
  await patient.sees('正在为您分配医生')

  const found = {
    step: STEPFROM.AIEND,
    selfDoctor: true,
    topicId: 'd1-p1001',
    doctorId: 'd1',
    patientId: 'p1001',
  }
  // The doctor is told in a chat message whose desc is JSON inside a string, hence the stringify.
  // The topicId in it has to turn up in the query of the room.
  const allocation = {
    msgId: 'a1',
    from: 1,
    msgScene: 'QuickConsultDoctorAllocation',
    desc: JSON.stringify(found),
  }
  // Nothing is pushed here, so the page has to learn of the doctor from the chat data. With times:
  // 9 the same answer is ready however the page spreads its questions.
  await clinic.next(aiGuidanceApi.getAiChatData, {
    data: { step: STEPFROM.AIEND, aiChatMsgList: [allocation] },
    times: 9,
  })
  await clinic.drop('aiGuidance')
  await patient.arrivesAt(room, { topicId: 'd1-p1001' })
  const orders = await clinic.requests(quickOrdersApi.quickConsultOrder)
  // toMatchObject compares the length of an array too, so this also proves that there was a single
  // order. Its price is the 12.5 set after the list was loaded, sent as the string '12.5'.
  expect(orders).toMatchObject([{ body: { level: 3, price: '12.5' } }])
})

journey(
  'only what was paid is told as paid, and leads to the doctor after a restart',
  async ({ patient, clinic }) => {
    await comesToLevels(patient)
    await patient.phone(phone => phone.set({ payment: 'fail' }))
    await patient.taps('主治/住院医师')
    await patient.taps('微信支付')
    await patient.sees('未查询到支付结果')
    await patient.phone(phone => phone.set({ payment: 'ask' }))
    // After the failed payment the level is still chosen, so the patient goes straight to paying
    // again.
    await patient.taps('微信支付')
    await clinic.state({ allocation: { pause: 1 } })
    await patient.paysUnheard(true)
    // Neither the failed payment nor the one whose result didn't reach the page may be reported as
    // a success.
    expect(await clinic.requests(quickOrdersApi.notifyPaySuccess)).toEqual([])

    // Opening the guidance again is what brings the unheard payment to light and leads to the
    // room.
    await patient.open(guidance)
    await patient.arrivesAt(room, { fromAiguidance: 1 })
    // Another complaint is another guidance.
    await patient.open(guidance)
    await patient.sees('林淑芬')
  },
)

journey(
  'a doctor who was found behind the patient’s back is there after a restart',
  async ({ patient, clinic }) => {
    // The pause leaves time to get off the page before a doctor is found.
    await clinic.state({ allocation: { pause: 2000 } })
    await comesToLevels(patient)
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.taps('主治/住院医师')
    await patient.taps('微信支付')
    await patient.sees('正在为您分配医生')
    // Leaving while requests are still running could cut off the report of the payment, and then
    // no doctor would be looked for.
    await patient.page.waitForLoadState('networkidle')
    // A blank page unloads the app, so nothing in it can hear of the doctor.
    await patient.page.goto('about:blank')
    // An empty change leaves the clinic as it is and gives its state, which is polled until the
    // guidance of person 10001 has ended.
    await expect
      .poll(() => clinic.state({}))
      .toMatchObject({ guidances: { 10001: { step: STEPFROM.AIEND } } })

    await patient.open(guidance)
    await patient.arrivesAt(room, { fromAiguidance: 1 })
    // The doctor who was found leads to the room once. The next opening offers the patients again.
    await patient.open(guidance)
    await patient.sees('林淑芬')
  },
)

journey('a free level that is gone is tried once more, and others stay', async ({ patient, clinic }) => {
  await comesToLevels(patient)
  // One tap makes two orders, the first and a single repeat. Both are refused, so the message
  // stays and the count stops at 2.
  await clinic.next(quickOrdersApi.quickConsultOrder, { code: 160002, message: '医生刚刚约满', times: 2 })
  await patient.taps('不限职称')
  await patient.sees('医生刚刚约满')
  await expect.poll(() => clinic.requests(quickOrdersApi.quickConsultOrder)).toHaveLength(2)

  await clinic.state({ quickLevels: { 1: { isFull: true } } })
  await patient.taps('点此刷新服务')
  await patient.sees('当前已满')
  // With isOutside the patient ends up in pages/inquiry/chat, not in the room of the quick
  // consultation.
  await clinic.state({ quickLevels: { 1: { isFull: false } }, allocation: { isOutside: true } })
  await patient.taps('不限职称')
  await patient.arrivesAt('pages/inquiry/chat', { fromAiguidance: 1 })
})

journey('nobody pays for a doctor who is gone, or for somebody else', async ({ patient, clinic }) => {
  await comesToLevels(patient)
  // The delay keeps the check of the price open while the doctor is lost, so its good answer
  // arrives when it no longer counts.
  await clinic.next(quickOrdersApi.checkQuickConsultPay, { data: { price: '9.9' }, delay: 1500 })
  await patient.taps('主治/住院医师')
  const nobody = { step: STEPFROM.STEP_NO_QUICK_DOCTOR }
  // Changed in the clinic as well as pushed, so that the page gets the same step whether it
  // listens or asks.
  await clinic.state({ guidances: { 10001: nobody } })
  const frame = {
    msgId: 'a1',
    from: 1,
    msgScene: 'QuickConsultDoctorAllocation',
    desc: JSON.stringify(nobody),
  }
  await clinic.push('aiGuidance', frame)
  await patient.sees('提交病情信息')
  const codes = async () =>
    (await clinic.requests(quickOrdersApi.checkQuickConsultPay)).map(({ code }) => code)
  // Waits until the late check has been answered. Without this, the look for 微信支付 at the end would
  // prove nothing about it.
  await expect.poll(codes).toEqual([1000])

  await clinic.next(aiGuidanceApi.refillInfo, { code: -1, message: '登录已过期，请重新登录' })
  await patient.taps('重新咨询')
  await patient.sees('微信账号登录')
  await patient.seesNo('微信支付')
})

journey('whoever begins anew is asked from the start, whatever comes late', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open(guidance)
  await patient.taps('新建就诊人')
  // The reply to the name is held for 1.5 seconds, while the patient starts over with 周明远. Its
  // step, the question for the age, then belongs to a guidance that was given up.
  await clinic.next(aiGuidanceApi.sendAiMsg, { data: { step: STEPFROM.AGE_YEAR }, delay: 1500 })
  await answers(patient, '姓名不能超过6个字', '林青')
  await patient.taps('重填资料')
  await patient.taps('周明远')
  await patient.sees(/周明远哪里不舒服/)
  // This field exists only while the complaint is asked for, so a late step to the age would make
  // it fail.
  await patient.fills('请输入您的症状,70字以内', '腰酸')
})

journey('an answer to the next question waits for the reply to the last one', async ({ patient, clinic }) => {
  await patient.isLoggedIn('newcomer')
  await patient.open(guidance)
  await answers(patient, '姓名不能超过6个字', '王小宝')
  await patient.fills('请输入您的年龄', '30')
  // The executor of a Promise runs at once, so reply is the real resolve before anything calls it.
  // The empty function satisfies the type until then.
  let reply = () => {}
  const held = new Promise<void>(resolve => (reply = resolve))
  const isAnswer = (url: URL) => url.pathname.endsWith(aiGuidanceApi.sendAiMsg)
  await patient.page.route(isAnswer, async route => {
    // The clinic handles the answer first, and just its reply is held back. The next question can
    // therefore reach the page through the channel while the request is still open.
    const response = await route.fetch()
    await held
    await route.fulfill({ response })
  })
  await patient.taps('发送')
  await patient.sees(/性别/)
  // With the channel cut, what follows has to come from the replies. The answer 男 is tapped while
  // the one to the age is still held. The route holds for it as well, but `held` is resolved by
  // then.
  await clinic.drop('aiGuidance')
  await patient.taps('男')
  reply()
  await patient.sees(/哪里不舒服/)
})

journey('without a free doctor the complaint is left for the next one', async ({ patient, clinic }) => {
  await comesToLevels(patient)
  await patient.phone(phone => phone.set({ payment: 'fail' }))
  await patient.taps('主治/住院医师')
  await patient.taps('微信支付')
  await patient.sees('未查询到支付结果')
  // No doctor is free for the guidance, and a pause of 0 keeps the doctor in the room silent until
  // it is set to 1 further down.
  await clinic.state({ guidanceDesk: { isClosed: true }, answers: { pause: 0 } })
  await patient.open(guidance)
  // The unpaid guidance is still open, so it has to be given up before the closed desk shows.
  await patient.taps('重填资料')
  await patient.sees('点此找专家')
  await patient.taps('林淑芬')
  await patient.taps('饭后胃胀，总打嗝')
  // The first order fails, and 点击重试 has to send it again without asking for the complaint anew.
  await clinic.next(quickOrdersApi.createQuickConsultOrder, { status: 502 })
  await patient.taps('提交病情信息')
  await patient.taps('点击重试')
  await patient.arrivesAt(room, { fromAiguidance: 1 })
  await patient.taps('我知道了')

  // The time runs from the doctor's first answer on.
  await patient.sees('咨询中')
  // The consultation is open but has no clock yet. It appears once the doctor has replied to the
  // message below.
  await patient.seesNo(/00:\d\d:\d\d/)
  await clinic.state({ answers: { pause: 1 } })
  await patient.fills('输入文字', '饭后更胀')
  await patient.taps('发送')
  await patient.sees(/00:\d\d:\d\d/)

  // What wasn't paid leads nowhere.
  await patient.open(guidance)
  await patient.sees('新建就诊人')
})

journey('a patient may choose a doctor instead of the first who is free', async ({ patient, clinic }) => {
  await clinic.state({ doctors: { d1: { isOnline: false } } })
  await patient.isLoggedIn()
  await patient.open('pages/inquiry/quickOrder/choiceDoctor', { doctorId: 'd1' })
  await patient.sees(/陈静怡医生现在不在线/)
  // The button changes its name with the tap, so the second tap also proves that the first one
  // took effect.
  await patient.taps('收藏')
  await patient.taps('取消收藏')

  // Going back raises a question first. Staying has to leave the page usable, as the orders below
  // are made from it.
  await patient.page.evaluate(() => history.back())
  await patient.taps('留在本页')
  await clinic.next(quickOrdersApi.createQuickConsultOrder, { code: 160001, message: '医生都在接诊' })
  await patient.taps('立即问诊')
  await patient.sees('医生都在接诊')
  await patient.taps('我知道了')
  // Somebody who is in a consultation already, but nobody says in which.
  await clinic.next(quickOrdersApi.createQuickConsultOrder, { code: 170002 })
  await patient.taps('立即问诊')
  await patient.sees('请求失败,请稍后再试')
  // No reply is set up for this third try, so the clinic answers as usual and the order leads to
  // the room.
  await patient.taps('立即问诊')
  await patient.arrivesAt(room)
})
