/*
 * Plays a timed consultation in which the test writes the doctor's messages itself and the browser
 * acts for the patient. A shared helper sets up the paid order, logs the patient in and opens the
 * room; from there each journey brings in its own trouble, such as a failed message, a lost
 * answer, an ended login or a room that is left too early. Pictures go through the browser's file
 * chooser, and requests are counted to show that nothing is sent twice.
 */
import type { FileChooser } from 'playwright-core'
import { quickChatApi } from '@/server/endpoints/quickChat'
import { paidConsultation, talk } from './consultation'
import { answerLost, expect, journey, type ClinicDoor, type Patient } from './journey'

const room = 'pages/inquiry/quickOrder/quickOrderChat'

/** A quick consultation, in which the test plays the doctor. */
async function opensRoom(patient: Patient, clinic: ClinicDoor, order: object = {}): Promise<void> {
  // Ten minutes from now, unless the caller gives another end: what is passed in is spread last
  // and wins.
  const quick = { isQuick: true, endsAt: Date.now() + 600_000, ...order }
  await clinic.state({
    answers: { pause: 0 },
    doctors: { d1: { isOnline: true } },
    patients: { p1001: { birthday: '1992.04.18' } },
    ...paidConsultation(quick),
  })
  await patient.isLoggedIn()
  await patient.open(room, { ...talk, fromAiguidance: 1 })
}

journey(
  'a patient talks against the clock, fills in what the doctor asks, and reads the summary',
  async ({ patient, clinic }) => {
    await opensRoom(patient, clinic)
    await patient.taps('我知道了')
    // Less than ten minutes are left, for example 00:09:58.
    await patient.sees(/00:0\d:\d\d/)
    // The message fails once. Nobody taps again, so the room has to send it by itself until the
    // mark for sending is gone.
    await clinic.next(quickChatApi.quickOrderSendMsg, { status: 0 })
    await patient.fills('输入文字', '失眠半年了')
    await patient.taps('发送')
    await expect.poll(() => patient.page.getByLabel('发送中').count()).toBe(0)

    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
    await patient.taps('图片')
    // The wait for the chooser starts together with the tap. Begun afterwards, it could miss the
    // event.
    const [chooser] = await Promise.all([patient.page.waitForEvent('filechooser'), patient.taps('确认')])
    await chooser.setFiles('docs/home.png')
    await patient.page.getByLabel('查看图片').waitFor()

    const form = { orderId: 'c1', clientMeta: '{"status":0}' }
    await clinic.say({ ...talk, ...form, msgType: 'MsgMedicalHistory' })
    await patient.taps('请填写个人病史')
    await patient.taps('提交')
    // The form can't be sent without this answer, and it says which one is missing.
    await patient.sees('特殊阶段不可为空')
    await patient.taps('哺乳期')
    await patient.fills('过敏史', '花粉')
    // The doctor doesn't read the old one, also when the phone ends the app.
    await patient.page.reload()
    await patient.sees('过敏史')
    // Another page covers what is typed.
    await patient.follows('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
    await patient.sees('患友评价')
    await patient.page.goBack()
    await clinic.next(quickChatApi.submitPatientMedicalHistory, answerLost)
    await patient.taps('提交')
    await patient.sees('已提交个人病史')
    // Neither answer was typed again after the reload and the visit to the doctor's page, so this
    // body shows that the form kept both.
    const [{ body }] = await clinic.requests(quickChatApi.submitPatientMedicalHistory)
    expect(body).toMatchObject({ specialPhase: '哺乳期', patientAllergy: '花粉', orderId: 'c1' })

    await clinic.say({ ...talk, msgType: 'MsgDoctorApplyEndOrder' })
    // The patient declines the first time, and the talk goes on. The same question comes again
    // below and is then accepted.
    await patient.taps('继续咨询')
    await patient.seesNo('是否结束问诊？')
    await clinic.sendCard('quickSummary', talk)
    await patient.taps('问诊小结')
    await patient.sees('失眠半年了')
    await patient.taps('查看处方')
    await patient.arrivesAt('pages/order/medicine/index', { orderId: 'c1', ...talk })
    // One step back from the prescription to the summary, one more to the room.
    await patient.page.goBack()
    await patient.page.goBack()

    await clinic.say({ ...talk, msgType: 'MsgDoctorApplyEndOrder' })
    await patient.taps('立即结束')
    await patient.sees('请对本次服务进行评价')
    await patient.taps('免费咨询')
    await patient.arrivesAt('pages/inquiry/quickOrder/aiGuidance', { doctorId: 'd1' })
  },
)

journey(
  'a picture whose answer is lost is sent once, and words wait in the room however it is opened',
  async ({ patient, clinic }) => {
    await opensRoom(patient, clinic)
    await patient.taps('我知道了')
    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
    await clinic.next(quickChatApi.quickOrderSendMsg, answerLost)
    await patient.taps('图片')
    const [chooser] = await Promise.all([patient.page.waitForEvent('filechooser'), patient.taps('确认')])
    await chooser.setFiles('docs/home.png')
    await patient.page.getByLabel('查看图片').waitFor()
    // Waited for before counting, since a picture still being sent might be sent again afterwards.
    await expect.poll(() => patient.page.getByLabel('发送中').count()).toBe(0)
    // The clinic has the picture although its answer was lost. A second request would put it into
    // the talk twice.
    expect(await clinic.requests(quickChatApi.quickOrderSendMsg)).toHaveLength(1)
    expect(await patient.page.getByLabel('查看图片').count()).toBe(1)

    // An older phone doesn't tell that the patient has closed the album: the next tap opens it again.
    const albums: FileChooser[] = []
    patient.page.on('filechooser', album => albums.push(album))
    // Each poll taps again and then counts the albums that have opened so far. It ends with the
    // second, which is the one used below.
    await expect.poll(() => patient.taps('图片').then(() => albums.length)).toBeGreaterThan(1)
    // The phone ends the app while the picture waits for the line.
    await clinic.next(quickChatApi.quickOrderSendMsg, { status: 0 })
    await albums[1].setFiles('docs/doctor.png')
    // The first request belongs to the earlier picture, the second is the one that fails. The page
    // is left only then, while this picture is still unsent.
    await expect.poll(() => clinic.requests(quickChatApi.quickOrderSendMsg)).toHaveLength(2)
    await patient.fills('输入文字', '失眠半年了')
    const topicId = `${talk.doctorId}-${talk.patientId}`
    // Opened by the joined ids alone, the room must be the same one: with both pictures and the
    // words not yet sent.
    await patient.open(room, { topicId })
    await expect.poll(() => patient.page.getByLabel('查看图片').count()).toBe(2)
    await expect.poll(() => patient.page.getByLabel('发送中').count()).toBe(0)
    expect(await patient.page.getByPlaceholder('输入文字').inputValue()).toBe('失眠半年了')
  },
)

journey('whoever has left a room reads there that a picture is lost', async ({ patient, clinic }) => {
  const { page } = patient
  await opensRoom(patient, clinic)
  await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
  // Gives the room a page beneath it to go back to.
  await patient.open('pages/common/noResult')
  await patient.follows(room, talk)
  let refuse = () => {}
  // The refusal waits for this promise, so the journey decides when it falls: after the patient
  // has left the room.
  const refused = new Promise<void>(resolve => (refuse = resolve))
  await page.route(/quickConsult.sendChatMsg/, async route => {
    await refused
    await route.fulfill({ json: { code: 140040, message: '问诊已结束' } })
  })
  const answered = patient.nextAnswer(quickChatApi.quickOrderSendMsg)
  await patient.taps('图片')
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), patient.taps('确认')])
  await chooser.setFiles('docs/home.png')
  await page.getByLabel('查看图片').waitFor()
  await page.goBack()
  // The room must be gone before the refusal arrives. With nobody there to read it, the notice has
  // to wait for the next visit.
  await page.getByLabel('查看图片').waitFor({ state: 'detached' })
  refuse()
  await answered
  await patient.follows(room, talk)
  await patient.sees('上次的图片或视频可能没有发送成功，请检查')

  // The phone ends the app over the upload.
  await page.route(/uploadFileToUcloud/, () => {})
  // The upload is never answered. Waiting for its request makes sure that it has begun before the
  // room is opened anew.
  const uploading = page.waitForRequest(/uploadFileToUcloud/)
  const [another] = await Promise.all([page.waitForEvent('filechooser'), patient.taps('图片')])
  await another.setFiles('docs/home.png')
  await uploading
  await patient.open(room, talk)
  await patient.sees('上次的图片或视频可能没有发送成功，请检查')
})

journey('a login that ends in the middle of the talk is asked for there', async ({ patient, clinic }) => {
  await opensRoom(patient, clinic)
  await patient.taps('我知道了')
  await clinic.next(quickChatApi.quickOrderSendMsg, { code: -1, message: '登录已过期，请重新登录' })
  await patient.fills('输入文字', '失眠半年了')
  await patient.taps('发送')
  await patient.sees('微信账号登录')
})

journey('whoever comes too late finds the consultation over', async ({ patient, clinic }) => {
  // An end one second in the past replaces the ten minutes, so the room opens when the time is
  // already up.
  await opensRoom(patient, clinic, { endsAt: Date.now() - 1000 })
  await patient.taps('我知道了')
  await patient.sees('咨询结束')
  await patient.seesNo('输入文字')
})

journey(
  'photos and answers that the doctor asks for lead back into the talk',
  async ({ patient, clinic }) => {
    await opensRoom(patient, clinic)
    await patient.taps('我知道了')
    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
    const form = { orderId: 'c1', clientMeta: '{"status":0}' }
    await clinic.say({ ...talk, ...form, msgType: 'MsgApplyForConsultPhoto' })
    await patient.taps('请上传舌面照')
    await patient.taps('舌苔照片')
    // The first chooser opens with the confirmation, the other two directly with their photo's
    // name. Position 2, for example, waits for the third mark, so no photo begins before the one
    // before it is uploaded.
    for (const [at, label] of ['确认', '舌底照片', '面照照片'].entries()) {
      const [chooser] = await Promise.all([patient.page.waitForEvent('filechooser'), patient.taps(label)])
      await chooser.setFiles('docs/home.png')
      await patient.page.getByLabel('已上传').nth(at).waitFor()
    }
    await patient.taps('发送给医生')
    await patient.sees('已上传舌面照')

    await clinic.say({ ...talk, ...form, msgType: 'MsgApplyForInquiry' })
    await patient.taps('请填写问诊单')
    // Five answers are tapped and one is written, which makes the six questions counted at the
    // end.
    for (const answer of ['怕冷', '没有异常', '睡眠良好', '胃口好', '每天成形']) await patient.taps(answer)
    await patient.fills('请写下药名', '无')
    await patient.taps('发送给医生')
    await patient.taps('已提交问诊单')
    await patient.sees('已填写6个问题')
  },
)
