/*
 * Holds conversations between a patient and a doctor played by the test, and breaks the connection
 * in between. The clinic speaks through say, changes a message through push, and loses or refuses
 * things through drop and next. The patient writes and sends on the page, which has to keep unsent
 * words and show each message once. Most journeys start from opensChat, because the writing bar
 * needs a paid consultation.
 */
import { chatApi } from '@/server/endpoints/chat'
import { chatServicesApi } from '@/server/endpoints/chatServices'
import { uploadsApi } from '@/server/endpoints/uploads'
import { paidConsultation, talk } from './consultation'
import { answerLost, expect, journey, type ClinicDoor, type Patient } from './journey'

/** A paid consultation by text, in which the test plays the doctor. */
async function opensChat(patient: Patient, clinic: ClinicDoor, order: object = {}): Promise<void> {
  // With a pause of 0 the clinic gives no answers of its own, so the messages on the screen come
  // from the journey alone.
  await clinic.state({ answers: { pause: 0 }, ...paidConsultation(order) })
  await patient.isLoggedIn()
  await patient.open('pages/inquiry/chat', talk)
  await patient.page.getByPlaceholder('输入文字').waitFor()
}

journey(
  'a patient talks with a doctor, sends a picture, and finds all of it again',
  async ({ patient, clinic }) => {
    const { page } = patient
    await opensChat(patient, clinic)
    await patient.fills('输入文字', '失眠半年了')
    await patient.taps('发送')
    await expect.poll(() => clinic.requests('/patientApi/chat/sendChatMsg')).toHaveLength(1)
    const { msgId } = await clinic.say({ ...talk, msgType: 'MsgText', msgDesc: '发错了' })
    await patient.sees('发错了')
    // The push bears the msgId of the message above, which makes it a withdrawal of that message
    // and not a new one.
    await clinic.push('chatMsg', { msgId, msgType: 'MsgText', deleted: 1 })
    await patient.sees('医生撤回一条消息')

    await clinic.next(chatApi.uploadChatImgNew, { status: 0 })
    await patient.phone(phone => phone.set({ permissions: { album: 'granted' } }))
    await patient.taps('图片和视频')
    // The chooser opens during the taps that follow, so the wait for it must already be running.
    const chosen = page.waitForEvent('filechooser')
    await patient.taps('上传图片')
    await patient.taps('确认')
    await (await chosen).setFiles('docs/home.png')
    // The first upload was prepared to fail. One picture and no remaining progress text show that
    // the app tried again without adding a second.
    await expect.poll(() => page.getByLabel('查看图片').count()).toBe(1)
    await expect.poll(() => page.getByText('正在努力上传中').count()).toBe(0)

    await patient.open('pages/inquiry/chat', talk)
    await patient.sees('失眠半年了')
    await expect.poll(() => page.getByLabel('查看图片').count()).toBe(1)
  },
)

journey('a word that the keyboard still holds leaves with its message', async ({ patient, clinic }) => {
  await opensChat(patient, clinic)
  await patient.fills('输入文字', '医生您好')
  await patient.holdsWord('输入文字', '头疼')
  // Enter that ends a word has this code, also where the word is over by then.
  const keyboard = await patient.page.context().newCDPSession(patient.page)
  // Key code 229 marks a key that the input method has handled. Such an Enter must not send the
  // message, or the held word would be cut off from it.
  const endOfWord = { key: 'Enter', windowsVirtualKeyCode: 229 }
  await keyboard.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...endOfWord })
  await patient.taps('发送')
  await expect
    .poll(() => clinic.requests(chatApi.sendChatMsg))
    .toMatchObject([{ body: { msgDesc: '医生您好头疼' } }])
  expect(await patient.page.getByPlaceholder('输入文字').inputValue()).toBe('')
})

journey('whoever has to log in for an answer is asked once more', async ({ patient, clinic }) => {
  const data = { btnStatus: { showPhoneAlert: true }, toastVo: { type: 0, msgId: 'm1' } }
  // The answer is repeated nine times, so that the question about the call is still offered when
  // the chat loads again after the login.
  await clinic.next(chatApi.chatMore, { data, times: 9 })
  await clinic.next(chatServicesApi.canAnswerThePhone, { code: -1, message: '登录已过期，请重新登录' })
  await patient.isLoggedIn()
  await patient.open('pages/inquiry/chat', talk)
  await patient.taps('可以接听')
  await patient.logsIn()
  await patient.taps('可以接听')
  await patient.sees('您现在是否可以和我通一个电话？实在麻烦您了')
})

journey('nothing is lost or doubled on a line that breaks again and again', async ({ patient, clinic }) => {
  await opensChat(patient, clinic)
  const numbers = [1, 2, 3, 4, 5, 6]
  for (const number of numbers) {
    // The push is dropped before the doctor speaks, so the message can't arrive by that way and
    // has to be fetched otherwise.
    await clinic.drop('chatMsg')
    await clinic.say({ ...talk, msgType: 'MsgText', msgDesc: `医生${number}` })
    // This hits the messages 3 and 6, whose first sending fails and has to be repeated.
    if (number % 3 === 0) await clinic.next(chatApi.sendChatMsg, { status: 0 })
    await patient.fills('输入文字', `患者${number}`)
    await patient.taps('发送')
  }
  const { page } = patient
  const counts = () =>
    Promise.all(
      numbers
        .flatMap(number => [`医生${number}`, `患者${number}`])
        .map(text => page.getByText(text, { exact: true }).count()),
    )
  await expect.poll(() => page.getByLabel('发送中').count(), { timeout: 20_000 }).toBe(0)
  // Six numbers with two speakers make twelve texts, each expected once. A 0 would be a lost
  // message, a 2 a doubled one.
  await expect.poll(counts).toEqual(numbers.flatMap(() => [1, 1]))
})

journey('words that wait for the line outlive the app, and arrive once', async ({ patient, clinic }) => {
  await opensChat(patient, clinic)
  const { page } = patient
  await clinic.next(chatApi.sendChatMsg, answerLost)
  for (const text of ['夜里咳得厉害', '还有点发烧']) {
    await patient.fills('输入文字', text)
    await patient.taps('发送')
  }
  await patient.fills('输入文字', '药还够三天')
  // The second text waits behind the first, whose answer was lost, so one request is the right
  // count at this point.
  await expect.poll(() => clinic.requests(chatApi.sendChatMsg)).toHaveLength(1)
  await patient.phone(phone => phone.set({ permissions: { album: 'granted' } }))
  // The ten seconds keep the upload unfinished until the chat is opened anew, which is what brings
  // up the warning about the picture.
  await clinic.next(uploadsApi.getAuthUFile, { delay: 10_000 })
  await patient.taps('图片和视频')
  const chosen = page.waitForEvent('filechooser')
  await patient.taps('上传图片')
  await patient.taps('确认')
  await (await chosen).setFiles('docs/home.png')
  await page.getByLabel('查看图片').waitFor()

  await patient.open('pages/inquiry/chat', talk)
  await patient.sees('上次的图片或视频可能没有发送成功，请检查')
  await patient.sees('还有点发烧')
  await expect.poll(() => page.getByLabel('发送中').count()).toBe(0)
  expect(await page.getByPlaceholder('输入文字').inputValue()).toBe('药还够三天')
  const sent = (await clinic.requests(chatApi.sendChatMsg)).map(({ body }) => Object(body).msgDesc)
  // The clinic already had the first text, so it must not be sent again after the restart, and the
  // second must follow it. The draft was never sent and stays in the field.
  expect(sent).toEqual(['夜里咳得厉害', '还有点发烧'])
  expect(await page.getByText('夜里咳得厉害', { exact: true }).count()).toBe(1)
})

journey('a doctor asks to end a short consultation, and the patient goes on', async ({ patient, clinic }) => {
  await opensChat(patient, clinic, { endsAt: Date.now() + 600_000 })
  // Ten minutes are 600000 ms, so the clock soon shows a time such as 00:09:58, which this pattern
  // accepts.
  await patient.sees(/00:0\d:\d\d/)
  await clinic.push('chatMsg', { msgId: 'typing', msgType: 'MsgInputIng', msgDesc: '60000', deleted: 0 })
  await patient.sees('输入中…')
  await clinic.say({ ...talk, msgType: 'MsgDoctorApplyEndOrder' })
  await patient.taps('继续咨询')
  await patient.seesNo('是否结束问诊？')
  // A refused ending doesn't silence the next one: the same request must ask again, and this time
  // it is accepted.
  await clinic.say({ ...talk, msgType: 'MsgDoctorApplyEndOrder' })
  await patient.taps('立即结束')
  await patient.sees('购买复诊后和医生说话')
})
