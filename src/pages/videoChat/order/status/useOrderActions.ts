import { shallowRef, watch, type ShallowRef } from 'vue'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { openPage } from '@/app/openPage'
import { hideToast, showToast } from '@/runtime/feedback'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { videoOrdersApi } from '@/server/endpoints/videoOrders'
import { videoSearchApi } from '@/server/endpoints/videoSearch'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { VideoDutySlot } from '@/server/types/videoDuty'
import { VIDEO_ORDER_STATUS, type VideoOrderInfo, type VideoTimeAnswer } from '@/server/types/videoOrder'
import { sentence } from '@/utils/text'

/** What the patient is asked before something can't be taken back. */
interface Question {
  title?: string
  text: string
  confirmText: string
  act: () => Promise<void>
}

interface Surroundings {
  order: () => VideoOrderInfo
  /** camera and microphone may be used */
  isReady: () => boolean
  /** Asks the clinic anew. Yields the order as far as it is known. */
  refresh: () => Promise<VideoOrderInfo | undefined>
}

const type = { select_treatment_time_type: '视频问诊' }

/** What the patient can do about their order in each of its states. */
export function useOrderActions({ order, isReady, refresh }: Surroundings) {
  const { openNext } = useWayOn()
  const question: ShallowRef<Question | undefined> = shallowRef()
  const choosesTime = shallowRef(false)
  // What it asked may no longer be so.
  watch(order, () => (question.value = undefined))

  const ids = () => {
    const { doctorId, videoOrderId: orderId, patientInfo } = order()
    return { doctorId, patientId: patientInfo?.patientId, orderId }
  }
  const proposal = (): VideoTimeAnswer => {
    const { videoOrderId, videoStartTime = '' } = order()
    return { videoOrderId, videoStartTime }
  }

  const { submit, busy } = useSubmit(async (work: () => Promise<unknown>, done?: string) => {
    const { videoStatus } = order()
    try {
      await work()
      if (done) showToast({ title: done })
      await refresh()
    } catch (error) {
      showRefusal(error)
      const latest = await refresh()
      // Only the reply was lost: how the order stands now says that it has arrived.
      if (!refusal(error).code && latest?.videoStatus !== videoStatus) hideToast()
    }
  })

  const confirmVideoTime = (time: VideoTimeAnswer) =>
    submit(
      () => http.post(videoOrdersApi.confirmVideoTime, time).finally(() => (choosesTime.value = false)),
      '视频问诊时间预约成功',
    )

  function askToConfirm(): void {
    const time = proposal()
    const { videoStartTimeShow: start, doctorName = '' } = order()
    // The clinic has left it out: nothing can be said to it yet.
    if (!time.videoStartTime || !start) return void refresh()
    question.value = {
      title: '确认视频日期',
      confirmText: '确认预约',
      text: `您确认${start}与${doctorName}医生视频问诊吗?`,
      act: () => confirmVideoTime(time),
    }
  }

  /** Whoever can't then says so and talks it over, or asks for another time once nothing is left to say. */
  function refuse(): void {
    // The answer to this time is on its way already.
    if (busy.value) return
    const time = proposal()
    const send = () => http.post(videoOrdersApi.refuseVideoTime, time)
    if (order().fakeDialogueInfo.remainDialogueTimes > 0) {
      openTimeTalk()
      void submit(send)
      return
    }
    const { videoStartTimeShow: start, doctorName } = order()
    const arranged = sentence`已为您安排${start}与${doctorName}医生视频问诊，`
    question.value = {
      title: '申请重新安排视频时间',
      confirmText: '申请重新安排',
      text: `${arranged}确认无法在该时间就诊并向医生申请重新安排就诊时间？`,
      act: () => submit(send, '已向医生发出申请'),
    }
  }

  function askForRefund(): void {
    const { videoOrderId } = order()
    question.value = {
      confirmText: '确认退款',
      text: '是否确认退款？',
      act: () => submit(() => http.post(videoOrdersApi.applyRefund, { videoOrderId }), '退款成功'),
    }
  }

  function answer(): void {
    const asked = question.value
    question.value = undefined
    void asked?.act()
  }

  const openTimeTalk = () => void openPage('pages/inquiry/videoChat', ids())

  /** Another consultation, if the doctor still gives them by video. */
  const { submit: bookAgain } = useSubmit(async () => {
    const { doctorId } = order()
    try {
      const isOn = await http.get(videoSearchApi.checkVideoSwitch, { doctorId })
      if (isOn) await openNext('pages/doctorDetail/buyVideoService', { doctorId })
    } catch (error) {
      showRefusal(error)
      // Others still do.
      if (refusal(error).code) await openNext('pages/tabbar/videoChat')
    }
  })

  function enterRoom(): void {
    if (isReady()) void openPage('pages/tuicallkit/inquiryCall', ids())
    else showToast({ title: '未获取视频相关权限，请点击页面顶部开启相关权限' })
  }

  function act(): void {
    const { doctorId, patientId } = ids()
    switch (order().videoStatus) {
      case VIDEO_ORDER_STATUS.COMPLETE:
        return void openPage('pages/inquiry/chat', { doctorId, patientId })
      case VIDEO_ORDER_STATUS.REFUND:
        return void bookAgain()
      case VIDEO_ORDER_STATUS.SELECT_TIME:
        choosesTime.value = true
        return sensorTrack(SENSOR_EVENT.SELECT_TREATMENT_TIME, type)
      case VIDEO_ORDER_STATUS.WAIT_PATIENT_CONFIRM:
        return askToConfirm()
      default:
        return enterRoom()
    }
  }

  function takeTime({ fullStartTime, liveNo }: VideoDutySlot): void {
    sensorTrack(SENSOR_EVENT.SELECT_TREATMENT_TIME_CONFIRM, type)
    const { videoOrderId } = order()
    void confirmVideoTime({ videoOrderId, videoStartTime: fullStartTime, liveNo })
  }

  return { question, choosesTime, busy, act, refuse, answer, askForRefund, openTimeTalk, takeTime }
}
