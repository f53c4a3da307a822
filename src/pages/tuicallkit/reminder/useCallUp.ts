import { onScopeDispose, readonly, ref } from 'vue'
import { navigateBackOrReLaunch } from '@/app/openPage'
import { LOGIN_ENDED, onTicketDropped } from '@/app/ticket'
import { showToast, showToastLater } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/hooks'
import { moveFrom, topPage } from '@/runtime/pages'
import { useBus } from '@/runtime/use/useBus'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { readVideoPush, takeMissedPushes } from '@/server/call/videoPush'
import { videoCallsApi } from '@/server/endpoints/videoCalls'
import { videoOrdersApi } from '@/server/endpoints/videoOrders'
import { http } from '@/server/http'
import type { VideoPush } from '@/server/types/socket'
import { VIDEO_ORDER_STATUS } from '@/server/types/videoOrder'
import { useRinging } from './useRinging'

/** A toast for the page below. */
const sayLater = (title: string) => showToastLater({ title }, 2000)

/** A doctor calls the patient's turn. Whoever leaves without an answer has said no. */
export function useCallUp() {
  const page = usePage('pages/tuicallkit/reminder')
  const turn = ref(page.query)
  const { returnTo } = useWayOn()
  const isHere = () => topPage() === page
  const beSilent = useRinging()
  let isAnswered = false
  let isLeaving = false

  function refuse(): void {
    sayLater('您已拒绝当前视频通话')
    void http.post(videoCallsApi.refuseAnswer, { videoOrderId: turn.value.orderId ?? '' })
  }

  /** Covered by another page, it waits until the patient is back. */
  function leave(): void {
    isAnswered = true
    beSilent()
    if (isLeaving || !isHere()) return
    isLeaving = true
    void moveFrom(page, navigateBackOrReLaunch)
  }

  /** The doctor still waits: the order's page offers the login, and the way into the room. */
  function endLogin(): void {
    isAnswered = true
    beSilent()
    if (!isHere()) return
    sayLater(LOGIN_ENDED)
    const { doctorId, orderId = '' } = turn.value
    void returnTo('pages/videoChat/order/status', { doctorId, orderId })
  }

  /** Nobody calls any longer, and nobody has said no. */
  function end(why: string): void {
    sayLater(why)
    leave()
  }

  function reject(): void {
    if (isAnswered) return
    refuse()
    leave()
  }

  const { submit: accept, busy } = useSubmit(async () => {
    const { patientId, doctorId = '', orderId = '' } = turn.value
    const { callAble } = await http.post(videoCallsApi.checkCanCallVideo, { orderId, doctorId })
    if (isAnswered) return
    isAnswered = true
    beSilent()
    if (callAble) {
      await returnTo('pages/tuicallkit/inquiryCall', { patientId, doctorId, orderId, from: 1 })
    } else {
      showToast({ title: '已错过叫号时间', duration: 3000 })
      await returnTo('pages/videoChat/order/status', { doctorId, orderId })
    }
    // The next page couldn't be fetched: the patient can try again, or say no.
    if (isHere()) isAnswered = false
  })

  /** The doctor may have given up unheard, or the patient have answered on another phone. */
  async function catchUp(): Promise<void> {
    const { doctorId = '', orderId = '' } = turn.value
    const silent = { silent: true }
    const [{ callAble }, { videoStatus }] = await Promise.all([
      http
        .post(videoCallsApi.checkCanCallVideo, { orderId, doctorId }, silent)
        .catch(() => ({ callAble: true })),
      http
        .get(videoOrdersApi.getVideoOrderInfo, { videoOrderId: orderId }, silent)
        .catch(() => ({ videoStatus: undefined })),
    ])
    if (isAnswered || orderId !== turn.value.orderId) return
    if (videoStatus === VIDEO_ORDER_STATUS.IN_THE_VIDEO) end('已在其他设备接听')
    else if (!callAble) end('医生已取消拨打')
  }

  function hear(push: VideoPush): void {
    if (isAnswered) return
    if (push.type === 'CALL_START') {
      const { doctorId, patientId, topicId, doctorName, doctorHeadUrl } = push.data ?? {}
      turn.value = { orderId: push.orderId, doctorId, patientId, topicId, doctorName, doctorHeadUrl }
    } else if (push.type === 'CALL_CANCEL' && push.topicId === turn.value.topicId) {
      end('医生已取消拨打')
    } else if (push.type === 'REFRESH_VIDEO_DETAIL' && push.orderId === turn.value.orderId) {
      void catchUp()
    }
  }

  takeMissedPushes().forEach(hear)
  useBus('GLOBAL_WS_NOTIFICATION', message => {
    const push = readVideoPush(message)
    if (push) hear(push)
  })
  useBus('GLOBAL_WS_OPENED', catchUp)
  onShow(() => isAnswered && leave())
  onScopeDispose(onTicketDropped(endLogin))
  onScopeDispose(() => {
    if (!isAnswered) refuse()
    isAnswered = true
  })

  return { turn: readonly(turn), accept, busy, reject }
}
