/*
 * Lists the patient's video consultations that are under way as cards, each with a status text and
 * a button for the next step. The wording comes from sayingOf, which looks at the missing form
 * first and then at the video status. The cards and the selected flag of the whole list both rely
 * on it, so a changed entry in the table can alter both.
 */
import { videoAppointmentsApi } from '@/server/endpoints/videoAppointments'
import type { ConsultingVideo } from '@/server/types/consultingVideo'
import { VIDEO_ORDER_STATUS } from '@/server/types/videoOrder'
import { maskPhone } from '@/utils/phoneText'
import { area, type State } from '../clinic.ts'
import { afterPayment, type ConsultOrder } from '../consultations/consults.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { startText, videoOrderOf, videosUnderWay } from '../video/videoOrders.ts'

/**
 * Besides the wording, each entry carries two switches: one feeds the selected flag of the list,
 * the other permits the queue text on the card.
 */
interface Saying {
  text: string
  button: string
  /** something waits for the patient */
  isUrgent?: boolean
  /** others are seen before the patient */
  hasQueue?: boolean
}

const status = VIDEO_ORDER_STATUS
const formMissing: Saying = { text: '请先完善问诊资料', button: '去完善', isUrgent: true }

/**
 * Partial on purpose of the lookup in sayingOf: a status without an entry gets the neutral wording
 * there and counts as not urgent.
 */
const sayings: Partial<Record<number, Saying>> = {
  [status.WAIT_DOCTOR_SELECT]: { text: '医生正在为您安排时间', button: '查看进度' },
  [status.WAIT_PATIENT_CONFIRM]: { text: '请确认视频时间', button: '去确认', isUrgent: true },
  [status.SUCCESS_APPOINTMENT]: { text: '视频问诊已预约', button: '查看详情', hasQueue: true },
  [status.READY_VIDEO]: { text: '视频问诊即将开始', button: '去候诊', isUrgent: true, hasQueue: true },
  [status.IN_THE_VIDEO]: { text: '视频问诊中', button: '回到诊室', isUrgent: true },
  [status.WAIT_PATIENT_ENTER_ROOM]: { text: '医生正在等您', button: '进入诊室', isUrgent: true },
  [status.MISS_THE_TIME]: { text: '您错过了视频时间', button: '查看详情' },
  [status.WAIT_DOCTOR_ENTER_ROOM]: { text: '请等待医生进入诊室', button: '回到诊室', isUrgent: true },
  [status.VIDEO_LACK_OF_TIME]: { text: '视频时长不足', button: '继续视频', isUrgent: true },
  [status.VIDEO_BREAK]: { text: '视频已中断', button: '回到诊室', isUrgent: true },
  [status.SELECT_TIME]: { text: '请重新选择视频时间', button: '去选择', isUrgent: true },
}

/**
 * A form that is due wins over every video status: an order in READY_VIDEO with formDue set asks
 * for the form and, as formMissing has no hasQueue, shows no queue.
 */
const sayingOf = (state: State, { orderId, formDue }: ConsultOrder): Saying =>
  (formDue ? formMissing : sayings[videoOrderOf(state, orderId).videoStatus]) ?? {
    text: '视频问诊',
    button: '查看详情',
  }

function cardOf(state: State, order: ConsultOrder): ConsultingVideo {
  const { orderId, doctorId, patientId, formDue, startTime } = order
  const { ahead } = videoOrderOf(state, orderId)
  const doctor = doctorOf(state, doctorId)
  const { nickName = '', phoneNumber } = state.patients[patientId]
  // The queue text needs both hasQueue and someone ahead: with ahead at 2 it names two people,
  // with 0 it is empty.
  const { text, button, hasQueue } = sayingOf(state, order)
  return {
    orderId,
    doctorId,
    patientId,
    needProfile: formDue,
    patientInquiryStatusVO: {
      useOldVersion: Boolean(doctor.olderForm),
      needFillInquiry: true,
      fillInquiryFinished: !formDue,
      patientProfileFinished: Boolean(afterPayment(state, order).patientProfileFinished),
    },
    videoStatusText: text,
    queueOrderText: hasQueue && ahead ? `前面还有${ahead}人` : '',
    videoTimeText: startText(startTime) || '待医生安排',
    btnText: button,
    doctorName: doctor.name,
    doctorTitle: doctor.title,
    doctorHeadUrl: portrait(doctor),
    patientName: nickName,
    mobile: maskPhone(phoneNumber),
  }
}

/** The patient's own video consultations, as the video tab lists them. */
export default area(clinic => {
  clinic.get(videoAppointmentsApi.myConsultingVideo, ({ account, state }) => {
    const orders = videosUnderWay(state, account)
    // One urgent order is enough to set selected; an empty list gives false.
    return {
      selected: orders.some(order => sayingOf(state, order).isUrgent),
      videoCount: orders.length,
      videoList: orders.map(order => cardOf(state, order)),
    }
  })
})
