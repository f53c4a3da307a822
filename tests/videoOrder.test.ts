/*
 * Follows a video order through its states, from finding a time to the call. The clinic moves the
 * order or pushes news while the page is open, and the page has to change by itself; the patient's
 * answers are then looked up among the requests the clinic received. Most journeys put an order
 * into the clinic and open its page with the same id, while one buys a consultation first and one
 * answers a card in the chat.
 */
import { videoOrdersApi } from '@/server/endpoints/videoOrders'
import { videoReservationsApi } from '@/server/endpoints/videoReservations'
import { VIDEO_ORDER_STATUS as status } from '@/server/types/videoOrder'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { talk } from './consultation'
import { expect, journey, type Patient } from './journey'

const page = 'pages/videoChat/order/status'
/**
 * Bare digits, so that an hour can be appended: 20300106 and 0900 give 203001060900, which the
 * page shows as 明天 09:00 on the day before.
 */
const tomorrow = formateDate(Date.now() + ONE_DAY_TIMESTAMP).replaceAll('-', '')

/**
 * The order has to be in the clinic already, since the page is opened by its id. Both permissions
 * must be granted before a journey goes on.
 */
async function opens(patient: Patient, orderId: string) {
  await patient.isLoggedIn()
  await patient.open(page, { orderId, doctorId: talk.doctorId })
  // camera and microphone
  await patient.taps('允许')
  await patient.taps('允许')
}

journey('patient and doctor agree when to meet by video', async ({ patient, clinic }) => {
  await clinic.state({ answers: { pause: 50 } })
  const { orderId } = await clinic.moveVideo({ ...talk, videoStatus: status.WAIT_DOCTOR_SELECT })
  await opens(patient, orderId)
  await patient.sees('医生正在为您安排时间，请稍候')
  // Whoever still thinks of a time isn't asked for it any more once the doctor has found one.
  await patient.taps('备注期望视频时间')
  await patient.sees('添加时间')
  await clinic.moveVideo({ orderId, videoStatus: status.WAIT_PATIENT_CONFIRM })
  await patient.sees('已为您安排好视频时间')
  // Back to waiting, the page must offer the note about a wished time again.
  await clinic.moveVideo({ orderId, videoStatus: status.WAIT_DOCTOR_SELECT })
  await patient.sees('备注期望视频时间')

  await clinic.moveVideo({ orderId, videoStatus: status.WAIT_PATIENT_CONFIRM, startTime: `${tomorrow}0900` })
  await patient.sees('明天 09:00')
  // with a trembling finger
  await patient.tapsTwice('我不可以，与医生沟通时间', 100)
  await patient.sees('哪些时间您方便视频')
  await patient.taps('常用语')
  await patient.taps('您好，可以安排在周末吗？')
  await patient.taps('发送')
  await patient.sees('剩余2次')
  await patient.sees('先为您安排')
  // The button was tapped twice, yet the clinic gets a single refusal.
  await expect.poll(() => clinic.requests(videoOrdersApi.refuseVideoTime)).toHaveLength(1)

  await clinic.moveVideo({ orderId, videoStatus: status.WAIT_PATIENT_CONFIRM, startTime: `${tomorrow}1930` })
  await patient.sees(/已为您安排视频时间：明天 19:30/)
  await patient.taps('我可以')
  await patient.sees('视频问诊时间预约成功')
  await patient.page.goBack()
  await patient.sees('您已预约视频问诊')
  await patient.sees('明天 19:30')
  // The whole list is compared: one confirmation, for 19:30 and not for the 09:00 that was refused
  // before.
  const answers = await clinic.requests(videoOrdersApi.confirmVideoTime)
  expect(answers.map(({ body }) => body)).toEqual([
    { videoOrderId: orderId, videoStartTime: `${tomorrow}1930` },
  ])
})

journey('whoever has missed the doctor chooses another time', async ({ patient, clinic }) => {
  const times = { weekdays: [0, 1, 2, 3, 4, 5, 6], times: ['23:59'], places: 2, closed: {} }
  // With a place on each weekday, the day after tomorrow can be chosen whatever today is.
  await clinic.state({ videoHours: { [talk.doctorId]: { ...times, mode: 1 } } })
  const { orderId } = await clinic.moveVideo({ ...talk, videoStatus: status.MISS_THE_TIME })
  await opens(patient, orderId)
  await patient.sees('未按约定时间就诊')
  // The app hears nothing of it, and asks once its line is back.
  await clinic.drop('mainUnreadNum')
  await clinic.moveVideo({ orderId, videoStatus: status.SELECT_TIME })
  await patient.taps('选择视频时间')
  await patient.taps(formateDate(Date.now() + 2 * ONE_DAY_TIMESTAMP, 'md'))
  await patient.sees('预计23:59排到您')
  await patient.taps('确定')
  await patient.sees('您已预约视频问诊')
})

journey('news that come while the order is on its way are not lost', async ({ patient, clinic }) => {
  const { orderId } = await clinic.moveVideo({ ...talk, videoStatus: status.READY_VIDEO })
  await opens(patient, orderId)
  await patient.sees('视频问诊即将开始')
  const count = async () => (await clinic.requests(videoOrdersApi.getVideoOrderInfo)).length
  // What the page asked while opening is subtracted at the end, so the limit covers the news
  // alone.
  const asked = await count()
  // The next answer is held back, so the frames and the change to COMPLETE can arrive while it is
  // under way. The page may join several pieces of news into one request, but has to ask again
  // after the last, or it could stay at the older state.
  await clinic.next(videoOrdersApi.getVideoOrderInfo, { delay: 800 })
  const frame = {
    msgType: 'PUSHPatientVideoList',
    clientMeta: JSON.stringify({ type: 'REFRESH_VIDEO_DETAIL' }),
  }
  for (let news = 0; news < 3; news++) await clinic.push('mainUnreadNum', frame)
  await clinic.moveVideo({ orderId, videoStatus: status.COMPLETE })
  await patient.sees('视频问诊已结束')
  await patient.sees('本次就诊记录')
  // For five frames, and perhaps for the app's line that has just opened.
  expect((await count()) - asked).toBeLessThanOrEqual(3)
})

journey('a new consultation comes alive by itself, up to the call', async ({ patient, clinic }) => {
  await clinic.state({ videoPace: { seconds: 0 } })
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/buyVideoService', { doctorId: 'flexible' })
  await patient.phone(phone =>
    phone.set({ payment: 'success', permissions: { camera: 'granted', record: 'granted' } }),
  )
  await patient.taps('去挂号')
  await patient.taps('林淑芬')
  await patient.taps('下一步')
  await patient.taps('确认支付')

  await patient.fills('请填写病情描述', '入睡困难三个多月，夜里常醒')
  await patient.taps('继续')
  await patient.sees('有，高血压十年，规律服药')
  await patient.taps('下一步')
  await patient.arrivesAt('pages/consult/consultProblem')
  await patient.taps('跳过')
  await patient.seesNo('共6个问题')
  await patient.taps('跳过')
  await patient.taps('我已阅读并同意')
  await patient.taps('确认信息')

  await patient.arrivesAt(page, { doctorId: 'flexible' })
  await patient.sees('医生正在为您安排时间，请稍候')
  // The page has been seen waiting by now, so the clinic may move on; the next tap waits for the
  // doctor's proposal.
  await clinic.state({ videoPace: { seconds: 0.1 } })
  await patient.taps('我可以，确认时间')
  await patient.taps('确认预约')
  await patient.sees('视频问诊即将开始')
  await patient.sees(/距离开始剩余约/)
  // The time has come, and the doctor lets the phone ring for a while.
  const orderId = new URLSearchParams(patient.page.url().split('?')[1]).get('orderId') ?? ''
  // Yesterday at nine has passed at whatever hour the journey runs, so the consultation is due at
  // once.
  const startTime = `${formateDate(Date.now() - ONE_DAY_TIMESTAMP).replaceAll('-', '')}0900`
  await clinic.state({
    videoPace: { seconds: 60 },
    videoOrders: { [orderId]: { since: 0 } },
    consultOrders: { [orderId]: { startTime } },
  })
  await patient.arrivesAt('pages/tuicallkit/reminder', { orderId })
  await patient.sees('正在叫号，请您进入诊室就诊')
})

journey('a doctor’s proposal in the chat is answered once', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/inquiry/chat', talk)
  await clinic.sendCard('MsgVideoReserve', talk)
  await patient.taps('点此确认视频时间')
  await patient.sees('医生已为您安排好视频时间')
  // The held answer leaves a moment in which the confirmation is still open; one request must come
  // of it all the same.
  await clinic.next(videoReservationsApi.confirmReserve, { delay: 300 })
  await patient.taps('我可以')
  await patient.sees('已确认视频时间')
  await expect.poll(() => clinic.requests(videoReservationsApi.confirmReserve)).toHaveLength(1)
  // The answer was given on another page, and the card in the chat has to show it too.
  await patient.page.goBack()
  await patient.sees('已确认')
})
