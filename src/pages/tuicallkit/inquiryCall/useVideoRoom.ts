import { computed, onScopeDispose, readonly, ref } from 'vue'
import { countHitWith } from '@/analytics/clicks'
import { replacePage } from '@/app/openPage'
import { LOGIN_ENDED, onTicketDropped } from '@/app/ticket'
import { showToast, showToastLater } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/hooks'
import { getCurrentPages, moveFrom, navigateBack, topPage } from '@/runtime/pages'
import { useBus } from '@/runtime/use/useBus'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { apiPatientVideoEventListener } from '@/server/call/eventLog'
import { tuiCallkitApp } from '@/server/call/tuiCallkitApp'
import { readVideoPush } from '@/server/call/videoPush'
import { jumpChatCall } from '@/server/call/waitingCall'
import { videoCallsApi } from '@/server/endpoints/videoCalls'
import { videoOrdersApi } from '@/server/endpoints/videoOrders'
import { http } from '@/server/http'
import type { SocketMessage, VideoPush } from '@/server/types/socket'
import { CALL_TYPE, TENDENT_CLOUD_STATUS } from '@/server/types/videoCall'
import { VIDEO_ORDER_STATUS } from '@/server/types/videoOrder'
import { useCallStore } from '@/store/call'
import { usePresence } from './usePresence'

export const CONNECTING = '正在接通中'

/** Links in text messages that lead here. */
const SMS_TRACK_SOURCE = ['patientVideoSmsCommonSmsClick', 'patientVideoCallSmsClick']

const FIRST_DIAL_MS = 2500
const DIAL_AGAIN_MS = 1000
const HAND_OVER_MS = 3000

/** The patient waits for the doctor, who is dialled as soon as it is the patient's turn. */
export function useVideoRoom() {
  const page = usePage('pages/tuicallkit/inquiryCall')
  const { patientId = '', doctorId = '', orderId, from, smsTrackSource = '' } = page.query
  const call = useCallStore()
  const timer = useTimer()
  const { returnTo } = useWayOn()
  const isHere = () => topPage() === page
  const { tellLogin } = usePresence(orderId, patientId, from)
  const order = useRecord(() => http.get(videoOrdersApi.getVideoOrderInfo, { videoOrderId: orderId }), {
    when: 'call',
  })
  const isDialling = ref(false)
  const isOver = ref(false)
  /** The doctor can't reach the patient here. */
  const isCutOff = ref(false)
  const line = computed(() => {
    if (isCutOff.value) return '未能连接诊室'
    // The next page may take its time.
    if (isOver.value && call.isOnCall) return '通话已结束，正在返回'
    if (isDialling.value) return CONNECTING
    return order.data ? order.data.roomCallStatusText || '请耐心等待' : '正在进入诊室'
  })
  /** Nobody waits in this room any longer. */
  let isClosed = false
  /** seconds */
  let extendTime = 0
  let totalDuration = 0

  /** A page above the room stays: the room closes when the patient comes back to it. */
  function leave(): void {
    isClosed = true
    if (!isHere()) return
    void moveFrom(page, () =>
      getCurrentPages().length > 1
        ? navigateBack(1)
        : replacePage('pages/videoChat/order/status', { doctorId, orderId }),
    )
  }

  /** The doctor can't reach a patient who is logged out. The order's page offers the login, and the way back in. */
  function endLogin(): void {
    isClosed = true
    if (!isHere()) return
    showToastLater({ title: LOGIN_ENDED, duration: 3000 }, 1000)
    void returnTo('pages/videoChat/order/status', { doctorId, orderId })
  }

  /** The end of a call leads on by itself. */
  function close(): void {
    if (!call.isOnCall) leave()
  }

  async function loadOrder(): Promise<void> {
    const info = await order.load()
    if (info) isDialling.value = false
    if (info?.videoStatus === VIDEO_ORDER_STATUS.COMPLETE) close()
  }

  const canDial = () => !isClosed && isHere() && !call.isOnCall

  /** The clinic says whether it is the patient's turn. If not, the doctor will call. */
  const { submit: dial } = useSubmit(async () => {
    if (!canDial()) return
    isCutOff.value = false
    const { callAble, callRecordId } = await http.post(videoCallsApi.checkCanCallVideo, { orderId, doctorId })
    if (!callAble || !callRecordId || !canDial()) return
    const wanted = { doctorId, patientId, orderId, callRecordId }
    const { callId, duration = 0, extendStep = 0 } = await http.post(videoCallsApi.callDoctor, wanted)
    if (!canDial()) return
    if (!callId) {
      showToast({ title: '视频邀请id异常' })
      throw new Error('the clinic has placed no call')
    }
    extendTime = extendStep
    totalDuration = duration
    tuiCallkitApp.setInquiryCallTotalTime(totalDuration)
    isDialling.value = true
    isOver.value = false
    const { name, headUrl } = order.data?.patientInfo ?? {}
    tuiCallkitApp.setSelfInfo({ nickName: name, avatar: headUrl })
    await tuiCallkitApp.call({ callId })
  })
  /** The patient has read why it failed, and may try again. */
  const tryDial = () => void dial().catch(() => (isCutOff.value = true))

  const { submit: enter, busy: isEntering } = useSubmit(async () => {
    isCutOff.value = false
    if (!tuiCallkitApp.serves(orderId)) {
      await tuiCallkitApp.login({
        type: CALL_TYPE.INQUIRY,
        userId: patientId,
        orderId,
        doctorId,
        callId: '',
      })
    }
    await loadOrder()
    if (order.failed) throw new Error('the order has not come')
    await timer.pause(FIRST_DIAL_MS)
    tellLogin(TENDENT_CLOUD_STATUS.LOGIN_ED)
    tryDial()
  })

  /** Without a login or the order, each later chance is taken: but no call elsewhere loses its login to this room. */
  function comeIn(): void {
    if (!isHere() || tuiCallkitApp.isTalking()) return
    void enter().catch(() => (isCutOff.value = true))
  }

  function hearCall({ type, data = {}, orderId: about }: VideoPush): void {
    const isOwn = about === orderId
    const isLoggedIn = tuiCallkitApp.serves(orderId)
    const state = tuiCallkitApp.isTalking() ? 'connected' : ''
    const otherParam = `入口:inquiryCallPage;类型:${type};同一订单:${isOwn};通话状态:${state};登录:${isLoggedIn};拨打中:${call.isOnCall}`
    apiPatientVideoEventListener({ actionIdx: 63, otherParam })

    // Whoever leaves the room meanwhile is called all the same. With another page on top, it rings already.
    if (type === 'DOCTOR_CALL' && isHere()) setTimeout(jumpChatCall, HAND_OVER_MS, data)
    if (!isOwn) return
    const say = (title: string) => showToastLater({ title, duration: 3000 }, 1000)
    switch (type) {
      case 'REFRESH_VIDEO_DETAIL':
        return void loadOrder()
      case 'ADD_VIDEO_DURATION':
        // A talk without an end of its own gets none.
        if (totalDuration) tuiCallkitApp.setInquiryCallTotalTime((totalDuration += extendTime))
        return
      case 'CALL_START':
        if (isLoggedIn && order.data) timer.after(DIAL_AGAIN_MS, tryDial)
        else comeIn()
        return
      case 'CALL_CANCEL':
        say('医生已取消叫号')
        return close()
      case 'DOCTOR_HANG_UP_1':
        return void say('医生已挂断')
      case 'SYSTEM_HANG_UP':
        say('通话已结束')
    }
  }

  useBus('GLOBAL_WS_NOTIFICATION', (message: SocketMessage) => {
    const push = readVideoPush(message)
    if (push) return hearCall(push)
    const { msgType, msgId = '', clientMeta: herbText = '', from: author = doctorId, deleted } = message
    // Prescriptions of other doctors come on the same line.
    if (msgType !== 'MsgDiagnosis' || author !== doctorId) return
    tuiCallkitApp.setHerbInfo(deleted ? undefined : { herbText, msgId, videoOrderId: orderId })
  })

  const end = () => (isOver.value = true)
  useBus('onCallEnd', end)
  useBus('onCallCancelled', end)

  /** The doctor may have called while the line was cut, or another page in front. */
  function catchUp(): void {
    if (isEntering.value) return
    if (!order.data || !tuiCallkitApp.serves(orderId)) return comeIn()
    void loadOrder()
    tryDial()
  }
  useBus('GLOBAL_WS_OPENED', catchUp)

  let isFirst = true
  onShow(() => {
    if (isClosed) leave()
    else if (!isFirst) catchUp()
    isFirst = false
  })
  onScopeDispose(tuiCallkitApp.addCallingTimeOutListener(tryDial))
  onScopeDispose(() => (isClosed = true))
  onScopeDispose(onTicketDropped(endLogin))
  if (SMS_TRACK_SOURCE.includes(smsTrackSource)) {
    countHitWith({ projectId: smsTrackSource, targetId: orderId })
  }
  comeIn()

  return { order, line, isCutOff: readonly(isCutOff), comeIn, leave }
}
