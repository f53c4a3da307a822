/*
 * Covers the questions patients put to a doctor, from buying them to the chat, and the
 * questionnaire a doctor sends. Failures are placed at exact moments: a submission is refused, an
 * answer gets lost, a page is left while its request is under way. The journeys guard that a
 * question is neither lost nor asked twice by mistake, and that it goes out for the right patient.
 * Where the page would look the same either way, the requests at the clinic decide.
 */
import { careQuestionnairesApi } from '@/server/endpoints/careQuestionnaires'
import { chatApi } from '@/server/endpoints/chat'
import { followUpQuestionsApi } from '@/server/endpoints/followUpQuestions'
import { uploadsApi } from '@/server/endpoints/uploads'
import { answerLost, expect, journey } from './journey'

journey('a patient buys questions and asks the first one for somebody else', async ({ patient, clinic }) => {
  const { page } = patient
  await patient.isLoggedIn()
  await patient.open('pages/ask/buyAsk', { doctorId: 'd1' })
  await page.getByRole('radio', { name: /多次问答/ }).tap()
  await patient.taps('确认并支付')
  await patient.taps('确认支付')
  await patient.arrivesAt('pages/ask/ask', { doctorId: 'd1' })
  await patient.sees('剩余 8 次提问机会（其中 3 次仅能林淑芬使用）')

  await patient.taps('发送给医生')
  await patient.sees('请填写问题详情')
  await patient.fills('问题详情', '吃药期间可以喝茶吗？')
  await patient.taps('更换患者')
  await patient.taps('周明远')
  await patient.taps('确定')
  await patient.sees(/周明远（男/)
  // Another patient must not cost the words already typed.
  expect(await page.getByLabel('问题详情').inputValue()).toBe('吃药期间可以喝茶吗？')
  await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
  await patient.taps('点此上传')
  // The wait for the file chooser starts together with the tap, as the event could otherwise pass
  // before anybody listens.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), patient.taps('确认')])
  // Three seconds leave time to tap send while the picture is still under way, and to see the
  // question held back.
  await clinic.next(uploadsApi.uploadQuestionImage, { delay: 3000 })
  await chooser.setFiles('docs/home.png')
  await patient.taps('发送给医生')
  await patient.sees('照片上传中，请加载完成后发送')
  await page.getByLabel('已上传').waitFor()

  await clinic.next(followUpQuestionsApi.submitQuestionAndFace, { code: 140014, message: '系统繁忙' })
  await patient.taps('发送给医生')
  await patient.sees('系统繁忙')
  await clinic.next(followUpQuestionsApi.submitQuestionAndFace, answerLost)
  // The chat fails as well, so the page cannot learn there whether the question arrived. hasCut
  // below waits until that request has met its failure, and the reload comes after it.
  await clinic.next(chatApi.chatMessageList, { status: 0 })
  await patient.taps('发送给医生')
  await clinic.hasCut(chatApi.chatMessageList)
  await patient.sees('请求失败,请稍后再试')
  // The phone ends the app over it.
  await page.reload()
  // Nothing is entered again after the reload: the tap has to find the words, the picture and the
  // chosen patient as they were.
  await patient.taps('发送给医生')
  await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1002' })
  await patient.sees('吃药期间可以喝茶吗？')
  await page.getByLabel('查看图片').waitFor()
  // Of the 8 chances 3 were for 林淑芬 alone, which left 周明远 5. With 4 remaining, the question was
  // charged once, although send was tapped again after each failure.
  await patient.sees('剩余4 次')
  await patient.sees(/您的问题我看到了/)
  // One payment for the whole journey: sending the question again must not buy it again.
  await expect.poll(() => clinic.requests(followUpQuestionsApi.followUpPay)).toHaveLength(1)
})

journey(
  'a question goes out once, and without the pictures of another patient',
  async ({ patient, clinic }) => {
    const { page } = patient
    // Three open questions with doctor d1 spare this journey the buying.
    await clinic.state({ answers: { pause: 0 }, openQuestions: { '10001/d1': 3 } })
    await patient.isLoggedIn()
    await patient.open('pages/ask/ask', { doctorId: 'd1' })
    await patient.fills('问题详情', '舌苔发白要紧吗？')
    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
    await patient.taps('点此上传')
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), patient.taps('确认')])
    await chooser.setFiles('docs/home.png')
    await page.getByLabel('已上传').waitFor()
    await patient.taps('更换患者')
    await patient.taps('周明远')
    await patient.taps('确定')
    // The picture was added while another patient was chosen, so the page asks whether it belongs
    // to the new one. The answer is no, hence the empty imgList below.
    await patient.taps('不是，删除')
    await patient.sees(/周明远（男/)
    await patient.taps('发送给医生')
    await patient.arrivesAt('pages/inquiry/chat', { patientId: 'p1002' })
    const [{ body }] = await clinic.requests(followUpQuestionsApi.submitQuestionAndFace)
    expect(body).toMatchObject({ patientId: 'p1002', question: '舌苔发白要紧吗？', imgList: [] })

    // The next question begins with an empty form.
    await patient.open('pages/ask/ask', { doctorId: 'd1' })
    await patient.sees(/提问人/)
    // The draft that outlasts a failure has to go once the question has been sent, or it would
    // turn up here.
    expect(await page.getByLabel('问题详情').inputValue()).toBe('')
  },
)

journey(
  'a question is asked once, though its page was opened again on the way, and later once more',
  async ({ patient, clinic }) => {
    const { page } = patient
    const form = ['pages/ask/ask', { doctorId: 'd1', patientId: 'p1001' }] as const
    const sending = new RegExp(followUpQuestionsApi.submitQuestionAndFace)
    /** Leaves the page while the question is sent. Yields what lets the answer come. */
    async function asksAndLeaves(): Promise<() => Promise<unknown>> {
      // A promise runs its executor at once, so `answer` already holds the resolve function when
      // the route below is set up.
      let answer = () => {}
      const isDue = new Promise<void>(resolve => (answer = resolve))
      // With times: 1 the first submission alone is held, and a later one passes untouched.
      await page.route(
        sending,
        async route => {
          // The question reaches the clinic at once and just the answer is held back. The page is
          // thus left with a question that was taken without the patient knowing.
          const response = await route.fetch()
          await isDue
          await route.fulfill({ response })
        },
        { times: 1 },
      )
      await patient.open('pages/ask/buyAsk', { doctorId: 'd1' })
      await patient.follows(...form)
      await patient.fills('问题详情', '可以喝茶吗？')
      await patient.taps('发送给医生')
      await page.goBack()
      await patient.arrivesAt('pages/ask/buyAsk')
      return async () => {
        // The wait begins before the answer is let go, since a later one could miss it.
        const answered = page.waitForResponse(sending)
        answer()
        await answered
        // The response is in the browser before the app has dealt with it, so it gets another 300
        // ms.
        await page.evaluate(() => new Promise(heard => setTimeout(heard, 300)))
      }
    }
    await clinic.state({ answers: { pause: 0 }, openQuestions: { '10001/d1': 3 } })
    await patient.isLoggedIn()
    const answer = await asksAndLeaves()
    await patient.follows(...form)
    await patient.sees(/^剩余 . 次提问机会/)
    await answer()
    await patient.taps('发送给医生')
    await patient.arrivesAt('pages/inquiry/chat')
    // The second tap found the question already sent and went to the chat, so the request made
    // before leaving is still the only one.
    expect(await clinic.requests(followUpQuestionsApi.submitQuestionAndFace)).toHaveLength(1)

    const answerAgain = await asksAndLeaves()
    await answerAgain()
    await patient.follows(...form)
    await patient.fills('问题详情', '可以喝茶吗？')
    await patient.taps('发送给医生')
    await patient.arrivesAt('pages/inquiry/chat')
    // One from before, one from asksAndLeaves and one from this tap. Here the answer was heard
    // before the form was opened again, so the same words count as a new question.
    expect(await clinic.requests(followUpQuestionsApi.submitQuestionAndFace)).toHaveLength(3)
  },
)

journey('a question that is no longer sold gives way to those that are', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/ask/buyAsk', { doctorId: 'd1', patientId: 'p1001' })
  await patient.sees('一问一答')
  await clinic.next(followUpQuestionsApi.followUpPay, { code: 40006, message: '价格有变动' })
  // Both offers share these settings, except that the single question is switched off. After the
  // refused payment the page must move the choice to 多次问答 by itself, as nobody taps it again.
  const moreSetting = { qaSwitch: true, price: '77', qaTimes: 5, qaValidDays: 7 }
  await clinic.next(followUpQuestionsApi.buyingQuestionInfo, {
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
  // The second tap on 心慌 takes it back, so 乏力 alone is left and the second answer is a list of
  // one.
  for (const name of ['心慌', '乏力', '心慌']) await patient.taps(name)
  await patient.taps('提 交')
  await patient.taps('否')
  await patient.arrivesAt('pages/index/index')
  const [{ body }] = await clinic.requests(careQuestionnairesApi.submitQuestionnaire)
  expect(body).toMatchObject({ answerStr: [{ answer: '[2]' }, { answer: '[2]' }, { type: 3 }] })
})
