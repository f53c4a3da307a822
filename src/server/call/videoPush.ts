import { watch } from 'vue'
import { openPage } from '@/app/openPage'
import { ANY_PAGE, showModal, showToast } from '@/runtime/feedback'
import { topPage } from '@/runtime/pages'
import { useCallStore } from '@/store/call'
import { parseJson } from '@/utils/text'
import { videoCallsApi } from '../endpoints/videoCalls'
import { videoOrdersApi } from '../endpoints/videoOrders'
import { http } from '../http'
import { LOGGED_OUT, refusal } from '../reply'
import type { SocketMessage, VideoPush } from '../types/socket'
import { apiPatientVideoEventListener } from './eventLog'
import { jumpChatCall } from './waitingCall'

/** What a frame of the app-wide socket says of a video consultation; nothing when it is about something else. */
export function readVideoPush({ msgType, clientMeta = '' }: SocketMessage): VideoPush | undefined {
  return msgType === 'PUSHPatientVideoList' ? parseJson(clientMeta) : undefined
}

/** What was said since the page that rings was asked for. On a slow line its code takes a while. */
let untilItRings: VideoPush[] | undefined

/** For the page that rings: what it would have heard, had it been there at once. */
export function takeMissedPushes(): VideoPush[] {
  const missed = untilItRings ?? []
  untilItRings = undefined
  return missed
}

/** Brings a doctor's call or proposal to the patient, whatever page is open. */
export function jumpCallPage(message: SocketMessage): void {
  const push = readVideoPush(message)
  if (!push) return
  const { route = '', query } = topPage() ?? {}
  const otherParam = `入口:utilJs;类型:${push.type};页面：${route}`
  apiPatientVideoEventListener({ actionIdx: 63, otherParam })

  untilItRings?.push(push)
  // A page that is on top and deals with the push itself is left to it.
  const inRoom = route === 'pages/tuicallkit/inquiryCall'
  if (push.type === 'DOCTOR_CALL') {
    if (!inRoom) jumpChatCall(push.data ?? {})
  } else if (push.type === 'CALL_START') {
    // Who waits in the room of one doctor hears when another calls.
    const isLeftToRoom = inRoom && query?.orderId === push.orderId
    if (!isLeftToRoom && route !== 'pages/tuicallkit/reminder' && !untilItRings) void remind(push)
  } else if (push.type === 'REFRESH_VIDEO_DETAIL' && push.data?.subType === 'DOCTOR_ARRANGE_TIME') {
    // The page of this very order asks by itself.
    const isAsked = route === 'pages/videoChat/order/status' && query?.orderId === push.orderId
    if (!isAsked) void askForTime(push)
  }
}

/** Nobody is torn from the talk with one doctor because another calls: that rings afterwards, if it still holds. */
async function afterTalk(push: VideoPush): Promise<VideoPush | undefined> {
  const call = useCallStore()
  await new Promise<void>(isOver =>
    watch(
      () => call.isOnCall,
      () => isOver(),
      { once: true },
    ),
  )
  const latest = untilItRings?.findLast(({ type }) => type === 'CALL_START') ?? push
  const turn = { orderId: latest.orderId ?? '', doctorId: latest.data?.doctorId ?? '' }
  const { callAble } = await http.post(videoCallsApi.checkCanCallVideo, turn, { silent: true })
  return callAble ? latest : undefined
}

async function remind(push: VideoPush): Promise<void> {
  untilItRings = []
  try {
    const turn = useCallStore().isOnCall ? await afterTalk(push) : push
    if (!turn) return
    const { data = {}, orderId = '' } = turn
    const { patientId = '', doctorId = '', doctorName = '', topicId = '', doctorHeadUrl = '' } = data
    const call = { patientId, doctorId, doctorName, topicId, doctorHeadUrl, orderId }
    await openPage('pages/tuicallkit/reminder', call)
  } catch {
    // The patient has read that the page doesn't come, or has turned away from it.
  } finally {
    untilItRings = undefined
  }
}

/** The doctor has arranged a time: the patient takes it or not. */
async function askForTime(push: VideoPush): Promise<void> {
  const { data = {}, orderId = '' } = push
  const { doctorName = '', arrangeTime = '', videoStartTime = '' } = data
  const { confirm, cancel } = await showModal(ANY_PAGE, {
    title: '请确认视频时间',
    content: `${doctorName}医生已为您安排视频时间：${arrangeTime}`,
    confirmText: '我可以',
    cancelText: '我不可以',
  })
  if (!confirm && !cancel) return
  const answer = confirm ? videoOrdersApi.confirmVideoTime : videoOrdersApi.refuseVideoTime
  try {
    const reply = await http.post(answer, { videoOrderId: orderId, videoStartTime })
    if (confirm && reply) showToast({ title: '视频问诊时间预约成功' })
  } catch (error) {
    const { code, message } = refusal(error)
    if (message) showToast({ title: message, duration: 3000 })
    // The order's page offers the login, and asks the same.
    if (code === LOGGED_OUT) await openPage('pages/videoChat/order/status', { orderId })
    else if (code === undefined) await askForTime(push)
  }
}
