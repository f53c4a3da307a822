import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import type { Amount, ConsultPayResult, ConsultType } from '@/server/types/consult'
import { NO_COUPON } from '@/server/types/coupon'
import type { Account } from '../people/accounts.ts'
import { aroundPrices } from '../consultations/buyPage.ts'
import { area, refuse, type Clinic, type State } from '../clinic.ts'
import { consultPrice, type ConsultPrice } from '../consultations/consultPrice.ts'
import {
  addOrder,
  afterPayment,
  consultNames,
  orderUnderWay,
  reservationOf,
} from '../consultations/consults.ts'
import { topicOf } from '../chat/conversations.ts'
import { doctorOf, offersServices } from '../doctors/doctor.ts'
import { cardOf, servicePrice } from '../doctors/onSale.ts'
import { introductionOf } from '../doctors/writings.ts'
import { offeredFor, spend } from '../coupons/coupon.ts'
import { roomOf } from '../visits/rooms.ts'
import { checkStudioSale } from '../visits/visit.ts'
import { addUnnamedPatient, patientOf, type Patient } from '../people/patients.ts'
import { isVideoTimeFree, videoNotice } from './videoDuty.ts'

declare module '../clinic.ts' {
  interface State {
    /** cards of a partner's shop that pay for one consultation by text, by their order there */
    consultCards: Record<string, { used: boolean; doctorId?: string; patientId?: string }>
  }
}

interface Wish {
  orderType: ConsultType
  doctorId: string
  /** empty for a person whom the clinic doesn't know yet */
  patientId: string
}

/** Refuses what can't be bought, and says what the patient has instead. */
export function checkSale(state: State, account: Account, { orderType, doctorId, patientId }: Wish): void {
  if (servicePrice(state, doctorId, orderType) === undefined) refuse(40001, '医生暂未开通该服务')
  const isVideo = orderType === 'video'
  const consult = { patientId, doctorId, isVideo }
  const underWay = orderUnderWay(state, consult)
  if (underWay && isVideo) refuse(40040, '您有进行中的视频问诊', { ongoingOrderId: underWay.orderId })
  if (underWay) refuse(40039, '您与该医生的问诊正在进行中', topicOf(underWay))
  const reservation = reservationOf(state, consult)
  if (reservation) refuse(130019, consultNames[reservation.orderType])
  // By text the doctor needs none, and the record asks for it later.
  if (orderType !== 'charge' && !account.phoneNumber) refuse(140032, '请先填写手机号')
}

/** Whoever pays before telling who is ill gets an empty place: the account's own, or one among its patients. */
export function patientFor(state: State, account: Account, id: string): Patient {
  if (!id) return addUnnamedPatient(state, account)
  const isOwn = id === account.personId && !state.patients[id]
  return isOwn ? addUnnamedPatient(state, account, id) : patientOf(state, account, id)
}

/** Makes an order that is paid when the payment service says so, or at once when nothing is due. */
export function sell(
  { state, payments, conversations }: Clinic,
  account: Account,
  wish: Wish & { channel: string | null; startTime?: string },
  { price, coupon }: ConsultPrice,
  onPaid = () => {},
): ConsultPayResult {
  const { orderType, doctorId, patientId, channel, startTime = '' } = wish
  const order = addOrder(state, {
    personId: account.personId,
    patientId,
    doctorId,
    orderType,
    status: 'unpaid',
    price,
    startTime,
  })
  const title = `${consultNames[orderType]} · ${cardOf(state, doctorId).doctorName}`
  const payInfo = payments.create(
    { title, amount: price, channel: channel ?? '', orderId: order.orderId },
    () => {
      order.status = 'paid'
      spend(coupon, order.orderId)
      onPaid()
      // An open chat offers no longer what is bought.
      conversations.signal(order, { msgType: 'MsgUpdateChatButton' })
    },
  )
  return {
    success: true,
    payInfo,
    orderId: order.orderId,
    patientId,
    // Without anything to tell beforehand, patient and doctor talk at once.
    consultMode: order.formDue ? 1 : 2,
  }
}

/** The patient pays what they saw, or nothing at all. */
export function checkPrice({ price, coupon }: ConsultPrice, told: Amount, couponId = ''): void {
  if (couponId && couponId !== NO_COUPON && !coupon) refuse(11022, '优惠券已不可用，请确认新的价格')
  if (Number(told) !== price) refuse(40006, '价格有变动，请确认新的价格')
}

/** Consultations by text, phone and video: their prices, their sale, and where a paid one goes on. */
export default area(clinic => {
  clinic.seed('consultOrders', () => ({}))
  clinic.seed('consultCards', () => ({ '880001': { used: false } }))

  /** A partner's card has paid for the consultation by text. */
  const priceFor = (
    account: Account | undefined,
    order: {
      orderType: ConsultType
      doctorId: string
      couponId?: string
      cardId?: string
      activityId?: string
    },
  ): ConsultPrice => {
    const { state } = clinic
    const { orderType, doctorId, cardId, activityId } = order
    const isPaid = Boolean(cardId && state.consultCards[cardId]?.used === false)
    const listPrice = (!isPaid && servicePrice(state, doctorId, orderType, activityId)) || 0
    return consultPrice(listPrice, order, account ? offeredFor(state, account, orderType) : [])
  }

  clinic.get(doctorConsultApi.getBuyConsultPageInfo, ({ query, state, visitor }) => {
    const { doctorId = '', couponId, sourceOrderId: cardId, activityId } = query
    const charge = priceFor(visitor, { orderType: 'charge', doctorId, couponId, cardId, activityId })
    const phone = priceFor(visitor, { orderType: 'chargePhone', doctorId, couponId, activityId })
    return {
      ...cardOf(state, doctorId),
      ...aroundPrices(state, doctorId, visitor),
      newInquiryFlow: !doctorOf(state, doctorId).olderForm,
      consultVolunteer: servicePrice(state, doctorId, 'charge') === 0,
      consultFee: charge.price,
      chargeOriginalOrderPrice: charge.listPrice,
      chargeTicketStatus: charge.status,
      chargeTicketId: charge.coupon?.couponId,
      chargeTicketPrice: charge.off,
      chargeTicketLabel: charge.coupon?.name,
      phoneFee: phone.price,
      chargePhoneOriginalOrderPrice: phone.listPrice,
      chargePhoneTicketStatus: phone.status,
      chargePhoneTicketId: phone.coupon?.couponId,
      chargePhoneTicketPrice: phone.off,
      chargePhoneTicketLabel: phone.coupon?.name,
    }
  })

  clinic.get(doctorConsultApi.getDoctorInfo, ({ query, state }) => {
    const { headerUrl: doctorHeadUrl, ...card } = cardOf(state, query.doctorId ?? '')
    const doctor = doctorOf(state, query.doctorId)
    return {
      ...card,
      doctorId: doctor.doctorId,
      doctorHeadUrl,
      selfDoctor: Boolean(doctor.isOwn),
      status: 2,
      skills: doctor.diseases,
      fromSpider: 0,
      doctorIntroduction: introductionOf(state, doctor),
      showService: offersServices(doctor),
    }
  })

  clinic.get(videoConsultApi.getVideoOrderBuyInfo, ({ account, query }) => {
    const { doctorId = '', couponId } = query
    const notice = videoNotice(clinic.state, doctorId)
    if (notice) refuse(140005, notice)
    const { price, listPrice, status, coupon, off } = priceFor(account, {
      orderType: 'video',
      doctorId,
      couponId,
    })
    return {
      needPay: price,
      money: listPrice,
      newProcessNeedPay: price,
      videoDuration: 15,
      newInquiryFlow: !doctorOf(clinic.state, doctorId).olderForm,
      reduce: {
        couponStatus: status,
        couponId: coupon?.couponId,
        couponPrice: off,
        couponLabel: coupon?.name,
      },
    }
  })

  clinic.get(doctorConsultApi.canBuyInquiry, ({ account, query, state }) => {
    const { doctorId = '', bindPatientId: patientId = '', type } = query
    if (type === 'meet') {
      roomOf(state, query.meetId)
      checkStudioSale(state, { doctorId, patientId })
    }
    if (type !== 'charge' && type !== 'chargePhone') return
    checkSale(state, account, { orderType: type, doctorId, patientId })
  })

  clinic.get(doctorConsultApi.canBuyVideoOrder, ({ account, query, state }) => {
    const { doctorId = '', patientId = '' } = query
    checkSale(state, account, { orderType: 'video', doctorId, patientId })
  })

  clinic.post(doctorConsultApi.consultPay, ({ account, body, state }) => {
    const { doctorId, couponId, activityId } = body
    const orderType = body.orderType === 'chargePhone' ? 'chargePhone' : 'charge'
    // A shop's card pays for a consultation by text alone.
    const cardId = (orderType === 'charge' && body.sourceOrderId) || ''
    const { patientId } = patientFor(state, account, body.bindPatientId)
    checkSale(state, account, { orderType, doctorId, patientId })
    const price = priceFor(account, {
      orderType,
      doctorId,
      couponId: couponId || NO_COUPON,
      cardId,
      activityId,
    })
    checkPrice(price, body.orderPrice, couponId)
    const card = state.consultCards[cardId]
    if (card) Object.assign(card, { used: true, doctorId, patientId })
    return sell(clinic, account, { orderType, doctorId, patientId, channel: body.payChannel }, price)
  })

  clinic.post(videoConsultApi.videoPay, ({ account, body, state }) => {
    const { doctorId, couponId, startTime } = body
    if (startTime && !isVideoTimeFree(state, doctorId, startTime)) refuse(-4, '该时段已约满，请重新选择')
    const { patientId } = patientFor(state, account, body.patientId)
    const wish = { orderType: 'video', doctorId, patientId } as const
    checkSale(state, account, wish)
    const price = priceFor(account, { orderType: 'video', doctorId, couponId: couponId || NO_COUPON })
    checkPrice(price, body.payPrice, couponId)
    return sell(clinic, account, { ...wish, channel: body.payChannel, startTime }, price)
  })

  const paidOrder = (id = '') => {
    const order = clinic.state.consultOrders[id]
    return order && order.status !== 'unpaid' ? order : refuse(40050, '订单尚未支付')
  }

  clinic.get(doctorConsultApi.getJumpParamPostPayInquiry, ({ query, state }) =>
    afterPayment(state, paidOrder(query.orderId)),
  )
})
