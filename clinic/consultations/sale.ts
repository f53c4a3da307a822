import { codesOf } from '@/server/endpoint'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import type { Amount, ConsultPayResult, ConsultType } from '@/server/types/consult'
import { NO_COUPON } from '@/server/types/coupon'
import type { ActivityOrder } from '@/server/types/pasteFestival'
import { topicOf } from '../chat/conversations.ts'
import { refuse, type Clinic, type State } from '../clinic.ts'
import { spend } from '../coupons/coupon.ts'
import { cardOf, servicePrice } from '../doctors/onSale.ts'
import type { Account } from '../people/accounts.ts'
import { addUnnamedPatient, patientOf, type Patient } from '../people/patients.ts'
import type { ConsultPrice } from './consultPrice.ts'
import { addOrder, consultNames, orderUnderWay, reservationOf } from './consults.ts'

const { NOT_SOLD, UNDER_WAY, VIDEO_UNDER_WAY, BOOKED, NO_PHONE, PRICE_CHANGED, COUPON_GONE } = codesOf(
  consultOrdersApi.consultPay,
)

interface Wish {
  orderType: ConsultType
  doctorId: string
  /** empty for a person whom the clinic doesn't know yet */
  patientId: string
}

/** Refuses what can't be bought, and says what the patient has instead. */
export function checkSale(state: State, account: Account, { orderType, doctorId, patientId }: Wish): void {
  if (servicePrice(state, doctorId, orderType) === undefined) refuse(NOT_SOLD, '医生暂未开通该服务')
  const isVideo = orderType === 'video'
  const consult = { patientId, doctorId, isVideo }
  const underWay = orderUnderWay(state, consult)
  if (underWay && isVideo)
    refuse(VIDEO_UNDER_WAY, '您有进行中的视频问诊', { ongoingOrderId: underWay.orderId })
  if (underWay) refuse(UNDER_WAY, '您与该医生的问诊正在进行中', topicOf(underWay))
  const reservation = reservationOf(state, consult)
  if (reservation) refuse(BOOKED, consultNames[reservation.orderType])
  // By text the doctor needs none, and the record asks for it later.
  if (orderType !== 'charge' && !account.phoneNumber) refuse(NO_PHONE, '请先填写手机号')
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
  if (couponId && couponId !== NO_COUPON && !coupon) refuse(COUPON_GONE, '优惠券已不可用，请确认新的价格')
  if (Number(told) !== price) refuse(PRICE_CHANGED, '价格有变动，请确认新的价格')
}

export type ActivitySale = (clinic: Clinic, account: Account, order: ActivityOrder) => ConsultPayResult
