/*
 * Takes video consultations from the call-up to the hang-up, and through the ways they go wrong:
 * refusals, cut lines, a missing login, two doctors at once. `reads` brings the app to an ordinary
 * page with its line to the clinic open, `books` creates the order, and `callUp` makes it ring.
 * That order matters, because a call needs an order and an app that is listening. What the patient
 * did is then read from the pages and from the events and refusals that the clinic received.
 */
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { reportsApi } from '@/server/endpoints/reports'
import { videoCallsApi } from '@/server/endpoints/videoCalls'
import { VIDEO_CALL_EVENT as told } from '@/server/types/videoCall'
import { VIDEO_ORDER_STATUS as status } from '@/server/types/videoOrder'
import { paidConsultation, talk } from './consultation'
import { expect, journey, type ClinicDoor, type Patient } from './journey'

const room = 'pages/tuicallkit/inquiryCall'
const reminder = 'pages/tuicallkit/reminder'
const orderPage = 'pages/videoChat/order/status'

interface World {
  patient: Patient
  clinic: ClinicDoor
}

/** Somebody reads another page, with an app that may use camera and microphone. */
async function reads({ patient, clinic }: World, doctor: object = {}) {
  // The caller's values win over the pause given here: `{ pause: 2000 }` replaces the 300, while
  // `{ does: 'waits' }` would leave it.
  await clinic.state({ videoPace: { seconds: 0 }, videoDoctor: { pause: 300, ...doctor } })
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'd2' })
  await patient.phone(phone => phone.set({ permissions: { camera: 'granted', record: 'granted' } }))
  await patient.sees('患友评价')
  // The app's line is open as soon as it has said so.
  const told = async () =>
    (await clinic.requests(reportsApi.patientVideoEventListener)).map(({ body }) => body)
  // Nothing may ring before this report has come in. `told` is the function just above, which
  // hides the imported event codes of the same name inside `reads`.
  await expect.poll(told).toContainEqual({ actionIdx: 61 })
}

/** Their turn comes soon. */
const books = async ({ clinic }: World) => {
  // Without `rings` the order exists and is ready, but the app shows no call yet. The id is kept
  // so that later moves concern the same order.
  const { orderId } = await clinic.moveVideo({ ...talk, videoStatus: status.READY_VIDEO })
  return { ...talk, orderId }
}

/**
 * Differs from the booking only by the known order id and by `rings`. It can be used repeatedly on
 * one order.
 */
const callUp = ({ clinic }: World, order: typeof talk & { orderId: string }) =>
  clinic.moveVideo({ ...order, videoStatus: status.READY_VIDEO, rings: true })

/**
 * Keeps the order of arrival, so comparing the whole list also finds events that are reported
 * twice or too early.
 */
const eventsOf = async ({ clinic }: World) =>
  (await clinic.requests(videoCallsApi.videoCallEventListener)).map(
    ({ body }) => (body as { actionEventType: number }).actionEventType,
  )

journey('a doctor calls, sees the patient, and prescribes', async ({ patient, clinic }) => {
  const world = { patient, clinic }
  await reads(world)
  const order = await books(world)
  const data = { subType: 'DOCTOR_ARRANGE_TIME', doctorName: '李明', arrangeTime: '明天 09:00' }
  // The message carries its details as a string of JSON. It names another order than the one
  // booked, so the question about the time and the later call are separate matters.
  const clientMeta = JSON.stringify({ type: 'REFRESH_VIDEO_DETAIL', orderId: 'another', data })
  await clinic.push('mainUnreadNum', { msgType: 'PUSHPatientVideoList', clientMeta })
  await patient.sees('请确认视频时间')
  await callUp(world, order)
  await patient.arrivesAt(reminder)
  // Nothing else is asked until the consultation is over.
  await patient.seesNo('请确认视频时间')
  await patient.sees('正在叫号，请您进入诊室就诊')
  await patient.taps('进诊室')
  await patient.arrivesAt(room, { orderId: order.orderId })

  // The clock runs only in a talk that has begun.
  await patient.sees('00:01')
  const camera = patient.page.getByLabel('我的画面')
  // The element can be there before it has a picture; a width above 0 means that the camera really
  // delivers.
  await expect.poll(() => camera.evaluate((film: HTMLVideoElement) => film.videoWidth)).toBeGreaterThan(0)
  await patient.taps('关闭镜头')
  await camera.waitFor({ state: 'hidden' })
  // The phone's back key leads out of neither the call nor the room.
  await patient.page.evaluate(() => history.back())
  await patient.sees(/祝您早日康复/)

  await patient.taps('挂断')
  await patient.arrivesAt(orderPage, { orderId: order.orderId })
  await patient.taps('我不可以')
  await patient.sees(/医生已为您开具中药饮片/)
  // One hang-up and no more, although the back key was pressed during the talk.
  expect(await eventsOf(world)).toEqual([told.DOCTOR_ANSWER, told.PATIENT_HANG_UP])
  await patient.taps('点击取药')
  await patient.arrivesAt('pages/order/medicine/index', { videoOrderId: order.orderId })
  await patient.sees('去支付')
})

journey('whoever turns away from a call-up says no, once', async ({ patient, clinic }) => {
  const world = { patient, clinic }
  await reads(world)
  const order = await books(world)
  // The refusals add up over the whole journey, so the numbers below are totals: one after the
  // first call, two after the second, and still two at the end.
  const refusals = () => clinic.requests(videoCallsApi.refuseAnswer)

  await callUp(world, order)
  await patient.taps('取消')
  await patient.sees('您已拒绝当前视频通话')
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail')
  expect(await refusals()).toHaveLength(1)

  await callUp(world, order)
  await patient.arrivesAt(reminder)
  // Who says yes on a slow line, and then leaves, isn't fetched into the room.
  const check = videoCallsApi.checkCanCallVideo
  // The yes is under way for a second, during which the patient goes back.
  await clinic.next(check, { delay: 1000, data: { callAble: true, callRecordId: '1' } })
  await patient.taps('进诊室')
  await patient.page.evaluate(() => history.back())
  await expect.poll(refusals).toHaveLength(2)
  // Waits until the delayed yes has been given. Only then does staying on the doctor's page show
  // that it no longer opens the room.
  await expect.poll(async () => (await clinic.requests(check)).at(-1)?.code).toBe(1000)
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail')

  // The doctor gives up: nobody has said no.
  await callUp(world, order)
  await patient.arrivesAt(reminder)
  await clinic.moveVideo({ ...order, videoStatus: status.MISS_THE_TIME })
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail')
  await patient.sees('医生已取消拨打')

  // The same while the line is cut.
  await callUp(world, order)
  await patient.arrivesAt(reminder)
  await patient.phone(phone => phone.set({ network: 'none' }))
  await clinic.moveVideo({ ...order, videoStatus: status.MISS_THE_TIME })
  // The doctor gave up while the phone heard nothing, so the app has to learn of it once it is
  // connected again.
  await patient.phone(phone => phone.set({ network: 'wifi' }))
  await patient.arrivesAt('pages/doctorDetail/newDoctorDetail')

  // The patient answers on another phone.
  await callUp(world, order)
  await patient.arrivesAt(reminder)
  await clinic.moveVideo({ ...order, videoStatus: status.IN_THE_VIDEO })
  await patient.sees('已在其他设备接听')
  // Neither the doctor's giving up, with or without a line, nor the answer on another phone may
  // count as a refusal.
  expect(await refusals()).toHaveLength(2)
})

journey(
  'a call rings on whatever the page below was about to do, which follows',
  async ({ patient, clinic }) => {
    const world = { patient, clinic }
    await reads(world)
    const order = await books(world)
    // The page will want to move on when this answer comes, and by then the call is ringing above
    // it.
    await clinic.next(couponCampaignsApi.getCoupon, { data: null, delay: 1500 })
    await patient.follows('pages/personal/receiveCoupons', { scene: 's12345' })
    await callUp(world, order)
    await patient.arrivesAt(reminder)
    await expect
      .poll(async () => (await clinic.requests(couponCampaignsApi.getCoupon)).at(-1)?.code)
      .toBe(1000)
    // Leaves time for a premature change of page. It would take the patient away from the call,
    // and turning away counts as a refusal, hence the check for none.
    await patient.page.waitForTimeout(1500)
    expect(await clinic.requests(videoCallsApi.refuseAnswer)).toHaveLength(0)
    await patient.taps('取消')
    // The move to the coupons was only put off, and follows once the call is out of the way.
    await patient.arrivesAt('pages/personal/couponList')
  },
)

journey('whoever is called without a login finds the way back to the doctor', async ({ patient, clinic }) => {
  const world = { patient, clinic }
  await reads(world)
  const order = await books(world)
  await callUp(world, order)
  await patient.arrivesAt(reminder)
  const ended = { code: -1, message: '登录已过期，请重新登录' }
  // Only the next check fails like this, so the same question succeeds after the login.
  await clinic.next(videoCallsApi.checkCanCallVideo, ended)
  await patient.taps('进诊室')
  await patient.arrivesAt(orderPage, { orderId: order.orderId })
  await patient.sees(ended.message)
  await patient.taps('去登录')
  await patient.logsIn()
  await patient.taps('进入视频诊室')
  await patient.arrivesAt(room, { orderId: order.orderId })
})

journey(
  'the latest doctor who calls comes first, the other one after the talk',
  async ({ patient, clinic }) => {
    const world = { patient, clinic }
    await reads(world)
    const order = await books(world)
    await callUp(world, order)
    await patient.sees('陈静怡医生')
    const other = { doctorId: 'd2', patientId: 'p1002' }
    // Rings while the first call is still waiting for an answer.
    const { orderId } = await clinic.moveVideo({ ...other, videoStatus: status.READY_VIDEO, rings: true })
    await patient.seesNo('陈静怡医生')
    await patient.taps('进诊室')
    await patient.arrivesAt(room, { ...other, orderId })
    await patient.sees('00:01')
    // Comes in the middle of the talk with the other doctor. It must not disturb it, so the
    // reminder is expected only after hanging up.
    await callUp(world, order)
    await patient.taps('挂断')
    await patient.arrivesAt(reminder, { orderId: order.orderId })
    await patient.sees('陈静怡医生')
  },
)

journey('a call goes on after a tunnel, and without a camera', async ({ patient, clinic }) => {
  const world = { patient, clinic }
  await reads(world, { pause: 2000 })
  const order = await books(world)
  // Has to come after `reads`, which grants the camera.
  await patient.phone(phone => phone.set({ permissions: { camera: 'denied' } }))
  await patient.follows(room, order)
  await patient.sees(/请开启「青禾中医」相机权限/)
  await patient.sees('马上就到您了，请不要离开诊室')
  // The doctor calls before the app has its line again.
  await clinic.drop('mainUnreadNum')
  // Rings while the line is dropped, so the call can't count on being heard at once.
  await callUp(world, order)
  await patient.sees('未开启相机')
  await patient.sees(/能看到我、听到我说话吗/)

  await patient.phone(phone => phone.set({ network: 'none' }))
  await patient.sees('网络中断，正在重新连接…')
  await patient.phone(phone => phone.set({ network: 'wifi' }))
  await patient.seesNo('网络中断，正在重新连接…')
  await patient.taps('切换语音')
  // Asking for voice only isn't a switch but the end of the call, and it leads to the order like a
  // hang-up does.
  await patient.sees('非常抱歉暂不支持语音切换，通话中断')
  await patient.arrivesAt(orderPage, { orderId: order.orderId })
})

journey('a doctor who doesn’t answer is called again, and then calls', async ({ patient, clinic }) => {
  const world = { patient, clinic }
  await reads(world, { does: 'waits', pause: 100 })
  const order = await books(world)
  await patient.follows(room, order)
  await patient.sees('马上就到您了，请不要离开诊室')
  await callUp(world, order)
  // The doctor is changed only after the first attempt has been reported as unanswered, or it
  // might succeed at once.
  await expect.poll(() => eventsOf(world)).toEqual([told.DOCTOR_NO_ANSWER])
  await clinic.state({ videoDoctor: { does: 'answers' } })
  // The patient has tapped nothing since, so the second attempt is the app's own.
  await patient.sees('00:01')
  expect(await eventsOf(world)).toEqual([told.DOCTOR_NO_ANSWER, told.DOCTOR_ANSWER])
})

journey('a doctor’s own call leaves what the patient is writing', async ({ patient, clinic }) => {
  const world = { patient, clinic }
  // Must be in place before the chat is opened, which needs a consultation to write in.
  await clinic.state(paidConsultation())
  await reads(world)
  await patient.follows('pages/inquiry/chat', talk)
  await patient.fills('输入文字', '最近睡得')
  // This call comes from the chat and belongs to no video order, hence neither `books` nor
  // `callUp`.
  await clinic.doctorCall(talk)
  await patient.sees('邀请您视频通话')
  await patient.taps('接听')
  await patient.sees(/祝您早日康复/)
  await patient.taps('挂断')
  await patient.sees('通话已结束')
  await patient.arrivesAt('pages/inquiry/chat', talk)
  const writing = patient.page.getByPlaceholder('输入文字')
  // The words were never sent, so they can only be here if the call has left the chat page as it
  // was.
  expect(await writing.inputValue()).toBe('最近睡得')
  // Here the patient takes the call, so the talk begins with their event and not with the doctor's
  // answer.
  expect(await eventsOf(world)).toEqual([told.PATIENT_ACCEPT, told.PATIENT_HANG_UP])
})
