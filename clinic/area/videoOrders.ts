/*
 * Serves paid video consultations: what their page shows, how their time is agreed, and how the
 * money is asked back. An order is spread over two records with the same orderId, the video order
 * with status and queue and the consult order with doctor, patient and start time. Most handlers
 * first fetch the order through ownVideoOrder, check its status, and then change it through
 * moveVideoOrder. A timer also takes the orders on by themselves, so a status the app saw may be
 * outdated when its request arrives; the checks in the handlers refuse such requests.
 */
import { codesOf } from '@/server/endpoint'
import { videoOrdersApi } from '@/server/endpoints/videoOrders'
import {
  VIDEO_MODE,
  VIDEO_ORDER_STATUS,
  type VideoOrderInfo,
  type VideoStatus,
} from '@/server/types/videoOrder'
import { formateDate, ONE_HOUR_TIMESTAMP, ONE_MIN_TIMESTAMP } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { addOrder, afterPayment } from '../consultations/consults.ts'
import { inquiryFor } from '../consultations/inquiries.ts'
import { prescribedIn, recordOf } from '../consultations/medicalRecords.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord } from '../people/patients.ts'
import { callUp } from '../video/callUp.ts'
import { takeVideoOrdersOn } from '../video/videoCourse.ts'
import { isVideoTimeFree } from '../video/videoHours.ts'
import {
  moveVideoOrder,
  ownVideoOrder,
  startDigits,
  startOf,
  startText,
  videoOrderOf,
  type VideoOrder,
} from '../video/videoOrders.ts'

const { INTAKE_DUE } = codesOf(videoOrdersApi.getVideoOrderBasicInfo)

const {
  WAIT_DOCTOR_SELECT,
  WAIT_PATIENT_CONFIRM,
  REFUND,
  SUCCESS_APPOINTMENT,
  READY_VIDEO,
  WAIT_PATIENT_ENTER_ROOM,
  MISS_THE_TIME,
  WAIT_DOCTOR_ENTER_ROOM,
  VIDEO_BREAK,
  SELECT_TIME,
} = VIDEO_ORDER_STATUS

/**
 * Minutes reckoned for each patient ahead in the queue.
 */
const minutesEach = 15
/** how long a doctor may look for a time before the patient can have the money back */
const PATIENCE = 48 * ONE_HOUR_TIMESTAMP

/** What comes next, where neither a button nor another line of the page says so. */
const comesNext: Partial<Record<VideoStatus, string>> = {
  [REFUND]: '费用将在1-3个工作日内原路退回',
  [MISS_THE_TIME]: '别担心，您无需再次付费，我们会为您重新安排时间',
  [SELECT_TIME]: '请选择您方便的时间，无需再次付费',
}

/** The same beside the note that somebody will phone. */
const tips: Partial<Record<VideoStatus, string>> = {
  [SUCCESS_APPOINTMENT]: '请在视频前10分钟回到本页面候诊',
  [WAIT_PATIENT_ENTER_ROOM]: '医生正在等您，请尽快进入诊室',
  [WAIT_DOCTOR_ENTER_ROOM]: '医生马上就到，请不要离开诊室',
  [VIDEO_BREAK]: '返回诊室后，医生会继续为您就诊',
}

/** What happens now, for patients who wait in the video room. */
const inRoom: Partial<Record<VideoStatus, string>> = {
  [SUCCESS_APPOINTMENT]: '还没到您的时间，医生会准时叫号',
  [READY_VIDEO]: '马上就到您了，请不要离开诊室',
  [WAIT_PATIENT_ENTER_ROOM]: '医生已叫号，即将接通',
  [MISS_THE_TIME]: '已错过叫号，我们会为您重新安排时间',
  [VIDEO_BREAK]: '通话中断，正在重新连接医生',
}

/**
 * Gathers the whole page from the two order records, the doctor, the patient, the inquiry and the
 * prescriptions. Flags such as canApplyRefund are worked out on each call, and applyRefund relies
 * on the same result.
 */
function infoOf(state: State, account: Account, order: VideoOrder): VideoOrderInfo {
  const { orderId, videoStatus, mode, ahead, timeTalk } = order
  const consult = state.consultOrders[orderId]
  const { doctorId, patientId, startTime, formDue, createdAt } = consult
  const { name, olderForm } = doctorOf(state, doctorId)
  const { nickName, sexStr, ageStr, headUrl } = patientRecord(state.patients[patientId])
  const inquiry = state.inquiries[orderId]
  const start = startOf(startTime)
  // With two patients ahead the wait is 30 minutes, the patient's number is 3, and a queue
  // starting at 14:00 gives an estimated time of 14:30. With nobody ahead the wait is 0 and the
  // text says within a minute.
  const wait = ahead * minutesEach
  // The estimated time is given in this mode alone, and only when a start time is set; otherwise
  // it is an empty string.
  const isQueue = mode === VIDEO_MODE.PATIENT_SELECT_TIME
  // An inquiry that was begun but not sent has no sentAt, so there is no snapshot to open yet.
  const snapshotId = inquiry?.sentAt ? orderId : ''
  // One prescription is enough for the diagnosis flag; the herb flag needs one that also has an
  // orderId.
  const prescriptions = prescribedIn(state, consult)
  // Refund and preferred times are offered only while the doctor looks for a time. The refund can
  // actually be applied for once more than 48 hours have passed since the order was created.
  const isArranging = videoStatus === WAIT_DOCTOR_SELECT
  return {
    videoOrderId: orderId,
    videoStatus,
    mode,
    no: ahead + 1,
    callTimes: order.callTimes,
    refuseTimes: order.refuseTimes,
    postponeNo: order.postponeNo,
    estimatedTime: isQueue && start ? formateDate(start + wait * ONE_MIN_TIMESTAMP, 'm').slice(-5) : '',
    videoStartTime: startTime,
    videoStartTimeShow: startText(startTime),
    timeStamp: start,
    activityContent: '',
    subtitle: comesNext[videoStatus] ?? '',
    tips: order.note || (tips[videoStatus] ?? ''),
    supportRefund: isArranging,
    canApplyRefund: isArranging && Date.now() - createdAt > PATIENCE,
    expectTimeSwitch: isArranging,
    expectTimeOptions: order.expectTimes.map(time => startText(startDigits(time))),
    doctorId,
    patientInfo: { patientId, name: nickName, sex: sexStr, age: ageStr, headUrl },
    patientSymptom: inquiry?.answers.conditionReport ?? '',
    patientInquiryStatusVO: {
      useOldVersion: Boolean(olderForm),
      needFillInquiry: true,
      fillInquiryFinished: !formDue,
      patientProfileFinished: Boolean(afterPayment(state, consult).patientProfileFinished),
      snapshotId,
    },
    hideCompleteProfiles: !formDue,
    snapshotId,
    fakeDialogueInfo: {
      doctorReplied: timeTalk.messages.some(({ from }) => from === doctorId),
      fakeUnread: timeTalk.unread,
      remainDialogueTimes: timeTalk.remainTimes,
    },
    waitTime: wait ? `${wait}分钟` : '1分钟内',
    callingStatus: 0,
    roomCallStatusText: inRoom[videoStatus] ?? '等待医生进入诊室',
    consultantName: '青禾健康顾问',
    fillInformation: !formDue,
    diagnosis: prescriptions.length > 0,
    herb: prescriptions.some(({ orderId }) => orderId),
    doctorName: name,
    zhichiCardType: '视频问诊',
    zhichiPictureUrl: portrait(doctorOf(state, doctorId)),
    zhichiCardStatus: String(videoStatus),
    paySuccessTime: formateDate(createdAt, 's'),
    personId: account.personId,
  }
}

/** Paid consultations by video: their time, their way through the states, and what came of them. */
export default area(clinic => {
  const { web } = clinic
  clinic.seed('videoOrders', () => ({}))
  clinic.seed('videoPace', () => ({ seconds: 20 }))
  // Looks at the orders twice a second; unref lets the process end although the interval is still
  // set.
  setInterval(() => takeVideoOrdersOn(clinic), 500).unref()

  // @force a doctor rings right now, on whatever page: POST video {"doctorId": "d4", "patientId": "p1001", "videoStatus": 5, "rings": true}
  // One call brings an order to any state, and makes one where there is none.
  web.post('/_clinic/video', async ({ req, json }) => {
    const { state } = clinic
    const {
      doctorId,
      patientId,
      startTime = '',
      videoStatus,
      rings,
      ...rest
    } = await req.json<
      Partial<VideoOrder> & {
        /**
         * Needed to make a new order. When orderId names an existing one, its own doctor and
         * patient stay.
         */
        doctorId: string
        patientId: string
        startTime?: string
        videoStatus: VideoStatus
        /** The doctor calls the patient's turn. */
        rings?: boolean
      }
    >()
    // The id is taken out so that just the remaining fields are passed on as changes to the video
    // order.
    const { orderId = '', ...changes } = rest
    const order =
      state.consultOrders[orderId] ??
      addOrder(state, {
        personId: state.patients[patientId].personId,
        patientId,
        doctorId,
        orderType: 'video',
        status: 'paid',
        price: 0,
        startTime,
      })
    // The form counts as filled in, so the order can be shown in any state. The inquiry below gets
    // its symptom and sending time only where they are missing, and answers already given are
    // kept.
    order.formDue = false
    const inquiry = inquiryFor(state, order, order)
    inquiry.answers.conditionReport ??= '近三个月入睡困难，夜里常醒，白天没有精神'
    inquiry.sentAt ??= Date.now()
    // A given start time replaces the old one. Without one, an order that has none gets a time one
    // hour from now, unless it is to wait for the doctor's choice, where an empty time is right.
    if (startTime) order.startTime = startTime
    else if (videoStatus !== WAIT_DOCTOR_SELECT && !order.startTime) {
      // The order begins without one: this doctor has found it.
      videoOrderOf(state, order.orderId)
      order.startTime = startDigits(Date.now() + ONE_HOUR_TIMESTAMP)
    }
    // The changes come after held, so a request can set held to false itself.
    const moved = moveVideoOrder(clinic, order.orderId, videoStatus, { held: true, ...changes })
    // Comes after the move, so the doctor's call meets the order in the requested state.
    if (rings) callUp(clinic, order.orderId)
    return json(moved)
  })

  clinic.get(videoOrdersApi.getVideoOrderInfo, ({ account, query, state }) =>
    infoOf(state, account, ownVideoOrder(state, account, query.videoOrderId)),
  )

  clinic.get(videoOrdersApi.getVideoOrderBasicInfo, ({ account, query, state }) => {
    const { orderId } = ownVideoOrder(state, account, query.orderId)
    const order = state.consultOrders[orderId]
    const { doctorId, patientId, status } = order
    const doctor = doctorOf(state, doctorId)
    const { needSendInquiry, patientProfileFinished } = afterPayment(state, order)
    // The older form is content without a certificate, and can't be opened again.
    const isKnown = patientProfileFinished || doctor.olderForm
    // Only a paid order is held back for its form. The refusal carries the doctor, the patient and
    // the kind of form, which is what the app needs to open the right one.
    if (status === 'paid' && (needSendInquiry || !isKnown)) {
      refuse(INTAKE_DUE, '请先完善问诊资料', {
        doctorId,
        patientId,
        useOldVersion: Boolean(doctor.olderForm),
        needFillInquiry: needSendInquiry,
      })
    }
    return {
      assistant: true,
      customerTel: clinic.settings.VITE_HOTLINE ?? '',
      doctorSetting: {
        doctorId,
        doctorName: doctor.name,
        headPic: portrait(doctor),
        tip: '视频前请准备好近期的检查报告，在安静、明亮的地方就诊，方便我看清您的舌象和气色。',
      },
      patientId,
    }
  })

  clinic.get(videoOrdersApi.getVideoMedicalInfo, ({ account, query, state }) => {
    // The date on the record is the order's since, not the start time that was agreed.
    const { orderId, since } = ownVideoOrder(state, account, query.videoOrderId)
    const record = recordOf(state, state.consultOrders[orderId])
    return { ...record, cardTitleText: '本次就诊记录', dateTime: formateDate(since, 'm') }
  })

  clinic.post(videoOrdersApi.confirmVideoTime, ({ account, body, state }) => {
    const order = ownVideoOrder(state, account, body.videoOrderId)
    const consult = state.consultOrders[order.orderId]
    // Start times are kept as strings and compared strictly, so the value from the body is
    // converted first.
    const startTime = String(body.videoStartTime)
    // Two ways lead to an appointment. In SELECT_TIME the patient picks, and the slot must still
    // be free; in WAIT_PATIENT_CONFIRM the time must be exactly the one on the order, so a
    // confirmation of an arrangement that has since changed is refused.
    if (order.videoStatus === SELECT_TIME) {
      if (!isVideoTimeFree(state, consult.doctorId, startTime)) refuse(140020, '该时段已约满，请重新选择')
    } else if (order.videoStatus !== WAIT_PATIENT_CONFIRM || consult.startTime !== startTime) {
      refuse(140021, '该时间已失效，请以最新安排为准')
    }
    consult.startTime = startTime
    moveVideoOrder(clinic, order.orderId, SUCCESS_APPOINTMENT)
    return true
  })

  clinic.post(videoOrdersApi.refuseVideoTime, ({ account, body, state }) => {
    const order = ownVideoOrder(state, account, body.videoOrderId)
    const consult = state.consultOrders[order.orderId]
    // The same test as for confirming: a patient can turn down just the time that is proposed now.
    if (order.videoStatus !== WAIT_PATIENT_CONFIRM || consult.startTime !== String(body.videoStartTime)) {
      refuse(140021, '该时间已失效，请以最新安排为准')
    }
    // The proposal is cleared and the order goes back to the doctor's search, so a late
    // confirmation of the refused time fails on the status.
    consult.startTime = ''
    moveVideoOrder(clinic, order.orderId, WAIT_DOCTOR_SELECT, { refuseTimes: order.refuseTimes + 1 })
    return true
  })

  clinic.post(videoOrdersApi.applyRefund, ({ account, body, state }) => {
    const order = ownVideoOrder(state, account, body.videoOrderId)
    // Uses the flag the page was given, so both follow one rule: after 47 hours of waiting the
    // refund is refused, after 49 it goes through, provided no time has been proposed meanwhile.
    if (!infoOf(state, account, order).canApplyRefund) refuse(40060, '当前订单暂不支持退款')
    moveVideoOrder(clinic, order.orderId, REFUND)
  })

  // The range starts at midnight today by the server's clock, in milliseconds.
  clinic.get(videoOrdersApi.expectTimeConfig, () => ({
    startDate: new Date().setHours(0, 0, 0, 0),
    rangeDays: 6,
    timeDuration: 15,
  }))
  const checkTimes = (times: number[]) => {
    // One time that has passed refuses the whole choice. An empty list passes, as there is nothing
    // in it to fail.
    const isOpen = times.every(time => time > Date.now())
    if (!isOpen) refuse(140022, '该时间已过，请您重选时间')
  }
  clinic.post(videoOrdersApi.checkValidExpectTime, ({ account, body, state }) => {
    ownVideoOrder(state, account, body.orderId)
    checkTimes(body.expectTimeOptions)
  })
  clinic.post(videoOrdersApi.selectExpectTime, ({ account, body, state }) => {
    const order = ownVideoOrder(state, account, body.orderId)
    // An order that has left the search takes no more wishes, since a time may already be
    // proposed.
    if (order.videoStatus !== WAIT_DOCTOR_SELECT) refuse(140023, '医生已为您安排时间，请查看最新安排')
    // Checked again although checkValidExpectTime exists: a time can pass between that call and
    // this one.
    checkTimes(body.expectTimeOptions)
    // The new wishes replace the former ones rather than adding to them.
    order.expectTimes = body.expectTimeOptions
    order.since = Date.now()
  })
})
