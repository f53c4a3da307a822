/*
 * Sells short consultations and finds a doctor once they are paid. quickConsultOrder stores an
 * unpaid order and hands search to the payment as its callback; search waits for the pause, then
 * allocate takes a free doctor, opens a room and tells the patient through the guidance and the
 * socket. The step of the guidance keeps this in order: an order needs the step of choosing a
 * level, payment moves it on, and the allocation sets the last one. createQuickConsultOrder goes
 * round all this and opens a consultation directly, without a QuickOrder.
 */
import { codesOf } from '@/server/endpoint'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { MSGFROM, STEPFROM, type AllocationInfo } from '@/server/types/aiGuidance'
import { conversationRow } from '../chat/conversationRow.ts'
import { topicOf } from '../chat/conversations.ts'
import { area, refuse, type State } from '../clinic.ts'
import { addOrder } from '../consultations/consults.ts'
import type { Doctor } from '../doctors/doctor.ts'
import { namedPatients, remark } from '../quick/guidance.ts'
import { openQuickConsult, quickConsultsOf } from '../quick/quickConsults.ts'
import { doctorForLater, freeDoctors, levelOffer, quickLevels } from '../quick/quickLevels.ts'

const { BUSY, CHANGED } = codesOf(quickOrdersApi.quickConsultOrder)

/** A short consultation that was ordered, until there is a doctor for it. */
export interface QuickOrder {
  orderId: string
  personId: string
  patientId: string
  complaint: string
  /** its code */
  level: string
  /** yuan */
  price: number
  /**
   * Goes one way: unpaid, searching after the payment, then found or refunded as allocate decides.
   */
  status: 'unpaid' | 'searching' | 'found' | 'refunded'
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    quickOrders: Record<string, QuickOrder>
    /** How doctors are found for those who have ordered. A test may change it. */
    allocation: {
      /** milliseconds; 0: nobody is found, and a test plays it */
      // @force no doctor is ever found: {"allocation": {"pause": 0}}
      pause: number
      /** The doctors belong to other hospitals, and talk in the usual chat. */
      // @force the doctor talks in the usual chat: {"allocation": {"isOutside": true}}
      isOutside: boolean
    }
  }
}

const IN_CONSULTATION = 170002

const SORRY = '很抱歉，医生刚刚都忙起来了。费用将#原路退回#，您可以先把病情留给医生，或稍后再来。'

/** Who pays, is put through to whichever doctor is free, and talks against the clock. */
export default area(clinic => {
  clinic.seed('quickLevels', quickLevels)
  clinic.seed('quickOrders', () => ({}))
  clinic.seed('allocation', () => ({ pause: 4000, isOutside: false }))

  clinic.get(quickOrdersApi.homePageBtnStatus, ({ visitor, state }) => ({
    consultingOrder: Boolean(visitor && quickConsultsOf(state, visitor).length),
    multiFlag: state.guidanceDesk.otherClient,
  }))

  clinic.get(quickOrdersApi.quickChattingList, ({ account, state }) => ({
    patientList: quickConsultsOf(state, account)
      .map(order => conversationRow(state, clinic.conversations.of(order)))
      .reverse(),
    ifWorkTime: !state.guidanceDesk.isClosed,
  }))

  clinic.get(quickOrdersApi.getQuickDoctorList, ({ state }) =>
    Object.keys(state.quickLevels).map(code => levelOffer(state, code)),
  )

  clinic.get(quickOrdersApi.checkQuickConsultPay, ({ query, state }) => {
    // The price handed out here has to come back in quickConsultOrder, which compares it strictly
    // with the offer of that moment.
    const { avaliable, price } = levelOffer(state, query.quickConsultDoctorType ?? '')
    if (!avaliable)
      refuse(40012, '该级别医生已满，请选择其他级别', { step: STEPFROM.STEP_CHOOSE_QUICK_DOCTOR })
    return { price }
  })

  clinic.post(quickOrdersApi.quickConsultOrder, ({ account, body, state }) => {
    const guidance = state.guidances[account.personId]
    // Tested before the other step only for the sake of its message. The next line would refuse
    // this case too, and also a missing guidance, so that guidance is certain to exist below.
    if (guidance?.step === STEPFROM.STEP_PAID) refuse(BUSY, '正在为您分配医生，请勿重复下单')
    if (guidance?.step !== STEPFROM.STEP_CHOOSE_QUICK_DOCTOR) refuse(BUSY, '请先填写病情信息')
    const level = String(body.level)
    // The offer is read again, because doctors and prices may have changed since the page showed
    // them.
    const { avaliable, price, quickDoctorOption } = levelOffer(state, level)
    if (!avaliable || price !== body.price) refuse(CHANGED, '医生或价格有变动，请重新确认')
    // Ids are counted from the number of stored orders: with two stored, the next is k80003. They
    // stay unique only as long as no order is removed.
    const order: QuickOrder = {
      orderId: `k${80001 + Object.keys(state.quickOrders).length}`,
      personId: account.personId,
      patientId: guidance.patientId,
      complaint: guidance.complaints.join('，'),
      level,
      price: Number(price),
      status: 'unpaid',
    }
    // Stored before the payment is created, so that the order can be found as soon as its id is
    // known.
    state.quickOrders[order.orderId] = order
    const payInfo = clinic.payments.create(
      {
        title: `极速问诊 · ${quickDoctorOption}`,
        amount: order.price,
        channel: body.payChannel,
        orderId: order.orderId,
      },
      () => search(order),
    )
    return { payInfo, orderId: order.orderId }
  })

  clinic.get(quickOrdersApi.notifyPaySuccess, ({ account, query, state }) => {
    const order = state.quickOrders[query.orderId ?? '']
    if (order?.personId !== account.personId) refuse(40050, '订单不存在')
    // No content means that the payment is still awaited. Any later status returns the id, a
    // refunded order's as well.
    return order.status === 'unpaid' ? undefined : { orderId: order.orderId }
  })

  /** It is paid: whatever the patient does meanwhile, a doctor is looked for. */
  function search(order: QuickOrder): void {
    const { state } = clinic
    order.status = 'searching'
    const guidance = state.guidances[order.personId]
    if (guidance) guidance.step = STEPFROM.STEP_PAID
    // With a pause of 0 the order stays at searching and the guidance at STEP_PAID, so a further
    // order is refused as busy until something else moves the step.
    if (!state.allocation.pause) return
    // Thanks to unref, a waiting timer doesn't keep the Node process alive.
    setTimeout(() => {
      // A reset has made another world.
      if (state.quickOrders[order.orderId] === order) allocate(order)
    }, state.allocation.pause).unref()
  }

  function allocate(order: QuickOrder): void {
    const { state } = clinic
    // The first free doctor of the paid level is taken. An empty list leaves doctor undefined, and
    // everything below turns on that.
    const [doctor] = freeDoctors(state, state.quickLevels[order.level], order.complaint)
    order.status = doctor ? 'found' : 'refunded'
    const info: AllocationInfo = doctor
      ? { ...openRoom(state, doctor, order), step: STEPFROM.AIEND }
      : { step: STEPFROM.STEP_NO_QUICK_DOCTOR }
    const messages = [
      remark(MSGFROM.DOCTORMSG, JSON.stringify(info), { msgScene: 'QuickConsultDoctorAllocation' }),
    ]
    // The apology goes in front of the allocation message, so the patient gets the words first and
    // the new step after them. When a doctor was found there is just the one message.
    if (!doctor) messages.unshift(remark(MSGFROM.DOCTORMSG, SORRY))
    const { personId } = order
    const guidance = state.guidances[personId]
    if (guidance) guidance.step = info.step
    // Stored in the guidance as well as sent, so whoever isn't connected can still find it there.
    // Without a guidance only the socket is told.
    for (const message of messages) {
      guidance?.messages.push(message)
      clinic.sockets.tell({ personId }, 'aiGuidance/chatMsg/patient', message)
    }
  }

  function openRoom(state: State, { doctorId }: Doctor, { patientId, price, level, complaint }: QuickOrder) {
    const pair = { doctorId, patientId }
    const { minutes } = state.quickLevels[level]
    // The hospital's own doctors get a consultation with the minutes of the level. For doctors
    // from outside an ordinary paid order is added instead, without minutes, and selfDoctor tells
    // the two apart.
    if (!state.allocation.isOutside) {
      const { topicId } = openQuickConsult(clinic, { ...pair, price, minutes, complaint })
      return { ...pair, topicId, selfDoctor: true }
    }
    const { personId } = state.patients[patientId]
    const order = addOrder(state, {
      ...pair,
      personId,
      price,
      orderType: 'charge',
      status: 'paid',
      startTime: '',
    })
    order.formDue = false
    return { ...pair, topicId: topicOf(pair), selfDoctor: false }
  }

  // Without a level: right after the complaint, or from the page that proposes doctors.
  clinic.post(quickOrdersApi.createQuickConsultOrder, ({ account, state }) => {
    const guidance = state.guidances[account.personId]
    // An empty patientId also falls back to the first named patient.
    const patientId = guidance?.patientId || namedPatients(state, account)[0]?.patientId
    if (!patientId) refuse(BUSY, '请先填写就诊人信息')
    // One consultation at a time for each patient. The refusal carries the topic and the order,
    // which are enough to find the running one.
    const underWay = quickConsultsOf(state, account).find(order => order.patientId === patientId)
    if (underWay) {
      refuse(IN_CONSULTATION, '您有进行中的问诊', { topicId: topicOf(underWay), orderId: underWay.orderId })
    }
    const complaint = guidance?.complaints.join('，')
    // Without a level the search isn't narrowed to one, but the complaint is still passed on.
    const [free] = freeDoctors(state, undefined, complaint)
    // Whoever has left their complaint gets an answer later.
    const isLeft = !free && guidance?.step === STEPFROM.AIEND
    // doctorForLater is asked only if nobody is free and the guidance has reached AIEND. In any
    // other case without a free doctor the request is refused below.
    const doctor = isLeft ? doctorForLater(state, complaint) : free
    if (!doctor) refuse(BUSY, '现在没有空闲的医生，请稍后再试')
    return openQuickConsult(clinic, { patientId, doctorId: doctor.doctorId, complaint, isLeft })
  })
})
